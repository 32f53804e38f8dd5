/*
 * Declares which models the form's view follows, and derives the view's types from that one
 * constant. Where a mirror has a list of names, these are the fields it asks for. Models of the
 * surrounding poker widget go through mirrorWidgets, the form's own through mirror.
 */
import { type Mirrored, mirror, mirrorWidgets } from "#framework/view/mirror";
import type { WidgetBaseRootContainer } from "#framework/widget/WidgetBaseRootContainer";
import * as ModelType from "#registry/ModelType";
import type { WidgetFormRootModel } from "./models";

/** What the form's view shows. */
export const mirrors = {
  widgetFormScreenModel: mirror(ModelType.WIDGET_FORM_SCREEN_MODEL),
  widgetFormModel: mirror(ModelType.WIDGET_FORM_MODEL, [
    "formRequested",
    "formSendButtonRequested",
    "getSchemeRequested",
    "sendCodeRequested",
  ]),
  widgetRootModel: mirror<WidgetFormRootModel>(ModelType.WIDGET_ROOT_MODEL),
  widgetFormTimerModel: mirror(ModelType.WIDGET_FORM_TIMER_MODEL),
  pokerWidgetLocalizationModel: mirrorWidgets(ModelType.POKER_WIDGET_LOCALIZATION_MODEL, ["localeKey"]),
  pokerWidgetClientModel: mirrorWidgets(ModelType.POKER_WIDGET_CLIENT_MODEL, [
    "countries",
    "affiliateBonusCode",
    "lobbyOptions",
  ]),
  pokerWidgetCurrenciesModel: mirrorWidgets(ModelType.POKER_WIDGET_CURRENCIES_MODEL, ["currencyList"]),
};

/**
 * Computed from the constant, so adding or removing a mirror above also changes what FormView
 * offers to the parts of the view.
 */
export type FormViewState = Mirrored<typeof mirrors>;

/** The view as its parts see it. */
export type FormView = WidgetBaseRootContainer<object, FormViewState>;
