import { useState } from "preact/hooks";
import { frames, locales, themes } from "./choices";
import type { Session } from "./Session";
import { isBuilt, widgetGroups, widgetName } from "./widgets";

export function Sidebar({ session }: { session: Session }) {
  const { choices, players } = session;
  const [search, setSearch] = useState("");
  const wanted = search.trim().toLowerCase().replaceAll("-", " ");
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
        {Object.entries(widgetGroups).map(([group, types]) => {
          const found = types.filter((type) => widgetName(type).toLowerCase().includes(wanted));
          if (!found.length) return null;
          return (
            <section key={group}>
              <h2>{group}</h2>
              {found.map((type) => (
                <button
                  type="button"
                  key={type}
                  aria-current={type === choices.widget}
                  onClick={() => session.choose({ widget: type })}
                >
                  <span>{widgetName(type)}</span>
                  {!isBuilt(type) && <small>not built yet</small>}
                </button>
              ))}
            </section>
          );
        })}
      </div>
    </nav>
  );
}

interface ChoiceProps {
  label: string;
  value: string;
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
