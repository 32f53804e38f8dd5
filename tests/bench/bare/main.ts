/*
 * Draws one paragraph with Preact, the baseline for timing widget starts.
 */
import { h, render } from "preact";

render(h("p", { className: "content" }, "Hello"), document.getElementById("root")!);
