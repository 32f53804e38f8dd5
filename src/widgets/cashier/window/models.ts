import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";
import type { OfferedPage } from "../payment/records";

export class PokerWidgetCashierScreenModel extends modelWith(
  ModelType.POKER_WIDGET_CASHIER_SCREEN_MODEL,
  {
    screenReady: false,
    screenError: false,
    isShown: false,
    /** Those that the player may see. */
    tabs: [] as string[],
    currentTab: null as string | null,
    storageTabReceived: false,
    storageTabRequested: false,
    /** The tab that the player used last, if it is still allowed. */
    storageTab: null as string | null,
    /** The tab that opened first, or the one that the host asked for last. */
    defaultPage: null as string | null,
    /** The payment page that went out last, if nobody can tell whether it has opened: its address, or its form. */
    paymentPage: null as OfferedPage | null,
  },
  { async: false },
) {}
