/*
 * Holds the names that tie the form's shared parts together, and the screen model built on them.
 * View and controllers get this one object, so a change to a flag or notification reaches them
 * all.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { FormNames } from "#shell/profile/oneForm";
import { formScreenModel } from "#shell/profile/oneForm";

/**
 * The keys under `texts` must match those that the widget's texts define, including the one that
 * starts with "pw-".
 */
export const names: FormNames = {
  model: ModelType.WIDGET_CHANGE_DISPLAY_NAME_SCREEN_MODEL,
  dataController: ControllerType.WIDGET_CHANGE_DISPLAY_NAME_CONTROLLER,
  prefix: "changeDisplayNameForm",
  flag: "changeDisplayNameFormRequested",
  operation: "changeDisplayName",
  told: ["displayName"],
  notices: {
    change: NotificationType.CHANGE_DISPLAY_NAME_FORM_CHANGE_VALUE,
    save: NotificationType.W_CDN_SAVE,
    request: NotificationType.W_CDN_SEND_FORM,
    success: NotificationType.W_CDN_SEND_FORM_SUCCESS,
    failed: NotificationType.W_CDN_SEND_FORM_FAILED,
    complete: NotificationType.W_CDN_COMPLETE,
  },
  texts: {
    title: "w-cdn-title",
    save: "w-cdn-save",
    cancel: "w-cdn-cancel",
    requestFailed: "pw-cdn-request-failed",
  },
};

/**
 * The second argument is the same string as names.prefix, so the two have to change together.
 */
export class WidgetChangeDisplayNameScreenModel extends formScreenModel(
  names.model,
  "changeDisplayNameForm",
) {}
