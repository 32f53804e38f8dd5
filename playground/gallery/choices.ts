/** What the gallery shows. The page's address holds it, so that every choice is a link. */
const defaults = {
  theme: "black",
  device: "phone",
  direction: "ltr",
  /** One group of components; all when empty. */
  group: "",
  /** "components": without the frame around them. */
  page: "",
};

export type Choices = typeof defaults;

export function readChoices(): Choices {
  return { ...defaults, ...Object.fromEntries(new URLSearchParams(location.search)) };
}

export function linkTo(choices: Partial<Choices>): string {
  return `?${new URLSearchParams({ ...readChoices(), ...choices })}`;
}
