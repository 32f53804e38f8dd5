import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";

const MAX_ERRORS = 200;

const fields = {
  /** Oldest first. */
  listErrors: [] as unknown[],
  showed: false,
};

/** What went wrong since the page was opened, for those who look after the widgets. */
export class PokerWidgetErrorModel extends modelWith(ModelType.POKER_WIDGET_ERROR_MODEL, fields) {
  addError(error: unknown): void {
    this.setListErrors([...this.getListErrors(), error].slice(-MAX_ERRORS));
  }
}
