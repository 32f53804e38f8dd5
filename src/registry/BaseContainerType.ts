export * from "./ContainerType";

// Component kit
export const SimpleButton_deprecated = "SimpleButton_deprecated";
/**
 * Each constant here holds its own name as its value, so the `_deprecated` suffix belongs to the
 * key and cannot be dropped on one side only. A name declared here silently hides one of the same
 * name that comes through the re-export above, so look in `ContainerType` before adding any. This
 * key is distinct from `CHECKBOX`, which the same import also offers.
 */
export const SimpleCheckBox_deprecated = "SimpleCheckBox_deprecated";
export const EditablePanel = "EditablePanel";
export const InputField = "InputField";
/**
 * Three keys for selects can be reached from here: this one, `SelectBox_deprecated` and the
 * re-exported `SELECT`. They are different strings, so what is registered under one is not found
 * under another.
 */
export const SelectField_deprecated = "SelectField_deprecated";
export const FileInputField = "FileInputField";
export const DatePickerComponent = "DatePickerComponent";
export const TextArea = "TextArea";
export const MenuItem_deprecated = "MenuItem_deprecated";
export const SnapScrollPanel_deprecated = "SnapScrollPanel_deprecated";
/**
 * Not the same key as `SLIDER` of `ContainerType`. The paginator below has such a pair too:
 * `PaginatorComponent` here and `PAGINATOR` there.
 */
export const SliderComponent = "SliderComponent";
export const SelectBox_deprecated = "SelectBox_deprecated";
export const PortalComponent = "PortalComponent";
/**
 * Tooltip, popup and portal each have a key of their own; `POPUP` among the theme entries is yet
 * another string.
 */
export const TooltipComponent = "TooltipComponent";
export const PopupComponent = "PopupComponent";
export const InputMaskComponent = "InputMaskComponent";
export const TelephoneInput = "TelephoneInput";
export const PaginatorComponent = "PaginatorComponent";
export const CropImageComponent = "CropImageComponent";
/**
 * `Button_deprecated`, `SimpleButton_deprecated` and `SIMPLE_BUTTON` are three separate keys.
 */
export const Button_deprecated = "Button_deprecated";
export const Panel = "Panel";
/**
 * Differs from `SCROLL_PANEL` in `ContainerType` in its spelling alone, and keys are compared
 * exactly. `Scroll` and `NATIVE_SCROLL` are further keys, not short forms of this one.
 */
export const ScrollPanel = "ScrollPanel";
export const Scroll = "Scroll";

// Core shell
export const PokerWidgetsPopupComponent = "PokerWidgetsPopupComponent";
/**
 * One of several error keys: `WIDGET_ERROR_CONTAINER`, `WIDGET_ERROR_POPUP_CONTAINER` and
 * `ERROR_BOUNDARY_CONTAINER` come with the re-export and are not interchangeable with it.
 */
export const PokerWidgetScreenErrorContainer = "PokerWidgetScreenErrorContainer";
export const PokerWidgetPageContainer = "PokerWidgetPageContainer";
/**
 * The shell's own container; the plain field of the kit is `FileInputField`.
 */
export const PokerWidgetFileInputFieldContainer = "PokerWidgetFileInputFieldContainer";
export const PokerWidgetCSSTestContainer = "PokerWidgetCSSTestContainer";

// Cashier
export const TicketItemContainer = "TicketItemContainer";
export const PokerWidgetAutoSendingForm = "PokerWidgetAutoSendingForm";
/**
 * Mind the plural `PokerWidgets`, where most neighbours have `PokerWidget`. `FORM_COMPONENT` and
 * `WIDGETS_FORM_COMPONENT` are other keys again.
 */
export const PokerWidgetsFormComponent = "PokerWidgetsFormComponent";
export const PokerWidgetCashierStatusContainer = "PokerWidgetCashierStatusContainer";
/**
 * Deposit and cashout have separate containers, and the longer keys below repeat that split: each
 * begins with one of these two names, without its `Container` ending, followed by `Method`.
 */
export const PokerWidgetCashierDepositContainer = "PokerWidgetCashierDepositContainer";
export const PokerWidgetCashierCashoutContainer = "PokerWidgetCashierCashoutContainer";
export const PokerWidgetCashierTransferContainer = "PokerWidgetCashierTransferContainer";
export const PokerWidgetCashierExchangeContainer = "PokerWidgetCashierExchangeContainer";
export const PokerWidgetCashierHistoryContainer = "PokerWidgetCashierHistoryContainer";
export const PokerWidgetRedeemCodesContainer = "PokerWidgetRedeemCodesContainer";
/**
 * This key and the popup's key below share the plural prefix `PokerWidgets`, so a name built with
 * the singular would match neither.
 */
export const PokerWidgetsTransactionViewContainer = "PokerWidgetsTransactionViewContainer";
export const PokerWidgetsTransactionViewPopupContainer = "PokerWidgetsTransactionViewPopupContainer";
export const PokerWidgetCashierIFrameContainer = "PokerWidgetCashierIFrameContainer";
/**
 * `POKER_WIDGET_CASHIER_PAYMENT_FORM_CONTAINER` in `ContainerType` is made of the same words, yet
 * it is a different string. Both are visible through this module, so check which one a
 * registration uses.
 */
export const PokerWidgetCashierPaymentFormContainer = "PokerWidgetCashierPaymentFormContainer";
export const PokerWidgetCashierPaymentIFrameContainer = "PokerWidgetCashierPaymentIFrameContainer";
/**
 * Has a key apart from `PokerWidgetAutoSendingForm`, and from the two other iframe containers
 * above.
 */
export const PokerWidgetCashierAutoSendingFormIFrameContainer =
  "PokerWidgetCashierAutoSendingFormIFrameContainer";
export const PokerWidgetCreditCardContainer = "PokerWidgetCreditCardContainer";
/**
 * The deposit keys come in three families: the method as a whole, its amount part (`MethodAmount`)
 * and its buttons (`MethodButtons`). Each family has a `Default` member, and beside it members for
 * single payment methods.
 */
export const PokerWidgetCashierDepositMethodDefaultContainer =
  "PokerWidgetCashierDepositMethodDefaultContainer";
export const PokerWidgetCashierDepositMethodAlgochargeContainer =
  "PokerWidgetCashierDepositMethodAlgochargeContainer";
export const PokerWidgetCashierDepositMethodAstroPayContainer =
  "PokerWidgetCashierDepositMethodAstroPayContainer";
export const PokerWidgetCashierDepositMethodBitcoinContainer =
  "PokerWidgetCashierDepositMethodBitcoinContainer";
export const PokerWidgetCashierDepositMethodBamboraCreditCardContainer =
  "PokerWidgetCashierDepositMethodBamboraCreditCardContainer";
/**
 * The amount family has two members, this default and one for a single method. A name put together
 * for another method does not exist here: read from the module by a computed name, it gives
 * `undefined`.
 */
export const PokerWidgetCashierDepositMethodAmountDefaultContainer =
  "PokerWidgetCashierDepositMethodAmountDefaultContainer";
/**
 * The buttons family has a default and two variants that follow the same pattern, so it covers
 * fewer methods than the whole-method family does.
 */
export const PokerWidgetCashierDepositMethodButtonsDefaultContainer =
  "PokerWidgetCashierDepositMethodButtonsDefaultContainer";
export const PokerWidgetCashierDepositMethodButtonsBitcoinContainer =
  "PokerWidgetCashierDepositMethodButtonsBitcoinContainer";
export const PokerWidgetCashierDepositMethodAmountBitcoinContainer =
  "PokerWidgetCashierDepositMethodAmountBitcoinContainer";
export const PokerWidgetCashierDepositMethodButtonsBamboraCreditCardContainer =
  "PokerWidgetCashierDepositMethodButtonsBamboraCreditCardContainer";
/**
 * Cashout repeats the pattern of deposit with fewer members: four whole methods, one amount part
 * and two sets of buttons. A method that has a deposit key need not have one here.
 */
export const PokerWidgetCashierCashoutMethodDefaultContainer =
  "PokerWidgetCashierCashoutMethodDefaultContainer";
export const PokerWidgetCashierCashoutMethodAlgochargeContainer =
  "PokerWidgetCashierCashoutMethodAlgochargeContainer";
export const PokerWidgetCashierCashoutMethodAstroPayContainer =
  "PokerWidgetCashierCashoutMethodAstroPayContainer";
export const PokerWidgetCashierCashoutMethodBamboraCreditCardContainer =
  "PokerWidgetCashierCashoutMethodBamboraCreditCardContainer";
/**
 * The amount part has no variant by method on the cashout side; this default is its only key.
 */
export const PokerWidgetCashierCashoutMethodAmountDefaultContainer =
  "PokerWidgetCashierCashoutMethodAmountDefaultContainer";
export const PokerWidgetCashierCashoutMethodButtonsDefaultContainer =
  "PokerWidgetCashierCashoutMethodButtonsDefaultContainer";
export const PokerWidgetCashierCashoutMethodButtonsBamboraCreditCardContainer =
  "PokerWidgetCashierCashoutMethodButtonsBamboraCreditCardContainer";
/**
 * Breaks the pattern of its neighbours: the name begins with `Base`, and so does the value. A
 * lookup that puts `PokerWidgetCashierDepositMethodButtons` before a method's name does not arrive
 * at this key.
 */
export const BasePokerWidgetCashierDepositMethodButtonsUtorgContainer =
  "BasePokerWidgetCashierDepositMethodButtonsUtorgContainer";

// Profile widgets
export const PokerWidgetPredefinedAvatarsContainer = "PokerWidgetPredefinedAvatarsContainer";
/**
 * The four avatar containers share the ending `AvatarsContainer`, in the plural. The key for
 * changing the avatar, `PokerWidgetChangeAvatarContainer`, has the singular and is in
 * `ContainerType`.
 */
export const PokerWidgetCustomizeAvatarsContainer = "PokerWidgetCustomizeAvatarsContainer";
export const PokerWidgetMyAvatarsContainer = "PokerWidgetMyAvatarsContainer";
export const PokerWidgetAiAvatarsContainer = "PokerWidgetAiAvatarsContainer";

// Two-factor authentication
export const PokerWidgetTfaStepsComponent = "PokerWidgetTfaStepsComponent";
/**
 * Page keys are built as the operation, then the channel, then the step: `Enable` + `GoogleScanQr`
 * + `PageContainer`. The key without a channel is that operation's general page.
 */
export const PokerWidgetTfaEnablePageContainer = "PokerWidgetTfaEnablePageContainer";
export const PokerWidgetTfaEnableGoogleDownloadAppPageContainer =
  "PokerWidgetTfaEnableGoogleDownloadAppPageContainer";
export const PokerWidgetTfaEnableGoogleScanQrPageContainer = "PokerWidgetTfaEnableGoogleScanQrPageContainer";
export const PokerWidgetTfaEnableGoogleCompletePageContainer =
  "PokerWidgetTfaEnableGoogleCompletePageContainer";
/**
 * The SMS channel has both an `EnterPhone` and an `EnterAddress` key when enabling, while e-mail
 * has `EnterAddress` alone. Do not take one for the other.
 */
export const PokerWidgetTfaEnableSmsEnterPhonePageContainer =
  "PokerWidgetTfaEnableSmsEnterPhonePageContainer";
export const PokerWidgetTfaEnableEmailEnterAddressPageContainer =
  "PokerWidgetTfaEnableEmailEnterAddressPageContainer";
export const PokerWidgetTfaEnableEmailEnterCodePageContainer =
  "PokerWidgetTfaEnableEmailEnterCodePageContainer";
export const PokerWidgetTfaEnableEmailCompletePageContainer =
  "PokerWidgetTfaEnableEmailCompletePageContainer";
export const PokerWidgetTfaEnableSmsEnterAddressPageContainer =
  "PokerWidgetTfaEnableSmsEnterAddressPageContainer";
export const PokerWidgetTfaEnableSmsEnterCodePageContainer = "PokerWidgetTfaEnableSmsEnterCodePageContainer";
export const PokerWidgetTfaEnableSmsCompletePageContainer = "PokerWidgetTfaEnableSmsCompletePageContainer";
/**
 * Disabling has fewer steps than enabling: none of its keys names an `EnterCode` step.
 */
export const PokerWidgetTfaDisablePageContainer = "PokerWidgetTfaDisablePageContainer";
export const PokerWidgetTfaDisableGoogleCompletePageContainer =
  "PokerWidgetTfaDisableGoogleCompletePageContainer";
export const PokerWidgetTfaDisableEmailEnterAddressPageContainer =
  "PokerWidgetTfaDisableEmailEnterAddressPageContainer";
export const PokerWidgetTfaDisableEmailCompletePageContainer =
  "PokerWidgetTfaDisableEmailCompletePageContainer";
export const PokerWidgetTfaDisableSmsEnterPhonePageContainer =
  "PokerWidgetTfaDisableSmsEnterPhonePageContainer";
export const PokerWidgetTfaDisableSmsCompletePageContainer = "PokerWidgetTfaDisableSmsCompletePageContainer";
/**
 * Belongs to `Operations`, neither to enabling nor to disabling, and names no channel.
 */
export const PokerWidgetTfaOperationsVerifyCodePageContainer =
  "PokerWidgetTfaOperationsVerifyCodePageContainer";

// Game lists and game launch
export const PokerWidgetCasinoGameListItemContainer = "PokerWidgetCasinoGameListItemContainer";
/**
 * These keys begin with `Widget`, not `PokerWidget`. `WIDGET_MINI_GAMES_CONTAINER` in
 * `ContainerType` has the same words as this one but is another key.
 */
export const WidgetMiniGamesContainer = "WidgetMiniGamesContainer";
export const WidgetMiniGamesGameContainer = "WidgetMiniGamesGameContainer";
export const WidgetMiniGamesListContainer = "WidgetMiniGamesListContainer";
/**
 * Singular `MiniGame` and no `Container` at the end, unlike the three keys above.
 */
export const WidgetMiniGameListItem = "WidgetMiniGameListItem";

// Reserved
export const TimeInputField = "TimeInputField";
export const SlotMachine = "SlotMachine";
export const RatingPanel = "RatingPanel";
/**
 * Three card keys stand in this group: this one, `CardComponent` and `CardWrapperComponent`.
 */
export const Card_deprecated = "Card_deprecated";
export const FocusTrapComponent = "FocusTrapComponent";
export const ColorPickerComponent = "ColorPickerComponent";
export const SharePanel_deprecated = "SharePanel_deprecated";
export const ImageComponent = "ImageComponent";
export const PresetColorsComponent = "PresetColorsComponent";
export const NoTransitionWrapperComponent = "NoTransitionWrapperComponent";
export const ChatContextMenuContainer = "ChatContextMenuContainer";
export const KeyboardContainer = "KeyboardContainer";
export const LobbyChatContainer = "LobbyChatContainer";
export const TableIconsContainer = "TableIconsContainer";
/**
 * Many of the `WrapperContainer` keys below have a partner in `ContainerType` with the same name
 * less `Wrapper`: here it is `PokerWidgetChangeAddressContainer`. The two are separate keys, and
 * registering one does not fill the other.
 */
export const PokerWidgetChangeAddressWrapperContainer = "PokerWidgetChangeAddressWrapperContainer";
export const PokerWidgetChangeAvatarWrapperContainer = "PokerWidgetChangeAvatarWrapperContainer";
export const PokerWidgetSpinTopWinnersWrapperContainer = "PokerWidgetSpinTopWinnersWrapperContainer";
export const PlayerNoteContainer = "PlayerNoteContainer";
export const PokerWidgetTfaSettingsWrapperContainer = "PokerWidgetTfaSettingsWrapperContainer";
export const PokerWidgetUserActivationWrapperContainer = "PokerWidgetUserActivationWrapperContainer";
export const PokerWidgetUserVerificationWrapperContainer = "PokerWidgetUserVerificationWrapperContainer";
export const ChoiceOfClassificationContainer = "ChoiceOfClassificationContainer";
export const PokerWidgetRegistrationWrapperContainer = "PokerWidgetRegistrationWrapperContainer";
export const PokerWidgetChangePhoneWrapperContainer = "PokerWidgetChangePhoneWrapperContainer";
export const PokerWidgetCashierWrapperContainer = "PokerWidgetCashierWrapperContainer";
/**
 * Has no partner of the same spelling; the nearest key in `ContainerType` is the upper-case
 * `POKER_WIDGET_CASINO_GAME_LIST_CONTAINER`.
 */
export const PokerWidgetCasinoGameListWrapperContainer = "PokerWidgetCasinoGameListWrapperContainer";
/**
 * Says `RestorePassword`, where `ContainerType` has `ForgotPassword`, so removing `Wrapper` does
 * not lead to an existing key.
 */
export const PokerWidgetRestorePasswordWrapperContainer = "PokerWidgetRestorePasswordWrapperContainer";
/**
 * Says `TfaSecuredOperations`, where `ContainerType` has `TfaOperations`: another name that cannot
 * be derived by removing `Wrapper`.
 */
export const PokerWidgetTfaSecuredOperationsWrapperContainer =
  "PokerWidgetTfaSecuredOperationsWrapperContainer";
export const PokerWidgetChangeDisplayNameWrapperContainer = "PokerWidgetChangeDisplayNameWrapperContainer";
export const CardComponent = "CardComponent";
export const CardWrapperComponent = "CardWrapperComponent";
export const PlayerAvatarBackLightContainer = "PlayerAvatarBackLightContainer";
export const CashInContainer = "CashInContainer";
/**
 * Written with a capital O, while the cashier keys have `Cashout`. A search that minds case finds
 * only one of the two spellings.
 */
export const CashOutContainer = "CashOutContainer";
/**
 * The spelling is part of the value, so it has to be kept wherever the key is written out as text.
 */
export const LeavedCardsContainer = "LeavedCardsContainer";
/**
 * One letter apart from `TableSeatsContainer` further down; both are valid names, so the compiler
 * does not notice a mix-up.
 */
export const TableSeatContainer = "TableSeatContainer";
export const HandCardsContainer = "HandCardsContainer";
export const ResultDiscardedCardsContainer = "ResultDiscardedCardsContainer";
export const DiscardCardsContainer = "DiscardCardsContainer";
/**
 * Also one letter apart from another key, `DragCardsAnimationContainer` near the end of the list.
 */
export const DragCardAnimationContainer = "DragCardAnimationContainer";
export const HandResultsHistoryContainer = "HandResultsHistoryContainer";
export const FullScreenButtonContainer = "FullScreenButtonContainer";
export const BreakTimerContainer = "BreakTimerContainer";
export const FastActionsContainer = "FastActionsContainer";
export const TablePopupContainer = "TablePopupContainer";
export const TableMessagesContainer = "TableMessagesContainer";
export const TableSeatsContainer = "TableSeatsContainer";
export const TableBuyInSettingsContainer = "TableBuyInSettingsContainer";
/**
 * Each timer here has its own key; none of them stands for the kit's `TIMER` or `TIMER_CONTAINER`.
 */
export const TableSeatTimerContainer = "TableSeatTimerContainer";
export const TableGlobalTimerContainer = "TableGlobalTimerContainer";
export const SlotScreenContainer = "SlotScreenContainer";
export const RebuyTimerContainer = "RebuyTimerContainer";
export const BountyTargetContainer = "BountyTargetContainer";
export const CallTimeContainer = "CallTimeContainer";
/**
 * The keys for single icons end in `IconContainer`; those for groups, such as
 * `TournamentIconsContainer`, have the plural.
 */
export const RunItTwiceIconContainer = "RunItTwiceIconContainer";
export const InsuranceIconContainer = "InsuranceIconContainer";
export const SharePrizeIconContainer = "SharePrizeIconContainer";
export const ProIconContainer = "ProIconContainer";
export const LayoutToolContainer = "LayoutToolContainer";
export const TournamentIconsContainer = "TournamentIconsContainer";
export const PlayerBarTextComponent = "PlayerBarTextComponent";
export const DragCardsAnimationContainer = "DragCardsAnimationContainer";
/**
 * The chip keys end in `Component`, as the card keys do, and not in `Container` like most of the
 * table keys around them.
 */
export const ChipWrapperComponent = "ChipWrapperComponent";
export const ChipStackComponent = "ChipStackComponent";
export const PortraitSeatContainer = "PortraitSeatContainer";
/**
 * Not the same key as `LANGUAGE_SELECTOR_CONTAINER`, which is re-exported from `ContainerType`.
 */
export const LanguageSelector = "LanguageSelector";
export const ReplayActionsContainer = "ReplayActionsContainer";
