import { modelWith } from "#framework/modelWith";

export interface TabScreen {
  screenReady: boolean;
  screenError: boolean;
}

/** The base of a tab's model. What the player types comes back at once, so it doesn't wait to tell its changes. */
export function tabModel<Fields extends object>(name: string, fields: Fields) {
  return modelWith(name, { screenReady: false, screenError: false, ...fields }, { async: false });
}
