/*
 * Sets up the inherited save flow for the address form by naming its model, the flag for a running
 * request, the operation and the notices for each stage. Before the inherited start-up it also
 * records whether the country is among the configured fields.
 */
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import { SaveController } from "#shell/profile/SaveController";

export class PokerWidgetChangeAddressController extends SaveController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CHANGE_ADDRESS_CONTROLLER, {
      model: ModelType.POKER_WIDGET_CHANGE_ADDRESS_MODEL,
      flag: "changeAddressRequested",
      operation: "changeUserDetails",
      notices: {
        request: NotificationType.PW_CA_SEND_FORM_REQUEST,
        success: NotificationType.PW_CA_SEND_FORM_SUCCESS,
        failed: NotificationType.PW_CA_SEND_FORM_FAILED,
        complete: NotificationType.PW_CA_COMPLETE,
        close: NotificationType.PW_CA_SEND_CLOSE,
      },
    });
  }

  override init(): unknown {
    const hasCountry = this.getScopeParam(ParamType.changeAddressFields).includes("countryId");
    // Set before super.init(), because the screen controller's getPrerequisites reads it to decide
    // whether the countries must be there too.
    this.getScopeModel(ModelType.POKER_WIDGET_CHANGE_ADDRESS_MODEL).setUseCountriesList(hasCountry);
    return super.init();
  }
}
