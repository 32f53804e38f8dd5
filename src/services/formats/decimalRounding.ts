/** Rounds at the position of ten to the power of the exponent: -2 is hundredths, 0 is whole numbers. */
type DecimalRounding = (value: number, exponent: number) => number;

/** How far earlier arithmetic may have pushed a value off, relative to its size. */
const NOISE = 8 * Number.EPSILON;

export const round10 = decimal(Math.round);
export const floor10 = decimal(Math.floor);
export const ceil10 = decimal(Math.ceil);
export const trunc10 = decimal(Math.trunc);

function decimal(round: (value: number) => number): DecimalRounding {
  return (value, exponent) => {
    if (!Number.isFinite(value) || (Number.isInteger(value) && exponent <= 0)) return value;
    return shift(round(withoutNoise(shift(value, -exponent))), exponent);
  };
}

/** Moves the decimal point. Only whole powers of ten are exact, so one divides to move it to the left. */
function shift(value: number, places: number): number {
  return places < 0 ? value / 10 ** -places : value * 10 ** places;
}

/** Where rounding turns, at wholes and halves, a value that is off by noise alone would go the wrong way. */
function withoutNoise(value: number): number {
  const turn = Math.round(value * 2) / 2;
  return Math.abs(value - turn) <= Math.abs(value) * NOISE ? turn : value;
}
