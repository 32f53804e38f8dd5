import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import type { DateRange, RangeEnd } from "./dateRange";

const UNKNOWN_PLAYER = -1;

/** What the player has chosen for a list. It stays on the device, apart from the choices of other players. */
export class StoredFilters {
  constructor(
    private readonly controller: PokerWidgetBaseController,
    private readonly rangeKeys: Record<RangeEnd, string>,
  ) {}

  /** Null for a filter that was never chosen, and for one that was cleared. */
  read<Value>(key: string): Value | null {
    return this.controller.getParam(ParamType.store).getStoredValue<Value>(this.ofPlayer(key));
  }

  write(key: string, value: unknown): void {
    this.controller.getParam(ParamType.store).storeValue(this.ofPlayer(key), value);
  }

  readRange(): DateRange {
    const readDate = (key: string) => {
      const time = this.read(key);
      return typeof time === "number" ? new Date(time) : null;
    };
    return { startDate: readDate(this.rangeKeys.startDate), endDate: readDate(this.rangeKeys.endDate) };
  }

  /** Only the given ends: the other one goes on following the calendar. */
  writeRange(range: Partial<DateRange>): void {
    for (const end of ["startDate", "endDate"] as const) {
      if (end in range) this.write(this.rangeKeys[end], range[end]?.getTime() ?? null);
    }
  }

  private ofPlayer(key: string): string {
    const details = this.controller
      .getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL)
      .getUserDetails();
    return `${details?.id ?? UNKNOWN_PLAYER}.${key}`;
  }
}
