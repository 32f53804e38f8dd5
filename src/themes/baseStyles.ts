/*
 * Holds the styles of components as plain data: a component's name leads to rows, and a row's key
 * lists variants, a bar, then colours. A row gives styles to the component's parts, written the
 * other way round, colour before variant, as in blue/small_list; settings can stand in place of
 * the style or beside it in an array. Names that share a row are separated by spaces, and the
 * strings and helpers at the top are spliced into such keys and values while the module loads, so
 * they must come before the table. The phone table holds only a few differing rows.
 */
import type { StyleRows } from "./styleTable";

/**
 * Button colours whose icon is dark/default. The list is spliced into two row keys: that of
 * SIMPLE_BUTTON, which sets the icon, and that of BUTTON_WRAPPER, where it stands together with
 * the blue list. Moving a name to the other list therefore changes its icon and leaves the
 * wrapper's row as it is. Note that quaternary_blue belongs here in spite of its ending, and that
 * gray is in neither list because it has rows of its own. Keep single spaces between names and
 * none at the ends, since the template adds the separators.
 */
export const plainButtonColors =
  "dark light dark_outline primary secondary info success accent warning danger quaternary_blue";
/**
 * Button colours whose icon is white/default. A wrapper can have a colour from the other list and
 * still lead here: the row "flat text | secondary" gives its button secondary_blue, which is in
 * this list and so goes with the white icon, although secondary itself goes with the dark one. In
 * the same way success_secondary_blue hands its button success_secondary, and both of these are
 * here. A colour that is used as such a target has to be in one of the two lists, or no row of
 * SIMPLE_BUTTON names it.
 */
export const blueButtonColors =
  "success_secondary blue blue_outline primary_blue secondary_blue success_blue success_secondary_blue";
/**
 * The seven variants that plain buttons and their wrappers have in common. They stand before the
 * bar in three keys, twice in SIMPLE_BUTTON and once in BUTTON_WRAPPER, so a variant added here
 * reaches both components at once. With the eleven plain colours, the first row alone covers 7 x
 * 11 = 77 pairs. Tab buttons write out variants of their own, such as bottom_nav and small_flat,
 * and are not affected. Later rows name some of the same pairs again, for example "rounded | dark
 * dark_outline", so keep the order of rows when editing.
 */
const buttonVariants = "default small flat outline transparent text rounded";

/**
 * The parts of CASHIER_TABS that are whole tabs. As a computed key, this one string gives all
 * seven the same style: blue/default in the dark and blue rows, null in the light one. Each name
 * also has an entry of its own further down, which styles what is inside that tab. A new tab
 * therefore needs its name here and an entry below, spelled alike; with only one of the two,
 * either the tab gets no style from its parent or its own parts get none.
 */
export const cashierTabs =
  "CASHIER_STATUS_TAB CASHIER_PAYMENT_TAB CASHIER_TRANSFER_TAB CASHIER_EXCHANGE_TAB CASHIER_HISTORY_TAB CASHIER_REDEEM_CODES_TAB CASHIER_TICKETS_TAB";
/**
 * Used in two roles. Inside CASHIER_PAYMENT_TAB the names are parts that get blue/default, in the
 * light row as well as in the dark and blue one; as a key of the table itself they are the
 * components whose selects, amounts and buttons are styled. The rows of that entry are for blue
 * colours only, which fits, since the tab hands out no other. The card method is in the list and
 * has a separate entry for credit_card too. The two keys are different strings, so neither
 * replaces the other in the object literal.
 */
export const paymentMethods =
  "CASHIER_PAYMENT_METHOD_A CASHIER_PAYMENT_METHOD_B CASHIER_PAYMENT_METHOD_C CASHIER_PAYMENT_METHOD_D CASHIER_CARD_PAYMENT_METHOD";

/**
 * Settings for a button that shows its icon and no text. They say nothing of colour or variant, so
 * these come from elsewhere: from another row, as with fbShare, whose blue/text stands in the dark
 * row, or from the string beside it in an array, as with closeForm. Each call gives a new object,
 * and the search buttons spread it to add iconColor. Because a row can't hold the same key twice,
 * a style and these settings for one part need either two rows or the array form.
 */
const iconButton = (icon: string) => ({ icon, useIcon: true, useText: false });

/**
 * Colours of a radial timer in its three stages, with the empty part transparent throughout. For
 * example, the dark row passes #00A14B, #FFE340 and #D64C4C: the first becomes
 * radialTimerFillColor, the second the fill of warning_1, the third that of warning_2. All three
 * are plain strings, so the compiler won't notice two that are swapped. Line width and start angle
 * are not set here but in rows chosen by variant, so these colours can go with any of them. The
 * red_ring rows don't use this helper, as their empty part is white and they set no interval
 * colours.
 */
const timerColors = (calm: string, soon: string, urgent: string) => ({
  radialTimerFillColor: calm,
  radialTimerEmptyColor: "transparent",
  radialTimerIntervalColors: {
    warning_1: { fill: soon, empty: "transparent" },
    warning_2: { fill: urgent, empty: "transparent" },
  },
});

/**
 * Shared by both rows of CASINO_SIDE_PANEL, which are kept apart because their colours differ: the
 * default row has blue*, the horizontal one blue. Both hold this same object, so changing it
 * through one row would change the other. The first key gives three lists the style
 * blue/small_list, and each of them has a small_list row in its own entry, where list_item becomes
 * blue/small; so the panel gets small items without naming them. Renaming that variant means
 * changing it here, in those three entries and in CASINO_GAME_PANEL, whose game_list uses it as
 * well.
 */
const casinoSidePanel = {
  "CASINO_CATEGORIES_LIST WIDGET_CASINO_PROVIDERS_LIST_CONTAINER CASINO_GAMES_LIST": "blue/small_list",
  collapse_button: "light/transparent",
};

/** The styles of the blue and the blue-white theme, and the base of all others. */
export const baseStyles: StyleRows = {
  ICON: { "default | black white gray light dark blue": {} },
  SIMPLE_BUTTON: {
    [`${buttonVariants} | ${plainButtonColors}`]: { icon: "dark/default" },
    [`${buttonVariants} | ${blueButtonColors}`]: { icon: "white/default" },
    "all | gray": {},
    "small | gray": { icon: "black/default" },
  },
  BUTTON_WRAPPER: {
    [`${buttonVariants} | ${plainButtonColors} ${blueButtonColors}`]: { button: "=/=" },
    "all | dark dark_outline blue_outline": { button: "blue/=" },
    "default | dark_outline blue_outline": { button: "blue_outline/=" },
    "rounded | dark dark_outline": { button: "dark/=" },
    "rounded | blue_outline": { button: "=/=" },
    "all | success_secondary_blue": { button: "success_secondary/=" },
    "flat text | secondary": { button: "secondary_blue/=" },
    "flat text | success": { button: "success_blue/=" },
  },
  TAB_BUTTON: {
    "flat text bottom_nav small_flat | dark light": { icon: "black/default" },
    "flat text bottom_nav small_flat | blue": { icon: "white/default" },
  },
  CHECKBOX: { "checkbox radio switch | dark blue* light": { icon: "light/default" } },
  "EXTRA_STYLE_ENTRY_F EXTRA_STYLE_ENTRY_K EXTRA_STYLE_ENTRY_L EXTRA_STYLE_ENTRY_M EXTRA_STYLE_ENTRY_N POKER_WIDGET_ROOT_CONTAINER":
    { "default | dark": {} },
  NAV_BUTTONS_BAR: { "default | dark blue": { nav_buttons: "blue/flat" } },
  SELECT: {
    "default transparent expanded | dark dark_outline": { "input icons": "light/default" },
    "all | blue blue_light": { input: "=/rounded", icons: "white/default" },
    "all | all": { checkbox: "blue/checkbox", radio: "blue/radio" },
  },
  SLIDER: { "default blur double_slider double_slider_progress | dark light white blue": {} },
  INPUT: {
    "default transparent | dark dark_outline blue blue_light blue_outline": { input_field: null },
    "rounded | all": { input_field: "blue/default" },
    "default transparent | light": {},
    "rounded | light": { input_field: null },
  },
  INPUT_FIELD: { "default | dark": { icon: "black/default" }, "default | blue": { icon: "white/default" } },
  TAB_BUTTONS_ROW: {
    "flat small_flat text bottom_nav | dark blue": { button: "dark/flat" },
    "flat small_flat | blue": { button: "blue/flat" },
    "flat small_flat | light": { button: "dark/flat" },
    "text bottom_nav | light": {},
  },
  FORM_FIELD: { "default vertical | dark light blue": {} },
  TRANSPARENT_STYLED_ENTRY: { "default transparent | dark gray": {} },
  REFRESH_SPINNER_PANEL: { "default | dark blue": { refresh_button: "light/text", spinner: "dark/default" } },
  COUNTRY_FLAG_BADGE: {
    "default rounded | dark": { country_flag: "dark/default" },
    "default rounded | blue": { country_flag: "black/default" },
  },
  "TOGGLED_CONTENT EXTRA_STYLE_ENTRY_O COLUMNS_COMPONENT EXTRA_STYLE_ENTRY_B TIME EXTRA_STYLE_ENTRY_C EXTRA_STYLE_ENTRY_D EXTRA_STYLE_ENTRY_P EXTRA_STYLE_ENTRY_E SPINNER EXTRA_STYLE_ENTRY_H EXTRA_STYLE_ENTRY_I EXTRA_STYLE_ENTRY_J VIDEO DECK EXTRA_STYLE_ENTRY_Q":
    { "default | dark blue": {} },
  PAGINATOR: { "default | dark blue": { tabButtonRows: "dark/flat" } },
  "EXTRA_STYLE_ENTRY_A EXTRA_STYLE_ENTRY_G": { "default | dark light blue": {} },
  EXTRA_STYLE_ENTRY_S: { "default | dark light black white gray blue": {} },
  NAVIGATION_PANEL: {
    "default | dark": { select_boxes: "blue/transparent", buttons: "light/transparent" },
    "default | blue": { "select_boxes buttons": "blue/transparent" },
  },
  TIMER: { "default radial | dark red yellow outline blue": {} },
  POPUP: { "default | dark light transparent blue": {} },
  ALT_VARIANT_STYLED_ENTRY: { "default quenbrel flat | dark blue": {} },
  USER_INFO_PANEL: {
    "default small | dark light": {
      avatar: "dark/rounded",
      "form_fields icons country_flag": "light/default",
    },
    "all | light": { avatar: "dark/default" },
    "all | blue": { avatar: "blue/rounded", "form_fields icons country_flag": "blue/default" },
    "default | dark blue": { login_button: "blue/flat" },
    "small | dark blue": { login_button: null },
    "default | light": { login_button: null },
  },
  BACK_HEADER: {
    "default | dark": { back_button: "light/text" },
    "default | dark_transparent blue_transparent": {},
    "default | blue": { back_button: "blue/text" },
    "table | dark dark_transparent blue blue_transparent": { back_button: "blue/transparent" },
  },
  FILTERS: {
    "inline rows columns page multi_page list table_filters | dark dark_outline light": {
      select_boxes: "blue/default",
      tabs: "dark/small_flat",
      checkboxes: "blue/checkbox",
      inputs: "blue/rounded",
      form_fields: "light/default",
    },
    "all | light": { "checkboxes inputs": { color: "light" }, form_fields: { color: "dark" } },
    "all | blue blue_white": {
      select_boxes: "blue/default",
      tabs: "blue/small_flat",
      checkboxes: "blue/checkbox",
      inputs: "blue/rounded",
      form_fields: "blue/default",
      list_button: null,
    },
    "inline columns multi_page | all": { tabs: "dark/flat" },
    "inline multi_page list | all": { checkboxes: { variant: "switch" } },
    "columns | all": { select_boxes: "blue/expanded" },
    "columns | light": { select_boxes: null },
    "multi_page list | all": { select_boxes: null },
    "multi_page | all": { list_button: null },
    "multi_page | blue blue_white": { list_button: "light/text" },
    "list | all": { tabs: { unlimited: true }, form_fields: { variant: "vertical" } },
  },
  FORM_COMPONENT: {
    "default | dark": {
      select_boxes: "blue/default",
      checkboxes: "blue/switch",
      "inputs search_inputs": "blue/rounded",
      simpleButton: "secondary_blue/flat",
      simpleButton_success: "success_blue/flat",
      form_fields: "light/default",
    },
    "default | light": {
      select_boxes: "blue/default",
      checkboxes: "light/switch",
      "inputs search_inputs": "light/rounded",
      "simpleButton simpleButton_success": null,
      form_fields: "dark/default",
    },
    "default | blue_white blue": {
      select_boxes: "blue_light/default",
      checkboxes: "blue/switch",
      "inputs search_inputs": "blue_light/rounded",
      "simpleButton simpleButton_success": null,
      form_fields: "blue/default",
    },
    "all | all": { search_inputs: { withIcon: true, icon: "find_player" } },
  },
  TABBED_POPUP: {
    "default horizontal | light dark blue": {
      popup: "=/default",
      tabs: "=/small_flat",
      "top_actions close_action": "=/transparent",
      actions: "=/flat",
    },
    "all | light": { "top_actions close_action": "blue/transparent", actions: "blue/flat" },
    "all | dark": { "top_actions close_action": "light/transparent", actions: "light/flat" },
    "horizontal | all": { tabs: { orientation: "vertical" } },
  },
  TABLE: { "default transparent | dark light blue blue_white": { filters: "=/table_filters" } },
  SEATS: { "default phone | dark blue": { seat: "=/default" } },
  JACKPOT: {
    "default text | dark": { actions: "light/text" },
    "default text | blue": { actions: "blue/text" },
  },
  TIMER_CONTAINER: {
    "default digital radial digital_radial | dark outline red yellow": { timer: "=/default" },
    "all | transparent blue": { timer: "dark/default" },
    "radial | all": { timer: { variant: "radial" } },
    "default digital | red_ring": { timer: { radialTimerLineWidth: 0.1 } },
    "radial digital_radial | all": {
      timer: { radialTimerLineWidth: 0.5, radialTimerStartAngle: -Math.PI / 2 },
    },
    "all | dark transparent": { timer: timerColors("#00A14B", "#FFE340", "#D64C4C") },
    "all | outline": { timer: timerColors("#327F1D", "#FFE340", "#D64C4C") },
    "all | blue": { timer: timerColors("#7DD654", "#FFCA61", "#F45B5B") },
    "default digital digital_radial | red_ring": { timer: "red/default" },
    "radial | red_ring": { timer: "red/radial" },
    "all | red_ring": { timer: { radialTimerFillColor: "#db2A37", radialTimerEmptyColor: "#fff" } },
  },
  "POPUP_CONTENT_A POPUP_CONTENT_B POPUP_CONTENT_C POPUP_CONTENT_D POPUP_CONTENT_F POPUP_CONTENT_E POPUP_CONTENT_G POPUP_CONTENT_H":
    { "popup_content | dark blue": {} },
  SETTINGS_FORM: {
    "default | dark": { form_fields: "light/default", buttons: "blue/flat", checkboxes: null },
    "small | dark": {
      form_fields: "light/vertical",
      buttons: ["blue/flat", { useIcon: true, useText: false }],
      checkboxes: "blue/checkbox",
      sliders: ["dark/default", { orientation: "vertical", invert: true }],
      time_button: "dark/radial",
    },
  },
  INSURANCE_INDICATOR: {
    "default | dark": { insurance_icon: ["light/default", { value: "insurance_state" }] },
  },
  EMPTY_PAGE: { "default big | dark": { icons: "dark/default" }, "default big | blue": {} },
  SPLIT_INPUTS: { "default | blue": { inputs: null, icons: "black/default" } },
  PHONE_TOP_FILTERS_PANEL: {
    "default | dark blue": {
      "selects buttons": "blue/transparent",
      "tabs button": "dark/flat",
      del_filter: "light/transparent",
    },
  },
  FILTERS_TOGGLED_CONTAINER: {
    "default | dark blue": {
      "tabs button": "dark/flat",
      show_filter: "light/transparent",
      inputs: "blue/rounded",
    },
    "default | dark": { split: "dark/default", slider: "dark/double_slider" },
    "default | blue": { split: "blue/default", slider: "blue/double_slider" },
  },
  SPINNER_PANEL: { "default | dark blue": { spinner: "=/default" } },
  DATE_RANGE_SELECT_COMPONENT: {
    "default | dark": { buttons: "blue/transparent", "apply reset": "blue/flat" },
    "default | blue": {
      buttons: "light/transparent",
      apply: "success_blue/flat",
      reset: "secondary_blue/flat",
    },
  },
  root: {
    "default | dark": {
      "CASINO_LOBBY_ROOT WIDGET_PROMO_ROOT_CONTAINER WIDGET_PROMO_LIST_ROOT_CONTAINER WIDGET_SPORTSBOOK_GAME_LIST_ROOT_CONTAINER CASHIER_ROOT CLOSABLE_ROOT_A CLOSABLE_ROOT_B COMPONENT_HOST_ROOT POKER_WIDGET_CASHIER_PAYMENT_FORM_CONTAINER WIDGET_ERROR_POPUP_CONTAINER WidgetMiniGamesContainer":
        "blue/default",
      "WIDGET_CHANGE_DISPLAY_NAME_ROOT_CONTAINER WIDGET_BANNER_ROOT_CONTAINER PLAIN_WIDGET_ROOT WIDGET_REFERRAL_CONTAINER POKER_WIDGET_ROOT_CONTAINER POKER_WIDGET_CASINO_GAME_LIST_ROOT_CONTAINER POKER_WIDGET_PROMPT_CONTAINER":
        "dark/default",
    },
  },
  WIDGET_MINI_GAMES_CONTAINER: { "default | blue*": { currency: "blue/default" } },
  "WIDGET_CHANGE_DISPLAY_NAME_ROOT_CONTAINER WIDGET_BANNER_ROOT_CONTAINER PLAIN_WIDGET_ROOT": {
    "default | dark light": {},
  },
  CASINO_LOBBY_ROOT: {
    "default | dark blue*": {
      "CASINO_CATEGORIES_LIST GAME_PLAYERS_PANEL": "blue/default",
      tabs: "blue/flat",
    },
    "default | light": { "CASINO_CATEGORIES_LIST GAME_PLAYERS_PANEL": null, tabs: "dark/flat" },
  },
  CASINO_SIDE_PANEL: {
    "default | dark blue*": casinoSidePanel,
    "horizontal | dark blue": casinoSidePanel,
  },
  CASINO_GAME_PANEL: {
    "default | dark blue*": {
      header_actions: "light/text",
      game_list: "blue/small_list",
      inputs: "blue/default",
      change_game_mode: "blue/switch",
    },
  },
  GAME_PLAYERS_PANEL: {
    "default | dark blue*": {
      "side_panel game_player_item": "blue/default",
      actions: "gray/small",
      bottom_side_panel: "blue/horizontal",
    },
  },
  CASHIER_ROOT: {
    "default | dark blue*": { "navigator CASHIER_TABS CASHIER_FILTERS CASHIER_DATE_RANGE": "blue/default" },
    "default | light": { "navigator CASHIER_TABS CASHIER_FILTERS CASHIER_DATE_RANGE": null },
  },
  CASHIER_TABS: {
    "default horizontal | dark blue*": { [cashierTabs]: "blue/default", tabs: "blue/flat" },
    "all | light": { [cashierTabs]: null, tabs: "dark/flat" },
    "horizontal | all": { tabs: { orientation: "vertical" } },
  },
  CASHIER_STATUS_TAB: {
    "default | dark blue*": {
      "money_table preferred_currency form_component money_list": "blue/default",
      ticket_nav_button: "light/transparent",
      tickets: "dark/default",
      buttons: "secondary_blue/flat",
    },
    "default | light": {
      "money_table tickets form_component": "dark/default",
      "ticket_nav_button preferred_currency buttons money_list": null,
    },
  },
  CASHIER_PAYMENT_TAB: {
    "default | dark blue*": {
      [`${paymentMethods} form_component`]: "blue/default",
      buttons: "secondary_blue/flat",
    },
    "default | light": { [paymentMethods]: "blue/default", buttons: null, form_component: "dark/default" },
  },
  CASHIER_TRANSFER_TAB: {
    "default | dark blue*": {
      form_component: "blue/default",
      buttons: "secondary_blue/flat",
      transfer_button: "success_blue/flat",
    },
    "default | light": { form_component: "dark/default", "buttons transfer_button": null },
  },
  CASHIER_EXCHANGE_TAB: {
    "default | dark blue*": {
      checkboxes: "blue/radio",
      buttons: "secondary_blue/flat",
      exchange_button: "success_blue/flat",
      inputs: "blue_light/rounded",
      selects: "blue_light/default",
    },
    "default | light": { "checkboxes buttons exchange_button inputs selects": null },
  },
  CASHIER_HISTORY_TAB: {
    "default | dark blue*": {
      "form_component history_table top_filters": "blue/default",
      buttons: "secondary_blue/flat",
      "filter_visibility accordion_button": "blue/text",
      "cancel export_button": "success_blue/flat",
    },
    "default | light": {
      "form_component history_table": "dark/default",
      top_filters: "blue/default",
      "buttons filter_visibility accordion_button cancel export_button": null,
    },
  },
  CASHIER_REDEEM_CODES_TAB: {
    "default | dark blue*": {
      inputs: "blue_light/rounded",
      buttons: "secondary_blue/flat",
      redeem_button: "success_blue/flat",
    },
    "default | light": { "inputs buttons redeem_button": null },
  },
  CASHIER_TICKETS_TAB: { "default | dark blue*": { tickets: "dark/default" } },
  ACTION_ITEM: { "default | dark": { action: "secondary_blue/flat" } },
  "COMPONENT_HOST_ROOT WIDGET_NAVIGATION_CONTAINER WIDGET_ERROR_POPUP_CONTAINER": {
    "default | dark blue*": { component: "blue/default" },
  },
  BUTTONS_BAR: { "default | dark blue*": { buttons: "secondary_blue/flat" } },
  POKER_WIDGET_CASHIER_PAYMENT_FORM_CONTAINER: { "default | dark blue*": { forms: "blue/default" } },
  WIDGETS_FORM_COMPONENT: {
    "default | dark blue*": {
      form_fields: "blue/vertical",
      inputs: "blue_light/rounded",
      selects: "blue_light/default",
      buttons: "secondary_blue/flat",
      submit: "success_blue/flat",
    },
  },
  WIDGET_REFERRAL_CONTAINER: {
    "default | dark light": {
      tabs: "dark/flat",
      fbShare: iconButton("fbShare"),
      waShare: iconButton("waShare"),
    },
    "default | dark": { "fbShare waShare": "blue/text" },
    "default | light": { "fbShare waShare": null },
  },
  WIDGET_REFERRAL_INVITE_PLAYERS_CONTAINER: {
    "default | dark light": {
      copyLink: iconButton("copyIcon"),
      fbShare: iconButton("fbShare"),
      waShare: iconButton("waShare"),
    },
    "default | dark": {
      inputs: "blue/rounded",
      promoId: "blue/default",
      "generateLink copyLink": "blue/small",
      "fbShare waShare": "blue/text",
      formInviteButton: "blue/flat",
    },
    "default | light": {
      inputs: "light/rounded",
      "promoId generateLink copyLink fbShare waShare formInviteButton": null,
    },
  },
  WIDGET_REFERRAL_INVITED_PLAYERS_CONTAINER: {
    "default | dark": {
      invitedUsersFilter: "blue/default",
      "invitedPlayersSearchValue invitedDataPicker": "blue/rounded",
      sendSearch: ["blue/flat", { ...iconButton("search"), iconColor: "white" }],
      resendInvite: "blue/flat",
      "table paginator": "dark/default",
    },
  },
  WIDGET_REFERRAL_PAYOUTS_CONTAINER: {
    "default | dark": {
      payoutsSort: "blue/default",
      "payoutsSearchValue invitedDataPicker": "blue/rounded",
      sendSearch: ["blue/flat", { ...iconButton("search"), iconColor: "white" }],
      "table paginator": "dark/default",
    },
  },
  WIDGET_FORM_CONTAINER: {
    "default | dark": {
      inputFormField: "blue/rounded",
      "selectFormField split_inputs": "blue/default",
      checkboxFormField: "blue/checkbox",
      radioFormField: "blue/radio",
      "sendCodeActivation sendForm": "blue/flat",
      closeForm: ["blue/transparent", iconButton("close_popup")],
      prevForm: ["blue/transparent", iconButton("prev_popup")],
    },
  },
  WIDGET_PROMO_ROOT_CONTAINER: {
    "default | dark blue*": {
      tabs: "blue/flat",
      form_fields: "light/default",
      progress: "red/default",
      rewards: "blue/default",
    },
  },
  WIDGET_PROMO_REWARDS_CONTAINER: { "default | dark blue*": { list_item: "blue/default" } },
  WIDGET_PROMO_REWARD_LIST_ITEM_CONTAINER: {
    "default | dark blue*": {
      progress: "red/default",
      "actions cancel_reward_button": "primary_blue/flat",
      form_fields: "light/default",
      accept_reward_button: "success_blue/flat",
    },
  },
  "WIDGET_PROMO_LIST_ROOT_CONTAINER WIDGET_SPORTSBOOK_GAME_LIST_ROOT_CONTAINER": {
    "default | dark blue*": {
      tabs: "blue/flat",
      list_item: "blue/default",
      form_fields: "light/default",
      inputs: "blue/rounded",
    },
  },
  WIDGET_PROMO_LIST_ITEM_CONTAINER: {
    "default | dark blue*": {
      status_icon: "dark/default",
      progress: "yellow/default",
      actions: "blue/flat",
      details_action: "secondary_blue/flat",
      join_action: "success_blue/flat",
    },
  },
  POKER_WIDGET_CASINO_GAME_LIST_ROOT_CONTAINER: { "default | dark": { page: "dark" } },
  POKER_WIDGET_CASINO_GAME_LIST_CONTAINER: {
    "default | dark blue*": { form_fields: "light/default", inputs: "blue/rounded", selects: "blue/default" },
  },
  FILTERS_POPUP: {
    "default | dark blue*": {
      buttons: "secondary_blue/flat",
      apply: "success_blue/flat",
      close_action: "blue/transparent",
      filters: "dark/page",
    },
  },
  WIDGET_SPORTSBOOK_GAME_LIST_ITEM_CONTAINER: { "default | dark blue*": {} },
  WIDGET_CASINO_PROVIDERS_LIST_CONTAINER: {
    "default | dark blue*": {
      list_item: "blue/default",
      toggle_button_game: "blue/text",
      filter_button: "blue/transparent",
    },
    "small_list | dark blue*": {
      list_item: "blue/small",
      filter_button: "blue/transparent",
      toggle_button_game: null,
    },
  },
  "WIDGET_CASINO_PROVIDERS_LIST_ITEM_CONTAINER CASINO_CATEGORIES_LIST_ITEM CASINO_GAMES_LIST_ITEM": {
    "default small | dark blue*": {},
  },
  [paymentMethods]: {
    "default | blue*": {
      payment_select: "blue_light/default",
      payment_amount: "blue_light/rounded",
      payment_buttons: "success_blue/flat",
      payment_checkbox: "blue/checkbox",
    },
  },
  CASHIER_CARD_PAYMENT_METHOD: { "default | blue*": { credit_card: "blue/default" } },
  EXTRA_STYLE_ENTRY_R: { "default | blue*": {} },
  POKER_WIDGET_PROMPT_CONTAINER: {
    "default | dark": {
      confirm_action: "success_blue/flat",
      cancel_action: "secondary_blue/flat",
      main_input: "blue/default",
    },
  },
  CASINO_CATEGORIES_LIST: {
    "default small_list | light": { "list_item back filter_button": null },
    "default small_list | dark blue*": { back: "blue/text", filter_button: "blue/transparent" },
    "default | dark blue*": { list_item: "blue/default" },
    "small_list | dark blue*": { list_item: "blue/small" },
  },
  CASINO_GAMES_LIST: {
    "default small_list | dark blue*": { toggle_button_game: "blue/text", filter_button: "blue/transparent" },
    "default | dark blue*": { list_item: "blue/default" },
    "small_list | dark blue*": { list_item: "blue/small" },
  },
  "CLOSABLE_ROOT_A CLOSABLE_ROOT_B": { "default | dark blue*": { close_button: "light/rounded" } },
  EXPANDABLE_BLOCK: { "default | dark blue*": { expand: "light/transparent" } },
  CASHIER_FILTERS: {
    "default | dark blue*": {
      actions: "secondary_blue/flat",
      filters: "blue/default",
      apply: "success_blue/flat",
    },
    "default | light": { filters: "dark/default", "actions apply": null },
  },
  CASHIER_DATE_RANGE: { "default | dark blue*": { dateRangeSelect: "blue/default" } },
  FILTERS_PANEL_WRAPPER: { "default | blue*": { filters_panel: "blue/default" } },
  WIDGET_ERROR_CONTAINER: {
    "default | dark blue*": { top_close: "light/transparent", ok_button: "success_blue/flat" },
  },
  cashier: {},
};

/** What differs on phones. */
export const basePhoneStyles: StyleRows = {
  FORM_COMPONENT: { "all | all": { search_inputs: { icon: "search" } } },
  CASHIER_HISTORY_TAB: { "default | dark": { cancel: "blue/text" } },
  CASINO_CATEGORIES_LIST: { "default | dark": { back: "success_blue/flat" } },
};
