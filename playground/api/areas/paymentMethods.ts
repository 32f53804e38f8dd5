/*
 * Holds the tables of ways to deposit and to withdraw, with the small builders that describe their
 * form fields. A method is plain data except for result, which gets the accepted payment and
 * returns a result type with its attributes. Deposits use it to send the player on to a page, into
 * a frame or through another form, with an address taken from the payment. Some entries share
 * objects such as cardNumber, bankChoice and savedAccounts, so changing one of these in place
 * would change each method that uses it.
 */
import * as LimitExceededType from "#registry/codes/LimitExceededType";
import * as ResultType from "#registry/codes/PaymentResultType";

/**
 * The open record lets a field carry extras such as mask, multiOptions or dependencies; the
 * compiler insists on name and type alone.
 */
export type Parameter = Record<string, unknown> & { name: string; type: string };

/** A payment that has been accepted, and the places where it may go on. */
export interface Payment {
  /**
   * Goes out as transactionId with the redirects and forms the reference of the invoice.
   */
  id: number;
  /** The provider's page, which books the money. */
  page: string;
  /** The operator's address for forms that the cashier sends itself. */
  next: string;
}

export interface Method {
  /**
   * Unique within one list only: card, bank and voucher stand among the deposits and among the
   * withdrawals, with different settings.
   */
  id: string;
  label: string;
  description?: string;
  /**
   * Currency codes such as EUR, not the numbers that money types have elsewhere. It may be empty,
   * as for the deposit at the cash desk, which has only a text to show.
   */
  moneyTypes: string[];
  /** Where the provider charges or pays in other currencies than the account's. */
  billCurrencies?: string[];
  /** By group; the amount and the currency belong to every method. */
  parameters?: Record<string, Record<string, Parameter> | Parameter>;
  /**
   * The inputs go by field name: voucher-paper brings "paper" for the field kind and says nothing
   * about code.
   */
  presets?: { id: string; label: string; inputs: Record<string, string> }[];
  /**
   * Read from the outside in: the field that was changed, its value, then the fields to fill.
   * Choosing harbour in bankName gives HARBGB2L for bic, while "other" has no entry and so brings
   * no value.
   */
  dependedValues?: Record<string, Record<string, Record<string, string>>>;
  /** In texts, "{provider}" and "{outside}" stand for those servers. */
  attributes?: Record<string, unknown>;
  /**
   * Takes the same placeholders as the texts in attributes.
   */
  redirect?: string;
  /**
   * Left loose because the entries differ: the card has feeRate and minFee, the bank has limit,
   * weekly and monthly, and blocked adds a type.
   */
  limits?: object;
  needsCode?: boolean;
  /** Each payment needs a hidden reference of its own, which the details bring. */
  hasReference?: boolean;
  /** In minor units, for a method that asks for no amount. */
  worth?: number;
  /** The result's type and attributes. Without it the money moves at once. */
  result?(payment: Payment): [type: string, attributes: object];
  /** What a gateway asks in its second step. */
  secondStep?: Record<string, Parameter>;
}

/**
 * The extras are spread last and replace the defaults, which is how select sets its type. A field
 * is required unless its extras say otherwise, so an optional one must pass required as false.
 */
export const field = (name: string, label: string, more: object = {}): Parameter => ({
  name,
  label,
  type: "text",
  value: "",
  required: true,
  ...more,
});
/**
 * The further extras stand after the choices, so a caller can preselect one, as the saved account
 * does with home.
 */
const select = (name: string, label: string, multiOptions: object, more = {}) =>
  field(name, label, { type: "select", multiOptions, ...more });
/**
 * Carries neither a label nor a required flag, unlike what field builds. Without a value it starts
 * as an empty text, as auth does in the forms below.
 */
export const hidden = (name: string, value: unknown = "") => ({ name, type: "hidden", value });
/**
 * For a text without a label. The mandate of the direct debit has a label and therefore goes
 * through field with the type note.
 */
const note = (name: string, value: string) => ({ name, type: "note", value });

/**
 * Builds the pair that result has to return. The attributes come last, so a method could replace
 * POST or the encoding, though none below does.
 */
const form = (attributes: object): [string, object] => [
  ResultType.FORM,
  { method: "POST", enctype: "application/x-www-form-urlencoded", ...attributes },
];

/** As operators send it: small, and without a ground of its own. */
const barcode = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" width="190" height="40">
    <path d="M0 20h190" stroke="black" stroke-width="40" stroke-dasharray="3 1 1 2 2 1 1 3 1 2" />
  </svg>`,
)}`;

const all = ["EUR", "USD", "GBP"];
const euro = ["EUR"];
/**
 * One object for both the deposit and the withdrawal by card. Its mask has four groups of four
 * places.
 */
const cardNumber = field("number", "Card number", { type: "mask", mask: ".... .... .... ...." });

/**
 * By country, then by the bank's id. Both methods for local banks pass this on as an attribute,
 * because the bank field in bankChoice has only its prompt to offer.
 */
const banks = {
  BR: { b1: { name: "Banco do Porto" }, b2: { name: "Caixa Azul" } },
  MX: { m1: { name: "Banco del Faro" } },
};
/**
 * The deposit puts these two fields into a group named astro-pay, while the withdrawal lists them
 * without a group. Code that walks the parameters has to cope with both shapes.
 */
const bankChoice = {
  country: select("country", "Country", { BR: "Brazil", MX: "Mexico" }),
  bank: select("bank", "Bank", { "": "Choose your bank" }),
};

/** The form comes with the account that was paid to last. */
const savedAccounts = {
  home: { iban: "GB21HARB12345600000785", holder: "Mira Halden", bic: "HARBGB2L" },
  shared: { iban: "GB40HILL65432100000117", holder: "Mira & Jonas Halden" },
};

/**
 * Dependencies name a group and a field, such as payer/kind, and the value it must have: a text, a
 * number or a list. They can form a chain: the seat depends on a business account, and its country
 * on a seat abroad. The worth of 5000 makes 50.00 in each currency of the prepaid card, as all
 * three have two decimals.
 */
export const deposits: Method[] = [
  {
    id: "card",
    label: "Card",
    description: "Paid at once, no fee.",
    moneyTypes: [...all, "KWD"],
    parameters: {
      card: {
        number: cardNumber,
        holder: field("holder", "Name on the card"),
        expires: field("expires", "Valid until", { type: "mask", mask: "../.." }),
      },
    },
  },
  {
    id: "prepaid",
    label: "Prepaid card",
    description: "Takes the same currencies as the card, and is worth 50 in each.",
    moneyTypes: all,
    worth: 5000,
    parameters: { code: field("code", "Code on the card") },
  },
  {
    id: "bank",
    label: "Bank transfer",
    description: "You continue on your bank's page.",
    moneyTypes: euro,
    parameters: {
      bank: {
        name: select("bankName", "Your bank", {
          harbour: "Harbour Bank",
          hill: "Hill & Sons",
          other: "Another bank",
        }),
        bic: field("bic", "BIC", { copy_button: true, required: false }),
      },
    },
    hasReference: true,
    dependedValues: { bankName: { harbour: { bic: "HARBGB2L" }, hill: { bic: "HILLGB21" } } },
    // Only hands over the address, since the booking happens on the provider's page. The payment's
    // id travels beside it.
    result: ({ id, page }) => [ResultType.REDIRECT, { location: page, transactionId: id }],
  },
  {
    id: "wallet",
    label: "Pocket wallet",
    description: "Confirm the payment in the frame that opens.",
    moneyTypes: ["EUR", "USD"],
    billCurrencies: ["EUR", "GBP"],
    // Uses the same page as a redirect would, but as the src of a frame and without the payment's
    // id.
    result: ({ page }) => [ResultType.IFRAME, { src: page }],
  },
  {
    id: "voucher",
    label: "Voucher",
    description: "Two steps: first the amount, then the shop.",
    moneyTypes: euro,
    presets: [
      { id: "voucher-paper", label: "Paper voucher", inputs: { kind: "paper" } },
      { id: "voucher-gift", label: "Gift card", inputs: { kind: "gift" } },
    ],
    parameters: {
      voucher: { kind: field("kind", "Kind of voucher"), code: field("code", "Number on the voucher") },
    },
    // The second step: the choice of the shop is posted to the provider's page in a new tab, so
    // the cashier stays open. The note is there to be read and asks for nothing.
    result: ({ page }) =>
      form({
        title: "Your voucher",
        description: "Choose the shop where you bought it.",
        action: page,
        target: "_blank",
        elements: {
          shop: select("shop", "Shop", { a: "Corner shop", b: "Kiosk" }),
          hint: note("hint", "Keep the receipt until the money has arrived."),
        },
      }),
  },
  {
    id: "invoice",
    label: "Invoice",
    moneyTypes: euro,
    // Posts to the operator's address in the same tab, unlike the voucher. Payment 7 gets the
    // reference HP-7, which is there to copy and so isn't required. The choice between "never" and
    // "now" is sent as due.
    result: ({ id, next }) =>
      form({
        title: "Your invoice",
        action: next,
        target: "_self",
        elements: {
          reference: field("reference", "Reference", {
            value: `HP-${id}`,
            copy_button: true,
            required: false,
          }),
          due: select("due", "Pay", { never: "Some day", now: "Today" }),
          auth: hidden("auth"),
        },
      }),
  },
  {
    id: "express",
    label: "Express",
    moneyTypes: euro,
    attributes: { jsTag: "{outside}/provider/tag.js" },
    // Submits itself into a new tab. Its elements are a list, while the other forms here use an
    // object, so whoever builds the form has to accept both.
    result: ({ page }) =>
      form({
        action: page,
        target: "_blank",
        autosubmit: true,
        // Names that a form's own properties have, too.
        elements: [hidden("submit", "yes"), hidden("method", "sms"), hidden("target", "me"), hidden("auth")],
      }),
  },
  {
    id: "one-tap",
    label: "One tap",
    moneyTypes: euro,
    // The invoice without its questions: auth and due go to the same address, but due is hidden
    // and already "now", and the form sends itself.
    result: ({ next }) =>
      form({
        action: next,
        target: "_self",
        autosubmit: true,
        elements: { auth: hidden("auth"), due: hidden("due", "now") },
      }),
  },
  {
    id: "gateway",
    label: "Phone bill",
    moneyTypes: euro,
    attributes: { allowedCountries: ["gb", "us"] },
    hasReference: true,
    secondStep: { pin: field("pin", "PIN from your carrier") },
    // Answers just like the bank transfer. What sets this method apart is secondStep, with the PIN
    // that is asked for later.
    result: ({ id, page }) => [ResultType.REDIRECT, { location: page, transactionId: id }],
  },
  {
    id: "algocharge",
    label: "Direct debit",
    moneyTypes: euro,
    parameters: {
      payer: {
        kind: select("kind", "Account", { own: "Private", firm: "Business" }),
        firm: field("firm", "Company", { dependencies: { depends_on: "payer/kind", show_on_value: "firm" } }),
        seat: select(
          "seat",
          "Seat",
          { home: "Here", abroad: "Abroad" },
          { required: false, dependencies: { depends_on: "payer/kind", show_on_value: "firm" } },
        ),
        country: field("seatCountry", "Country of the seat", {
          dependencies: { depends_on: "payer/seat", show_on_value: "abroad" },
        }),
        phone: field("phone", "Phone", { type: "tel", required: false }),
        mobile: field("mobile", "Mobile", { type: "tel", mask: "+44 ____ ______", required: false }),
        born: field("born", "Date of birth", { type: "date", required: false }),
        town: field("town", "Town", {
          type: "datalist",
          multiOptions: { 1: "Bristol", 2: "Leeds" },
          required: false,
        }),
        password: field("password", "Debit password", { type: "password", required: false }),
        terms: field("terms", "Mandate", {
          type: "note",
          value: "You allow a single debit.",
          required: false,
        }),
      },
    },
  },
  {
    id: "astro-pay",
    label: "Local bank",
    moneyTypes: euro,
    attributes: { banks },
    parameters: { "astro-pay": bankChoice },
  },
  {
    id: "bitcoin",
    label: "Bitcoin",
    moneyTypes: euro,
    attributes: { address: { EUR: "not-a-real-address-7f3a9c1e5b2d8046" } },
  },
  { id: "utorg", label: "Buy coins", moneyTypes: euro, redirect: "{provider}/pages/coins" },
  {
    id: "shop",
    label: "Top-up shop",
    moneyTypes: euro,
    attributes: { redirectUrl: "{provider}/pages/shop" },
  },
  {
    id: "kiosk",
    label: "Kiosk",
    description: "Pay with cash or coins.",
    moneyTypes: euro,
    parameters: {
      kiosk: {
        barcode: { name: "barcode", label: "For the scanner", type: "image", value: barcode },
        address: field("address", "Address for coins", {
          value: "not-a-real-address-2c91f0a47be35d68c4e1907fab63d852",
          read_only: true,
          copy_button: true,
          required: false,
        }),
        card: field("card", "Number of the identity card that you will show at the counter"),
        // Its keys are ids of countries, too.
        refund: select("refund", "Refund to", { 10: "Mobile wallet", 12: "Counter" }, { required: false }),
        wallet: field("wallet", "Wallet's number", {
          type: "tel",
          mask: "+44 ____ ______",
          required: false,
          dependencies: { depends_on: "kiosk/refund", show_on_value: 10 },
        }),
        country: select("country", "Country", { 3: "Germany", 12: "United Kingdom" }, { required: false }),
        phone: field("phone", "Phone for the receipt", {
          type: "tel",
          required: false,
          dependencies: { depends_on: "kiosk/country", show_on_value: ["3", "12"] },
        }),
        pais: select("pais", "País", { 5: "Malta", 6: "Portugal" }, { required: false }),
        telefone: field("telefone", "Telefone", {
          type: "tel",
          required: false,
          dependencies: { depends_on: "kiosk/pais", show_on_value: ["5", "6"] },
        }),
      },
    },
  },
  {
    id: "cash",
    label: "Cash desk",
    moneyTypes: [],
    attributes: {
      textInfo: "Bring your passport to any of our cash desks.\nThey are open daily from 10 to 22.",
    },
  },
];

/**
 * For methods that are listed with a reason why they can't be used. The type gives that reason and
 * sets them apart from the bank withdrawal, which has a limit of 0, too, but no type. The extras
 * add a figure to it, such as 4200 in leftToWagering for the voucher or 5400 in lockPeriod for
 * express.
 */
const blocked = (id: string, label: string, type: number, more = {}): Method => ({
  id,
  label,
  moneyTypes: euro,
  limits: { type, limit: 0, ...more },
});

/**
 * None of these has a result, so no further page or form follows. The bank's fields start with the
 * values of the home account because home is preselected; change both together, or the form opens
 * with details that don't fit the choice. Choosing shared brings another iban and holder but has
 * no bic of its own, and "new" has no entry in savedAccounts.
 */
export const withdrawals: Method[] = [
  {
    id: "card",
    label: "Card",
    description: `Arrives within two days. The fees: https://operator.example/help/${"cards".repeat(9)}`,
    moneyTypes: all,
    limits: { feeRate: 1.5, minFee: 100 },
    parameters: { card: { number: cardNumber } },
  },
  {
    id: "bank",
    label: "Bank transfer",
    description: "Arrives within four days.",
    moneyTypes: euro,
    billCurrencies: ["EUR", "GBP"],
    limits: { limit: 0, weekly: 0, monthly: 0, feeRate: 1 },
    needsCode: true,
    parameters: {
      account: {
        saved: select(
          "saved",
          "Saved account",
          { home: "Harbour Bank ·· 0785", shared: "Hill & Sons ·· 0117", new: "Another account" },
          { required: false, value: "home" },
        ),
        iban: field("iban", "IBAN", { value: savedAccounts.home.iban }),
        holder: field("holder", "Account holder", { value: savedAccounts.home.holder }),
        bic: hidden("bic", savedAccounts.home.bic),
      },
    },
    dependedValues: { saved: savedAccounts },
  },
  { id: "astro-pay", label: "Local bank", moneyTypes: euro, attributes: { banks }, parameters: bankChoice },
  {
    id: "mobile-money",
    label: "Mobile money",
    moneyTypes: euro,
    parameters: {
      "mobile-money": { number: field("number", "Wallet number", { type: "mask", mask: "01...-......" }) },
    },
  },
  {
    id: "cash",
    label: "Cash desk",
    moneyTypes: euro,
    attributes: { textInfo: "Come to any of our cash desks with your passport." },
  },
  blocked("wallet", "Pocket wallet", LimitExceededType.LIMIT_DAILY),
  blocked("cheque", "Cheque", LimitExceededType.WITHDRAWAL_RESTRICTED),
  blocked("voucher", "Voucher", LimitExceededType.LIMIT_MIN_BETS_TOTAL, { leftToWagering: 4200 }),
  blocked("express", "Express", LimitExceededType.LIMIT_LAST_DEPOSIT_INTERVAL, { lockPeriod: 5400 }),
];
