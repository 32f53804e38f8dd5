import { WidgetsScopeCmd } from "#framework/widget/WidgetsScopeCmd";
import * as ControllerType from "#registry/ControllerType";
import type { PokerWidgetController } from "./PokerWidgetController";

abstract class StorageCmd extends WidgetsScopeCmd {
  protected getStorage(): PokerWidgetController {
    return this.getWidgetsScopeController(ControllerType.POKER_WIDGET_CONTROLLER);
  }
}

interface StoredItem {
  key: string;
  value: unknown;
  protect?: boolean;
}

/** Keeps a value beyond the life of the page, as JSON text. */
export class WidgetStorageSetCmd extends StorageCmd {
  override async execute({ key, value, protect = false }: StoredItem): Promise<void> {
    await this.getStorage().storageSet(key, JSON.stringify(value), protect);
  }
}

/** The value that was kept, or null. */
export class WidgetStorageGetCmd extends StorageCmd {
  override async execute({ key }: Pick<StoredItem, "key">): Promise<unknown> {
    const text = await this.getStorage().storageGet(key);
    return text ? JSON.parse(text) : null;
  }
}
