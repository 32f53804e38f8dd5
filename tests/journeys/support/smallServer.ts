import { readFileSync } from "node:fs";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, beforeAll } from "vitest";

const TOKEN = "a-token";

const samples = readFileSync("docs/samples.md", "utf8");

/** The reply that the documentation shows for a call. */
export function sample(call: string) {
  const section = samples.split("\n### ").find((part) => part.startsWith(`\`${call}\`\n`));
  const [, reply] = /```json\n(.*?)```/s.exec(section?.split("\nand gets\n").at(-1) ?? "") ?? [];
  if (!reply) throw new Error(`The documentation shows no reply to ${call}`);
  return JSON.parse(reply);
}

/**
 * An operator's server as somebody builds it who has only read the documentation. It knows these calls and refuses all
 * others. Gives what to configure the page with.
 */
export function useSmallServer(replies: Record<string, object>, withoutToken: string[]): () => object {
  const server = createServer((request, response) => {
    const { pathname, searchParams } = new URL(request.url!, "http://localhost");
    const call = `${request.method} ${pathname.slice(1)}`;
    const isAllowed = withoutToken.includes(call) || searchParams.get("auth") === TOKEN;
    const refusal = { errors: [{ status: isAllowed ? 404 : 401, title: `Refused: ${call}` }] };
    response.setHeader("Access-Control-Allow-Origin", "*");
    response.end(JSON.stringify((isAllowed && replies[call]) || refusal));
  });
  beforeAll(() => new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve)));
  afterAll(() => void server.close());
  return () => {
    const { port } = server.address() as AddressInfo;
    return { auth: TOKEN, playerId: 1001, locale: "en", webApiUrl: `http://127.0.0.1:${port}` };
  };
}
