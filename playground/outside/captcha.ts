import type { Routes } from "../api/call";
import { script } from "../api/content";

interface Settings {
  sitekey: string;
  callback(token: string): void;
  "expired-callback"(): void;
}

/** One button, which solves the captcha and then lets it expire. */
function startCaptcha() {
  const resets: (() => void)[] = [];

  function render(elementId: string, settings: Settings) {
    const button = document.createElement("button");
    let isSolved = false;
    const draw = () => {
      button.textContent = isSolved ? "Solved. Let it expire" : "I am no robot";
    };
    button.className = "stand-in-captcha";
    button.style.cssText =
      "width:100%;max-width:304px;height:78px;border:1px solid #ccc;border-radius:4px;font:inherit;color:#222;background:#f9f9f9";
    button.onclick = () => {
      isSolved = !isSolved;
      draw();
      if (isSolved) settings.callback(`solved-${settings.sitekey}`);
      else settings["expired-callback"]();
    };
    draw();
    document.getElementById(elementId)?.append(button);
    const reset = () => {
      isSolved = false;
      draw();
    };
    return resets.push(reset) - 1;
  }
  Object.assign(window, { grecaptcha: { render, reset: (widget: number) => resets[widget]?.() } });
}

export default { "GET www.google.com/recaptcha/api.js": () => script(startCaptcha) } satisfies Routes;
