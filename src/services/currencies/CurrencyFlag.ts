/**
 * Names the bits of a currency's flag word and builds one ready-made test for each. `testOf` fixes
 * a flag and leaves the word open, and the tests all go through `has`. Both are function
 * declarations, hoisted, so the tables can use them above their text; `flags` is a constant and
 * has to come before `CurrencyFlag`.
 */
const flags = {
  ACTIVE: 2 ** 0,
  ALLOW_TABLE_CREATION: 2 ** 1,
  ALLOW_TOURNAMENT_CREATION: 2 ** 2,
  ALLOW_DEPOSIT: 2 ** 3,
  ALLOW_P2P: 2 ** 4,
  USE_FOR_RAKE: 2 ** 5,
  USE_FOR_RATE_POINT: 2 ** 6,
  USE_FOR_CASINO: 2 ** 7,
  ACTIVE_FOR_AFFILIATE: 2 ** 8,
  ALLOWED_MONEY_TYPE: 2 ** 10,
  CUSTOM_MONEY_TYPE: 2 ** 12,
  ALLOW_CONVERT_TO_PREFERRED: 2 ** 13,
  ALLOW_PLAYER_REJOIN_LIMITATION: 2 ** 14,
  SECOND_PRIZE_MONEY_TYPE: 2 ** 15,
  USE_SYSTEM_LOCALE: 2 ** 16,
  USE_AS_DEFAULT: 2 ** 17,
  ONLY_FOR_EXCHANGE: 2 ** 19,
  DISPLAY_MONEY_TYPE: 2 ** 20,
  ALLOW_AS_PREFERRED: 2 ** 21,
};

/** What every table of bits has. @public */
export const BaseFlag = { has };

/** The bits of a currency's flag word, and a test for each. */
export const CurrencyFlag = {
  ...BaseFlag,
  ...flags,
  active: testOf(flags.ACTIVE),
  allowTableCreation: testOf(flags.ALLOW_TABLE_CREATION),
  allowTournamentCreation: testOf(flags.ALLOW_TOURNAMENT_CREATION),
  allowDeposit: testOf(flags.ALLOW_DEPOSIT),
  allowP2P: testOf(flags.ALLOW_P2P),
  useForRake: testOf(flags.USE_FOR_RAKE),
  useForRatePoint: testOf(flags.USE_FOR_RATE_POINT),
  useForCasino: testOf(flags.USE_FOR_CASINO),
  activeForAffiliate: testOf(flags.ACTIVE_FOR_AFFILIATE),
  isAllowedMoneyType: testOf(flags.ALLOWED_MONEY_TYPE),
  isDisplayMoneyType: testOf(flags.DISPLAY_MONEY_TYPE),
  isCustomMoneyType: testOf(flags.CUSTOM_MONEY_TYPE),
  allowConvertToPrefered: testOf(flags.ALLOW_CONVERT_TO_PREFERRED),
  allowPlayerRejoinLimitation: testOf(flags.ALLOW_PLAYER_REJOIN_LIMITATION),
  isSecondPrizeMoneyType: testOf(flags.SECOND_PRIZE_MONEY_TYPE),
  useSystemLocale: testOf(flags.USE_SYSTEM_LOCALE),
  useAsDefault: testOf(flags.USE_AS_DEFAULT),
  onlyForExchange: testOf(flags.ONLY_FOR_EXCHANGE),
  allowAsPreferred: testOf(flags.ALLOW_AS_PREFERRED),
};

/** Whether every bit of the flag is set in the value. */
function has(value: number, flag: number): boolean {
  // Bitwise operators give signed 32-bit numbers, so `>>> 0` makes both sides unsigned; otherwise
  // bit 31 would come out negative and never equal 2 ** 31. A flag of several bits needs them all:
  // 1 & 3 is 1, not 3, so the answer is false. A zero flag is true for every value.
  return (value & flag) >>> 0 === flag >>> 0;
}

/**
 * Binds the flag now and takes the word later.
 */
function testOf(flag: number) {
  return (value: number) => has(value, flag);
}
