/*
 * Starts the playground: creates the single session, lets framed pages reach their host through
 * the window, connects, and draws sidebar, stage and panel from the session's state.
 */
import { render } from "preact";
import "./client.css";
import { Panel } from "./panel/Panel";
import { Session } from "./Session";
import { Sidebar } from "./Sidebar";
import { Stage } from "./Stage";

declare global {
  interface Window {
    /** The page in the frame asks for its host before its own scripts run. */
    hostOfFrame: Session["hostOf"];
  }
}

/**
 * The constructor must not call draw itself, since draw reads this constant before it would have a
 * value.
 */
const session = new Session(draw);
window.hostOfFrame = (frameWindow) => session.hostOf(frameWindow);
// Comes after hostOfFrame is set, because a framed page asks for it before its own scripts run.
session.connect();
draw();

function draw() {
  const isBare = Boolean(session.choices.bare);
  document.body.className = isBare ? "bare" : "";
  render(
    <>
      {!isBare && <Sidebar session={session} />}
      <Stage session={session} />
      {!isBare && <Panel session={session} />}
    </>,
    document.body,
  );
}
