/*
 * Lists the money types by character code and pairs them with "mt-" text keys through codeTable. A
 * code such as 82, the letter R, gives "mt-money-01", and that key reads back as 82. The codes
 * must stay distinct, since toString can give only one key for each code.
 */
import { codeTable } from "../codeTable";

// Each code is the character by which the web API names the money type.
export const UNKNOWN = 95;
/**
 * The letter T. Its key is "mt-tour", because the table lists it under the name TOUR.
 */
export const TOURNAMENT = 84;
/** Stands for the currency that the player prefers. */
export const PREFERRED_CURRENCY = 34;

export const MONEY_01 = 82;
export const MONEY_02 = 102;
export const MONEY_03 = 103;
export const MONEY_04 = 104;
export const MONEY_05 = 105;
export const MONEY_06 = 106;
export const MONEY_07 = 107;
export const MONEY_08 = 108;
export const MONEY_09 = 109;
export const MONEY_10 = 110;
export const MONEY_11 = 111;
/**
 * The codes do not simply count up with the names: MONEY_11 is 111 and this one 113, so a code
 * cannot be worked out from the number in its name.
 */
export const MONEY_12 = 113;
export const MONEY_13 = 115;
export const MONEY_14 = 117;
export const MONEY_15 = 118;
export const MONEY_16 = 119;
export const MONEY_17 = 80;
export const MONEY_18 = 65;
export const MONEY_19 = 66;
export const MONEY_20 = 67;
export const MONEY_21 = 68;
export const MONEY_22 = 69;
export const MONEY_23 = 120;
export const MONEY_24 = 121;
export const MONEY_25 = 122;
/**
 * From here the codes are the digit characters "1" to "9", and then "0" for MONEY_35. The code 49
 * is the character "1", not the number 1.
 */
export const MONEY_26 = 49;
export const MONEY_27 = 50;
export const MONEY_28 = 51;
export const MONEY_29 = 52;
export const MONEY_30 = 53;
export const MONEY_31 = 54;
export const MONEY_32 = 55;
export const MONEY_33 = 56;
export const MONEY_34 = 57;
export const MONEY_35 = 48;
export const MONEY_36 = 33;
export const MONEY_37 = 64;
export const MONEY_38 = 35;
export const MONEY_39 = 36;
export const MONEY_40 = 37;
export const MONEY_41 = 94;
export const MONEY_42 = 38;
export const MONEY_43 = 42;
export const MONEY_44 = 60;
export const MONEY_45 = 62;
export const MONEY_46 = 45;
export const MONEY_47 = 43;
export const MONEY_48 = 61;
export const MONEY_49 = 59;
export const MONEY_50 = 58;
export const MONEY_51 = 63;
export const MONEY_52 = 44;
export const MONEY_53 = 46;
export const MONEY_54 = 123;
export const MONEY_55 = 125;
export const MONEY_56 = 91;
export const MONEY_57 = 93;
export const MONEY_58 = 124;
export const MONEY_59 = 126;

/**
 * UNKNOWN and PREFERRED_CURRENCY are not in the table, so toString finds no text key for them. An
 * unlisted key reads back as 0, the default of codeTable, and not as UNKNOWN, which is 95; a
 * caller that checks the result has to test for 0.
 */
export const { toString, fromString } = codeTable("mt", {
  TOUR: TOURNAMENT,
  MONEY_01,
  MONEY_02,
  MONEY_03,
  MONEY_04,
  MONEY_05,
  MONEY_06,
  MONEY_07,
  MONEY_08,
  MONEY_09,
  MONEY_10,
  MONEY_11,
  MONEY_12,
  MONEY_13,
  MONEY_14,
  MONEY_15,
  MONEY_16,
  MONEY_17,
  MONEY_18,
  MONEY_19,
  MONEY_20,
  MONEY_21,
  MONEY_22,
  MONEY_23,
  MONEY_24,
  MONEY_25,
  MONEY_26,
  MONEY_27,
  MONEY_28,
  MONEY_29,
  MONEY_30,
  MONEY_31,
  MONEY_32,
  MONEY_33,
  MONEY_34,
  MONEY_35,
  MONEY_36,
  MONEY_37,
  MONEY_38,
  MONEY_39,
  MONEY_40,
  MONEY_41,
  MONEY_42,
  MONEY_43,
  MONEY_44,
  MONEY_45,
  MONEY_46,
  MONEY_47,
  MONEY_48,
  MONEY_49,
  MONEY_50,
  MONEY_51,
  MONEY_52,
  MONEY_53,
  MONEY_54,
  MONEY_55,
  MONEY_56,
  MONEY_57,
  MONEY_58,
  MONEY_59,
});
