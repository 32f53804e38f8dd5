/*
 * Maps the shared display name texts to this widget's keys.
 */
import { displayNameTexts } from "#shell/profile/displayName";

/**
 * The texts arrive by position, so their order matters here.
 */
export const texts = displayNameTexts(([title, label, cancel, failed, info, save], language) => ({
  "pw-cdn-title": title,
  "pw-cdn-display-name-label": label,
  "pw-cdn-label-format": language === "en" ? "{0}:" : undefined,
  "pw-cdn-save": save,
  "pw-cdn-cancel": cancel,
  "pw-cdn-request-failed": failed,
  "pw-cdn-info": info,
}));
