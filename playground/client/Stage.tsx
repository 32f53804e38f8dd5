/*
 * Shows the widget's page in an iframe, inside a device that shrinks to fit the window, or alone
 * when the choices ask for a bare view. A ResizeObserver keeps the measured room in state, and the
 * scale follows from it on each draw. Over the page lie what the session currently holds: a notice
 * that the widget closed, a question and an alert. Buttons there answer through the question's own
 * callback or through the session.
 */
import { useEffect, useRef, useState } from "preact/hooks";
import { screenSize } from "./devices";
import type { Question, Session } from "./Session";

/**
 * CSS pixels kept free around the device, both sides of a direction taken together.
 */
const MARGIN = 48;

/** The device in the middle, drawn smaller when the window has too little room. */
export function Stage({ session }: { session: Session }) {
  const stage = useRef<HTMLElement>(null);
  // Larger than any device plus margin, so the first draw, before anything is measured, uses scale
  // 1.
  const [room, setRoom] = useState({ width: 2000, height: 2000 });
  const { choices, opening, pageAddress, isClosed, alert, question } = session;
  const { width, height } = screenSize(choices.frame, Boolean(choices.landscape));

  // The empty list sets up one observer for the life of the component. It also reports once when
  // observing starts, which replaces the assumed room with the real one.
  useEffect(() => {
    const observer = new ResizeObserver(([entry]) => setRoom(entry!.contentRect));
    observer.observe(stage.current!);
    return () => observer.disconnect();
  }, []);

  // A new number in `opening` is a new key, so the iframe is replaced and the page loads afresh
  // even at an unchanged address. At 0 there is no iframe.
  const page = opening > 0 && <iframe key={opening} title="Widget page" src={pageAddress} />;
  // This return must stay below the hooks, which have to run in the same order on every draw.
  if (choices.bare) {
    return (
      <main ref={stage} class="stage">
        {page}
      </main>
    );
  }

  const size = (factor: number) => ({ width: `${width * factor}px`, height: `${height * factor}px` });
  // The tighter direction decides, and 1 is the limit, so a device is never enlarged. A phone of
  // 390 by 780 in a room of 600 by 633 gets min(1, 1.42, 0.75) = 0.75. The outer box then takes
  // 292.5 by 585, while the screen inside keeps its full size and is only transformed, so the page
  // still lays itself out for 390 pixels.
  const scale = Math.min(1, (room.width - MARGIN) / width, (room.height - MARGIN) / height);
  return (
    <main ref={stage} class="stage">
      <div class={`device ${choices.frame}`} style={size(scale)}>
        <div class="screen" style={{ ...size(1), transform: `scale(${scale})` }}>
          {page}
        </div>
        {isClosed && (
          <div class="cover">
            <div class="dialog">
              <p>The widget asked to be closed.</p>
              <button type="button" onClick={() => session.open()}>
                Open again
              </button>
            </div>
          </div>
        )}
        {question && <Dialog question={question} />}
        {alert && (
          <div class="toast" role="alert">
            <strong>{alert.data.kind}</strong>
            <span>{alert.data.text || "(no text)"}</span>
            <button type="button" aria-label="Close" onClick={() => session.closeAlert()}>
              ×
            </button>
          </div>
        )}
      </div>
    </main>
  );
}

/**
 * A file question is answered with a file or null, any other with true or false.
 */
function Dialog({ question: { type, request, answer } }: { question: Question }) {
  if (type === "file") return <FileDialog request={request} answer={answer} />;
  return (
    <div class="cover">
      <div class="dialog" role="alertdialog">
        {request.title && <h2>{request.title}</h2>}
        <p>{request.content}</p>
        <button type="button" onClick={() => answer(true)}>
          {request.confirmText || "OK"}
        </button>
        <button type="button" class="quiet" onClick={() => answer(false)}>
          {request.cancelText || "Cancel"}
        </button>
      </div>
    </div>
  );
}

/** As an iPhone's photo is in many web views. */
const unreadable = { fileName: "IMG_0042.HEIC", image: "data:image/heic;base64,AAAAGGZ0eXBoZWlj" };

function FileDialog({ request, answer }: Pick<Question, "request" | "answer">) {
  // Clearing the picker gives no file, which counts as a cancel. Otherwise the answer waits until
  // the file has been read in full as a data URL, the form SelectedFile asks for.
  const read = (file: File | undefined) => {
    if (!file) return answer(null);
    const reader = new FileReader();
    reader.onload = () => answer({ fileName: file.name, image: reader.result });
    reader.readAsDataURL(file);
  };
  return (
    <div class="cover">
      <div class="dialog" role="dialog">
        <h2>Choose a file</h2>
        <input
          type="file"
          accept={request.acceptFormats}
          onChange={({ currentTarget }) => read(currentTarget.files?.[0])}
        />
        <button type="button" class="quiet" onClick={() => answer(unreadable)}>
          A photo that can't be opened
        </button>
        <button type="button" class="quiet" onClick={() => answer(null)}>
          Cancel
        </button>
      </div>
    </div>
  );
}
