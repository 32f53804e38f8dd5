/*
 * Handles the requests under `/__playground`, by which a page follows and changes the running web
 * API. A POST with a JSON body names its action in the path, and the handler that fits it changes
 * the operator or the faults. The path `events` keeps its response open instead: it sends the
 * whole state at once and again on each "change" event, while other events pass through as they
 * are. Requests to other paths go on to `next`.
 */
import type { IncomingMessage, ServerResponse } from "node:http";
import { readFields } from "./call";
import type { Fault } from "./faults";
import type { SentCode } from "./operator";
import type { Player } from "./players";
import type { WebApi } from "./webApi";

const CONTROL_PATH = "/__playground";

export interface PlayerChoice {
  id: number;
  nick: string;
  summary: string;
  token: string;
}

/** What a client page needs at its start; the events of the server follow. */
export interface ServerState {
  type: "state";
  players: PlayerChoice[];
  codes: SentCode[];
  faults: Fault[];
}

/** Lets a page watch and steer the web API: its calls and codes, faults, tokens, approvals and a fresh start. */
export function controlMiddleware(webApi: WebApi) {
  // Looks the player up by the id or nick in the body's `player`. When nobody matches, nothing
  // happens and the page still gets its 204.
  const forPlayer = (act: (player: Player) => unknown) => (fields: object) => {
    const player = webApi.operator.findPlayer((fields as { player: string }).player);
    if (player) act(player);
  };
  const actions: Record<string, (fields: object) => unknown> = {
    faults: (fault) => webApi.faults.add(fault as Fault),
    // Puts the new choices in place of the old object rather than merging them, so a key left out
    // of the body is gone afterwards.
    choices: (choices) => Object.assign(webApi.operator, { choices }),
    reset: () => webApi.reset(),
    "replace-token": forPlayer((player) => webApi.operator.replaceToken(player)),
    verify: forPlayer(({ details }) => Object.assign(details, { verified: true, verifyRequest: false })),
  };

  return async (request: IncomingMessage, response: ServerResponse, next: () => void) => {
    const [path = ""] = (request.url ?? "").split("?");
    if (!path.startsWith(`${CONTROL_PATH}/`)) return next();
    const action = path.slice(CONTROL_PATH.length + 1);
    // Comes before the check for POST and JSON, because a browser's EventSource opens its stream
    // with a plain GET.
    if (action === "events") return streamEvents(webApi, request, response);

    // Other sites can send a form here, but no JSON without being asked first.
    const isJson = request.headers["content-type"]?.includes("application/json");
    if (request.method !== "POST" || !isJson || !actions[action]) return response.writeHead(404).end();
    actions[action](await readFields(request));
    response.writeHead(204).end();
  };
}

function streamEvents(webApi: WebApi, request: IncomingMessage, response: ServerResponse) {
  response.writeHead(200, { "Content-Type": "text/event-stream", "Cache-Control": "no-cache" });
  const send = (event: object) => response.write(`data: ${JSON.stringify(event)}\n\n`);
  const sendState = () => send(serverState(webApi));
  sendState();
  const stop = webApi.listen((event) => (event.type === "change" ? sendState() : send(event)));
  // Ends the subscription with the connection; otherwise each page that was closed or reloaded
  // would leave a listener writing to a dead response.
  request.on("close", stop);
}

function serverState({ operator, faults }: WebApi): ServerState {
  return {
    type: "state",
    faults: faults.list,
    codes: operator.sentCodes,
    players: operator.players.map(({ id, token, summary, details }) => ({
      id,
      token,
      summary,
      nick: details.nick,
    })),
  };
}
