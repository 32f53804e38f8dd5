import * as TfaOperationType from "#registry/codes/TfaOperationType";
import * as TfaType from "#registry/codes/TfaType";
import type * as ParamType from "#registry/ParamType";

export type TfaOperation = (typeof TfaOperationType)[keyof typeof TfaOperationType];

/** Which operations ask for a code, under the operator's own keys. */
export type TfaOperations = Partial<Record<TfaOperation, boolean>>;

declare module "#framework/ParamsManager" {
  interface ParamValues {
    [ParamType.allowedOperations]: TfaOperation[];
  }
}

const savedFields = {
  login: TfaOperationType.USER_LOGIN,
  changeEmail: TfaOperationType.EMAIL_CHANGE,
  withdrawal: TfaOperationType.WITHDRAWAL,
  transferP2P: TfaOperationType.P2P_TRANSFER,
  loginBackOffice: TfaOperationType.BACK_OFFICE_LOGIN,
  loginAffiliate: TfaOperationType.AFFILIATE_LOGIN,
  changePassword: TfaOperationType.PASSWORD_CHANGE,
} as const;

export type SaveBody = Record<string, boolean>;

/** A save always names every operation, also those that the player wasn't offered. */
export function toSaveBody(operations: TfaOperations): SaveBody {
  return Object.fromEntries(
    Object.entries(savedFields).map(([field, operation]) => [field, Boolean(operations[operation])]),
  );
}

export function isChoiceChanged(stored: TfaOperations | null, edited: TfaOperations): boolean {
  return Object.entries(stored ?? {}).some(([operation, isOn]) => edited[operation as TfaOperation] !== isOn);
}

export const hasMethod = (type: number | null) => Boolean(type) && type !== TfaType.UNKNOWN;

/** Any other method shows its codes by itself. */
export const isCodeSent = (type: number | null) => type === TfaType.SMS || type === TfaType.EMAIL;
