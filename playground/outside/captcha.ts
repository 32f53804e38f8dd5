/*
 * Imitates the captcha script under its usual address. It puts `grecaptcha` on the window; the
 * page calls `render` with an element's id and its callbacks, and gets back a number to use for
 * `reset`. Each press of the button switches between solved and expired and tells the page so.
 */
import type { Routes } from "../api/call";
import { script } from "../api/content";

interface Settings {
  sitekey: string;
  callback(token: string): void;
  "expired-callback"(): void;
}

/** One button, which solves the captcha and then lets it expire. Like the real service, it forgets no callback. */
function startCaptcha() {
  const captchas: { settings: Settings; reset(): void }[] = [];

  function render(elementId: string, settings: Settings) {
    let isSolved = false;
    const draw = () => {
      const button = document.getElementById(elementId)?.querySelector("button");
      if (button) button.textContent = isSolved ? "Solved. Let it expire" : "I am no robot";
    };
    // Goes back to the unsolved state without calling the page; only a press does that.
    const reset = () => {
      isSolved = false;
      draw();
    };
    // With the site key "abc", the first press hands over "solved-abc" and the second reports
    // expiry.
    const press = () => {
      isSolved = !isSolved;
      draw();
      if (isSolved) settings.callback(`solved-${settings.sitekey}`);
      else settings["expired-callback"]();
    };
    // The button has to be added first, because `draw` looks for it in the element.
    addButton(elementId, press);
    draw();
    // `push` returns the new length, so one less is the position: the first captcha is 0.
    return captchas.push({ settings, reset }) - 1;
  }

  function addButton(elementId: string, press: () => void) {
    const button = document.createElement("button");
    button.className = "stand-in-captcha";
    button.style.cssText =
      "width:100%;max-width:304px;height:78px;border:1px solid #ccc;border-radius:4px;font:inherit;color:#222;background:#f9f9f9";
    button.onclick = press;
    document.getElementById(elementId)?.append(button);
  }
  Object.assign(window, { grecaptcha: { render, reset: (widget: number) => captchas[widget]?.reset() } });
}

export default { "GET www.google.com/recaptcha/api.js": () => script(startCaptcha) } satisfies Routes;
