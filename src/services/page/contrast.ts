export type Color = [red: number, green: number, blue: number];

/** A colour over another one that shows through it. */
export const mix = (front: Color, part: number, back: Color) =>
  front.map((channel, index) => channel * part + back[index]! * (1 - part)) as Color;

function luminance(color: Color): number {
  const [red, green, blue] = color.map((channel) =>
    channel / 255 <= 0.03928 ? channel / 255 / 12.92 : ((channel / 255 + 0.055) / 1.055) ** 2.4,
  );
  return 0.2126 * red! + 0.7152 * green! + 0.0722 * blue!;
}

/** From 1, where nothing can be told apart, to 21 for black and white. */
export function contrast(one: Color, other: Color): number {
  const [dark, bright] = [luminance(one), luminance(other)].sort((a, b) => a - b);
  return (bright! + 0.05) / (dark! + 0.05);
}
