/*
 * Shows the gallery's navigation and, in a device frame, an iframe with the components themselves.
 * The choices are read from the address once; each choice is a link that loads the page anew with
 * one value changed, and the iframe gets the same choices plus page=components.
 */
import { render } from "preact";
import "../client/client.css";
import "./devices.css";
import { type Choices, linkTo, readChoices } from "./choices";
import { groups } from "./groups";

const choices = readChoices();

/**
 * The keys are the values put into the address, so the themes must match the names that the
 * components page can load.
 */
const options = {
  theme: { black: "Black", blue: "Blue", blue_white: "Blue and white" },
  device: { phone: "Phone", tablet: "Tablet" },
  direction: { ltr: "Left to right", rtl: "Right to left" },
};

function Links({ name, values }: { name: keyof Choices; values: Record<string, string> }) {
  return (
    <span class="links">
      {Object.entries(values).map(([value, text]) => (
        <a key={value} href={linkTo({ [name]: value })} aria-current={choices[name] === value}>
          {text}
        </a>
      ))}
    </span>
  );
}

/**
 * Links wants a text for each value; a group's name serves as both.
 */
const groupNames = Object.fromEntries([...groups.keys()].map((name) => [name, name]));

document.body.className = "gallery";
render(
  <>
    <nav>
      <h1>Components</h1>
      <Links name="theme" values={options.theme} />
      <Links name="device" values={options.device} />
      <Links name="direction" values={options.direction} />
      <Links name="group" values={{ "": "all", ...groupNames }} />
      <a href="../client/">Widgets</a>
    </nav>
    <main class="stage">
      <div class={`device ${choices.device}`}>
        <iframe title="Components" src={linkTo({ page: "components" })} />
      </div>
    </main>
  </>,
  document.body,
);
