/*
 * Lists what passed between client, widgets and server, taken from session.log, with one filter
 * kept as local state. Openings appear as plain lines that divide the list, while commands,
 * messages and web calls unfold to show their data. The filter only hides entries; Clear goes to
 * the session.
 */
import { useState } from "preact/hooks";
import type { LogEntry, Session } from "../Session";
import { widgetName } from "../widgets";

export function Log({ session }: { session: Session }) {
  const [shown, setShown] = useState("");
  // Openings pass every filter, so it stays visible which widget the other lines belong to.
  // Analytics are hidden only while no kind is chosen: "command" shows them as well.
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
 * Without openings, an entry that is neither command nor message must be a call, which lets
 * summary read entry.call.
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
  // Undefined would leave the details blank; null is printed.
  if (entry.kind === "message") return [entry.type, "sent", entry.data ?? null];
  const { method, path, status, milliseconds, query, fields, answer } = entry.call;
  // An undefined status means the answer is still awaited, and 0 means there was none to give a
  // status: 200 after 35 ms reads "200 · 35 ms", 0 reads "failed · 35 ms".
  const note = status === undefined ? "…" : `${status || "failed"} · ${milliseconds} ms`;
  return [`${method} ${path}`, note, { query, fields, answer }];
}
