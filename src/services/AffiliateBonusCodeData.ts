/**
 * Pairs a numeric code with a name and affiliate name; starts blank.
 */
export class AffiliateBonusCodeData {
  code = 0;
  name = "";
  id = 0;
  affiliateName = "";
}
