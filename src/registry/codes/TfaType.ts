/*
 * Pairs each TFA code with a "tfa-" text key and exports the conversion both ways.
 */
import { codeTable } from "../codeTable";

/**
 * Text that names no code converts to 0, not to this 95.
 */
export const UNKNOWN = 95;
export const SMS = 83;
export const EMAIL = 69;
export const GOOGLE_AUTHENTICATOR = 71;
export const ONE_TIME_PASSWORD = 84;

export const { toString, fromString } = codeTable("tfa", {
  UNKNOWN,
  SMS,
  EMAIL,
  GOOGLE_AUTHENTICATOR,
  ONE_TIME_PASSWORD,
});
