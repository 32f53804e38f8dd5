/*
 * Gathers the names that tie the password form together. View, controllers and model are given the
 * same names object, so a notice or text key changed there changes for them together.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { FormNames } from "#shell/profile/oneForm";
import { formScreenModel } from "#shell/profile/oneForm";

/**
 * The constants are the keys of the form's values. as const keeps them as literal types instead of
 * plain strings.
 */
export const ChangePasswordField = {
  NICK: "nick",
  CURRENT_PASSWORD: "currentPassword",
  NEW_PASSWORD: "newPassword",
  CONFIRM_PASSWORD: "confirmPassword",
} as const;

/**
 * told leaves out the nickname and the repeated password; the host needs the current and the new
 * one.
 */
export const names: FormNames = {
  model: ModelType.WIDGET_CHANGE_PASSWORD_SCREEN_MODEL,
  dataController: ControllerType.WIDGET_CHANGE_PASSWORD_CONTROLLER,
  prefix: "changePasswordForm",
  flag: "changePasswordFormRequested",
  operation: "changePassword",
  told: [ChangePasswordField.CURRENT_PASSWORD, ChangePasswordField.NEW_PASSWORD],
  notices: {
    change: NotificationType.W_CHANGE_PASSWORD_FORM_CHANGE_VALUE,
    save: NotificationType.W_CHANGE_PASSWORD_SAVE,
    request: NotificationType.W_CHANGE_PASSWORD_SEND_FORM,
    success: NotificationType.W_CHANGE_PASSWORD_SEND_FORM_SUCCESS,
    failed: NotificationType.W_CHANGE_PASSWORD_SEND_FORM_FAILED,
    complete: NotificationType.W_CHANGE_PASSWORD_COMPLETE,
  },
  texts: {
    title: "w-change-password-title",
    save: "w-change-password-save",
    cancel: "w-change-password-cancel",
    requestFailed: "w-change-password-request-failed",
    unconfirmed: "w-change-password-unconfirmed",
  },
};

/**
 * The literal equals names.prefix, and names.flag starts with it, so change the three together.
 */
export class WidgetChangePasswordScreenModel extends formScreenModel(names.model, "changePasswordForm") {}
