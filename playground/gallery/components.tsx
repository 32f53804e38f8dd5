/*
 * Draws the chosen groups of components on a kit page, in the theme, device and direction that the
 * address asks for. The theme and the groups are loaded on demand, and services and texts are
 * registered before the first drawing.
 */
import type { ComponentType } from "preact";
import { createKitPage } from "#kit/testing";
import { scrollOptions, settings } from "#launcher/defaults";
import { detectDevice } from "#launcher/device";
import { services } from "#launcher/services";
import * as ModelType from "#registry/ModelType";
import "#shell/views/root.css";
import "./components.css";
import { readChoices } from "./choices";
import { GalleryTexts } from "./GalleryTexts";
import { groups } from "./groups";

const { theme, device, direction, group } = readChoices();

const themes = import.meta.glob<Record<string, new () => { getData(): object }>>("/src/themes/*/index.ts");

async function show() {
  // The folder has a hyphen where the choice has an underscore: "blue_white" loads
  // themes/blue-white, while the class name below keeps "blue_white". A theme without a folder
  // makes this throw.
  const entries = await themes[`/src/themes/${theme.replace("_", "-")}/index.ts`]!();
  // A theme exports one class for each device, under the device's name.
  const Theme = entries[device]!;
  const page = createKitPage(
    {
      ...settings,
      ...detectDevice(),
      defaultScrollOptions: device === "phone" ? scrollOptions.withTouch : scrollOptions.withMouse,
    },
    { theme: new Theme().getData() as never },
  );
  for (const [key, Service] of services) page.facade.registerParamDefault(key, new Service());
  page.facade.registerModel(ModelType.LOCALIZATION_MODEL, new GalleryTexts());
  page.find(".poker-widget").classList.add(`PokerWidgets_old_widgets_c_${theme}`, `design-${device}`);
  page.find(".poker-widget").dir = direction;

  // Promise.all keeps the order of the groups, whichever loads first.
  const shown = await Promise.all(
    [...groups]
      .filter(([name]) => !group || name === group)
      .map(async ([name, load]): Promise<[string, ComponentType]> => [name, await load()]),
  );
  const draw = () =>
    page.show(
      // biome-ignore lint/a11y/noNoninteractiveTabindex: the keys must scroll a group that has no control
      <div class="groups" tabIndex={0}>
        {shown.map(([name, Group]) => (
          <section key={name}>
            <h1>{name}</h1>
            <Group />
          </section>
        ))}
      </div>,
    );
  window.addEventListener("resize", draw);
  await draw();
  // An example that takes the focus scrolls itself into sight.
  page.find(".groups").scrollTo(0, 0);
  // Set last, so its presence on the body tells that the first drawing is done.
  document.body.dataset.drawn = "";
}

void show();
