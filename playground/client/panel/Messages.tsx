/*
 * Offers each host message as an editable JSON text with a button that sends it through the
 * session. The editor's key contains the context, so a change of player, theme or the like
 * discards edits and starts from new sample data.
 */
import { useState } from "preact/hooks";
import { hostMessages } from "../messages";
import type { Session } from "../Session";

export function Messages({ session }: { session: Session }) {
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

/**
 * `data` is only the starting text: useState ignores later values, and a new key is what brings
 * them in.
 */
function Message({ type, data, send }: { type: string; data: string; send(data: unknown): void }) {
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
            // The button sits inside the summary, where a click would otherwise also fold or
            // unfold the details.
            event.preventDefault();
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
 * The parsed value is wrapped so that valid JSON such as null, 0 or false still counts as
 * sendable; a bare null means the text is not JSON.
 */
function readJson(text: string): { data: unknown } | null {
  try {
    return { data: JSON.parse(text) };
  } catch {
    return null;
  }
}
