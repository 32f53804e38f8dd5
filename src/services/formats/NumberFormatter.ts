import { Facade } from "#framework/Facade";
import * as DigitGroupingType from "#registry/codes/DigitGroupingType";
import * as RoundingType from "#registry/codes/RoundingType";
import * as ParamType from "#registry/ParamType";
import { ceil10, floor10, round10, trunc10 } from "./decimalRounding";

export interface Abbreviation {
  threshold: number;
  suffix: string;
  exponent: number;
}

interface CommonNumberOptions {
  roundingTypeForShow?: number;
  precisionForShow?: number;
  trailingZeros?: boolean;
  decimalSeparator?: string;
  /** Keeps the text in its order inside a text that runs from right to left. */
  wrapToRlm?: boolean;
}

export interface NumberDigitOptions extends CommonNumberOptions {
  trailingZerosForNullValue?: boolean;
  digitGroupSeparator?: string;
  digitGroupingType?: number;
}

export interface NumberShortOptions extends CommonNumberOptions {
  /** Decimals of an abbreviated value. */
  digitsNumber?: number;
  /** The largest abbreviation that may be used; without one nothing is abbreviated. */
  roundingSuffix?: string;
  abbreviations?: Abbreviation[];
}

/** What stands in the place of an amount that can't be computed. */
const NO_NUMBER = "–";

const ABBREVIATIONS: Abbreviation[] = [
  { threshold: 1e18, suffix: "P", exponent: 18 },
  { threshold: 1e15, suffix: "Q", exponent: 15 },
  { threshold: 1e12, suffix: "T", exponent: 12 },
  { threshold: 1e9, suffix: "B", exponent: 9 },
  { threshold: 1e6, suffix: "M", exponent: 6 },
  { threshold: 1e3, suffix: "K", exponent: 3 },
];

/** Sizes of the digit groups from the right; the last one repeats, and 0 takes all the digits that are left. */
const GROUP_SIZES: Record<number, number[]> = {
  [DigitGroupingType.GROUP_BY_THREE]: [3],
  [DigitGroupingType.GROUP_FIRST_THREE]: [3, 0],
  [DigitGroupingType.GROUP_THREE_THEN_TWO]: [3, 2],
};

export class NumberFormatter {
  roundNumber(value: number, roundingType: number = RoundingType.ROUND, precision = 0): number {
    switch (roundingType) {
      case RoundingType.ROUND:
        return round10(value, -precision);
      case RoundingType.UP:
        return value > 0 ? ceil10(value, -precision) : floor10(value, -precision);
      case RoundingType.DOWN:
      case RoundingType.TRUNCATE:
        return trunc10(value, -precision);
      default:
        return value;
    }
  }

  /** All digits of a number, such as "1,234.5". */
  formatNumberDigit(
    value: number,
    {
      roundingTypeForShow,
      precisionForShow = 0,
      trailingZeros = false,
      trailingZerosForNullValue = false,
      decimalSeparator = ".",
      digitGroupSeparator = ",",
      digitGroupingType = DigitGroupingType.NONE,
      wrapToRlm = false,
    }: NumberDigitOptions = {},
  ): string {
    if (!Number.isFinite(value)) return NO_NUMBER;
    const shown = this.roundNumber(value, roundingTypeForShow, precisionForShow);
    const keepsZeros = trailingZeros || (trailingZerosForNullValue && shown === 0);
    const [whole, fraction] = digitsOf(shown, precisionForShow, keepsZeros);
    const text =
      (shown < 0 ? "-" : "") +
      groupDigits(whole, GROUP_SIZES[digitGroupingType], digitGroupSeparator) +
      (fraction && decimalSeparator + fraction);
    return wrapToRlm ? inLeftToRightMarks(text) : text;
  }

  /** A number cut short, such as "1.23M". */
  formatNumberShort(
    value: number,
    {
      roundingTypeForShow,
      trailingZeros = false,
      precisionForShow = 2,
      decimalSeparator = ".",
      digitsNumber = 2,
      wrapToRlm = false,
      roundingSuffix = Facade.instance.getParam<string>(ParamType.roundingSuffixForShortNumberFormat) ?? "",
      abbreviations = ABBREVIATIONS,
    }: NumberShortOptions = {},
  ): string {
    if (!Number.isFinite(value)) return NO_NUMBER;
    const round = (number: number) => this.roundNumber(number, roundingTypeForShow, digitsNumber);
    const find = (number: number) => this.findAbbreviation(Math.abs(number), roundingSuffix, abbreviations);

    let abbreviation = find(round(value));
    if (abbreviation) {
      // 999,996 is 1M, not 1000K.
      const rounded = round(value / abbreviation.threshold) * abbreviation.threshold;
      abbreviation = find(rounded) ?? abbreviation;
    }
    const precision = abbreviation ? digitsNumber : precisionForShow;
    const shown = this.roundNumber(value / (abbreviation?.threshold ?? 1), roundingTypeForShow, precision);
    const [whole, fraction] = digitsOf(shown, precision, trailingZeros);
    const text =
      (shown < 0 ? "-" : "") +
      whole +
      (fraction && decimalSeparator + fraction) +
      (abbreviation?.suffix ?? "");
    return wrapToRlm ? inLeftToRightMarks(text) : text;
  }

  findAbbreviation(magnitude: number, roundingSuffix: string, abbreviations = ABBREVIATIONS) {
    const largest = abbreviations.find(({ suffix }) => suffix === roundingSuffix);
    return (
      largest &&
      abbreviations.find(({ threshold, exponent }) => threshold <= magnitude && exponent <= largest.exponent)
    );
  }

  /** Takes off the noise of floating-point arithmetic: 1998.9999999999998 is 1999. */
  strip(value: number | string): number {
    return Number(Number.parseFloat(String(value)).toPrecision(12));
  }
}

/** The digits before and after the decimal point, without the sign. */
function digitsOf(value: number, precision: number, keepsZeros: boolean): [whole: string, fraction: string] {
  const digits = Math.abs(value).toFixed(precision);
  const point = digits.indexOf(".");
  if (point < 0) return [digits, ""];
  let end = digits.length;
  if (!keepsZeros) while (digits[end - 1] === "0") end--;
  return [digits.slice(0, point), digits.slice(point + 1, end)];
}

function groupDigits(digits: string, sizes: number[] | undefined, givenSeparator: string): string {
  if (!sizes) return digits;
  // At a plain blank a number may wrap, and beside an Arabic sign its parts change places.
  const separator = givenSeparator.replace(" ", "\u00a0");
  let text = "";
  let end = digits.length;
  for (let level = 0; end > 0; level++) {
    const start = end - (sizes[Math.min(level, sizes.length - 1)] || end);
    text = digits.slice(Math.max(start, 0), end) + (text && separator + text);
    end = start;
  }
  return text;
}

function inLeftToRightMarks(text: string): string {
  return `\u200e${text}\u200f`;
}
