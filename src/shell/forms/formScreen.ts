import { modelWith } from "#framework/modelWith";
import type { DrawnField } from "#kit/logic/formFields";

/** What a widget that is one form calls its parts; the controller and the view share it. */
export interface FormNames {
  screenModel: string;
  /** Notices in the scope of the open widget. */
  notices: { change: string; save: string; sent: string; refused: string };
  /** Text keys. */
  texts: { title: string; info?: string; save: string; cancel: string; requestFailed: string };
}

export interface FieldState extends Partial<DrawnField> {
  /** The player has edited the field since it was filled. */
  changed?: boolean;
}

export type FormValues = Record<string, string>;

export const formScreenModel = (name: string) =>
  modelWith(
    name,
    {
      isShown: false,
      screenReady: false,
      /** The fields by name, in their order. */
      fields: {} as Record<string, FieldState>,
      values: {} as FormValues,
      errors: {} as Record<string, string>,
      showError: false,
      requested: false,
    },
    { async: false },
  );

export type FormScreenModel = InstanceType<ReturnType<typeof formScreenModel>>;
