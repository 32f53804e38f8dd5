import { Facade } from "#framework/Facade";
import { modelWith } from "#framework/modelWith";
import * as ScopeUtil from "#framework/ScopeUtil";
import * as UserPermissionType from "#registry/codes/UserPermissionType";
import * as ModelType from "#registry/ModelType";
import type { PokerWidgetClientModel } from "./PokerWidgetClientModel";
import type { TrackedRequest } from "./trackedRequests";

const flags = {
  systemCashierDepositShow: false,
  systemCashierCashoutShow: false,
  systemCashierTransferShow: false,
  systemCashierExchangeShow: false,
  systemCashierHistoryShow: false,
  systemCashierRedeemCodesShow: false,
  systemCashierTicketsListShow: false,
  systemCashierStatusShow: false,
  transactionCancelAllowed: false,
  allowVerification: false,
  predefinedAvatarShow: false,
  customizeAvatarShow: false,
  supportInternalStoreBuying: false,
};

const fields = {
  ...flags,
  /** As the web API listed them; null until they are asked for. */
  permissions: null as number[] | null,
  permissionsRequested: false,
  trackedRequests: [] as TrackedRequest[],
  /** Emptied whenever the lobby options change. */
  lobbyOptionsCache: {} as Record<string, unknown>,
};

/** The permission behind each flag; everybody may see the cashier's status. */
const permissionByFlag: Partial<Record<keyof typeof flags, number>> = {
  systemCashierDepositShow: UserPermissionType.CashierDeposit,
  systemCashierCashoutShow: UserPermissionType.CashierCashout,
  systemCashierTransferShow: UserPermissionType.CashierTransfer,
  systemCashierExchangeShow: UserPermissionType.CashierExchange,
  systemCashierHistoryShow: UserPermissionType.CashierHistory,
  systemCashierRedeemCodesShow: UserPermissionType.CashierRedeemCodes,
  systemCashierTicketsListShow: UserPermissionType.CashierTicketsList,
  transactionCancelAllowed: UserPermissionType.CashierTransactionCancel,
  allowVerification: UserPermissionType.UserVerification,
  predefinedAvatarShow: UserPermissionType.PredefinedAvatars,
  customizeAvatarShow: UserPermissionType.CustomizeAvatar,
  supportInternalStoreBuying: UserPermissionType.InternalStoreBuying,
};

/** What the player may do, and what is kept for all widgets beside the client's state. */
export class PokerWidgetCommonModel extends modelWith(ModelType.POKER_WIDGET_COMMON_MODEL, fields) {
  /** Stores the permissions and what follows from them; null forgets them. */
  applyPermissions(permissions: number[] | null): void {
    this.batch(() => {
      this.setPermissions(permissions);
      this.setSystemCashierStatusShow(true);
      for (const [flag, permission] of Object.entries(permissionByFlag)) {
        this.setParam(flag, permissions?.includes(permission) ?? false);
      }
    });
  }

  /** One of the operator's lobby options, its own ones first; undefined until they have come. */
  getClientOption(name: string): unknown {
    const clientModel = ScopeUtil.getName(this.getScopeName(), ModelType.POKER_WIDGET_CLIENT_MODEL);
    const options = Facade.instance.getModel<PokerWidgetClientModel>(clientModel)?.getLobbyOptions();
    return options?.customOptions?.[name] ?? options?.[name];
  }

  /** The server's time is taken for the local one until a reply tells better. */
  getServerTimeOffset(): number {
    return 0;
  }
}
