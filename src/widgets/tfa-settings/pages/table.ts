/*
 * Decides which view class draws each page of the widget. The way from a page to its class has two
 * steps: pages turns the page's identifier into a key, and pageViews turns the key into a class.
 * The step between lets several pages share one class while each key can still be replaced alone.
 * Entries written without a colon take the imported class's name as their key, so renaming such a
 * class renames the key too, and the string in pages has to follow.
 */
import * as TfaPageType from "#registry/TfaPageType";
import {
  PokerWidgetTfaEnableGoogleDownloadAppPageContainer,
  PokerWidgetTfaEnableGoogleScanQrPageContainer,
} from "./AppPages";
import { PokerWidgetTfaEnablePageContainer } from "./ChoicePage";
import { TfaCompletePage } from "./CompletePage";
import { TfaContactPage } from "./ContactPage";
import { PokerWidgetTfaDisablePageContainer } from "./StatusPage";
import {
  PokerWidgetTfaEnableGoogleCompletePageContainer,
  TfaDisableCodePage,
  TfaEnableCodePage,
} from "./SwitchCodePages";
import { PokerWidgetTfaOperationsVerifyCodePageContainer } from "./VerifyCodePage";

/** Pages of one kind share a class. Each has a key of its own, so that a skin can replace just that one. */
export const pageViews = {
  PokerWidgetTfaEnablePageContainer,
  PokerWidgetTfaEnableSmsEnterPhonePageContainer: TfaContactPage,
  PokerWidgetTfaEnableSmsEnterAddressPageContainer: TfaContactPage,
  PokerWidgetTfaEnableSmsEnterCodePageContainer: TfaEnableCodePage,
  PokerWidgetTfaEnableSmsCompletePageContainer: TfaCompletePage,
  PokerWidgetTfaEnableEmailEnterAddressPageContainer: TfaContactPage,
  PokerWidgetTfaEnableEmailEnterCodePageContainer: TfaEnableCodePage,
  PokerWidgetTfaEnableEmailCompletePageContainer: TfaCompletePage,
  PokerWidgetTfaEnableGoogleDownloadAppPageContainer,
  PokerWidgetTfaEnableGoogleScanQrPageContainer,
  PokerWidgetTfaEnableGoogleCompletePageContainer,
  PokerWidgetTfaDisablePageContainer,
  PokerWidgetTfaDisableSmsEnterPhonePageContainer: TfaContactPage,
  PokerWidgetTfaDisableSmsCompletePageContainer: TfaDisableCodePage,
  PokerWidgetTfaDisableEmailEnterAddressPageContainer: TfaContactPage,
  PokerWidgetTfaDisableEmailCompletePageContainer: TfaDisableCodePage,
  PokerWidgetTfaDisableGoogleCompletePageContainer: TfaDisableCodePage,
  PokerWidgetTfaOperationsVerifyCodePageContainer,
};

/** No view stands behind this key, and nothing leads to its page, unless a skin brings both. */
const OPERATIONS_PAGE = "PokerWidgetTfaOperationsPageContainer";

/**
 * Resolving TFA_DISABLE_SMS_COMPLETE_PAGE gives "PokerWidgetTfaDisableSmsCompletePageContainer"
 * here, for which pageViews holds TfaDisableCodePage. The value type makes a misspelt key fail the
 * type check. The index type is a plain string, though, so the compiler doesn't report a page that
 * was left out: a new page needs a line here as well as its key in pageViews. The operations page
 * is the one value allowed without an entry there, which is why its constant is added to the type
 * by name.
 */
export const pages: Record<string, keyof typeof pageViews | typeof OPERATIONS_PAGE> = {
  [TfaPageType.TFA_OPERATIONS_PAGE]: OPERATIONS_PAGE,
  [TfaPageType.TFA_ENABLE_PAGE]: "PokerWidgetTfaEnablePageContainer",
  [TfaPageType.TFA_ENABLE_SMS_ENTER_PHONE_PAGE]: "PokerWidgetTfaEnableSmsEnterPhonePageContainer",
  [TfaPageType.TFA_ENABLE_SMS_ENTER_CODE_PAGE]: "PokerWidgetTfaEnableSmsEnterCodePageContainer",
  [TfaPageType.TFA_ENABLE_SMS_COMPLETE_PAGE]: "PokerWidgetTfaEnableSmsCompletePageContainer",
  [TfaPageType.TFA_ENABLE_EMAIL_ENTER_ADDRESS_PAGE]: "PokerWidgetTfaEnableEmailEnterAddressPageContainer",
  [TfaPageType.TFA_ENABLE_EMAIL_ENTER_CODE_PAGE]: "PokerWidgetTfaEnableEmailEnterCodePageContainer",
  [TfaPageType.TFA_ENABLE_EMAIL_COMPLETE_PAGE]: "PokerWidgetTfaEnableEmailCompletePageContainer",
  [TfaPageType.TFA_ENABLE_GOOGLE_DOWNLOAD_APP_PAGE]: "PokerWidgetTfaEnableGoogleDownloadAppPageContainer",
  [TfaPageType.TFA_ENABLE_GOOGLE_SCAN_QR_PAGE]: "PokerWidgetTfaEnableGoogleScanQrPageContainer",
  [TfaPageType.TFA_ENABLE_GOOGLE_COMPLETE_PAGE]: "PokerWidgetTfaEnableGoogleCompletePageContainer",
  [TfaPageType.TFA_DISABLE]: "PokerWidgetTfaDisablePageContainer",
  [TfaPageType.TFA_DISABLE_SMS_ENTER_PHONE_PAGE]: "PokerWidgetTfaDisableSmsEnterPhonePageContainer",
  [TfaPageType.TFA_DISABLE_SMS_COMPLETE_PAGE]: "PokerWidgetTfaDisableSmsCompletePageContainer",
  [TfaPageType.TFA_DISABLE_EMAIL_ENTER_ADDRESS_PAGE]: "PokerWidgetTfaDisableEmailEnterAddressPageContainer",
  [TfaPageType.TFA_DISABLE_EMAIL_COMPLETE_PAGE]: "PokerWidgetTfaDisableEmailCompletePageContainer",
  [TfaPageType.TFA_DISABLE_GOOGLE_COMPLETE_PAGE]: "PokerWidgetTfaDisableGoogleCompletePageContainer",
  [TfaPageType.POKER_WIDGET_TFA_OPERATIONS_VERIFY_CODE_PAGE]:
    "PokerWidgetTfaOperationsVerifyCodePageContainer",
};
