/*
 * Writes the page of samples by putting real requests to the playground's API, and checks that the
 * page is complete. A local HTTP server passes requests to one `WebApi`, created once the clock is
 * fixed. Each sample is sent, its reply shortened and turned into Markdown, and the joined result
 * compared with the stored page. Samples under one heading share the server's state and run in
 * order; a reset separates the headings. The second test compares the routes and the documented
 * calls with the samples.
 */
import { readFileSync } from "node:fs";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import type { Document, Resource } from "./documents";
import { alike, chosenByOperator, preferred, type Sample, samples } from "./samples";
import type { WebApi } from "./webApi";

const introduction = `# Samples

A reply to each call of [the operator's server](server.md), taken from the stand-in in \`playground/api\`. Lists are cut to one resource of each type. [The tables of codes](server.md#codes) tell what the numbers mean.

\`npx vitest run playground/api/samples -u\` writes this page.`;

/**
 * `writeSample` adds the title of each call whose reply has errors; the first test compares the
 * list with the refusals it expects.
 */
const refused: string[] = [];
/**
 * Assigned in `beforeAll`. The server's handler reads it at each request, so it may be created
 * before this has a value.
 */
let webApi: WebApi;
let origin = "";
const server = createServer((request, response) =>
  webApi.middleware(request, response, () => response.end()),
);

beforeAll(async () => {
  // Only `Date` is faked. Timers stay real, because the server and `fetch` may need them to
  // finish.
  vi.useFakeTimers({ toFake: ["Date"], now: Date.UTC(2026, 2, 2, 12) });
  // Imported here and not at the top, because data such as the stamps in the list of players are
  // computed while the modules load and must see the fixed clock.
  webApi = new (await import("./webApi")).WebApi();
  // Port 0 lets the system choose a free one, which can be read once the server listens.
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => {
  vi.useRealTimers();
  server.close();
});

async function ask([call, fields, nick = "river_mira"]: Sample) {
  const { operator } = webApi;
  const [method, path = ""] = call.split(" ", 2);
  const url = new URL(`${origin}/api/${path}`);
  // The token goes in as a query parameter beside those of the call. The nick must belong to an
  // existing player.
  url.searchParams.set("auth", operator.findPlayer(nick)!.token);
  // Finds the latest code sent to an address. A field "<+447700900123>" becomes that code, so an
  // earlier call under the same heading must have caused it to be sent.
  const codeTo = (_: string, address: string) =>
    operator.sentCodes.filter(({ to }) => to === address).at(-1)!.code;
  // Without fields the body stays undefined, as `fetch` requires for GET. With them it is sent as
  // a form.
  const body =
    fields &&
    new URLSearchParams(
      Object.entries(fields).map(([name, value]) => [name, value.replace(/^<(.*)>$/, codeTo)]),
    );
  const answer = await fetch(url, { method, body });
  return answer.json();
}

/** An object on one line where it is short, as people write it. */
function write(value: unknown, indent = ""): string {
  // Line breaks and indents shrink to one space, and the spaces inside square brackets go: `{ "a":
  // [1, 2] }`.
  const line = JSON.stringify(value, null, 1)
    .replace(/\n */g, " ")
    .replace(/(?<=\[) | (?=\])/g, "");
  // The limit of 100 includes the indent. Plain values stay on one line however long they are,
  // since they can't be split.
  if (line.length + indent.length <= 100 || !value || typeof value !== "object") return indent + line;
  const isList = Array.isArray(value);
  // `shorten` can leave `data` or `included` undefined, and `JSON.stringify` gives no text for
  // these.
  const present = Object.entries(value).filter(([, part]) => part !== undefined);
  const parts = present.map(([name, part]) => {
    // The text comes back with its indent. A list keeps it; in an object the name stands there, so
    // it is trimmed.
    const text = write(part, `${indent}  `);
    return isList ? text : `${indent}  "${name}": ${text.trimStart()}`;
  });
  return `${indent}${isList ? "[" : "{"}\n${parts.join(",\n")}\n${indent}${isList ? "]" : "}"}`;
}

const nameOf = ({ type, id }: Pick<Resource, "type" | "id">) => `${type}/${id}`;

/** What a list's other resources have beyond the one that is shown of their type. */
function findMore(resources: Resource[]): Record<string, object> {
  const more: Record<string, object> = {};
  const shown = new Map(oneOfEach(resources).map(({ type, attributes }) => [type, attributes]));
  // The value found first for a name stays, because the spread of what was already there comes
  // after the new one.
  for (const { type, attributes } of resources)
    for (const [name, value] of Object.entries(attributes ?? {}))
      if (!(name in (shown.get(type) ?? {}))) more[type] = { [name]: value, ...more[type] };
  return more;
}

const oneOfEach = (resources: Resource[]) =>
  resources.filter((resource) => {
    // Prefers a resource named in `preferred` and otherwise takes the first of its type. A list of
    // countries is thus cut to country/12 if it is there.
    const alike = resources.filter(({ type }) => type === resource.type);
    return resource === (alike.find((other) => preferred.includes(nameOf(other))) ?? alike[0]);
  });

function shorten({ data, included, ...rest }: Document): Document {
  const main = Array.isArray(data) ? oneOfEach(data) : data;
  const others = included && oneOfEach(included);
  // Lists of related resources are cut to those still shown among `included`, so that the page
  // doesn't refer to resources it left out. Relationships to a single resource stay.
  const kept = new Set(others?.map(nameOf));
  for (const { relationships = {} } of [main ?? [], others ?? []].flat())
    for (const [name, related] of Object.entries(relationships)) {
      if (!Array.isArray(related.data)) continue;
      // Changes the answer itself, which is fine as long as `findMore` reads just the attributes.
      relationships[name] = { data: related.data.filter((identity) => kept.has(nameOf(identity))) };
    }
  return { data: main, included: others, ...rest };
}

async function writeSample(sample: Sample): Promise<string> {
  const [call, fields] = sample;
  const [title, query] = call.split("?");
  const answer: Document = await ask(sample);
  // Needs the whole answer, not the shortened one, to find what the other resources have.
  const more = findMore([answer.data ?? [], answer.included ?? []].flat());
  const reply = shorten(answer);
  if (reply.errors) refused.push(title!);
  // Placeholders for codes appear on the page as a plain number, so it doesn't show the notation
  // used in the samples.
  const sent = fields && write(fields).replace(/<.*?>/g, "123456");
  // Parts that don't apply are undefined, empty or 0 and are filtered out. The replacements at the
  // end remove what differs between runs, such as the server's port.
  return [
    `### \`${title}\``,
    alike[title!] && `\`${alike[title!]}\` gets the same kind of reply.`,
    query && `Query: \`${query}\``,
    sent && `Sends\n\n\`\`\`json\n${sent}\n\`\`\`\n\nand gets`,
    `\`\`\`json\n${write(reply)}\n\`\`\``,
    Object.keys(more).length && `Others of these types also have\n\n\`\`\`json\n${write(more)}\n\`\`\``,
  ]
    .filter(Boolean)
    .join("\n\n")
    .replace(/(?<=LANT ?ERNP ?OKER ?)\d{4}/g, "2345") // The end of each authenticator key is random.
    .replace(/http:\/\/[\w.]+:\d+\/outside/g, "https://pages.example")
    .replaceAll(origin, "https://operator.example")
    .replaceAll(encodeURIComponent(origin), encodeURIComponent("https://operator.example"));
}

test("the documentation has a sample of each call, as the stand-in answers it", async () => {
  const parts = [introduction];
  for (const [heading, calls] of Object.entries(samples)) {
    // A fresh state for each heading, so a sample can rely on those before it under its own
    // heading but not on other headings.
    webApi.reset();
    parts.push(`## ${heading}`);
    for (const sample of calls) parts.push(await writeSample(sample));
  }
  // Two refusals are shown on purpose, and the order counts. Any other call that fails stops the
  // test before the page is compared.
  expect(refused).toEqual(["PUT users/me/display-name", "PUT users/me/password-restore"]);
  await expect(`${parts.join("\n\n")}\n`).toMatchFileSnapshot("../../docs/samples.md");
});

test("no call of the documentation or of the stand-in lacks a sample", async () => {
  const { routes } = await import("./areas");
  // Turns a route into a pattern in which each parameter matches one part of the path: `GET
  // countries/:id/currency` fits `GET countries/12/currency`. The query is cut off first, and the
  // first route that fits wins.
  const routeOf = (call: string) =>
    Object.keys(routes).find((route) =>
      new RegExp(`^${route.replace(/:\w+/g, "[^/]+")}$`).test(call.split("?")[0]!),
    );
  // Holds routes, not calls. `chosenByOperator` goes in without a lookup, so its entries must be
  // spelled exactly like the keys of `routes`.
  const shown = new Set([
    ...Object.values(samples)
      .flat()
      .map(([call]) => routeOf(call)),
    ...Object.values(alike).map(routeOf),
    ...chosenByOperator,
  ]);
  // This path starts from the working directory, unlike the snapshot's, so the tests have to run
  // from the root of the project.
  const page = readFileSync("docs/server.md", "utf8");
  const documented = [...page.matchAll(/`((?:GET|POST|PUT|DELETE) [^`]+)`/g)].map(([, call]) => call!);
  // Comparing with an empty list makes a failure name the calls that lack a sample.
  expect(documented.filter((call) => !shown.has(routeOf(call)))).toEqual([]);
  expect(Object.keys(routes).filter((route) => !shown.has(route))).toEqual([]);
});
