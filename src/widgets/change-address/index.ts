/*
 * Puts the address widget together: scope, screen, parameters, models, controllers and texts. The
 * first initializer registers the behaviour and the defaults; the second extends it with the view
 * component, the page size and the handling of each platform. Each platform method calls its
 * parent first and then adds its own registrations to the same scope.
 */
import * as ScopeUtil from "#framework/ScopeUtil";
import { PokerWidgetBaseInitializer } from "#framework/widget/PokerWidgetBaseInitializer";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as ParamType from "#registry/ParamType";
import * as ScreenType from "#registry/ScreenType";
import * as WidgetType from "#registry/WidgetType";
import { PokerWidgetChangeAddressController } from "./dataController";
import type { AddressField } from "./models";
import { PokerWidgetChangeAddressModel, PokerWidgetChangeAddressScreenModel } from "./models";
import { PokerWidgetChangeAddressScreenController } from "./screenController";
import { texts } from "./texts";
import { PokerWidgetChangeAddressContainer } from "./View";

/**
 * The screen controller looks these up as a field's key plus "Required", so "city" leads to
 * "cityRequired". It only asks for fields in changeAddressFields: state is required here, yet goes
 * unchecked as long as that list leaves it out, as the default list does.
 */
const required = {
  [ParamType.phoneNumberRequired]: false,
  [ParamType.firstNameRequired]: false,
  [ParamType.familyNameRequired]: false,
  [ParamType.addressRequired]: true,
  [ParamType.cityRequired]: true,
  [ParamType.stateRequired]: true,
  [ParamType.zipCodeRequired]: true,
  [ParamType.countryIdRequired]: true,
};

/** What the widget does. */
export class PokerWidgetChangeAddressInitializer extends PokerWidgetBaseInitializer {
  constructor(widgetsScope: string) {
    const scope = ScopeUtil.getName(widgetsScope, WidgetType.CHANGE_ADDRESS);
    super(scope, ControllerType.POKER_WIDGET_CHANGE_ADDRESS_INITIALIZER);
  }

  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The view is given by name only. The component is registered under that same name in the
    // subclass's defaults, so the string and the component's name have to change together.
    this.registerWidgetScreen(scope, {
      view: "PokerWidgetChangeAddressContainer",
      model: ModelType.POKER_WIDGET_CHANGE_ADDRESS_SCREEN_MODEL,
      controller: ControllerType.POKER_WIDGET_CHANGE_ADDRESS_SCREEN_CONTROLLER,
    });
    this.registerScopeParts(scope, {
      defaults: {
        ...required,
        [ParamType.changeAddressFields]: this.getChangeAddressFields(),
        [ParamType.allowEditingOfFilledFields]: false,
        [ParamType.hideButtonSave]: false,
      },
      models: {
        [ModelType.POKER_WIDGET_CHANGE_ADDRESS_MODEL]: PokerWidgetChangeAddressModel,
        [ModelType.POKER_WIDGET_CHANGE_ADDRESS_SCREEN_MODEL]: PokerWidgetChangeAddressScreenModel,
      },
      controllers: {
        [ControllerType.POKER_WIDGET_CHANGE_ADDRESS_CONTROLLER]: PokerWidgetChangeAddressController,
        [ControllerType.POKER_WIDGET_CHANGE_ADDRESS_SCREEN_CONTROLLER]:
          PokerWidgetChangeAddressScreenController,
      },
    });
  }

  /**
   * The default fields, open to subclasses to override. Since "countryId" is among them, the data
   * controller turns the countries list on, and the screen then has the countries as a
   * prerequisite besides the player's details. Each entry must be a key of addressValues.
   */
  protected getChangeAddressFields(): AddressField[] {
    return ["countryId", "city", "address", "zipCode", "phoneNumber"];
  }

  override getLocales() {
    return texts;
  }
}

/** How it looks. */
export class BasePokerWidgetChangeAddressInitializer extends PokerWidgetChangeAddressInitializer {
  override initPokerWidgetDefault(scope: string): void {
    super.initPokerWidgetDefault(scope);
    // The shorthand entry registers the component under its own name, which is the name the
    // screen's view refers to.
    this.registerScopeParts(scope, {
      defaults: {
        [ParamType.screenType]: ScreenType.PAGE,
        [ParamType.baseWidth]: 564,
        [ParamType.baseHeight]: null,
        PokerWidgetChangeAddressContainer,
      },
    });
  }

  override initPokerWidgetQt(scope: string): void {
    super.initPokerWidgetQt(scope);
    this.registerScreenTypeByDesign(scope);
  }

  override initPokerWidgetHtml5Default(scope: string): void {
    super.initPokerWidgetHtml5Default(scope);
    this.registerScreenTypeByDesign(scope);
  }

  override initPokerWidgetHtml5Mobile(scope: string): void {
    super.initPokerWidgetHtml5Mobile(scope);
    this.registerScopeParam(scope, ParamType.hideButtonSave, false);
  }
}

/**
 * Adds nothing of its own; as the default export it is what an import of this folder gets without
 * naming a class.
 */
export default class QZPokerWidgetChangeAddressInitializer extends BasePokerWidgetChangeAddressInitializer {}
