/*
 * Sends the form's news to whoever listens in the owner's scope, as three kinds of notification: a
 * response, errors and a request to close. It keeps no copy of the form; each report reads the
 * screen model anew, so it shows the form as it stands at that moment.
 */
import type { ServerError } from "#framework/errors";
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import type { FormContent, FormReport } from "#registry/codes/formContract";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";

/** Who shows the form in a view of theirs: it hears of each act, of errors and of the end. */
export class Embedder {
  constructor(private readonly owner: PokerWidgetBaseController) {}

  private get screen() {
    return this.owner.getScopeModel(ModelType.WIDGET_FORM_SCREEN_MODEL).fields;
  }

  /**
   * The form's name, state and token come from the screen model even when other content is passed
   * in. Parameters and values are copied one level deep, so a listener that adds or removes a key
   * leaves the model alone.
   */
  report(
    allowedLogin: boolean,
    player: FormReport["player"] = null,
    { parameters, values }: FormContent = this.screen,
  ): void {
    const { formAttributes, formToken } = this.screen;
    this.owner.sendScopeNotification(NotificationType.W_FORM_CALLBACK_RESPONSE_FORM, {
      parameters: { ...parameters },
      values: { ...values },
      formState: formAttributes.state,
      formName: formAttributes.name,
      formToken,
      allowedLogin,
      player,
    });
  }

  reportErrors(errors: Record<string, ServerError>): void {
    const { parameters, values } = this.screen;
    this.owner.sendScopeNotification(NotificationType.W_FORM_CALLBACK_ERROR_FROM_RESPONSE, {
      parameters: { ...parameters },
      values: { ...values },
      errors,
    });
  }

  askToClose(): void {
    this.owner.sendScopeNotification(NotificationType.W_FORM_CALLBACK_CLOSE);
  }
}
