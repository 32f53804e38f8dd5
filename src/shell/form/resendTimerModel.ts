import { modelWith } from "#framework/modelWith";

/** The base of the model of one wait before a code may be sent again. */
export function resendTimerModel(name: string) {
  const fields = {
    /** When the code was sent last, in milliseconds; 0 while nobody has to wait. */
    sendCodeTime: 0,
    /** Seconds until it may be sent again. */
    resendWaitTime: 0,
  };
  return modelWith(name, fields, { async: false });
}

export type ResendTimerModel = InstanceType<ReturnType<typeof resendTimerModel>>;
