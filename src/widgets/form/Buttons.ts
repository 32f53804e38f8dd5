/*
 * Turns a click, or the host's "ok", into the notification that sends the form or a button's own
 * request. It keeps no state: what is under way, counting down or locked is read from the scope's
 * models at each call.
 */
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { getSendButton, isSendingLocked } from "./agreement";
import { readList } from "./scheme";
import { getButtonSendParametersData } from "./sending";
import { ButtonType } from "./vocabulary";

/** Starts what the scheme has a button do, unless that is under way or has to wait. */
export class Buttons {
  constructor(private readonly owner: PokerWidgetBaseController) {}

  private get screenModel() {
    return this.owner.getScopeModel(ModelType.WIDGET_FORM_SCREEN_MODEL);
  }

  private get requests() {
    return this.owner.getScopeModel(ModelType.WIDGET_FORM_MODEL).fields;
  }

  isCountingDown(key: string): boolean {
    const timers = this.owner.getScopeModel(ModelType.WIDGET_FORM_TIMER_MODEL);
    return Boolean(timers.getItemButtonsResendTimers(key));
  }

  /** The host's "ok" can do no more than the send button. */
  confirm = (): void => {
    const { fields } = this.screenModel;
    const button = getSendButton(fields);
    // A scheme without a send button has no countdown to wait for.
    const isWaiting = button && this.isCountingDown(button.name);
    const { formRequested, formSendButtonRequested } = this.requests;
    // Any running request holds back "ok", whereas a click on a plain button is held back only by
    // that button's own.
    const isBusy = formRequested || formSendButtonRequested.length > 0;
    if (fields.screenReady && !isBusy && !isWaiting && !isSendingLocked(fields))
      this.owner.sendScopeNotification(NotificationType.W_FORM_SEND);
  };

  click = (name: string): void => {
    const { fields } = this.screenModel;
    const button = fields.buttons[name];
    const { formRequested, formSendButtonRequested } = this.requests;
    if (!button || formSendButtonRequested.includes(name)) return;
    const method = button.method || fields.formMethod;
    // A button with an address of its own doesn't inherit the form's action. The method falls back
    // to the form's when missing or empty.
    const target = button.action
      ? { url: button.action, action: null, method }
      : { url: fields.formUrl, action: fields.formAction, method };
    if (button.type === ButtonType.SEND_FORM) {
      // A form already being sent swallows the click.
      if (!formRequested)
        this.owner.sendScopeNotification(NotificationType.W_FORM_SEND, { ...target, key: name });
      return;
    }
    // A button that lists no parameters counts as having an empty list.
    const data = getButtonSendParametersData(readList(button.parameters) ?? [], method, {
      ...fields,
      clientId: this.owner.getParam(ParamType.clientId),
    });
    this.owner.sendScopeNotification(NotificationType.W_FORM_SEND_BUTTON_REQUEST, {
      ...target,
      name,
      ...data,
    });
  };
}
