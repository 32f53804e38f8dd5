import type { MessageSender } from "#framework/Facade";
import { Facade } from "#framework/Facade";
import { whenOtherPlayerComes } from "#framework/requests/playerChanges";
import * as ScopeUtil from "#framework/ScopeUtil";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as LogCategory from "#registry/codes/LogCategory";
import * as PlatformType from "#registry/codes/PlatformType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import type { ConfirmRequest } from "#registry/notices";
import * as ParamType from "#registry/ParamType";
import { getTrust } from "#services/helper/addresses";
import { FormHelper } from "#services/helper/FormHelper";
import { addQuery } from "#services/helper/serverValues";
import { isTrustedAddress, isWebAddress } from "#services/page/addressChecks";
import { openFromTimer, Questions } from "#shell/host/Questions";
import { type ReplyDocument, tidyReply } from "#web-api/replyDocument";
import type { Twin } from "../twins";
import { PaymentPageEvent } from "../vocabulary";
import type { OfferedPage, PaymentForm, SentPayment, Values } from "./records";
import { tellPaid } from "./tellPaid";
import { whenPaymentIsLeft } from "./whenPaymentIsLeft";

/** Marks the frames whose pages may report on a payment. */
export const PAYMENT_FRAME = "data-payment-page";

const CHANNEL = "clients";

/** A page that may report on a payment, and that payment, where it is known. */
interface Sender {
  sent?: SentPayment;
  isFramed?: boolean;
}

/**
 * Every way by which a payment leaves the page, and the way back. Only web addresses are opened, only the operator's
 * own servers learn who the player is, and only pages that were opened here are listened to.
 */
export class OutsidePagesController extends PokerWidgetBaseController {
  /**
   * Nothing is said for a former player, who may have paid where the next one pays. Firefox drops a window from a
   * `WeakMap` while another site shows in it: the payment would never be confirmed.
   */
  private readonly windows = new Map<Window, Sender | undefined>();
  /** A window that a form opens gives no handle: it is known by where the form went. The newest comes first. */
  private posts: { origin: string; sent?: SentPayment }[] = [];
  private readonly postedForms = new WeakSet<PaymentForm>();
  private readonly questions = new Questions(this);
  private questionsAsked = 0;

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CASHIER_OUTSIDE_PAGES_CONTROLLER);
    this.addHandler(NotificationType.WINDOW_MESSAGE, (message) => this.handleWindowMessage(message));
    whenPaymentIsLeft(this, () => {
      this.questions.stopWaiting();
      this.offerPage(null);
      this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_MODEL).beginWish();
    });
    whenOtherPlayerComes(this, () => {
      for (const opened of this.windows.keys()) this.windows.set(opened, undefined);
      this.posts = [];
    });
  }

  private get client() {
    return this.getWidgetsScopeModel(ModelType.POKER_WIDGET_CLIENT_MODEL);
  }

  private get wrapper(): string {
    return this.getWidgetsScopeParam(ParamType.wrapper);
  }

  showInvalidResponse(): void {
    this.showOutcome(this.getLocalizedText("pw-cashier-invalid-response"));
  }

  /** Tells the player when it isn't. */
  checkAddress(address: unknown): address is string {
    if (!isWebAddress(address)) this.showInvalidResponse();
    return isWebAddress(address);
  }

  // Addresses

  private getPlayerFields(): Values {
    const locale = this.getWidgetsScopeModel(ModelType.POKER_WIDGET_LOCALIZATION_MODEL).getLocaleKey();
    return { auth: this.client.getAuth(), channel: CHANNEL, locale };
  }

  private buildURL(address: string, fields: Values): string {
    return this.getParam(ParamType.helperModel).buildURL(address, fields, { addLocaleParam: false });
  }

  /** What the address already speaks of, in whatever place, is left to it. */
  getRedirectUrl(address: string): string {
    const missing = Object.entries(this.getPlayerFields()).filter(([name]) => !address.includes(name));
    return this.buildURL(address, Object.fromEntries(missing));
  }

  getFrameUrl(address: string): string {
    return this.buildURL(address, {
      ...this.client.getAdditionalExternalURLParams(),
      ...this.getPlayerFields(),
    });
  }

  generateUrl(address: string): string {
    return isTrustedAddress(address, getTrust())
      ? addQuery(address, { auth: this.client.getAuth() })
      : address;
  }

  // Ways out

  /**
   * Asks whether to go on to an outside page. The question counts as a part of the payment and keeps the tab's next one
   * back: for ten minutes, should the host never answer.
   */
  askToLeave({ fields }: Twin, question: ConfirmRequest): void {
    const cancelText = this.getLocalizedText("pw-confirm-cancel");
    this.getScopeController(ControllerType.POKER_WIDGET_CASHIER_CONTROLLER).changes.send({
      flag: fields.requested,
      key: `question-${++this.questionsAsked}`,
      isSlow: true,
      call: () => this.questions.ask({}, { cancelText, ...question }),
      // After a no the form can be changed at once.
      read: (isYes) => isYes || undefined,
      success() {},
      failed() {},
    });
  }

  /**
   * No window may mean that the native client has opened the page elsewhere, or that the browser has refused it because
   * the player's tap was too long ago. So it is no failure, and the player gets a link. An Android client that allows
   * only one window gives this one.
   */
  openLink(action: string | undefined, sent?: SentPayment): void {
    this.openPage({ action, sent });
  }

  private openPage(page: OfferedPage): void {
    const address = this.getAddress(page);
    if (!this.checkAddress(address)) return;
    openFromTimer(this, () => {
      const opened = window.open(address, "_blank");
      if (opened && opened !== window) this.windows.set(opened, { sent: page.sent });
      else this.offerPage(page);
    });
  }

  /** Made when it is needed: the player's token may be a newer one by then. */
  getAddress({ action, isForPlayer }: OfferedPage): string | undefined {
    return isForPlayer && isWebAddress(action) ? this.getRedirectUrl(action) : action;
  }

  /** Shows a link to the page above the tab, or none any more. */
  offerPage(paymentPage: OfferedPage | null): void {
    this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_SCREEN_MODEL).setPaymentPage(paymentPage);
  }

  /** Upon a tap on the link, which always may open a window. */
  openOfferedPage(page: OfferedPage): void {
    if (page.method)
      this.sendScopeNotification(NotificationType.PW_CASHIER_SHOW_AUTO_SENDING_FORM_IFRAME_SCREEN, {
        formData: { ...page },
        redirect: true,
      });
    else this.openPage(page);
  }

  /** Many banks forbid to be framed: a website's frame would lose the widgets and show nothing. */
  redirect(twin: Twin, action: string, sent?: SentPayment): void {
    const page = { action, isForPlayer: true, sent };
    if (this.wrapper !== PlatformType.SITE) this.openPage(page);
    else if (!this.checkAddress(action)) return;
    else if (self !== top) this.offerPage(page);
    else this.leavePage(twin, this.getRedirectUrl(action));
  }

  /**
   * This page stays until the other one answers, and the browser may bring it back as it was left. Until then the tab's
   * next payment is kept back, though no longer than for any call: a bank that answers with a file leaves the page here.
   */
  private leavePage({ fields, notices }: Twin, address: string): void {
    this.getScopeController(ControllerType.POKER_WIDGET_CASHIER_CONTROLLER).changes.send({
      flag: fields.requested,
      key: "leaving",
      call: () => {
        location.assign(address);
        return untilPageIsBack();
      },
      read: () => true,
      success: () => this.sendScopeNotification(notices.cancel),
      failed() {},
    });
  }

  /** Posts the element that was drawn for the record, the first time only. */
  post(form: PaymentForm, element: HTMLFormElement): "posted" | "failed" | "repeated" {
    if (this.postedForms.has(form)) return "repeated";
    this.postedForms.add(form);
    if (!this.checkAddress(form.action)) return "failed";
    try {
      // An input named "submit" hides the element's own operation.
      HTMLFormElement.prototype.submit.call(element);
    } catch (error) {
      console.error(error);
      this.showInvalidResponse();
      return "failed";
    }
    this.posts.unshift({ origin: new URL(form.action, location.href).origin, sent: form.sent });
    // An input of the same name hides an element's own property, but not its attribute.
    if (element.getAttribute("target") === "_blank")
      this.offerPage({ ...form, method: element.getAttribute("method") ?? "get" });
    return "posted";
  }

  /** Sends the form without leaving the page, and fills in who sends it where the form has room for that. */
  async request(form: PaymentForm, entered: Values): Promise<ReplyDocument> {
    const { action, enctype = "application/x-www-form-urlencoded", method = "post", elements = {} } = form;
    if (!isWebAddress(action)) throw new Error("The form has no web address.");
    const auth = isTrustedAddress(action, getTrust()) ? this.client.getAuth() : "";
    const sender = { auth, channel: CHANNEL, clientId: this.getParam(ParamType.clientId) };
    const fields = { ...entered };
    for (const [name, value] of Object.entries(sender)) if (name in elements) fields[name] ||= value;
    if (this.wrapper === PlatformType.QT) fields.webview = true;
    const answer = await new FormHelper().sendRequest(action, enctype, method.toLowerCase(), fields);
    const reply: ReplyDocument = Object(answer);
    tidyReply(reply);
    return reply;
  }

  // The way back

  private findSender({ source, origin }: MessageSender): Sender | undefined {
    const frames = [...document.querySelectorAll<HTMLIFrameElement>(`iframe[${PAYMENT_FRAME}]`)];
    let sender = source as Window | null;
    for (; sender && sender !== sender.parent; sender = sender.parent) {
      if (frames.some((frame) => frame.contentWindow === sender))
        return { sent: this.getFramedPayment(), isFramed: true };
    }
    if (sender?.opener !== window) return undefined;
    if (this.windows.has(sender)) return this.windows.get(sender);
    // A provider may have led on to the operator's own page.
    const [newest] = isTrustedAddress(origin, getTrust()) ? this.posts : [];
    const post = this.posts.find((post) => post.origin === origin) ?? newest;
    return post && { sent: post.sent };
  }

  private getFramedPayment(): SentPayment | undefined {
    const screens = this.getWidgetsScopeModel(ModelType.POKER_WIDGET_SCREENS_MODEL);
    const [payment] = screens
      .getScreensByProperty("scopeName", this.getScopeName())
      .flatMap(({ data }) => (data as { sent?: SentPayment; formData?: PaymentForm }) ?? [])
      .flatMap(({ sent, formData }) => sent ?? formData?.sent ?? []);
    return payment;
  }

  /** A page's word only closes it and is passed on to the player. What was paid is the operator's to say. */
  private handleWindowMessage(message: unknown): void {
    if (typeof message !== "string" || !message.includes("eventName")) return;
    const { messageSender } = Facade.instance;
    const sender = messageSender && !this.client.getGuest() && this.findSender(messageSender);
    if (!sender) return;
    const eventName = readEventName(message);
    const isConfirmed = eventName === PaymentPageEvent.PAYMENT_CONFIRMED;
    if (!isConfirmed && eventName !== PaymentPageEvent.PAYMENT_DECLINED) return;
    this.closePageOf(sender);
    // A window without a payment has been opened from none of the forms.
    if (isConfirmed && (sender.sent || sender.isFramed))
      this.sendScopeNotification(NotificationType.PW_CASHIER_CLEAR_INPUT_VALUES, { sent: sender.sent });
    const text = this.getLocalizedText(isConfirmed ? "pw-payment-confirmed" : "pw-payment-declined");
    if (isConfirmed) tellPaid(this, text);
    else this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ALERT, { text });
  }

  /** A window may speak so late that the frame, the form and the link belong to the next payment. */
  private closePageOf({ sent, isFramed }: Sender): void {
    const form = this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_PAYMENT_FORM_SCREEN_MODEL).getFormData();
    const offered = this.getScopeModel(ModelType.POKER_WIDGET_CASHIER_SCREEN_MODEL).getPaymentPage();
    const isOwn = (page: PaymentForm | null) => isFramed || page?.sent?.wish === sent?.wish;
    if (isFramed) {
      this.sendScopeNotification(NotificationType.PW_CASHIER_HIDE_IFRAME_PAYMENT_SCREEN);
      this.sendScopeNotification(NotificationType.PW_CASHIER_HIDE_AUTO_SENDING_FORM_IFRAME_SCREEN);
    }
    if (isOwn(form)) this.sendScopeNotification(NotificationType.PW_CASHIER_HIDE_PAYMENT_FORM_SCREEN);
    if (isOwn(offered)) this.offerPage(null);
  }
}

/** A page that was slow to load is shown for the first time only when it is complete, which may be by now. */
const untilPageIsBack = () =>
  new Promise<void>((resolve) => {
    const listen = () =>
      window.addEventListener("pageshow", ({ persisted }) => (persisted ? resolve() : listen()), {
        once: true,
      });
    listen();
  });

function readEventName(message: string): unknown {
  try {
    return JSON.parse(message)?.eventName;
  } catch (error) {
    window.logger?.error(LogCategory.POST_MESSAGE_ERROR, (error as Error).message);
    return undefined;
  }
}

/** For the cashier's controllers and views. */
export function outsidePagesOf(member: { getScopeName(): string }): OutsidePagesController {
  const name = ScopeUtil.getName(
    member.getScopeName(),
    ControllerType.POKER_WIDGET_CASHIER_OUTSIDE_PAGES_CONTROLLER,
  );
  return Facade.instance.getController<OutsidePagesController>(name)!;
}
