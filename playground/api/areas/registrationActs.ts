/*
 * Describes the acts a registration can consist of: their texts, fields, dependencies and buttons.
 * Small helpers build the field descriptors, describeActs puts them together for one call, and the
 * registration routes pick acts by name. The same descriptors serve twice, for showing an act and
 * for checking what comes back, so changing a name, a type or a dependency here changes both.
 * Nothing is kept between calls; language and addresses come from the request.
 */
import * as SubType from "#registry/codes/AttrSubTypeType";
import * as FieldType from "#registry/codes/FieldType";
import type { FieldDescriptor } from "#registry/codes/formContract";
import type { Call } from "../call";

/**
 * One step of a registration. Attributes and parameters must be there even if they are empty,
 * because showAct spreads the first and maps the second.
 */
export interface Act {
  /**
   * Spread into the form's attributes before action, method, token and confirm are set, so those
   * four can't be changed from here. fieldFocus holds the name of one of the act's parameters,
   * such as "zipCode".
   */
  attributes: { title?: string; description?: string; fieldFocus?: string };
  /**
   * Sent in this order, and gone through in the same order when the answers are checked.
   */
  parameters: FieldDescriptor[];
  /**
   * Passed on as they are. An act without them sends no such key.
   */
  buttons?: object[];
}

/**
 * Required unless more says otherwise, since more is spread last and wins over everything before
 * it. Spreading replaces whole keys: a field given both shownFor and its own depends keeps only
 * the later of the two lists, so two conditions have to be written as one list.
 */
const field = (
  name: string,
  type: string,
  label: string,
  more: Partial<FieldDescriptor> = {},
): FieldDescriptor => ({
  name,
  type,
  label,
  required: true,
  ...more,
});

/**
 * Leaving out more is fine, as spreading undefined adds nothing. A dependency may still hide such
 * a field, but neither shown nor hidden is it ever demanded.
 */
const optional = (name: string, type: string, label: string, more?: Partial<FieldDescriptor>) =>
  field(name, type, label, { required: false, ...more });

/**
 * Has no required key, so an empty one never stops an act. Most leave the value open; fillIn
 * supplies it if the draft has an answer of that name, and the unseen act brings its own. The
 * details act also looks at the hidden flag, to give these fields their name as origin.
 */
const hidden = (name: string, subtype?: string, value?: string) => ({
  name,
  type: FieldType.HIDDEN,
  subtype,
  value,
  hidden: true,
});

/** For the fields of an act that follow it: who continues a registration hasn't seen the acts before. */
const repeated = (name: string) => ({ ...hidden(name), unUse: true });

/** Shows a field only where another one has this value. */
const shownFor = (name: string, value: unknown): Partial<FieldDescriptor> => ({
  depends: [{ name, place: "hidden", condition: "unequal", value }],
});

/**
 * Turns { omaha: "Omaha" } into [{ value: "omaha", label: "Omaha" }]. Values always become texts,
 * and keys that look like whole numbers would be moved to the front in rising order. The question
 * about a public office has the numbers 1 and 0 as values, with 1 first, so it is written out by
 * hand.
 */
const options = (labels: Record<string, string>) =>
  Object.entries(labels).map(([value, label]) => ({ value, label }));

/** All acts that the operator's registrations are made of, in German for those who ask for it and else in English. */
export function describeActs({ query, origin, outside }: Call) {
  // Only the exact locale "de" gives German; a missing one or "de-DE" gives English. showAct tests
  // the locale in the same way for the texts of the confirm button, so a further language has to
  // be added in both places.
  const say = (english: string, german: string) => (query.locale === "de" ? german : english);
  // The start of the addresses that fields and buttons call while the form is being filled in.
  // Parts such as {countryId} or {zipCode} after it have no dollar sign, so they stay in the text
  // as places to be filled, while ${api} is put in at once.
  const api = `${origin}/api`;

  // Shared by the account, provider and long acts. The details act builds its own field of the
  // same name, borrowing the label but leaving out the description. The name has to stay "nick",
  // because the check for taken nicknames and the new player both read the answer under it.
  const nick = field("nick", FieldType.STRING, say("Nickname", "Spielername"), {
    subtype: SubType.USER_LOGIN,
    description: say("The others see it at the table.", "So sehen dich die anderen am Tisch."),
  });
  // The contact act spreads this into a copy that is shown only while login is "email". If the
  // player picks "mobile", the copy counts as hidden, so the missing address is not demanded; the
  // phone number is, by the opposite condition.
  const email = field("email", FieldType.EMAIL, say("E-mail", "E-Mail"), { placeholder: "name@example.com" });
  // The length is checked by the field's name, not its type, so this text and the 8 in
  // checkAnswers have to change together. The PIN of the tax office is of the same type but has
  // another name and no minimum length.
  const password = field("password", FieldType.PASSWORD, say("Password", "Passwort"), {
    confirm: true,
    description: say("At least 8 characters.", "Mindestens 8 Zeichen."),
  });
  // May stay empty, as the new player then gets the first currency of the list. The person act
  // adds a dependency that fetches the currency of the chosen country; the details act uses the
  // field as it is.
  const currency = optional("preferredCurrencyIso", FieldType.SELECT, say("Currency", "Währung"), {
    resourceType: "currency",
  });
  // Required, so an unticked box is refused whether it arrives empty or as "false". The payout and
  // longAgreement acts use copies under other names: with the same name, an answer from an earlier
  // act would come back as the value of the later box.
  const rules = field(
    "rules",
    FieldType.CHECKBOX,
    say("I accept the terms of use", "Ich akzeptiere die Nutzungsbedingungen"),
    {
      subtype: SubType.RULES_CONFIRMATION,
    },
  );
  // Every clause has the same words after its number, so clause(3) begins with "3. ". Only the
  // count makes an agreement long or short.
  const clause = (number: number) =>
    `${number}. ${say(
      "You play for yourself, with one account, and with money that is your own. You may set limits or take a break at any time.",
      "Du spielst für dich selbst, mit einem Konto und mit deinem eigenen Geld. Du kannst jederzeit Limits setzen oder eine Pause machen.",
    )}`;
  // Builds an act from one document and the boxes below it. Numbers run from 1, with an empty line
  // between clauses, so agreement(2) holds clauses 1 and 2. The document isn't marked as required
  // and asks for no answer; consent is demanded only through a required box. The short agreement
  // has no box and can be sent on as it is, while the long one needs houseRules but not research.
  const agreement = (clauses: number, ...box: FieldDescriptor[]): Act => ({
    attributes: { title: say("House rules", "Hausregeln") },
    parameters: [
      {
        name: "terms",
        type: FieldType.DOCUMENT,
        unUse: true,
        value: Array.from({ length: clauses }, (_, index) => clause(index + 1)).join("\n\n"),
      },
      ...box,
    ],
  });

  // The keys are the names an operator can choose from; satisfies checks each act against Act and
  // still keeps these keys for ActName. Some acts lean on others. Payout repeats firstName and
  // countryId as hidden fields, because its holder and tax number depend on them, and the tax
  // number is demanded only for country 10. Activation needs an act with the e-mail before it, as
  // codes are looked up by that address. In the details act, a contact by "call" makes callNumber
  // required, while "mail" hides it together with callTime.
  return {
    account: {
      attributes: {
        title: say("Your account", "Dein Konto"),
        description: say("Two minutes, and your seat is ready.", "Zwei Minuten, und dein Platz ist frei."),
      },
      parameters: [
        nick,
        email,
        password,
        optional("referralCode", FieldType.STRING, say("Referral code", "Empfehlungscode"), {
          subtype: SubType.REFERRAL_CODE,
        }),
        optional("bonusCode", FieldType.STRING, say("Bonus code", "Bonuscode"), {
          subtype: SubType.BONUS_CODE,
        }),
        hidden("skin", SubType.SKIN_KEY),
        hidden("systemNews", SubType.SEND_SYSTEM_NOTIFICATIONS),
        hidden("news", SubType.SEND_INFO_NOTIFICATIONS),
        hidden("newsLanguage", SubType.NOTIFICATION_LANG),
      ],
    },
    contact: {
      attributes: { title: say("Your account", "Dein Konto") },
      parameters: [
        field("login", FieldType.RADIO, say("Sign up with", "Anmelden mit"), {
          multiOptions: options({ email: say("E-mail", "E-Mail"), mobile: say("Phone", "Telefon") }),
          value: "email",
        }),
        { ...email, subtype: SubType.USER_LOGIN, ...shownFor("login", "email") },
        field("mobile", FieldType.TEL, say("Phone", "Telefon"), {
          subtype: SubType.USER_LOGIN,
          ...shownFor("login", "mobile"),
        }),
        password,
      ],
    },
    provider: {
      attributes: { title: say("Almost there", "Fast geschafft") },
      parameters: [nick, email, hidden("accessToken", SubType.ACCESS_TOKEN)],
    },
    person: {
      attributes: { title: say("About you", "Über dich") },
      parameters: [
        field("firstName", FieldType.STRING, say("First name", "Vorname")),
        field("countryId", FieldType.SELECT, say("Country", "Land"), {
          resourceType: "country",
          placeholder: say("Choose", "Auswählen"),
          depends: [{ name: "preferredCurrencyIso", place: "iso-code" }],
        }),
        field("canton", FieldType.STRING, say("Canton", "Kanton"), shownFor("countryId", 10)),
        optional("phoneNumber", FieldType.TEL, say("Phone", "Telefon"), {
          depends: [{ name: "countryId", place: "telMask" }],
          dontResetDependsValue: true,
        }),
        {
          ...currency,
          depends: [{ name: "countryId", fetchMethod: `${api}/countries/{countryId}/currency` }],
        },
        optional("magazine", FieldType.BOOLEAN, say("Send me the magazine", "Schickt mir das Magazin"), {
          value: true,
        }),
        rules,
      ],
    },
    details: {
      attributes: { title: say("Your details", "Deine Angaben"), fieldFocus: "zipCode" },
      parameters: [
        field("nick", FieldType.STRING, nick.label!, { subtype: SubType.USER_LOGIN }),
        password,
        field("zipCode", FieldType.STRING, say("Postal code", "Postleitzahl"), {
          mask: "#####",
          maskFormatChars: '{"#": "[0-9]"}',
          description: say("Try 10115 or 20095.", "Versuche 10115 oder 20095."),
          depends: [{ name: "city", place: "town-name" }],
          dontResetDependsValue: true,
        }),
        optional("city", FieldType.STRING, say("Town", "Ort"), {
          depends: [{ name: "zipCode", place: "lookup", fetchMethod: `${api}/towns/{zipCode}` }],
          dontResetDependsValue: true,
        }),
        optional("birthDate", FieldType.DATE, say("Date of birth", "Geburtsdatum")),
        optional("phoneNumber", FieldType.TEL, say("Phone", "Telefon"), { telMask: 12, confirm: true }),
        currency,
        optional("partner", FieldType.SELECT, say("Partner code", "Partnercode"), {
          resourceType: "affiliateBonusCode",
        }),
        optional("game", FieldType.SELECT, say("Favourite game", "Lieblingsspiel"), {
          multiOptions: [
            { value: "holdem", label: "Hold'em", selected: true },
            ...options({ omaha: "Omaha" }),
          ],
        }),
        field("contact", FieldType.RADIO, say("How may we reach you?", "Wie erreichen wir dich?"), {
          multiOptions: options({ mail: say("By mail", "Per Post"), call: say("By a call", "Per Anruf") }),
        }),
        optional(
          "callTime",
          FieldType.TIME_INPUT,
          say("Best time", "Beste Zeit"),
          shownFor("contact", "call"),
        ),
        field("callNumber", FieldType.TEL, say("Number to call", "Rufnummer"), {
          confirm: true,
          ...shownFor("contact", "call"),
        }),
        field(
          "hasOffice",
          FieldType.RADIO,
          say("Do you hold a public office?", "Hast du ein öffentliches Amt?"),
          {
            multiOptions: [
              { value: 1, label: say("Yes", "Ja") },
              { value: 0, label: say("No", "Nein") },
            ],
          },
        ),
        field("passport", FieldType.FILE, say("Picture of your ID", "Foto deines Ausweises")),
        optional(
          "offers",
          FieldType.BOOLEAN,
          say(
            "Send me offers, as the <a>privacy notice</a> says",
            "Schickt mir Angebote gemäß <a>Datenschutzhinweis</a>",
          ).replace("<a>", `<a href="${outside}/pages/privacy">`),
        ),
        field("captcha", FieldType.CAPTCHA, say("Security check", "Sicherheitsprüfung")),
        hidden("campaign", SubType.QUERY_STRING_DATA),
        hidden("visit", SubType.COOKIE_DATA),
      ].map((entry) => (entry.hidden ? { ...entry, origin: entry.name } : entry)),
      buttons: [
        {
          name: "nick",
          type: "request",
          value: say("Check", "Prüfen"),
          action: `${api}/nicknames/check`,
          resendWaitTime: 5,
          parameters: [
            { name: "wish", place: "nick", origin: "value" },
            { name: "form", place: "formAttributes", origin: "token", sendingType: "GET" },
          ],
        },
        { name: "create", type: "sendForm", value: say("Create account", "Konto erstellen") },
      ],
    },
    payout: {
      attributes: { title: say("Your winnings", "Deine Gewinne") },
      parameters: [
        repeated("firstName"),
        repeated("countryId"),
        field("holder", FieldType.STRING, say("Account holder", "Kontoinhaber"), {
          depends: [{ name: "firstName" }],
        }),
        field(
          "taxNumber",
          FieldType.STRING,
          say("Tax number of your canton", "Steuernummer deines Kantons"),
          {
            ...shownFor("countryId", 10),
          },
        ),
        optional("taxPin", FieldType.PASSWORD, say("PIN of the tax office", "PIN des Finanzamts")),
        optional("bankNumber", FieldType.TEL, say("Number that your bank knows", "Nummer bei deiner Bank"), {
          depends: [{ name: "phoneNumber" }, { name: "countryId", place: "telMask" }],
        }),
        field("document", FieldType.RADIO, say("Your document", "Dein Ausweis"), {
          multiOptions: options({
            passport: say("Passport", "Reisepass"),
            card: say("ID card", "Personalausweis"),
          }),
        }),
        field("passportPicture", FieldType.FILE, say("Its first page", "Die erste Seite"), {
          ...shownFor("document", "passport"),
        }),
        field("cardPicture", FieldType.FILE, say("Both sides of it", "Beide Seiten"), {
          ...shownFor("document", "card"),
        }),
        { ...rules, name: "payoutRules" },
      ],
      buttons: [
        {
          name: "create",
          type: "sendForm",
          value: say("Create account", "Konto erstellen"),
          disabled: true,
        },
      ],
    },
    activation: {
      attributes: {
        title: say("Enter your code", "Gib deinen Code ein"),
        description: say("We send it to you by e-mail.", "Wir senden ihn dir per E-Mail."),
      },
      parameters: [
        field("code", FieldType.STRING, "Code", {
          subtype: SubType.ACTIVATION_CODE,
          maskPlaceholder: "123456",
        }),
        optional("pin", FieldType.STRING, say("A PIN for the cashier", "Eine PIN für die Kasse"), {
          subtype: SubType.SPLIT_INPUTS,
          mask: "_-_-_-_",
        }),
      ],
    },
    unseen: { attributes: {}, parameters: [hidden("riskCheck", undefined, "passed")] },
    longAgreement: agreement(
      14,
      optional(
        "research",
        FieldType.CHECKBOX,
        say("My hands may be studied", "Meine Hände dürfen ausgewertet werden"),
        {
          subtype: SubType.RULES_CONFIRMATION,
        },
      ),
      { ...rules, name: "houseRules" },
    ),
    shortAgreement: agreement(2),
    long: {
      attributes: { title: say("Thirty questions", "Dreißig Fragen") },
      parameters: [
        nick,
        password,
        ...Array.from({ length: 27 }, (_, index) =>
          optional(`answer${index}`, FieldType.STRING, `${say("Question", "Frage")} ${index + 1}`),
        ),
      ],
    },
  } satisfies Record<string, Act>;
}
