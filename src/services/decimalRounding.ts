/** Rounds at the position of ten to the power of the exponent: -2 is hundredths, 0 is whole numbers. */
type DecimalRounding = (value: number, exponent: number) => number;

/** The decimals that a double holds reliably; what lies beyond is noise of earlier arithmetic. */
const RELIABLE_DIGITS = 15;

export const round10 = decimal(Math.round);
export const floor10 = decimal(Math.floor);
export const ceil10 = decimal(Math.ceil);
export const trunc10 = decimal(Math.trunc);

function decimal(round: (value: number) => number): DecimalRounding {
  return (value, exponent) => {
    if (!Number.isFinite(value) || (Number.isInteger(value) && exponent <= 0)) return value;
    return shift(round(shift(Number(value.toPrecision(RELIABLE_DIGITS)), -exponent)), exponent);
  };
}

/** Moves the decimal point in the number's text: multiplying would turn 1.255 into 125.49999. */
function shift(value: number, places: number): number {
  const [digits, exponent = "0"] = String(value).split("e");
  return Number(`${digits}e${Number(exponent) + places}`);
}
