/*
 * Draws the right-hand tools as three tabs, with the widget's own buttons above the log and the
 * messages. Switching tabs removes the previous content, so its local state, such as the log's
 * filter or edited messages, is lost.
 */
import { useState } from "preact/hooks";
import type { Session } from "../Session";
import { Log } from "./Log";
import { Messages } from "./Messages";
import { Code, Server } from "./Server";

/**
 * The keys serve as tab labels and as the values of the `tab` state.
 */
const tabs = { Log, Messages, Server };

export function Panel({ session }: { session: Session }) {
  const [tab, setTab] = useState<keyof typeof tabs>("Log");
  const Content = tabs[tab];
  // The last two codes, newest first: a, b, c gives c, b. slice copies, so reverse leaves the
  // session's own list in order.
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
 * Buttons are read from the session on every draw, so ones offered later appear too.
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
