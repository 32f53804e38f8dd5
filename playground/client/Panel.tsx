/*
 * Draws the side panel in which a developer watches the session and interferes with it. The
 * session holds the shared state and the views only read it and call its methods; what they keep
 * themselves is the open tab, the log's filter and unsent input. Messages go from here straight to
 * the open widget, whereas faults and the operator's actions are posted to the server, whose
 * events later bring the new state back into the session.
 */
import { useState } from "preact/hooks";
import type { Fault } from "../api/faults";
import { hostMessages } from "./messages";
import type { LogEntry, Session } from "./Session";
import { widgetName } from "./widgets";

/**
 * The keys serve as labels, as order of the tabs and as values of the state, so renaming a
 * component here renames its tab. Panel also compares with "Log" and "Server" by name.
 */
const tabs = { Log, Messages, Server };

export function Panel({ session }: { session: Session }) {
  const [tab, setTab] = useState<keyof typeof tabs>("Log");
  const Content = tabs[tab];
  // The slice makes a copy, so reversing it leaves the session's own list in order: of codes a, b,
  // c it gives c, b.
  const newestCodes = session.codes.slice(-2).reverse();
  return (
    <aside class="panel">
      <div class="tabs" role="tablist">
        {Object.keys(tabs).map((name) => (
          <button
            type="button"
            role="tab"
            key={name}
            aria-selected={name === tab}
            onClick={() => setTab(name as keyof typeof tabs)}
          >
            {name}
          </button>
        ))}
      </div>
      {tab === "Log" && newestCodes.map((code) => <Code key={code.code} {...code} />)}
      {tab !== "Server" && <WidgetButtons session={session} />}
      <Content session={session} />
    </aside>
  );
}

/**
 * The buttons belong to the open widget: opening one replaces them, and its code may offer more
 * later. A press gets the session's client, through which it can send messages or open another
 * widget.
 */
function WidgetButtons({ session }: { session: Session }) {
  const buttons = Object.entries(session.buttons);
  if (!buttons.length) return null;
  return (
    <div class="widget-buttons">
      {buttons.map(([label, press]) => (
        <button type="button" class="quiet" key={label} onClick={() => press(session.client)}>
          {label}
        </button>
      ))}
    </div>
  );
}

function Log({ session }: { session: Session }) {
  const [shown, setShown] = useState("");
  // Openings pass whatever is chosen, as they divide the log into widgets. The empty choice hides
  // analytics only; choosing commands brings them back.
  const entries = session.log.filter(
    (entry) => entry.kind === "opening" || (shown ? entry.kind === shown : !isAnalytics(entry)),
  );
  return (
    <>
      <div class="tools">
        <select
          aria-label="Shown entries"
          value={shown}
          onChange={({ currentTarget }) => setShown(currentTarget.value)}
        >
          <option value="">Everything but analytics</option>
          <option value="command">Commands of the widgets</option>
          <option value="message">Messages of the client</option>
          <option value="call">Web calls</option>
        </select>
        <button type="button" class="quiet" onClick={() => session.clearLog()}>
          Clear
        </button>
      </div>
      <ol class="log">
        {entries.map((entry) => (
          <li key={entry.id} class={entry.kind}>
            {entry.kind === "opening" ? `Opened ${widgetName(entry.widget)}` : <Entry entry={entry} />}
          </li>
        ))}
        {!entries.length && <li class="empty">Nothing yet. Open a widget on the left.</li>}
      </ol>
    </>
  );
}

/** Timings come with every call and would bury the rest. */
const isAnalytics = (entry: LogEntry) =>
  entry.kind === "command" && entry.command.type.startsWith("analytics-");

/**
 * Openings have no details to unfold, so the log draws them as plain text and the types keep them
 * out of here.
 */
type Exchange = Exclude<LogEntry, { kind: "opening" }>;

function Entry({ entry }: { entry: Exchange }) {
  const [text, note, details] = summary(entry);
  return (
    <details>
      <summary>
        <span>{text}</span>
        <small>{note}</small>
      </summary>
      <pre>{JSON.stringify(details, null, 2)}</pre>
    </details>
  );
}

/** Text, side note and details of a line. */
function summary(entry: Exchange): [string, string, unknown] {
  if (entry.kind === "command") return [entry.command.url, "", entry.command.data];
  // JSON.stringify gives no text for undefined, so missing data is shown as null.
  if (entry.kind === "message") return [entry.type, "sent", entry.data ?? null];
  const { method, path, status, milliseconds, query, fields, answer } = entry.call;
  // No status yet means the call is under way. Status 0 is what the server logs for a call that a
  // fault made fail, so 0 with 12 milliseconds reads "failed · 12 ms".
  const note = status === undefined ? "…" : `${status || "failed"} · ${milliseconds} ms`;
  return [`${method} ${path}`, note, { query, fields, answer }];
}

function Messages({ session }: { session: Session }) {
  // The context is part of each message's key. When the player, token, language, theme or widget
  // changes, the editors are therefore made anew with fresh data, and unsent edits in them are
  // lost.
  const context = session.messageContext;
  return (
    <div class="messages">
      {hostMessages.map(({ group, rows }) => (
        <section key={group}>
          <h2>{group}</h2>
          {rows.map(([type, data]) => (
            <Message
              key={`${type}${JSON.stringify(context)}`}
              type={type}
              data={JSON.stringify(data(context), null, 2)}
              send={(changed) => session.send(type, changed)}
            />
          ))}
        </section>
      ))}
    </div>
  );
}

function Message({ type, data, send }: { type: string; data: string; send(data: unknown): void }) {
  // The given data counts only at the first drawing; later the text belongs to whoever types. New
  // data gets in only through a new key.
  const [text, setText] = useState(data);
  const value = readJson(text);
  return (
    <details>
      <summary>
        <span>{type}</span>
        <button
          type="button"
          disabled={!value}
          onClick={(event) => {
            // The button sits inside the summary, where a click would also fold or unfold the
            // details.
            event.preventDefault();
            // The button is disabled while the text is not valid JSON, so there is a value here.
            send(value!.data);
          }}
        >
          Send
        </button>
      </summary>
      <textarea
        rows={Math.min(10, text.split("\n").length)}
        aria-label={`Data of ${type}`}
        aria-invalid={!value}
        value={text}
        onInput={({ currentTarget }) => setText(currentTarget.value)}
      />
    </details>
  );
}

/**
 * The wrapping object tells valid JSON that is itself null, false or 0 from text that cannot be
 * read: "null" gives an object with data null, while an empty text gives null.
 */
function readJson(text: string): { data: unknown } | null {
  try {
    return { data: JSON.parse(text) };
  } catch {
    return null;
  }
}

/**
 * The keys are the choices in the list and also end the sentence "The next call of …", so they
 * must read as its predicate. The values travel to the server as JSON, so a function such as
 * beforeAnswer would be lost on the way. An error without a status is answered with 422, as is a
 * body.
 */
const faults: Record<string, Omit<Fault, "call">> = {
  "is refused": { errors: [{ title: "The operator said no", detail: "The operator said no" }] },
  "is refused with a message": { body: { message: "The operator said no" } },
  "is refused with a map of errors": { body: { errors: { password: ["This password is too short"] } } },
  "is refused with plain texts": { body: { errors: ["The operator said no"] } },
  "is told to log in": { errors: [{ status: 401, title: "Please log in" }] },
  "is answered after 5 seconds": { delay: 5000 },
  "gets no answer": { failure: "no-answer" },
  "gets a page of the web server": { failure: "http-error" },
  "gets half a document": { failure: "broken-json" },
};

/**
 * Actions on the player need one that the server has reported, so both buttons are disabled until
 * then. The codes are copied before reversing, because reverse would turn round the session's own
 * array.
 */
function Server({ session }: { session: Session }) {
  return (
    <div class="server">
      <Trouble session={session} />
      <section>
        <h2>Operator</h2>
        <button type="button" class="quiet" disabled={!session.player} onClick={() => session.verifyPlayer()}>
          Approve the player's documents
        </button>
        <button
          type="button"
          class="quiet"
          disabled={!session.player}
          onClick={() => session.control("replace-token", { player: session.choices.player })}
        >
          Replace the player's token
        </button>
        <small>Its calls then wait until the client sends change-auth with the new one.</small>
        <button type="button" class="quiet" onClick={() => session.reset()}>
          Reset players, codes and trouble
        </button>
      </section>
      <section>
        <h2>Sent codes</h2>
        {[...session.codes].reverse().map((code) => (
          <Code key={code.code} {...code} />
        ))}
        {!session.codes.length && <p class="empty">Codes sent by SMS or e-mail appear here.</p>}
      </section>
    </div>
  );
}

function Trouble({ session }: { session: Session }) {
  const [call, setCall] = useState("");
  // Must be one of the keys of faults, or adding without choosing would send a fault that does
  // nothing.
  const [note, setNote] = useState("is refused");
  // Suggests paths from the log, each once and newest first, so clearing the log empties the
  // suggestions too. Any other pattern may be typed; an empty field is sent as "*".
  const paths = new Set(session.log.flatMap((entry) => (entry.kind === "call" ? entry.call.path : [])));
  return (
    <section>
      <h2>Trouble</h2>
      <label class="choice">
        The next call of
        <input
          list="paths"
          placeholder="anything, or such as GET users/*"
          value={call}
          onInput={({ currentTarget }) => setCall(currentTarget.value)}
        />
      </label>
      <datalist id="paths">
        {[...paths].map((path) => (
          <option key={path} value={path} />
        ))}
      </datalist>
      <select aria-label="Fault" value={note} onChange={({ currentTarget }) => setNote(currentTarget.value)}>
        {Object.keys(faults).map((name) => (
          <option key={name}>{name}</option>
        ))}
      </select>
      <button
        type="button"
        onClick={() => session.control("faults", { call: call || "*", note, ...faults[note] })}
      >
        Add
      </button>
      <ul>
        {session.faults.map((fault, index) => (
          <li key={index}>
            The next call {fault.call !== "*" && `of ${fault.call}`} {fault.note}
          </li>
        ))}
      </ul>
    </section>
  );
}

/**
 * The keys must match the channels a sent code can have, since they are looked up without a
 * fallback.
 */
const channels = { sms: "SMS", email: "E-mail", app: "App" };

/**
 * A click copies the bare code, ready to paste into a widget. Browsers offer the clipboard only on
 * secure pages, among which they count localhost.
 */
function Code({ channel, to, purpose, code }: Session["codes"][number]) {
  return (
    <button type="button" class="code" title="Copy" onClick={() => navigator.clipboard.writeText(code)}>
      <strong>{code}</strong>
      <small>
        {channels[channel]} to {to}: {purpose}
      </small>
    </button>
  );
}
