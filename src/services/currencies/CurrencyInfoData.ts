import * as DigitGroupingType from "#registry/codes/DigitGroupingType";
import * as RoundingType from "#registry/codes/RoundingType";
import type { Id } from "../helper/serverValues";

/**
 * A currency of the operator, as the web API describes it. Amounts are whole numbers of its minor unit,
 * which is `precision` decimals below the major one.
 *
 * The parser fills the fields in this order, by their names.
 */
export class CurrencyInfoData {
  id: Id = 0;
  alias = "";
  moneyType = 0;
  name = "";
  fullName = "";
  isoCode = "";
  /** The server's template of an amount, such as "$%1". */
  format = "";
  decimalSeparator = "";
  digitGroupSeparator = "";
  digitGroupingType: number = DigitGroupingType.NONE;
  activateDate: unknown = null;
  precision = 0;
  precisionForShow = 0;
  roundingType: number = RoundingType.ROUND;
  flags = 0;
  externalPrecision = 0;
  type = 0;
  active = false;
  allowTableCreation = false;
  allowTournamentCreation = false;
  allowDeposit = false;
  allowP2P = false;
  useForRake = false;
  activeFlagForAffiliate = false;
  isAllowedMoneyType = false;
  allowConvertToPrefered = false;
  allowPlayerRejoinLimitation = false;
  isSecondPrizeMoneyType = false;
  useCasino = false;
  useAsDefault = false;
  onlyForExchange = false;
  isDisplayMoneyType = false;
  allowAsPreferred = false;
}
