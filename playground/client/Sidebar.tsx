/*
 * Draws the playground's left column: the device, player, theme and language to show, and a
 * searchable list of widgets by group. Controls take their state from session.choices and pass
 * changes to session.choose or session.show, so the session is the one owner of what is chosen.
 * The search text alone is local state, and it narrows the list without touching the session.
 * Within the list, the entry of the open widget unfolds into buttons for its set-ups.
 */
import { useState } from "preact/hooks";
import { frames, locales, themes } from "./choices";
import { groups } from "./demo";
import type { Session } from "./Session";
import { setUpNames, widgetName, widgets } from "./widgets";

export function Sidebar({ session }: { session: Session }) {
  const { choices, players } = session;
  const [search, setSearch] = useState("");
  // Hyphens and spaces count as the same and case is ignored, so " Cash-Out " looks for "cash
  // out". The names searched below go through the same changes; alter both together, or matches
  // are lost.
  const wanted = search.trim().toLowerCase().replaceAll("-", " ");
  // Pairs for Object.fromEntries, with the nick as both value and label. The guest entry is added
  // after them, so the key "guest" always means the guest.
  const playerNames = players.map(({ nick }) => [nick, nick]);

  return (
    <nav class="sidebar">
      <header>
        <h1>Playground</h1>
        <a href="/playground/gallery/">Gallery</a>
      </header>
      <fieldset class="frames">
        {frames.map((frame) => (
          <button
            type="button"
            key={frame}
            aria-pressed={frame === choices.frame}
            onClick={() => session.choose({ frame })}
          >
            {frame}
          </button>
        ))}
        <button
          type="button"
          class="turn"
          aria-label="Landscape"
          title="Landscape"
          aria-pressed={Boolean(choices.landscape)}
          onClick={() => session.choose({ landscape: choices.landscape ? "" : "1" })}
        >
          ↻
        </button>
      </fieldset>
      <Choice
        label="Player"
        value={choices.player}
        options={Object.fromEntries([...playerNames, ["guest", "Guest"]])}
        onChange={(player) => session.choose({ player })}
      />
      <small>{session.player?.summary ?? "not logged in"}</small>
      <div class="pair">
        <Choice
          label="Theme"
          value={choices.theme}
          options={themes}
          onChange={(theme) => session.choose({ theme })}
        />
        <Choice
          label="Language"
          value={choices.locale}
          options={locales}
          onChange={(locale) => session.choose({ locale })}
        />
      </div>
      <input
        type="search"
        placeholder="Find a widget"
        aria-label="Find a widget"
        value={search}
        onInput={({ currentTarget }) => setSearch(currentTarget.value)}
      />
      <div class="widgets">
        {groups.map((group) => {
          const types = Object.keys(widgets).filter((type) => widgets[type]!.group === group);
          // Title and type are searched as one text, so either finds the widget. An empty search
          // is contained in every text and therefore keeps the whole group.
          const found = types.filter((type) =>
            `${widgetName(type)} ${type}`.toLowerCase().replaceAll("-", " ").includes(wanted),
          );
          // A group without matches loses its heading too.
          if (!found.length) return null;
          return (
            <section key={group}>
              <h2>{group}</h2>
              {found.map((type) => (
                <Widget key={type} type={type} session={session} />
              ))}
            </section>
          );
        })}
      </div>
    </nav>
  );
}

/** The open widget shows its set-ups. */
function Widget({ type, session }: { type: string; session: Session }) {
  // An empty setUp stands for the widget's first, hence the fallback to names[0] below; otherwise
  // no button would look pressed after a plain opening.
  const { widget, setUp } = session.choices;
  // With a single set-up there is nothing to choose, so its button is left out.
  const names = setUpNames(type);
  return (
    <>
      <button type="button" aria-current={type === widget} onClick={() => session.show(type)}>
        <span>{widgetName(type)}</span>
      </button>
      {type === widget && names.length > 1 && (
        <div class="set-ups">
          {names.map((name) => (
            <button
              type="button"
              key={name}
              aria-pressed={name === (setUp || names[0])}
              onClick={() => session.show(type, name)}
            >
              {name}
            </button>
          ))}
        </div>
      )}
    </>
  );
}

interface ChoiceProps {
  label: string;
  value: string;
  /**
   * Labels by value: the key goes to onChange, the text is what the player reads.
   */
  options: Record<string, string>;
  onChange(value: string): void;
}

function Choice({ label, value, options, onChange }: ChoiceProps) {
  return (
    <label class="choice">
      {label}
      <select value={value} onChange={({ currentTarget }) => onChange(currentTarget.value)}>
        {Object.entries(options).map(([key, text]) => (
          <option key={key} value={key}>
            {text}
          </option>
        ))}
      </select>
    </label>
  );
}
