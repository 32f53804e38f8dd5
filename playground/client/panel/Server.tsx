/*
 * Draws the controls for the operator's side of a session: approving documents, replacing a token,
 * resetting, adding faults and reading sent codes. The components read the session they are given
 * and act through its methods. Only the form for a new fault is kept locally, in Trouble, until
 * Add hands it to session.control.
 */
import { useState } from "preact/hooks";
import type { Fault } from "../../api/faults";
import type { Session } from "../Session";

/**
 * Each key is the option's text, the state held in Trouble and the note sent with the fault, so it
 * must read well after "The next call". The type leaves out the call because Trouble adds it.
 */
const faults: Record<string, Omit<Fault, "call">> = {
  "is refused": { errors: [{ title: "The operator said no", detail: "The operator said no" }] },
  "is refused with a message": { body: { message: "The operator said no" } },
  "is refused with a map of errors": { body: { errors: { password: ["This password is too short"] } } },
  "is refused with plain texts": { body: { errors: ["The operator said no"] } },
  "is told to log in": { errors: [{ status: 401, title: "Please log in" }] },
  "is answered after 5 seconds": { delay: 5000 },
  "is carried out, but its answer is lost": { failure: "no-answer" },
  "is answered by an overloaded gateway": { body: { message: "Service Unavailable" }, status: 503 },
  "gets a page of the web server": { failure: "http-error" },
  "gets half a document": { failure: "broken-json" },
};

/**
 * The codes are copied before reverse(), which works in place and would otherwise turn round the
 * session's own list.
 */
export function Server({ session }: { session: Session }) {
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
  // An empty field stands for any call: Add sends "*" for it, and the list of faults then leaves
  // out the "of ..." part.
  const [call, setCall] = useState("");
  // Must be a key of faults, because Add looks up the fault's content by it.
  const [note, setNote] = useState("is refused");
  // Log entries that are no calls give an empty list, which flatMap drops; the Set keeps a
  // repeated path once.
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

const channels = { sms: "SMS", email: "E-mail", app: "App" };

/**
 * A click copies the bare code. Browsers offer navigator.clipboard only in a secure context, such
 * as https or localhost.
 */
export function Code({ channel, to, purpose, code }: Session["codes"][number]) {
  return (
    <button type="button" class="code" title="Copy" onClick={() => navigator.clipboard.writeText(code)}>
      <strong>{code}</strong>
      <small>
        {channels[channel]} to {to}: {purpose}
      </small>
    </button>
  );
}
