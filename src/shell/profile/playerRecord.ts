import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ParamType from "#registry/ParamType";
import { readAttributes } from "#web-api/readAttributes";
import type { Attributes } from "#web-api/replyDocument";

/** For the `lookUp` of a change: the player's record as the operator has it now, if the change is in it. */
export const findInRecord =
  (controller: PokerWidgetBaseController, isMade: (record: Attributes) => unknown) => async () => {
    const record = readAttributes(
      await controller.getWidgetsScopeParam(ParamType.userWebService).getUserDetails(),
    );
    return record && isMade(record) ? record : undefined;
  };

/** Each server writes telephone numbers in its own way: with blanks, or without the plus sign that is also dialled 00. */
function plain(key: string, value: unknown): string {
  const text = String(value ?? "").trim();
  return key === "phoneNumber" ? text.replace(/\D/g, "").replace(/^00/, "") : text;
}

/** Whether the record has all that was sent, as far as it knows such things. */
export function hasEntries(record: Attributes, sent: Record<string, unknown>): boolean {
  const known = Object.entries(sent).filter(([key]) => key in record);
  return known.length > 0 && known.every(([key, value]) => plain(key, record[key]) === plain(key, value));
}
