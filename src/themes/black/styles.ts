import { blueButtonColors, cashierTabs, paymentMethods, plainButtonColors } from "../baseStyles";
import type { StyleRows } from "../styleTable";

/** What the black theme has otherwise than the base styles. */
export const blackStyles: StyleRows = {
  SIMPLE_BUTTON: {
    [`gradient | ${plainButtonColors} ${blueButtonColors} gray`]: {},
    "all | black green": {},
    "gradient | black green": { icon: "white/default" },
    "transparent | light": { icon: "white/default" },
  },
  BUTTON_WRAPPER: {
    [`gradient | ${plainButtonColors} ${blueButtonColors}`]: {},
    "all | black green": {},
    "gradient | black green": { button: "=/=" },
    "default | dark": { button: "dark/default" },
    "flat | success": { button: "success/default" },
    "flat | primary primary_blue": { button: "dark/default" },
  },
  TAB_BUTTON: {
    "gradient gradient_phone | dark": { icon: "white/default" },
    "gradient gradient_phone | light blue": {},
  },
  SELECT: {
    "default transparent expanded | dark dark_outline": { radio: "light/radio" },
    "default transparent expanded | light": {},
  },
  TAB_BUTTONS_ROW: {
    "flat small_flat | dark blue": { button: "dark/gradient" },
    "flat small_flat | light": { button: null },
    "text bottom_nav | dark blue": { button: null },
    "gradient gradient_phone | dark light blue": {},
  },
  SPLIT_INPUTS: { "default | black": { inputs: "light/default" } },
  PHONE_TOP_FILTERS_PANEL: {
    "default | dark": { "tabs button": "dark/gradient" },
    "default | blue": { "tabs button": null },
  },
  FILTERS_TOGGLED_CONTAINER: { "default | dark blue": { "tabs button": null } },
  root: {
    "default | dark": {
      "CASHIER_ROOT CLOSABLE_ROOT_A CLOSABLE_ROOT_B COMPONENT_HOST_ROOT POKER_WIDGET_CASHIER_PAYMENT_FORM_CONTAINER WIDGET_ERROR_POPUP_CONTAINER":
        "black/default",
    },
  },
  CASINO_LOBBY_ROOT: { "default | dark": { tabs: "dark/gradient" }, "default | light": { tabs: null } },
  CASHIER_ROOT: { "default | dark black*": { "CASHIER_TABS CASHIER_FILTERS": "black/default" } },
  CASHIER_TABS: {
    "default | dark black*": { [cashierTabs]: "black/default", tabs: "dark/gradient" },
    "all | light": { tabs: null },
    "horizontal | dark": { tabs: "dark/gradient" },
    "horizontal | black": {
      [cashierTabs]: "black/default",
      tabs: ["dark/gradient", { orientation: "vertical" }],
    },
  },
  CASHIER_STATUS_TAB: {
    "default | dark black*": {
      "money_table tickets form_component": "black/default",
      buttons: "black/gradient",
    },
    "default | light": { "ticket_nav_button buttons": "dark/default", tickets: null },
  },
  CASHIER_PAYMENT_TAB: {
    "default | dark black*": { buttons: "black/flat", [`${paymentMethods} form_component`]: "black/default" },
    "default | light": { buttons: "dark/default" },
  },
  CASHIER_TRANSFER_TAB: {
    "default | dark black*": { form_component: "black/default", "buttons transfer_button": "black/gradient" },
    "default | light": { "buttons transfer_button": "dark/default" },
  },
  CASHIER_EXCHANGE_TAB: {
    "default | dark black*": {
      checkboxes: "light/radio",
      "buttons exchange_button": "black/gradient",
      "inputs selects": "light/default",
    },
    "default | light": { "buttons exchange_button": "dark/default" },
  },
  CASHIER_HISTORY_TAB: {
    "default | dark black*": {
      "form_component history_table top_filters": "black/default",
      buttons: "black/gradient",
      "filter_visibility accordion_button": "light/transparent",
      "cancel export_button": "success_blue/gradient",
      view: "green/gradient",
    },
    "default | light": { "buttons filter_visibility accordion_button cancel export_button": "dark/default" },
  },
  CASHIER_REDEEM_CODES_TAB: {
    "default | dark black*": { inputs: "light/default", "buttons redeem_button": "black/gradient" },
    "default | light": { "buttons redeem_button": "dark/default" },
  },
  CASHIER_TICKETS_TAB: { "default | dark black*": { tickets: "black/default" } },
  ACTION_ITEM: { "default | dark black*": { action: "black/gradient" } },
  "COMPONENT_HOST_ROOT WIDGET_ERROR_POPUP_CONTAINER": {
    "default | dark black*": { component: "black/default" },
  },
  BUTTONS_BAR: { "default | dark black*": { buttons: "black/gradient" } },
  POKER_WIDGET_CASHIER_PAYMENT_FORM_CONTAINER: { "default | dark black*": { forms: "black/default" } },
  WIDGETS_FORM_COMPONENT: {
    "default | dark black*": {
      form_fields: "black/vertical",
      "inputs selects": "light/default",
      "buttons submit": "black/gradient",
    },
  },
  WIDGET_REFERRAL_CONTAINER: {
    "default | dark": { tabs: "dark/gradient" },
    "default | light": { tabs: null, "fbShare waShare": "dark/default" },
  },
  WIDGET_REFERRAL_INVITE_PLAYERS_CONTAINER: {
    "default | light": { "generateLink copyLink fbShare waShare formInviteButton": "dark/default" },
  },
  WIDGET_FORM_CONTAINER: {
    "default | dark": { radioFormField: "light/radio", split_inputs: "black/default" },
  },
  "WIDGET_PROMO_ROOT_CONTAINER WIDGET_PROMO_LIST_ROOT_CONTAINER WIDGET_SPORTSBOOK_GAME_LIST_ROOT_CONTAINER": {
    "default | dark": { tabs: "dark/gradient" },
  },
  WIDGET_PROMO_REWARD_LIST_ITEM_CONTAINER: {
    "default | dark": { "actions cancel_reward_button": "dark/default" },
  },
  WIDGET_PROMO_LIST_ITEM_CONTAINER: { "default | dark": { join_action: "success/default" } },
  WIDGET_CASINO_PROVIDERS_LIST_CONTAINER: { "small_list | dark": { toggle_button_game: "dark/default" } },
  [paymentMethods]: {
    "default | black*": {
      "payment_select payment_amount": "light/default",
      payment_buttons: "black/gradient",
      payment_checkbox: "blue/checkbox",
    },
  },
  CASHIER_CARD_PAYMENT_METHOD: { "default | black*": { credit_card: "black/default" } },
  EXTRA_STYLE_ENTRY_R: { "default | black*": {} },
  POKER_WIDGET_PROMPT_CONTAINER: { "default | dark": { confirm_action: "success/default" } },
  CASINO_CATEGORIES_LIST: { "default small_list | light": { "back filter_button": "dark/default" } },
  "CLOSABLE_ROOT_A CLOSABLE_ROOT_B": { "default | dark black*": {} },
  CASHIER_FILTERS: {
    "default | dark black*": { "actions apply": "black/gradient", filters: "dark/default" },
    "default | light": { "actions apply": "dark/default" },
  },
  FILTERS_PANEL_WRAPPER: { "default | black*": { filters_panel: "dark/default" } },
  WIDGET_ERROR_CONTAINER: { "default | dark black*": { ok_button: "green/gradient" } },

  // The black colour of components that the base styles know without it.
  FORM_FIELD: { "default vertical | black": {} },
  FORM_COMPONENT: {
    "default | black": {
      select_boxes: "light/default",
      checkboxes: "blue/switch",
      inputs: "light/default",
      search_inputs: ["light/default", { withIcon: true, icon: "find_player" }],
      simpleButton: "dark/default",
      simpleButton_success: "black/gradient",
      form_fields: "black/default",
    },
  },
  TABLE: { "default default_phone | black": { filters: "dark/table_filters" } },
};

/** What differs on phones. */
export const blackPhoneStyles: StyleRows = {
  GAME_PLAYERS_PANEL: { "default | dark black*": { "side_panel bottom_side_panel": "dark/horizontal" } },
  CASHIER_TABS: {
    "default | dark": { tabs: "dark/gradient_phone" },
    "horizontal | black": { tabs: "dark/gradient_phone" },
  },
  CASHIER_STATUS_TAB: { "default | dark": { money_table: "black/default_phone", buttons: "dark/default" } },
  CASHIER_PAYMENT_TAB: { "default | dark": { buttons: "dark/default" } },
  CASHIER_TRANSFER_TAB: { "default | dark": { "buttons transfer_button": "dark/default" } },
  CASHIER_EXCHANGE_TAB: { "default | dark": { "buttons exchange_button": "dark/default" } },
  CASHIER_HISTORY_TAB: { "default | dark": { "buttons cancel export_button": "dark/default" } },
  CASHIER_REDEEM_CODES_TAB: { "default | dark": { "buttons redeem_button": "dark/default" } },
  [paymentMethods]: { "default | black": { payment_buttons: "dark/default" } },
  WIDGET_ERROR_CONTAINER: { "default | dark": { ok_button: "dark/default" } },
  FORM_COMPONENT: { "default | black": { search_inputs: { icon: "search" } } },
};
