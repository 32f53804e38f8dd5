/*
 * Registers the referral widget in two layers. The first class sets up what the widget does: its
 * screen, model, four controllers, settings and texts. The default export extends it with the
 * views and sizes, so the behaviour can be had without the looks. Screen, pages and controllers
 * are tied together by registry keys, so a key used in one table needs its entry in the other.
 * Each override calls its super method before adding its own registrations.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { themed } from "#framework/view/contexts";
import { EntryWidgetInitializer } from "#framework/widget/EntryWidgetInitializer";
import { fetchWith, lazyView } from "#kit/base/lazyView";
import { Spinner } from "#kit/Spinner/Spinner";
import * as ContainerType from "#registry/ContainerType";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { textFiles } from "#shell/localisation/FetchedTexts";
import { type InvitationStatus, WidgetReferralInvitedUserStatusType, WidgetReferralTabType } from "./codes";
import { WidgetReferralInvitePlayersController } from "./invite/controller";
import { WidgetReferralInvitePlayersContainer } from "./invite/View";
import { WidgetReferralInvitedPlayersController } from "./lists/invitedPlayersController";
import { WidgetReferralPayoutsController } from "./lists/payoutsController";
import { WidgetReferralModel } from "./models";
import { WidgetReferralController } from "./screenController";
import { settings } from "./settings";
import en from "./texts/en";
import { WidgetReferralContainer } from "./View";

/** What the widget does. */
export class WidgetReferralInitializer extends EntryWidgetInitializer {
  constructor(widgetsScope: string) {
    super(ScopeUtil.getName(widgetsScope, WidgetType.REFERRAL), ControllerType.WIDGET_REFERRAL_INITIALIZER);
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // Makes the status table reachable as a parameter, for code that does not import it.
    this.registerParamDefault(ParamType.invitedUserStatusEnum, WidgetReferralInvitedUserStatusType);
  }

  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    // Names the three parts by key only. The model and controller behind the keys are registered
    // just below, the view in the subclass.
    this.registerWidgetScreen(scope, {
      view: ContainerType.WIDGET_REFERRAL_CONTAINER,
      model: ModelType.WIDGET_REFERRAL_MODEL,
      controller: ControllerType.WIDGET_REFERRAL_CONTROLLER,
    });
    // The shared settings are spread first, so a key listed after them wins over the same key in
    // settings.
    this.registerScopeParts(scope, {
      defaults: {
        ...settings,
        [ParamType.defaultPage]: WidgetReferralTabType.INVITE_PLAYERS,
        [ParamType.pages]: this.getPages(),
        [ParamType.invitedPlayersStatusValues]: this.getInvitedPlayersStatusTypes(),
        [ParamType.useCurrencyForShow]: false,
        [ParamType.debounceInputDelay]: 1,
      },
      models: { [ModelType.WIDGET_REFERRAL_MODEL]: WidgetReferralModel },
      controllers: {
        [ControllerType.WIDGET_REFERRAL_CONTROLLER]: WidgetReferralController,
        [ControllerType.WIDGET_REFERRAL_INVITE_PLAYERS_CONTROLLER]: WidgetReferralInvitePlayersController,
        [ControllerType.WIDGET_REFERRAL_INVITED_PLAYERS_CONTROLLER]: WidgetReferralInvitedPlayersController,
        [ControllerType.WIDGET_REFERRAL_PAYOUTS_CONTROLLER]: WidgetReferralPayoutsController,
      },
    });
  }

  /** The key of each tab's view. */
  protected getPages(): Record<string, string> {
    // The values are keys, not components. renderPage() in the root view looks up the current tab
    // here, so a new tab needs an entry here and a component under the same key in the views
    // table.
    return {
      [WidgetReferralTabType.INVITE_PLAYERS]: ContainerType.WIDGET_REFERRAL_INVITE_PLAYERS_CONTAINER,
      [WidgetReferralTabType.INVITED_PLAYERS]: ContainerType.WIDGET_REFERRAL_INVITED_PLAYERS_CONTAINER,
      [WidgetReferralTabType.PAYOUTS]: ContainerType.WIDGET_REFERRAL_PAYOUTS_CONTAINER,
    };
  }

  protected getInvitedPlayersStatusTypes(): InvitationStatus[] {
    const { ALL, INVITED, REGISTERED, DECLINED } = WidgetReferralInvitedUserStatusType;
    // Written out by hand to fix the order, with "All" first, and to leave out whatever else the
    // status table holds.
    return [ALL, INVITED, REGISTERED, DECLINED];
  }

  override getLocales() {
    // English is imported statically and comes with the widget. The glob leaves it out and gives a
    // loader for each other language, so those files are fetched only when asked for.
    return textFiles(en, import.meta.glob(["./texts/*.ts", "!./texts/en.ts"]));
  }
}

/**
 * A function, so that defining it fetches nothing. Both list pages use it, and the module system
 * loads a module once however often it is imported, so the second page finds the code already
 * there.
 */
const loadLists = () => fetchWith(import("./lists/views"), ["DatePickerComponent", "Table", "Paginator"]);

/**
 * The root and the invite page, which is the default one, are imported directly; the two list
 * pages are lazy and show a spinner until their code has come. The names given to lazyView must
 * match the exports of the lists module.
 */
const views = {
  [ContainerType.WIDGET_REFERRAL_CONTAINER]: themed(WidgetReferralContainer),
  [ContainerType.WIDGET_REFERRAL_INVITE_PLAYERS_CONTAINER]: themed(WidgetReferralInvitePlayersContainer),
  [ContainerType.WIDGET_REFERRAL_INVITED_PLAYERS_CONTAINER]: themed(
    lazyView(loadLists, "WidgetReferralInvitedPlayersContainer", { placeholder: Spinner }),
  ),
  [ContainerType.WIDGET_REFERRAL_PAYOUTS_CONTAINER]: themed(
    lazyView(loadLists, "WidgetReferralPayoutsContainer", { placeholder: Spinner }),
  ),
};

/** How it looks. */
export default class BaseWidgetReferralInitializer extends WidgetReferralInitializer {
  /**
   * The super call brings in the behaviour from the parent class; this adds only the popup, its
   * size and the views.
   */
  override initEntryWidgetDefault(scope: string): void {
    super.initEntryWidgetDefault(scope);
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.screenType]: ScreenType.POPUP,
        [ParamType.baseWidth]: 1024,
        [ParamType.baseHeight]: null,
        ...views,
      },
    });
  }

  /**
   * The three mobile variants differ in platform only and share one size.
   */
  override initEntryWidgetQtMobile(scope: string): void {
    super.initEntryWidgetQtMobile(scope);
    this.registerPhoneSize(scope);
  }

  override initEntryWidgetHtml5Mobile(scope: string): void {
    super.initEntryWidgetHtml5Mobile(scope);
    this.registerPhoneSize(scope);
  }

  override initEntryWidgetSiteMobile(scope: string): void {
    super.initEntryWidgetSiteMobile(scope);
    this.registerPhoneSize(scope);
  }

  private registerPhoneSize(scope: string): void {
    // Takes the place of the 1024 set among the defaults, for this scope alone; the height stays
    // null as it is there.
    this.registerScopeParam(scope, ParamType.baseWidth, 640);
    this.registerScopeParam(scope, ParamType.baseHeight, null);
  }
}
