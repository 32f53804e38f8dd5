/*
 * Builds one screen model class for each method from a shared set of fields, differing only in the
 * registered name.
 */
import { modelWith } from "#framework/modelWith";
import { codeEntryFields } from "#shell/two-factor/models";
import type { Flow } from "./flow";
import { app, email, sms, type TfaMethod } from "./table";

const fields = {
  ...codeEntryFields,
  widgetState: null as Flow | null,
  /** Where the codes go. A method fills the one that its delivery names. */
  email: "",
  phoneNumber: "",
};

/**
 * Takes just the model name from the table row, so a field added above reaches all three methods.
 */
const methodModel = ({ model }: TfaMethod) => modelWith(model, fields, { async: false });

export class PokerWidgetGoogleTfaSettingsScreenModel extends methodModel(app) {}
export class PokerWidgetEmailTfaSettingsScreenModel extends methodModel(email) {}
export class PokerWidgetSmsTfaSettingsScreenModel extends methodModel(sms) {}
