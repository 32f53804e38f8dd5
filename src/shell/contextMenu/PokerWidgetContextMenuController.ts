/*
 * Replaces the browser's context menu with one that offers copy and paste, if the scope's
 * parameter asks for it. A right click builds the items and sends them as a notice, which the
 * handler in the constructor stores in the model. The item handlers then act on the remembered
 * `target` and close the menu. On the Qt wrapper the clipboard is reached through notices,
 * elsewhere through the helper.
 */
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { PokerWidgetContextMenuModel } from "./PokerWidgetContextMenuModel";

/** Offers copy and paste where the web view's own menu would offer what a player has no use for. */
export class PokerWidgetContextMenuController extends PokerWidgetBaseController {
  /** What the open menu acts on. */
  private target: HTMLElement | null = null;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CONTEXT_MENU_CONTROLLER);
    this.addScopeHandler(NotificationType.PW_SHOW_CONTEXT_MENU, (menu) => this.model.setContextMenu(menu));
    this.addScopeHandler(NotificationType.PW_HIDE_CONTEXT_MENU, () => this.close());
    // This ends a paste on Qt, which left the menu open and `target` set so that the field can be
    // focused here.
    this.addScopeHandler(NotificationType.PW_CLIPBOARD_TEXT, () => {
      this.target?.focus();
      this.close();
    });
  }

  override init(): unknown {
    // The parameter is read once, at init, so a later change neither adds nor removes the
    // listener.
    if (this.getScopeParam(ParamType.useCustomContextMenu)) {
      window.addEventListener("contextmenu", this.onContextMenu);
    }
    return super.init();
  }

  override dispose(): void {
    // Removing works because `onContextMenu` is an arrow field and thus the same function that was
    // added. If it was never added, this does nothing.
    window.removeEventListener("contextmenu", this.onContextMenu);
    super.dispose();
  }

  private get model(): PokerWidgetContextMenuModel {
    return this.getScopeModel(ModelType.POKER_WIDGET_CONTEXT_MENU_MODEL);
  }

  private get helper() {
    return this.getParam(ParamType.helperModel);
  }

  private isQt(): boolean {
    return this.getScopeParam(ParamType.wrapper) === PlatformType.QT;
  }

  private onContextMenu = (event: MouseEvent): void => {
    const target = event.target as HTMLElement | null;
    const isField = target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;
    const isPassword = target instanceof HTMLInputElement && target.type === "password";
    const items = [];
    // Copy needs selected text and is withheld in password fields, while paste is offered in any
    // input or textarea.
    if (this.helper.getSelectionText() && !isPassword)
      items.push({ text: "context-menu-copy", handler: this.copy });
    if (isField) items.push({ text: "context-menu-paste", handler: this.paste });
    // Returning before `preventDefault` leaves the native menu to clicks that have nothing to
    // offer here.
    if (!items.length) return;

    event.preventDefault();
    this.target = target;
    const { x, y } = this.helper.getEventPagePoint(event);
    this.sendScopeNotification(NotificationType.PW_SHOW_CONTEXT_MENU, {
      x,
      y,
      items: items.map(({ text, handler }) => ({ text: this.getLocalizedText(text), handler })),
    });
  };

  /** A field that lost the focus to the menu gets it back, and its selection with it. */
  private copy = (): void => {
    // Focus comes first, since the selection is read after it, and `close` comes last, since it
    // clears `target`.
    this.target?.focus();
    if (this.isQt()) {
      this.sendScopeNotification(NotificationType.PW_COPY_TO_CLIPBOARD, this.helper.getSelectionText());
    } else {
      this.helper.copyToClipboard();
    }
    this.close();
  };

  /** The native client answers with the text; only then the menu closes. */
  private paste = (): void => {
    this.target?.focus();
    if (this.isQt()) {
      this.sendScopeNotification(NotificationType.PW_GET_CLIPBOARD_TEXT);
      return;
    }
    this.helper.pasteFromClipboard();
    this.close();
  };

  /**
   * Clearing `target` also keeps a clipboard text that arrives later from moving the focus.
   */
  private close(): void {
    this.target = null;
    this.model.setContextMenu(null);
  }
}
