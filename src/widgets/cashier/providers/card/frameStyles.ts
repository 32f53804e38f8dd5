/*
 * Carries the look of the cashier into the frame that holds the card's fields. readFieldLook
 * resolves the theme's custom properties to finished values at a given place in the page, and
 * createFrameStyles writes them into a style sheet that needs nothing from the page around it.
 */
import { mapValues } from "es-toolkit";
import { BamboraCardField } from "../../vocabulary";

/** Each is read as the value of a real property, because the frame knows neither the theme nor the page's `rem`. */
const themeValues = {
  text: ["color", "--text"],
  hint: ["color", "--text-soft"],
  field: ["color", "--field"],
  line: ["color", "--line-strong"],
  accent: ["color", "--accent"],
  danger: ["color", "--danger"],
  font: ["font-family", "--font"],
  fontSize: ["font-size", "--font-m"],
  errorSize: ["font-size", "--font-s"],
  errorHeight: ["height", "--space-5"],
  height: ["height", "--control-height"],
  gap: ["height", "--space-3"],
  radius: ["border-top-left-radius", "--radius-m"],
} as const;

/**
 * Holds computed values, such as a length in pixels, and no var() references.
 */
export type FieldLook = Record<keyof typeof themeValues | "direction" | "colorScheme", string>;

/** How the cashier's own inputs look in this place. */
export function readFieldLook(place: Element): FieldLook {
  // The probe sits inside the place itself, so it inherits the theme, direction and colour scheme
  // that apply there.
  const probe = place.appendChild(document.createElement("div"));
  const style = getComputedStyle(probe);
  // The computed style is live, so each value must be read before the next round overwrites
  // cssText. With display: none the height is the computed length and not a result of layout:
  // 1.25rem at a root size of 16px gives 20px.
  const look = mapValues(themeValues, ([property, token]) => {
    probe.style.cssText = `display: none; ${property}: var(${token})`;
    return style.getPropertyValue(property);
  });
  // Read before the probe goes, since an element outside the document has no computed values.
  const { direction, colorScheme } = style;
  probe.remove();
  return { ...look, direction, colorScheme };
}

/**
 * These two fields take one column each and so can share a row; the other containers span both
 * columns.
 */
const { CUSTOM_EXPIRY_DATE, ENV_CVV } = BamboraCardField;

/** A frame stays transparent only while it has the colour scheme of its page. */
export const createFrameStyles = (look: FieldLook, inputFontSize: string) => `
html { color-scheme: ${look.colorScheme}; }
body { margin: 0; overflow: hidden; background: transparent; direction: ${look.direction}; font-family: ${look.font}; }
form { display: grid; grid-template-columns: 1fr 1fr; gap: ${look.gap}; }
label { position: absolute; width: 1px; height: 1px; overflow: hidden; opacity: 0; }
.hosted-input-container { grid-column: 1 / -1; min-width: 0; }
.hosted-input-container.${CUSTOM_EXPIRY_DATE}, .hosted-input-container.${ENV_CVV} { grid-column: auto; }
input { display: block; box-sizing: border-box; width: 100%; height: ${look.height}; padding: 0 ${look.gap};
  border: 1px solid ${look.line}; border-radius: ${look.radius}; background: ${look.field}; color: ${look.text};
  font: inherit; font-size: max(16px, ${inputFontSize}); -webkit-appearance: none; }
input::placeholder { color: ${look.hint}; opacity: 1; }
input:focus { outline: none; border-color: ${look.accent}; box-shadow: inset 0 0 0 1px ${look.accent}; }
input[aria-invalid="true"] { border-color: ${look.danger}; }
.error { overflow: hidden; color: ${look.danger}; font-size: ${look.errorSize}; line-height: ${look.errorHeight};
  white-space: nowrap; text-overflow: ellipsis; }`;
