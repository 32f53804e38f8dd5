/**
 * Holds the names under which components and style entries are looked up, each constant having its
 * own name as its value. `BaseContainerType` re-exports the whole list and adds more, so a name
 * added here becomes visible there as well. Since every value is a literal type, a constant can
 * serve as a typed computed key, and a misspelt one is an error at compile time. Upper-case and
 * mixed-case names stand side by side, and the case is part of the key.
 */
export const NONE = "NONE";

// Component kit
export const TAB_BUTTON = "TAB_BUTTON";
export const ICON = "ICON";
export const SIMPLE_BUTTON = "SIMPLE_BUTTON";
/**
 * The row has a key apart from `TAB_BUTTON`, the single button. `BUTTONS_BAR` and
 * `NAV_BUTTONS_BAR` among the theme entries are different again.
 */
export const TAB_BUTTONS_ROW = "TAB_BUTTONS_ROW";
export const CHECKBOX = "CHECKBOX";
export const SELECT = "SELECT";
export const NATIVE_SCROLL = "NATIVE_SCROLL";
export const IMAGE_LOADER_COMPONENT = "IMAGE_LOADER_COMPONENT";
export const TABLE = "TABLE";
export const FORM_FIELD = "FORM_FIELD";
export const NAVIGATION_PANEL = "NAVIGATION_PANEL";
/**
 * `TIMER` and `TIMER_CONTAINER` below are two entries, so a component registered under one is not
 * found under the other.
 */
export const TIMER = "TIMER";
export const SLIDER = "SLIDER";
/**
 * Three input keys are close to each other in this module: `INPUT`, `SPLIT_INPUTS` and, further
 * down, `INPUT_FIELD`.
 */
export const INPUT = "INPUT";
export const SPLIT_INPUTS = "SPLIT_INPUTS";
export const CANVAS = "CANVAS";
export const TIMER_CONTAINER = "TIMER_CONTAINER";
/**
 * The general form; the shell's `WIDGETS_FORM_COMPONENT` and the `WIDGET_FORM_CONTAINER` of
 * server-described forms are keys of their own.
 */
export const FORM_COMPONENT = "FORM_COMPONENT";
export const PAGINATOR = "PAGINATOR";
export const TOGGLED_CONTENT = "TOGGLED_CONTENT";
export const EMPTY_PAGE = "EMPTY_PAGE";
export const SEARCH_PANEL = "SEARCH_PANEL";
export const VIDEO = "VIDEO";
export const SKELETON = "SKELETON";
export const CALCULATE_LINE_CLAMP_COMPONENT = "CALCULATE_LINE_CLAMP_COMPONENT";
/**
 * Not to be confused with `wrapperContainer`, which is bound by each widget, or with the shell's
 * `PokerWidgetWrapperContainer`.
 */
export const WRAPPER_COMPONENT = "WRAPPER_COMPONENT";
export const ERROR_BOUNDARY_CONTAINER = "ERROR_BOUNDARY_CONTAINER";
export const WIDGET_PROVIDER = "WIDGET_PROVIDER";
export const LANGUAGE_SELECTOR_CONTAINER = "LANGUAGE_SELECTOR_CONTAINER";
export const RECAPTCHA = "RECAPTCHA";
export const PHONE_TOP_FILTERS_PANEL = "PHONE_TOP_FILTERS_PANEL";
export const FILTERS_TOGGLED_CONTAINER = "FILTERS_TOGGLED_CONTAINER";
export const DATE_RANGE_SELECT_COMPONENT = "DATE_RANGE_SELECT_COMPONENT";
/**
 * Mixed case among upper-case neighbours. `TIME` in the theme data is a separate entry.
 */
export const TimeComponent = "TimeComponent";

// Style entries of kit components that are registered under another name
export const INPUT_FIELD = "INPUT_FIELD";
/**
 * The kit's own key for this component is `ScrollPanel`, in `BaseContainerType`; the two strings
 * differ, so styles and component are found under different names.
 */
export const SCROLL_PANEL = "SCROLL_PANEL";

// Empty unless a page around the widgets registers a component
export const FILTERS = "FILTERS";
/**
 * As it may be empty, whoever reads it has to cope with finding no component. `SPINNER_PANEL` and
 * `REFRESH_SPINNER_PANEL` are theme entries and do not fill it.
 */
export const SPINNER = "SPINNER";
export const COLUMNS_COMPONENT = "COLUMNS_COMPONENT";
export const BUG_REPORT_CONTAINER = "BUG_REPORT_CONTAINER";

// Every widget binds these two in its own scope
export const wrapperContainer = "wrapperContainer";
/**
 * The same short key stands for a different component in each widget, so it means something only
 * together with a scope.
 */
export const contentContainer = "contentContainer";

// Core shell
export const WIDGETS_FORM_COMPONENT = "WIDGETS_FORM_COMPONENT";
export const POKER_WIDGET_ROOT_CONTAINER = "POKER_WIDGET_ROOT_CONTAINER";
/**
 * A widget embedded in another has a root key of its own, next to the ordinary one above.
 */
export const POKER_WIDGET_EMBEDDED_ROOT_CONTAINER = "POKER_WIDGET_EMBEDDED_ROOT_CONTAINER";
export const POKER_WIDGET_PROMPT_CONTAINER = "POKER_WIDGET_PROMPT_CONTAINER";
export const WIDGET_ERROR_POPUP_CONTAINER = "WIDGET_ERROR_POPUP_CONTAINER";
/**
 * The popup above and this container are two keys: replacing the look of one leaves the other as
 * it was.
 */
export const WIDGET_ERROR_CONTAINER = "WIDGET_ERROR_CONTAINER";
export const WIDGET_NAVIGATION_CONTAINER = "WIDGET_NAVIGATION_CONTAINER";
export const PokerWidgetWrapperContainer = "PokerWidgetWrapperContainer";
export const PokerWidgetContextMenuContainer = "PokerWidgetContextMenuContainer";

// Cashier
export const POKER_WIDGET_CASHIER_PAYMENT_FORM_CONTAINER = "POKER_WIDGET_CASHIER_PAYMENT_FORM_CONTAINER";
/**
 * The upper-case key above has a namesake in `BaseContainerType`,
 * `PokerWidgetCashierPaymentFormContainer`. They are made of the same words but are two keys.
 */
export const PokerWidgetCashierContainer = "PokerWidgetCashierContainer";

// Profile widgets
export const WIDGET_CHANGE_DISPLAY_NAME_ROOT_CONTAINER = "WIDGET_CHANGE_DISPLAY_NAME_ROOT_CONTAINER";
export const WIDGET_CHANGE_PASSWORD_ROOT_CONTAINER = "WIDGET_CHANGE_PASSWORD_ROOT_CONTAINER";
export const PokerWidgetChangeAddressContainer = "PokerWidgetChangeAddressContainer";
export const PokerWidgetChangeAvatarContainer = "PokerWidgetChangeAvatarContainer";
/**
 * The display name has two keys in this group, this one and
 * `WIDGET_CHANGE_DISPLAY_NAME_ROOT_CONTAINER`. Neither is an alias of the other.
 */
export const PokerWidgetChangeDisplayNameContainer = "PokerWidgetChangeDisplayNameContainer";
export const PokerWidgetChangePhoneContainer = "PokerWidgetChangePhoneContainer";

// Server-described forms and registration
export const WIDGET_FORM_CONTAINER = "WIDGET_FORM_CONTAINER";
/**
 * The reserved `PokerWidgetRegistrationContainer` at the end of the list is a different key.
 */
export const WIDGET_REGISTRATION_CONTAINER = "WIDGET_REGISTRATION_CONTAINER";

// Account recovery, activation and verification
export const PokerWidgetForgotPasswordContainer = "PokerWidgetForgotPasswordContainer";
export const PokerWidgetUserActivationContainer = "PokerWidgetUserActivationContainer";
export const PokerWidgetUserVerificationContainer = "PokerWidgetUserVerificationContainer";

// Two-factor authentication
export const PokerWidgetTfaOperationsContainer = "PokerWidgetTfaOperationsContainer";
export const PokerWidgetTfaSettingsContainer = "PokerWidgetTfaSettingsContainer";

// Game lists and game launch
export const WIDGET_MINI_GAMES_CONTAINER = "WIDGET_MINI_GAMES_CONTAINER";
export const WIDGET_CASINO_GAME_ROOT_CONTAINER = "WIDGET_CASINO_GAME_ROOT_CONTAINER";
/**
 * Two keys for the casino game list differ in one word: this one has `ROOT`, the one three lines
 * on has not. Both begin with `POKER_WIDGET`, while the sportsbook and provider lists begin with
 * `WIDGET`.
 */
export const POKER_WIDGET_CASINO_GAME_LIST_ROOT_CONTAINER = "POKER_WIDGET_CASINO_GAME_LIST_ROOT_CONTAINER";
export const WIDGET_CASINO_PROVIDERS_LIST_CONTAINER = "WIDGET_CASINO_PROVIDERS_LIST_CONTAINER";
/**
 * Lists and their items have separate keys, told apart by `ITEM` before the ending.
 */
export const WIDGET_CASINO_PROVIDERS_LIST_ITEM_CONTAINER = "WIDGET_CASINO_PROVIDERS_LIST_ITEM_CONTAINER";
export const POKER_WIDGET_CASINO_GAME_LIST_CONTAINER = "POKER_WIDGET_CASINO_GAME_LIST_CONTAINER";
export const WIDGET_SPORTSBOOK_GAME_LIST_ITEM_CONTAINER = "WIDGET_SPORTSBOOK_GAME_LIST_ITEM_CONTAINER";
export const WIDGET_SPORTSBOOK_GAME_LIST_ROOT_CONTAINER = "WIDGET_SPORTSBOOK_GAME_LIST_ROOT_CONTAINER";
export const PokerWidgetSpinTopWinnersContainer = "PokerWidgetSpinTopWinnersContainer";

// Promotions and banners
export const WIDGET_PROMO_LIST_ITEM_CONTAINER = "WIDGET_PROMO_LIST_ITEM_CONTAINER";
export const WIDGET_PROMO_LIST_ROOT_CONTAINER = "WIDGET_PROMO_LIST_ROOT_CONTAINER";
export const WIDGET_PROMO_ROOT_CONTAINER = "WIDGET_PROMO_ROOT_CONTAINER";
export const WIDGET_PROMO_REWARDS_CONTAINER = "WIDGET_PROMO_REWARDS_CONTAINER";
/**
 * `REWARD` is singular here and plural in the key above, so the item's name is not simply the
 * list's name with `ITEM` put in.
 */
export const WIDGET_PROMO_REWARD_LIST_ITEM_CONTAINER = "WIDGET_PROMO_REWARD_LIST_ITEM_CONTAINER";
export const WIDGET_BANNER_ROOT_CONTAINER = "WIDGET_BANNER_ROOT_CONTAINER";

// Player services
export const WIDGET_REFERRAL_CONTAINER = "WIDGET_REFERRAL_CONTAINER";
export const WIDGET_REFERRAL_INVITE_PLAYERS_CONTAINER = "WIDGET_REFERRAL_INVITE_PLAYERS_CONTAINER";
/**
 * `INVITED` here and `INVITE` above differ by a single letter, and both are valid names: take care
 * when completing or copying them.
 */
export const WIDGET_REFERRAL_INVITED_PLAYERS_CONTAINER = "WIDGET_REFERRAL_INVITED_PLAYERS_CONTAINER";
export const WIDGET_REFERRAL_PAYOUTS_CONTAINER = "WIDGET_REFERRAL_PAYOUTS_CONTAINER";
export const WIDGET_SUPPORT_CHAT_ROOT_CONTAINER = "WIDGET_SUPPORT_CHAT_ROOT_CONTAINER";

// Entries of the theme data
export const REFRESH_SPINNER_PANEL = "REFRESH_SPINNER_PANEL";
export const COUNTRY_FLAG_BADGE = "COUNTRY_FLAG_BADGE";
export const USER_INFO_PANEL = "USER_INFO_PANEL";
/**
 * The entries with a letter at the end run from A to R, but they are scattered over this list
 * between named entries. Look for the highest letter before adding one, as a constant declared
 * twice does not compile.
 */
export const EXTRA_STYLE_ENTRY_A = "EXTRA_STYLE_ENTRY_A";
export const EXTRA_STYLE_ENTRY_B = "EXTRA_STYLE_ENTRY_B";
export const TIME = "TIME";
export const EXTRA_STYLE_ENTRY_C = "EXTRA_STYLE_ENTRY_C";
export const EXTRA_STYLE_ENTRY_D = "EXTRA_STYLE_ENTRY_D";
export const SPINNER_PANEL = "SPINNER_PANEL";
export const BACK_HEADER = "BACK_HEADER";
/**
 * `TABBED_POPUP`, `FILTERS_POPUP` and the `POPUP_CONTENT` entries, A to H, are separate from this
 * one.
 */
export const POPUP = "POPUP";
export const TABBED_POPUP = "TABBED_POPUP";
export const JACKPOT = "JACKPOT";
export const LEGION_STYLED_ENTRY = "LEGION_STYLED_ENTRY";
export const TRANSPARENT_STYLED_ENTRY = "TRANSPARENT_STYLED_ENTRY";
export const EXTRA_STYLE_ENTRY_E = "EXTRA_STYLE_ENTRY_E";
export const EXTRA_STYLE_ENTRY_F = "EXTRA_STYLE_ENTRY_F";
export const NAV_BUTTONS_BAR = "NAV_BUTTONS_BAR";
export const EXTRA_STYLE_ENTRY_G = "EXTRA_STYLE_ENTRY_G";
export const EXTRA_STYLE_ENTRY_H = "EXTRA_STYLE_ENTRY_H";
export const EXTRA_STYLE_ENTRY_I = "EXTRA_STYLE_ENTRY_I";
export const EXTRA_STYLE_ENTRY_J = "EXTRA_STYLE_ENTRY_J";
export const DECK = "DECK";
export const EXTRA_STYLE_ENTRY_K = "EXTRA_STYLE_ENTRY_K";
export const EXTRA_STYLE_ENTRY_L = "EXTRA_STYLE_ENTRY_L";
export const EXTRA_STYLE_ENTRY_M = "EXTRA_STYLE_ENTRY_M";
export const INSURANCE_INDICATOR = "INSURANCE_INDICATOR";
export const EXTRA_STYLE_ENTRY_N = "EXTRA_STYLE_ENTRY_N";
export const EXTRA_STYLE_ENTRY_O = "EXTRA_STYLE_ENTRY_O";
export const BUTTON_WRAPPER = "BUTTON_WRAPPER";
export const SETTINGS_FORM = "SETTINGS_FORM";
export const POPUP_CONTENT_A = "POPUP_CONTENT_A";
export const POPUP_CONTENT_B = "POPUP_CONTENT_B";
export const POPUP_CONTENT_C = "POPUP_CONTENT_C";
export const POPUP_CONTENT_D = "POPUP_CONTENT_D";
export const POPUP_CONTENT_E = "POPUP_CONTENT_E";
export const POPUP_CONTENT_F = "POPUP_CONTENT_F";
export const POPUP_CONTENT_G = "POPUP_CONTENT_G";
export const POPUP_CONTENT_H = "POPUP_CONTENT_H";
export const SEATS = "SEATS";
export const EXTRA_STYLE_ENTRY_P = "EXTRA_STYLE_ENTRY_P";
export const EXTRA_STYLE_ENTRY_Q = "EXTRA_STYLE_ENTRY_Q";
/**
 * Several entries end in `ROOT`, but the widgets' root components are registered under names that
 * end in `ROOT_CONTAINER`.
 */
export const CASINO_LOBBY_ROOT = "CASINO_LOBBY_ROOT";
export const CASINO_CATEGORIES_LIST = "CASINO_CATEGORIES_LIST";
export const CASINO_CATEGORIES_LIST_ITEM = "CASINO_CATEGORIES_LIST_ITEM";
export const CASINO_GAMES_LIST = "CASINO_GAMES_LIST";
export const CASINO_GAMES_LIST_ITEM = "CASINO_GAMES_LIST_ITEM";
export const FILTERS_POPUP = "FILTERS_POPUP";
export const PLAIN_WIDGET_ROOT = "PLAIN_WIDGET_ROOT";
export const CASHIER_ROOT = "CASHIER_ROOT";
/**
 * The tabs do not match the cashier's containers one to one: there is a `PAYMENT` tab entry, but
 * none named after deposit or cashout.
 */
export const CASHIER_STATUS_TAB = "CASHIER_STATUS_TAB";
export const CASHIER_TICKETS_TAB = "CASHIER_TICKETS_TAB";
export const CASHIER_PAYMENT_TAB = "CASHIER_PAYMENT_TAB";
export const CASHIER_TRANSFER_TAB = "CASHIER_TRANSFER_TAB";
export const CASHIER_EXCHANGE_TAB = "CASHIER_EXCHANGE_TAB";
export const CASHIER_HISTORY_TAB = "CASHIER_HISTORY_TAB";
export const CASHIER_REDEEM_CODES_TAB = "CASHIER_REDEEM_CODES_TAB";
export const CLOSABLE_ROOT_A = "CLOSABLE_ROOT_A";
export const CLOSABLE_ROOT_B = "CLOSABLE_ROOT_B";
export const CASHIER_PAYMENT_METHOD_A = "CASHIER_PAYMENT_METHOD_A";
export const CASHIER_PAYMENT_METHOD_B = "CASHIER_PAYMENT_METHOD_B";
export const CASHIER_PAYMENT_METHOD_C = "CASHIER_PAYMENT_METHOD_C";
/**
 * Stands between C and D of the lettered payment methods and has no letter, so the lettered
 * sequence goes on after it.
 */
export const CASHIER_CARD_PAYMENT_METHOD = "CASHIER_CARD_PAYMENT_METHOD";
export const CASHIER_PAYMENT_METHOD_D = "CASHIER_PAYMENT_METHOD_D";
export const EXTRA_STYLE_ENTRY_R = "EXTRA_STYLE_ENTRY_R";
export const ACTION_ITEM = "ACTION_ITEM";
export const COMPONENT_HOST_ROOT = "COMPONENT_HOST_ROOT";
export const BUTTONS_BAR = "BUTTONS_BAR";
export const EXPANDABLE_BLOCK = "EXPANDABLE_BLOCK";
export const GAME_PLAYERS_PANEL = "GAME_PLAYERS_PANEL";
export const CASINO_GAME_PANEL = "CASINO_GAME_PANEL";
export const CASINO_SIDE_PANEL = "CASINO_SIDE_PANEL";
/**
 * `FILTERS`, `FILTERS_POPUP`, this wrapper and `CASHIER_FILTERS` are four distinct entries.
 */
export const FILTERS_PANEL_WRAPPER = "FILTERS_PANEL_WRAPPER";
export const CASHIER_FILTERS = "CASHIER_FILTERS";
/**
 * The tabs as a group; the entries for single tabs end in `_TAB`.
 */
export const CASHIER_TABS = "CASHIER_TABS";

// Reserved
export const SnapshotsContainer = "SnapshotsContainer";
export const PokerWidgetLoginContainer = "PokerWidgetLoginContainer";
/**
 * The closest key outside this group is `WIDGET_REGISTRATION_CONTAINER`, and
 * `PokerWidgetRegistrationWrapperContainer` is reserved in `BaseContainerType`.
 */
export const PokerWidgetRegistrationContainer = "PokerWidgetRegistrationContainer";
