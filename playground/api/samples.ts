/** A call as the widgets make it, the fields of its body, and who makes it. `<address>` stands for the code sent there. */
export type Sample = [call: string, fields?: Record<string, string>, nick?: string];

/**
 * Shared by the samples that upload a file: the avatar, the club's logo and the passport. It is a
 * data URL, because the bodies are sent as form fields and so carry files as text. The page prints
 * the fields as they are sent, so a short value keeps those samples readable; a longer one would
 * change the stored page in each of these places.
 */
const picture = "data:image/png;base64,iVBORw0KGgo=";

/** Under the headings of the page about the server, in an order in which each call is good. */
export const samples: Record<string, Sample[]> = {
  "Calls and replies": [["PUT users/me/display-name", { displayName: "Q" }]],
  "What many widgets ask for": [
    ["GET users/me?include=rakeback-info,affiliate-profit-unpaid"],
    ["GET v2/users/permissions"],
    ["GET v2/users/me/balance"],
    ["GET v2/money/currencies"],
    ["GET v2/money/exchange/rates"],
    ["GET countries"],
    ["GET lobby/options"],
  ],
  "Balances and transfers": [
    ["GET v2/users/me/tickets"],
    ["GET levels"],
    ["GET v2/money/transfer?include=transfer-auto-limits"],
    [
      "POST v2/money/transfer",
      { nick: "OttoFolds", currency: "EUR", amount: "1250", notes: "For the pizza" },
    ],
    [
      "POST v2/money/exchange",
      {
        currencyFrom: "EUR",
        currencyTo: "USD",
        exchangeAmount: "1000",
        acceptExchangeRate: "10900",
        acceptPrecision: "4",
      },
    ],
    [`GET v2/money/transactions?page=1&per-page=10&sort=-stamp&include=player&filter={"type":[68,87]}`],
    ["POST v2/money/transactions/70000/cancel?include=money-transaction"],
    ["POST v2/money/add/play", {}, "OttoFolds"],
    ["POST promotions/tasks/membership-params/code", { code: "RIVER7" }],
    ["POST promotions/confirm-membership?include=promotion", { joinCode: "LANTERN" }],
  ],
  "Deposits and cashouts": [
    ["GET payments/deposits?include=payment-strings"],
    ["GET payments/deposits/bank"],
    [
      "POST payments/deposits/card?webview=true",
      { amount: "25.5", moneyType: "EUR", number: "4000 1234 1234 1234", holder: "Mira", expires: "12/30" },
    ],
    [
      "POST payments/deposits/bank?webview=true",
      { amount: "10", moneyType: "EUR", bankName: "hill", bic: "HILLGB21" },
    ],
    [
      "POST payments/deposits/wallet?webview=true",
      { amount: "100", moneyType: "EUR", exchangeRateId: "5", billCurrency: "GBP" },
    ],
    ["POST payments/deposits/invoice?webview=true", { amount: "20", moneyType: "EUR" }],
    ["POST payments/deposits/gateway?webview=true", { amount: "20", moneyType: "EUR" }],
    ["POST v2/money/payments/transactions/90002/cancel"],
    ["GET payments/withdrawals?include=payment-strings"],
    [
      "POST payments/withdrawals/card?webview=true",
      { amount: "20", moneyType: "EUR", number: "4000 1234 1234 1234" },
    ],
  ],
  Profile: [
    ["PUT users/me/display-name", { displayName: "Queen of Rivers" }],
    [
      "PUT users/me/password",
      { currentPassword: "river-card-9", newPassword: "brand-new", confirmPassword: "brand-new" },
    ],
    ["PUT users/me", { countryId: "12", city: "Leeds", address: "2 Quay Street", zipCode: "LS1 4AP" }],
    ["POST v2/users/me/change/phone", { phoneNumber: "+447700900555" }],
    [
      "POST v2/users/me/change/phone/confirm",
      { newPhoneCode: "<+447700900555>", oldPhoneCode: "<+447700900123>" },
    ],
  ],
  Avatars: [
    ["GET v2/avatars/presets"],
    ["GET v2/avatars/0"],
    ["POST v2/users/me/avatars?include=user-avatars-state", { avatar: picture }],
    ["GET v2/users/me/avatars"],
    ["DELETE v2/users/me/avatars/90001"],
    ["POST v2/avatars/generate", { description: "A fox at the poker table" }],
    ["POST clubs/7/logo?include=logo-status", { logo: picture }],
    ["GET clubs/7/logo"],
    ["POST clubs/7/preset", { slotId: "3" }],
  ],
  "Registration and forms": [
    ["GET v2/registration"],
    [
      "POST v2/registration/acts/0?formToken=form-90001&include=promotion",
      {
        nick: "new_nora",
        email: "nora@example.com",
        password: "ace-of-clubs",
        password_confirm: "ace-of-clubs",
      },
    ],
    ["POST v2/login", { login: "river_mira", password: "river-card-9" }],
    ["GET affiliates/bonus-codes"],
  ],
  "Lost password and activation": [
    ["POST users/me/password-restore", { value: "river_mira@example.com", type: "email" }],
    ["PUT users/me/password-restore", { code: "<river_mira@example.com>" }],
    [
      "PUT users/me/password-restore",
      { code: "<river_mira@example.com>", password: "a-new-secret", confirmPassword: "a-new-secret" },
    ],
    ["PUT users/code", { identity: "newcomer77" }],
    ["PUT users", { phoneCode: "<+420000000077>", nick: "newcomer77" }],
  ],
  Verification: [
    [
      "POST users/me/verify",
      {
        firstName: "Otto",
        familyName: "Brandl",
        birthDate: "1988-03-01",
        countryId: "3",
        passportNum: "C01X00T47",
        passportFile: picture,
        phoneNumber: "",
        state: "",
      },
    ],
    ["PUT users/me/verify", { phoneCode: "<+447700900123>" }],
  ],
  "Two-factor protection": [
    ["GET tfa/type"],
    ["GET tfa/operations"],
    ["GET tfa/google/url"],
    ["POST tfa/code/send", { type: "83" }],
    ["POST tfa/code/check", { code: "<+447700900123>", type: "83" }],
    [
      "POST tfa/operations",
      {
        login: "true",
        changeEmail: "false",
        withdrawal: "true",
        transferP2P: "false",
        loginBackOffice: "false",
        loginAffiliate: "false",
        changePassword: "false",
      },
    ],
    ["POST tfa/type", { type: "83" }],
  ],
  Banners: [["GET brs/places?include=banner-image"], ["GET brs/places/1?include=banner-image"]],
  Promotions: [
    [
      "GET promotions?page=1&per-page=100000&include=promotion-member-state,promotion-reward,promotion-reward-member",
    ],
    [
      "GET promotions/1?include=promotion-reward,promotion-task,promotion-member-state,promotion-task-member-state,promotion-reward-delivery-rule,promotion-reward-member",
    ],
    ["POST promotions/2/confirm-membership", { joinCode: "lantern" }],
    ["POST promotions/reward/101/accept"],
    ["GET monitoring/90001"],
    ["POST promotions/reward/102/cancel"],
  ],
  Referrals: [
    ["GET users/me/referral-programs/campaigns"],
    ["GET users/me/referral-programs/2/generate-code"],
    [
      "POST users/me/referral-programs/2/invitation",
      { name: "Greta", email: "greta@example.com", promoId: "2" },
    ],
    [
      `GET users/me/referral-programs/invitations?page=1&per-page=10&sort=inviteCreatedDate&filter={"status":[0,1,2]}`,
    ],
    ["POST users/me/referral-programs/invitations/500/send-notification"],
  ],
  Limits: [
    [
      "POST users/me/limits/deposit-limit",
      {
        type: "deposit-limit",
        active: "true",
        value: "25000",
        period: "7",
        amount: "25000",
        currency: "USD",
      },
    ],
    ["GET users/me/limits/deposit-limit?currency=USD"],
  ],
  Games: [
    ["GET v2/casino/games?deviceType=mobile"],
    ["GET v2/casino/categories"],
    ["GET v2/casino/providers"],
    ["GET v2/casino/sportsbook-games"],
    ["POST v2/casino/games/1/session", { deviceType: "mobile", locale: "en", currency: "EUR" }],
    ["POST v2/casino/games/sportsbook/session", { deviceType: "mobile", locale: "en", gameId: "1" }],
    [`GET tournaments/spin/winners?page=1&filter={"prize":[{"value":0,"operator":">"}]}`],
  ],
};

/** Lists show these: the country of the player in the samples, and the right to see a deposit. Of other types they show the first. */
export const preferred = ["country/12", "permission/115"];

/** By a sample's call: another one whose reply looks the same. */
export const alike: Record<string, string> = {
  "GET payments/withdrawals": "GET payments/withdrawals/card",
  "POST v2/casino/games/1/session": "POST v2/casino/games/1/session-demo",
  "POST v2/casino/games/sportsbook/session": "POST v2/casino/games/sportsbook/session-demo",
};

/** What forms, pages and providers ask for at addresses that the operator chooses. */
export const chosenByOperator = [
  "GET v2/registration/:provider",
  "GET v2/registration/acts/:index",
  "POST nicknames/check",
  "GET towns/:zipCode",
  "GET countries/:id/currency",
  "POST payments/forms/:id",
  "POST payments/razorpay/:id",
  "GET v2/casino/return",
];
