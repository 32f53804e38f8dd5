/*
 * Runs the settings screen by answering the widget's notifications. Once the type, the user
 * details and the operations are there, fillScreen copies them from the settings model to the
 * screen model and asks for a default page. From then on the player's edits live in the screen
 * model, while the settings model keeps what is stored. Saving goes out as a request, and its
 * success comes back through onSaved, which announces the new operations to the same handler that
 * other updates use.
 */
import type { Success } from "#framework/requests/calls";
import { showFailure } from "#framework/requests/showFailure";
import type { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as TfaPageType from "#registry/TfaPageType";
import { textOfFailure } from "#shell/form/textOfFailure";
import { hasMethod, type TfaOperations } from "#shell/two-factor/operations";
import { ownData, TfaScreenController } from "#shell/two-factor/TfaScreenController";
import * as SharedData from "#shell/waiting/SharedData";
import { methodOfPage, methodOfType } from "./methods/table";
import { REQUEST_FAILED } from "./models";

const stored = (widget: PokerWidgetBaseController) =>
  widget.getScopeModel(ModelType.POKER_WIDGET_TFA_SETTINGS_MODEL).fields;

const prerequisites = [
  ownData(NotificationType.PW_TS_GET_TFA_TYPE_REQUEST, {
    // A missing type and a type of 0 both count as not loaded.
    isThere: (widget) => Boolean(stored(widget).tfaType),
    arrived: [NotificationType.PW_TS_GET_TFA_TYPE_SUCCESS, NotificationType.PW_TS_TFA_TYPE_CHANGED],
    failed: NotificationType.PW_TS_GET_TFA_TYPE_FAILED,
  }),
  SharedData.userDetails,
  ownData(NotificationType.PW_TS_GET_TFA_OPERATIONS_REQUEST, {
    // An empty object is truthy, so an account with no protected operations still counts as
    // loaded.
    isThere: (widget) => Boolean(stored(widget).tfaOperations),
    arrived: [
      NotificationType.PW_TS_GET_TFA_OPERATIONS_SUCCESS,
      NotificationType.PW_TS_UPDATE_TFA_OPERATIONS,
    ],
    failed: NotificationType.PW_TS_GET_TFA_OPERATIONS_FAILED,
  }),
];

/** Chooses the first page, turns the pages, and saves the protected operations. */
export class PokerWidgetTfaSettingsScreenController extends TfaScreenController {
  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_TFA_SETTINGS_SCREEN_CONTROLLER, {
      init: NotificationType.PW_TS_INIT,
      reset: NotificationType.PW_TS_RESET,
      refresh: NotificationType.PW_TS_REFRESH,
      close: NotificationType.PW_TS_SEND_CLOSE,
    });
    // The handlers written as arrow fields exist only once super has returned, so they can be
    // registered here but not used by the base constructor.
    this.addScopeHandler(NotificationType.PW_TS_CHANGE_PAGE, this.changePage);
    this.addScopeHandler(NotificationType.PW_TS_CHANGE_TFA_TYPE, (type) => this.screenModel.setTfaType(type));
    this.addScopeHandler(NotificationType.PW_TS_TFA_TYPE_CHANGED, this.onTypeChanged);

    this.addScopeHandler(NotificationType.PW_TS_TOGGLE_OPERATION, this.toggleOperation);
    this.addScopeHandler(NotificationType.PW_TS_UPDATE_TFA_OPERATIONS, (saved) =>
      this.updateOperations(saved),
    );
    // Saving is a round trip: this asks for it, save sends the request, and one of the next two
    // handlers takes the result.
    this.addScopeHandler(NotificationType.PW_TS_CHANGE_TFA_OPERATIONS, this.save);
    this.addScopeHandler(NotificationType.PW_TS_CHANGE_TFA_OPERATIONS_SUCCESS, this.onSaved);
    this.addScopeHandler(NotificationType.PW_TS_CHANGE_TFA_OPERATIONS_FAILED, (result) =>
      showFailure(this, result, textOfFailure(result, REQUEST_FAILED), { prefer: "title" }),
    );
  }

  override get screenModel() {
    return this.getScopeModel(ModelType.POKER_WIDGET_TFA_SETTINGS_SCREEN_MODEL);
  }

  protected override getPrerequisites() {
    return prerequisites;
  }

  protected fillScreen(): void {
    const { tfaType, tfaOperations } = stored(this);
    this.screenModel.update({ tfaType, tfaTypes: this.getUsableTypes() });
    // The page is asked for last, so that it finds the types and operations already filled in.
    this.updateOperations(tfaOperations ?? {});
    this.showDefaultPage();
  }

  /** No code can be sent to an address that the account doesn't have. */
  protected getUsableTypes(): number[] {
    const details = this.clientModel.getUserDetails();
    return this.getScopeParam(ParamType.tfaTypes).filter((type) => {
      // Only a method with a delivery names a contact field. One without, or a type missing from
      // the table, stays in the list; a method whose field is empty in the details, or whose
      // details aren't there, drops out.
      const field = methodOfType(type)?.delivery?.contact.field;
      return !field || details?.[field];
    });
  }

  // Pages

  /** The methods hear of a page first, so that its view finds their models prepared. */
  private changePage = (page: string): void => {
    // Asking for the page already on show doesn't prepare the models again.
    if (page !== this.screenModel.getPage())
      this.sendScopeNotification(NotificationType.PW_TS_INIT_PAGE, page);
    this.screenModel.setPage(page);
  };

  protected showDefaultPage(): void {
    // This reads the stored type, not the screen's, so the settings model must hold the new type
    // before a change of type leads here.
    const setting = hasMethod(stored(this).tfaType)
      ? ParamType.defaultDisableTfaPage
      : ParamType.defaultEnableTfaPage;
    this.sendScopeNotification(NotificationType.PW_TS_CHANGE_PAGE, this.getScopeParam(setting));
  }

  /** A method's own pages are turned by its controller. Any other one was chosen for the former type. */
  private onTypeChanged = ({ tfaType }: { tfaType: number }): void => {
    const { page } = this.screenModel.fields;
    this.screenModel.setTfaType(tfaType);
    // With no page set yet, only the type is updated.
    if (page && !methodOfPage(page)) this.showDefaultPage();
  };

  // Operations

  private save = (): void => {
    const requestData = this.createChangeTfaOperationsData();
    this.sendScopeNotification(NotificationType.PW_TS_CHANGE_TFA_OPERATIONS_REQUEST, { requestData });
  };

  private onSaved = ({ data, isPast }: Success<TfaOperations>): void => {
    // A past result is dropped if the player has edited the choice since, so that it can't
    // overwrite the newer edits. The change is still announced below, as the save itself
    // succeeded.
    if (!isPast || !this.screenModel.isEditedSince(data)) {
      this.sendScopeNotification(NotificationType.PW_TS_UPDATE_TFA_OPERATIONS, data);
      // A player who has meanwhile moved to another page is left there.
      if (TfaPageType.isChangeTfaOperationsPage(this.screenModel.getPage() ?? "")) this.showDefaultPage();
    }
    this.sendScopeNotification(NotificationType.PW_TS_TFA_OPERATIONS_CHANGED, data);
    const text = this.getLocalizedText("pw-ts-operations-changed");
    this.sendWidgetsScopeNotification(NotificationType.POKER_WIDGET_SHOW_ALERT, { text });
  };
}
