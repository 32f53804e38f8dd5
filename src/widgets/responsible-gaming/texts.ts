/*
 * Holds the message for a change that couldn't be saved, in six languages.
 */
import type { LocaleTable } from "#registry/notices";

/**
 * Keeps the key in one place, so that the languages can't differ in it.
 */
const saveFailed = (text: string) => ({ "w-rg-save-failed": text });

/** What every page that saves may have to say. */
export const sharedTexts: LocaleTable = {
  en: saveFailed("Your change couldn't be saved. Please try again."),
  ru: saveFailed("Не удалось сохранить изменение. Попробуйте ещё раз."),
  de: saveFailed("Deine Änderung konnte nicht gespeichert werden. Bitte versuche es noch einmal."),
  it: saveFailed("Impossibile salvare la modifica. Riprova."),
  pt: saveFailed("Não foi possível guardar a alteração. Tente novamente."),
  cs: saveFailed("Změnu se nepodařilo uložit. Zkuste to znovu."),
};
