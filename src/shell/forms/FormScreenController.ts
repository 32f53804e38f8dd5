/*
 * Runs a form from mounting to the operator's answer, with the screen model holding all that the
 * view shows. Mounting empties the model, creates the fields and fills them from the player's
 * details, which are requested if they aren't there yet. Edits are written to the model and mark
 * their field as changed, so that later details don't overwrite them. A save checks the values and
 * sends them; success clears the marks and requests the details anew, while a refusal puts its
 * errors on the fields.
 */
import { GuardedRequests, type RequestResult } from "#framework/requests/GuardedRequests";
import { showFailure } from "#framework/requests/showFailure";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import type { OnFailure, OnSuccess } from "#web-api/BaseWebService";
import { promiseReply } from "#web-api/operations";
import { readAttributes } from "#web-api/readAttributes";
import type { UserDetails } from "#web-api/users";
import type { PokerWidgetClientModel } from "../client/PokerWidgetClientModel";
import type { FieldState, FormNames, FormScreenModel, FormValues } from "./formScreen";

/**
 * Fills, checks and sends the form of a widget that is one form about the player. The host's "ok" and "close" reach
 * every open widget of the type.
 */
export abstract class FormScreenController extends PokerWidgetBaseController {
  /**
   * The model is looked up by a function when it is needed, not while the controller is being
   * constructed.
   */
  private readonly requests = new GuardedRequests(this, () => this.screenModel);

  constructor(
    scopeName: string,
    name: string,
    private readonly names: FormNames,
  ) {
    super(scopeName, name);
    const { change, save, sent, refused } = names.notices;
    // The reset comes first, so a widget that is mounted again starts without the entries and
    // errors of its last time.
    this.addScopeHandler(NotificationType.WIDGET_ROOT_MOUNTED, () => {
      this.resetWidget();
      this.initWidget();
    });
    this.addScopeHandler(NotificationType.WIDGET_ROOT_UNMOUNTED, () => this.resetWidget());
    this.addScopeHandler(NotificationType.PW_ON_SHOW, () => this.screenModel.setIsShown(true));
    this.addScopeHandler(NotificationType.PW_ON_HIDE, () => this.screenModel.setIsShown(false));
    // `changeValue` and `showErrors` are arrow fields, set as soon as `super` returns, so they can
    // be handed over here without binding.
    this.addScopeHandler(change, this.changeValue);
    this.addScopeHandler(save, () => this.save());
    this.addScopeHandler(sent, () => this.finish());
    this.addScopeHandler(refused, this.showErrors);
    this.addParentScopeHandler(NotificationType.WA_OK, () => this.save());
    this.addParentScopeHandler(NotificationType.WA_CLOSE, () => {
      if (this.getParentScopeParam(ParamType.closable)) this.tellHost(WidgetMessageType.ON_CLOSE);
    });
    this.setWidgetsScopeNoteHandler(NotificationType.WA_USER_DETAILS_CHANGED, () => this.takeUserDetails());
    // Speaks up only while a visible form still waits for its details. When the refresh after a
    // save fails, the form is already there and stays as it is.
    this.setWidgetsScopeNoteHandler(NotificationType.WA_GET_USER_DETAILS_FAILED, () => {
      if (this.screenModel.getIsShown() && !this.screenModel.getScreenReady())
        showFailure(this, { success: false }, names.texts.requestFailed);
    });
  }

  // What the widget's own controller says

  /** The fields by name, in their order. */
  protected abstract createFields(): Record<string, FieldState>;

  /** The values that come from the player's details; a field that the player has edited keeps its own. */
  protected abstract readDetails(details: UserDetails | null): FormValues;

  /** The errors by field; none, and the form is sent. */
  protected findErrors(fields: Record<string, FieldState>, values: FormValues): Record<string, string> {
    return this.getParam(ParamType.formComponentHelper).getFormErrors(Object.keys(fields), fields, values);
  }

  protected abstract send(data: object, onSuccess: OnSuccess, onFailure: OnFailure): void;

  /** The operator has taken the form. */
  protected abstract onSent(values: FormValues): void;

  // Life

  override get screenModel(): FormScreenModel {
    return this.getScopeModel<FormScreenModel>(this.names.screenModel)!;
  }

  private get clientModel(): PokerWidgetClientModel {
    return this.getWidgetsScopeModel<PokerWidgetClientModel>(ModelType.POKER_WIDGET_CLIENT_MODEL)!;
  }

  resetWidget(): void {
    const { screenModel } = this;
    // Nothing may return between here and `unlock`, or the model would stay locked.
    screenModel.lock();
    this.setWidgetScreenReady(false);
    // A reply still on its way belongs to the form that is being emptied and must not finish or
    // mark the next one.
    this.requests.reset();
    screenModel.setFields({});
    screenModel.setValues({});
    screenModel.setErrors({});
    screenModel.setShowError(false);
    screenModel.unlock();
  }

  initWidget(): void {
    // For a guest nothing is requested, and details that are already there are used at once.
    if (!this.clientModel.getGuest() && !this.clientModel.getUserDetails())
      this.sendWidgetsScopeNotification(NotificationType.WA_GET_USER_DETAILS_REQUEST);
    this.screenModel.setFields(this.createFields());
    this.takeUserDetails();
  }

  private takeUserDetails(): void {
    const { screenModel } = this;
    const details = this.clientModel.getUserDetails();
    const fields = screenModel.getFields();
    // If the player has typed "Ace" and the details say "Bob", the nick stays "Ace", while
    // untouched fields take the new values. A value without a field passes the filter too.
    const known = Object.entries(this.readDetails(details)).filter(([name]) => !fields[name]?.changed);
    screenModel.setValues({ ...screenModel.getValues(), ...Object.fromEntries(known) });
    // Without details the form isn't ready, so `readDetails` has to cope with null before this
    // line is reached.
    this.setWidgetScreenReady(Boolean(details));
  }

  // The player's steps

  private changeValue = ({ key, value }: { key: string; value: string }): void => {
    const { screenModel } = this;
    // Only hides the errors of the last attempt; they stay in the model until something replaces
    // them.
    screenModel.setShowError(false);
    this.markChanged([key], true);
    screenModel.setValues({ ...screenModel.getValues(), [key]: value });
  };

  /**
   * Writes copies and leaves the other fields as they are. A marked field keeps its place, which
   * matters because the order of the keys is the order on the screen. The names must be of
   * existing fields, or a new entry with nothing but the mark would appear.
   */
  private markChanged(names: string[], changed: boolean): void {
    const fields = this.screenModel.getFields();
    const marked = names.map((name) => [name, { ...fields[name], changed }]);
    this.screenModel.setFields({ ...fields, ...Object.fromEntries(marked) });
  }

  private save(): void {
    const { screenModel } = this;
    // The save button is disabled during a request, but the host's "ok" doesn't go through the
    // button, so the check has to be here too.
    if (!screenModel.getScreenReady() || screenModel.getRequested()) return;
    const [fields, values] = [screenModel.getFields(), screenModel.getValues()];
    const errors = this.findErrors(fields, values);
    const hasErrors = Object.keys(errors).length > 0;
    // Set even when there are none, which clears the errors of an earlier attempt before the form
    // is sent.
    screenModel.setErrors(errors);
    screenModel.setShowError(hasErrors);
    if (hasErrors) return;
    const data = this.getParam(ParamType.formComponentHelper).getFormData(
      Object.keys(fields),
      fields,
      values,
    );
    const { sent, refused } = this.names.notices;
    // `requested` is true while the call is under way. The answer comes back as the `sent` or
    // `refused` notice, whose handlers are set in the constructor.
    this.requests.send({
      flag: "requested",
      // `send` reports through two callbacks; `answers` is that pair, and the call becomes a
      // promise that the guard can wait for.
      call: () => promiseReply((...answers) => this.send(data, ...answers)),
      read: readAttributes,
      success: sent,
      failed: refused,
    });
  }

  /** The fresh details bring what the operator has made of the entries. */
  private finish(): void {
    const { screenModel } = this;
    this.sendWidgetsScopeNotification(NotificationType.WA_GET_USER_DETAILS_REQUEST);
    // While a field is marked, `takeUserDetails` skips it, and the operator's form of the entry
    // would never show.
    this.markChanged(Object.keys(screenModel.getFields()), false);
    this.onSent(screenModel.getValues());
  }

  private showErrors = (result: RequestResult): void => {
    const errors = showFailure(this, result, this.names.texts.requestFailed, { readAll: true });
    // With no errors to put on fields there is nothing to mark; `save` has emptied the old ones
    // before sending.
    if (!errors) return;
    this.screenModel.setErrors(errors);
    this.screenModel.setShowError(true);
  };
}
