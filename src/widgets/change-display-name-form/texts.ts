/*
 * Builds the form's texts for each language by giving keys to the shared texts, which arrive as a
 * list and are told apart by position.
 */
import { displayNameTexts } from "#shell/profile/displayName";

const popupOnly = ["bn", "fa", "he", "hr", "mn"];

export const texts = displayNameTexts(([title, label, cancel, failed, info, save], language) => {
  // For these languages the form contributes no texts.
  if (popupOnly.includes(language)) return null;
  return {
    "w-cdn-title": title,
    "w-cdn-info": info,
    "w-cdn-save": save,
    "w-cdn-cancel": cancel,
    "display-name-label": label,
    "display-name-placeholder": label,
    "pw-cdn-request-failed": failed,
  };
});
