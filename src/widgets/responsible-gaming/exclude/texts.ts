/*
 * Supplies the wording of the self-exclusion question, and of the periods it can name, in six
 * languages. The part of a key after the dot names a period, and the phrase under it is worded to
 * stand at {0} in the question of the same language: in English, HOURS_2 gives "Exclude yourself
 * for 2 hours?". The English table sets the keys, a type drawn from it holds the other tables to
 * them, and one exported table gathers them by language code.
 */
import type { LocaleTable } from "#registry/notices";

/**
 * Its keys are the pattern for the other languages, so a period added here has to be added to each
 * table below before the types check again. The phrases have no capital and no full stop because
 * they land in the middle of a sentence.
 */
const en = {
  "w-rg-exclude-popup-confirmation":
    "Exclude yourself for {0}? You won't be able to play during that time, and this can't be undone.",
  "w-rg-exclude-confirmation-item.MINUTE": "one minute",
  "w-rg-exclude-confirmation-item.HOUR": "one hour",
  "w-rg-exclude-confirmation-item.HOURS_2": "2 hours",
  "w-rg-exclude-confirmation-item.HOURS_3": "3 hours",
  "w-rg-exclude-confirmation-item.HOURS_4": "4 hours",
  "w-rg-exclude-confirmation-item.HOURS_6": "6 hours",
  "w-rg-exclude-confirmation-item.HOURS_12": "12 hours",
  "w-rg-exclude-confirmation-item.DAY": "one day",
  "w-rg-exclude-confirmation-item.DAYS_3": "3 days",
  "w-rg-exclude-confirmation-item.WEEK": "one week",
  "w-rg-exclude-confirmation-item.WEEKS_2": "2 weeks",
  "w-rg-exclude-confirmation-item.MONTH": "one month",
  "w-rg-exclude-confirmation-item.MONTHS_3": "3 months",
};

/**
 * Only the keys are taken from English; the values may be any string. A key that is left out or
 * misspelt in a table of this type is a type error, not a gap on the screen.
 */
type Texts = Record<keyof typeof en, string>;

/**
 * The period follows "на" and so stands in the accusative, as in "одну минуту". The number picks
 * the form of the noun too: 2, 3 and 4 take "часа", but 6 and 12 take "часов".
 */
const ru: Texts = {
  "w-rg-exclude-popup-confirmation":
    "Включить самоисключение на {0}? Всё это время вы не сможете играть, и отменить его будет нельзя.",
  "w-rg-exclude-confirmation-item.MINUTE": "одну минуту",
  "w-rg-exclude-confirmation-item.HOUR": "один час",
  "w-rg-exclude-confirmation-item.HOURS_2": "2 часа",
  "w-rg-exclude-confirmation-item.HOURS_3": "3 часа",
  "w-rg-exclude-confirmation-item.HOURS_4": "4 часа",
  "w-rg-exclude-confirmation-item.HOURS_6": "6 часов",
  "w-rg-exclude-confirmation-item.HOURS_12": "12 часов",
  "w-rg-exclude-confirmation-item.DAY": "один день",
  "w-rg-exclude-confirmation-item.DAYS_3": "3 дня",
  "w-rg-exclude-confirmation-item.WEEK": "одну неделю",
  "w-rg-exclude-confirmation-item.WEEKS_2": "2 недели",
  "w-rg-exclude-confirmation-item.MONTH": "один месяц",
  "w-rg-exclude-confirmation-item.MONTHS_3": "3 месяца",
};

/**
 * "für" asks for the accusative, which shows in the masculine nouns: "einen Tag" and "einen
 * Monat".
 */
const de: Texts = {
  "w-rg-exclude-popup-confirmation":
    "Möchtest du dich für {0} vom Spielen ausschließen? In dieser Zeit kannst du nicht spielen, und der Selbstausschluss lässt sich nicht aufheben.",
  "w-rg-exclude-confirmation-item.MINUTE": "eine Minute",
  "w-rg-exclude-confirmation-item.HOUR": "eine Stunde",
  "w-rg-exclude-confirmation-item.HOURS_2": "2 Stunden",
  "w-rg-exclude-confirmation-item.HOURS_3": "3 Stunden",
  "w-rg-exclude-confirmation-item.HOURS_4": "4 Stunden",
  "w-rg-exclude-confirmation-item.HOURS_6": "6 Stunden",
  "w-rg-exclude-confirmation-item.HOURS_12": "12 Stunden",
  "w-rg-exclude-confirmation-item.DAY": "einen Tag",
  "w-rg-exclude-confirmation-item.DAYS_3": "3 Tage",
  "w-rg-exclude-confirmation-item.WEEK": "eine Woche",
  "w-rg-exclude-confirmation-item.WEEKS_2": "2 Wochen",
  "w-rg-exclude-confirmation-item.MONTH": "einen Monat",
  "w-rg-exclude-confirmation-item.MONTHS_3": "3 Monate",
};

/**
 * The article is part of the phrase because it changes with the noun: "un minuto", "un'ora", "una
 * settimana".
 */
const it: Texts = {
  "w-rg-exclude-popup-confirmation":
    "Vuoi autoescluderti per {0}? In questo periodo non potrai giocare e la scelta non è revocabile.",
  "w-rg-exclude-confirmation-item.MINUTE": "un minuto",
  "w-rg-exclude-confirmation-item.HOUR": "un'ora",
  "w-rg-exclude-confirmation-item.HOURS_2": "2 ore",
  "w-rg-exclude-confirmation-item.HOURS_3": "3 ore",
  "w-rg-exclude-confirmation-item.HOURS_4": "4 ore",
  "w-rg-exclude-confirmation-item.HOURS_6": "6 ore",
  "w-rg-exclude-confirmation-item.HOURS_12": "12 ore",
  "w-rg-exclude-confirmation-item.DAY": "un giorno",
  "w-rg-exclude-confirmation-item.DAYS_3": "3 giorni",
  "w-rg-exclude-confirmation-item.WEEK": "una settimana",
  "w-rg-exclude-confirmation-item.WEEKS_2": "2 settimane",
  "w-rg-exclude-confirmation-item.MONTH": "un mese",
  "w-rg-exclude-confirmation-item.MONTHS_3": "3 mesi",
};

/**
 * As in Russian, the noun follows the number, with "hodiny" for 2 to 4 and "hodin" for 6 and 12,
 * and the accusative shows in "jednu minutu".
 */
const cs: Texts = {
  "w-rg-exclude-popup-confirmation":
    "Zapnout sebevyloučení na {0}? Po tuto dobu nebudete moci hrát a nelze to vzít zpět.",
  "w-rg-exclude-confirmation-item.MINUTE": "jednu minutu",
  "w-rg-exclude-confirmation-item.HOUR": "jednu hodinu",
  "w-rg-exclude-confirmation-item.HOURS_2": "2 hodiny",
  "w-rg-exclude-confirmation-item.HOURS_3": "3 hodiny",
  "w-rg-exclude-confirmation-item.HOURS_4": "4 hodiny",
  "w-rg-exclude-confirmation-item.HOURS_6": "6 hodin",
  "w-rg-exclude-confirmation-item.HOURS_12": "12 hodin",
  "w-rg-exclude-confirmation-item.DAY": "jeden den",
  "w-rg-exclude-confirmation-item.DAYS_3": "3 dny",
  "w-rg-exclude-confirmation-item.WEEK": "jeden týden",
  "w-rg-exclude-confirmation-item.WEEKS_2": "2 týdny",
  "w-rg-exclude-confirmation-item.MONTH": "jeden měsíc",
  "w-rg-exclude-confirmation-item.MONTHS_3": "3 měsíce",
};

const pt: Texts = {
  "w-rg-exclude-popup-confirmation":
    "Quer autoexcluir-se por {0}? Não poderá jogar nesse período e a decisão não pode ser anulada.",
  "w-rg-exclude-confirmation-item.MINUTE": "um minuto",
  "w-rg-exclude-confirmation-item.HOUR": "uma hora",
  "w-rg-exclude-confirmation-item.HOURS_2": "2 horas",
  "w-rg-exclude-confirmation-item.HOURS_3": "3 horas",
  "w-rg-exclude-confirmation-item.HOURS_4": "4 horas",
  "w-rg-exclude-confirmation-item.HOURS_6": "6 horas",
  "w-rg-exclude-confirmation-item.HOURS_12": "12 horas",
  "w-rg-exclude-confirmation-item.DAY": "um dia",
  "w-rg-exclude-confirmation-item.DAYS_3": "3 dias",
  "w-rg-exclude-confirmation-item.WEEK": "uma semana",
  "w-rg-exclude-confirmation-item.WEEKS_2": "2 semanas",
  "w-rg-exclude-confirmation-item.MONTH": "um mês",
  "w-rg-exclude-confirmation-item.MONTHS_3": "3 meses",
};

/**
 * The names of the constants become the language codes, so renaming one would change the key of
 * its language.
 */
export const texts: LocaleTable = { en, ru, de, it, cs, pt };
