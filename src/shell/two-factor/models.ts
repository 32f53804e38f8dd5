import { ModelEventType } from "#framework/BaseModel";
import { modelWith } from "#framework/modelWith";
import { isChoiceChanged, type TfaOperation, type TfaOperations } from "./operations";

/** What both widgets know of the calls for the method and the protected operations. */
export const tfaDataFields = {
  /** As the operator has them. */
  tfaOperations: null as TfaOperations | null,
  tfaOperationsRequested: false,
  tfaOperationsRequestError: false,
  changeTfaOperationsRequested: false,
  tfaTypeRequested: false,
};

export const codeEntryFields = {
  code: "",
  codeWasSent: false,
  errors: {} as Record<string, string>,
  /** Typing hides the errors. */
  showError: false,
};

export const getCodeError = ({ errors, showError }: typeof codeEntryFields) =>
  showError ? errors.code : undefined;

const screenFields = {
  screenReady: false,
  screenError: false,
  isShown: false,
  tfaType: null as number | null,
  /** The working copy that the check boxes show and change. */
  operations: {} as TfaOperations,
  /** What that copy was made of. */
  copiedOperations: null as TfaOperations | null,
  /** Those that are listed, in their order. */
  allowedOperations: [] as TfaOperation[],
};

/** The base of a screen on which the protected operations are chosen. */
export function tfaScreenModel(name: string) {
  return class TfaScreenModel extends modelWith(name, screenFields, { async: false }) {
    /** Begins anew from what the operator has. What it doesn't know of isn't listed. */
    editOperations(stored: TfaOperations, allowed: TfaOperation[]): void {
      const allowedOperations = allowed.filter((operation) => operation in stored);
      this.update({ operations: { ...stored }, copiedOperations: stored, allowedOperations });
    }

    /** Whether the player has ticked other boxes since a save was sent. */
    isEditedSince(saved: TfaOperations): boolean {
      const { copiedOperations, operations } = this.fields;
      return isChoiceChanged(copiedOperations, operations) && isChoiceChanged(saved, operations);
    }

    changeOperation(operation: TfaOperation, isOn: boolean): void {
      const operations = this.getOperations();
      if (operation in operations) this.setOperations({ ...operations, [operation]: isOn });
    }

    /** Asks the view for its main action. */
    sendForm(): void {
      this.emit(ModelEventType.SEND_FORM_DATA);
    }
  };
}

export type TfaScreenModel = InstanceType<ReturnType<typeof tfaScreenModel>>;
