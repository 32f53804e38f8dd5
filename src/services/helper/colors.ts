/** A colour as the page writes it, from any form that the page knows or from the host's "#AARRGGBB". */
export function parseColor(color: string | null | undefined): string | null {
  const [, alpha = "", rest = ""] = color?.match(/^#([\da-f]{2})([\da-f]{6})$/i) ?? [];
  const parts = color ? readColor(rest ? `#${rest}${alpha}` : color) : null;
  if (!parts) return null;
  const [red, green, blue, opacity] = parts;
  return opacity === 1 ? `rgb(${red}, ${green}, ${blue})` : `rgba(${red}, ${green}, ${blue}, ${opacity})`;
}

/** A colour as the host reads it: "#AARRGGBB". */
export function stringifyColor(color: string): string | null {
  const parts = readColor(color);
  if (!parts) return null;
  const [red, green, blue, opacity] = parts;
  const digits = [opacity * 255, red, green, blue].map((part) =>
    Math.round(part).toString(16).padStart(2, "0"),
  );
  return `#${digits.join("").toUpperCase()}`;
}

type ColorParts = [red: number, green: number, blue: number, opacity: number];

/** Leaves the reading to a canvas, which turns every colour into one of two forms and ignores anything else. */
function readColor(color: string): ColorParts | null {
  if (!CSS.supports("color", color)) return null;
  const context = document.createElement("canvas").getContext("2d")!;
  context.fillStyle = color;
  const text = String(context.fillStyle);
  const hex = text.match(/[\da-f]{2}/gi) ?? [];
  const parts = text.startsWith("#")
    ? [...hex.map((part) => Number.parseInt(part, 16)), 1]
    : (text.match(/[\d.]+/g) ?? []).map(Number);
  return parts as ColorParts;
}
