import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";
import type { ConfirmRequest } from "#registry/notices";

const fields = {
  lastConfirmId: 0,
  /** The questions that the host has not answered yet, by their ids. */
  confirms: {} as Record<number, ConfirmRequest>,
  /** What the host has last set for the banner widget. */
  bannerProps: null as Record<string, unknown> | null,
};

/** What is open between the widgets and the host. */
export class PokerWidgetModel extends modelWith(ModelType.POKER_WIDGET_MODEL, fields) {
  addConfirmData(request: ConfirmRequest): number {
    const id = this.getLastConfirmId() + 1;
    this.setLastConfirmId(id);
    this.setConfirms({ ...this.getConfirms(), [id]: request });
    return id;
  }

  removeConfirmData(id: number): ConfirmRequest | undefined {
    const { [id]: request, ...rest } = this.getConfirms();
    this.setConfirms(rest);
    return request;
  }

  /** The question asked last, unless it is answered already. */
  removeLastConfirmData(): ConfirmRequest | undefined {
    return this.removeConfirmData(this.getLastConfirmId());
  }
}
