/*
 * Turns the widget's notifications into web calls and answers them with success or failure
 * notifications. A request handler describes its call as a row and passes it to send, for reads,
 * or to change, for writes; both adapt the row for a request guard. Whether a player or a club is
 * served rests on the club id, which init puts in the model and the calls read back when they run.
 * The two guards work on that same model, and the list of own avatars also asks the write guard
 * which removals are still running.
 */
import { ApiError, type ApiStatus } from "#framework/errors";
import type { FlagOf } from "#framework/requests/calls";
import { GuardedChanges } from "#framework/requests/GuardedChanges";
import { GuardedRequests } from "#framework/requests/GuardedRequests";
import { PokerWidgetBaseController } from "#framework/widget/PokerWidgetBaseController";
import * as ControllerType from "#registry/ControllerType";
import * as ApiErrorStatus from "#registry/codes/ApiErrorStatus";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import * as WidgetMessageType from "#registry/WidgetMessageType";
import type { Id } from "#services/helper/serverValues";
import type { UploadedPicture } from "#web-api/avatars";
import { avatars } from "#web-api/avatars";
import type { AvatarId, AvatarPreset, MyAvatar, PokerWidgetChangeAvatarModel } from "./models";

/**
 * One request as send and change take it. The flag must be a flag of the widget's model, success
 * and failed are notification names, and the remaining options go to the guard as they are.
 */
interface Row<Result> {
  flag: FlagOf<PokerWidgetChangeAvatarModel>;
  /** The parsers throw what the operator refuses. */
  load(): Promise<Result>;
  success: string;
  failed: string;
  whenBusy?: "replace";
  key?: AvatarId;
  isSlow?: boolean;
}

/**
 * Shared by requestRemoval and the filter in getMyAvatars. Both must use the same flag, or the
 * filter would not find the removals that are running.
 */
const REMOVAL = "removeAvatarRequested";

/**
 * Both sides are compared as strings, so a status of 404 equals "404". An error that is no
 * ApiError never matches.
 */
const hasStatus = (error: unknown, status: ApiStatus) =>
  error instanceof ApiError && String(error.status) === String(status);

export const isNotFound = (error: unknown) => hasStatus(error, ApiErrorStatus.NOT_FOUND);
export const isLost = (error: unknown) => hasStatus(error, ApiErrorStatus.NETWORK_ERROR);

/** The web calls for the player's avatar, or for the club's logo. */
export class PokerWidgetChangeAvatarController extends PokerWidgetBaseController {
  /**
   * The guards get the model through a function, so it need not be looked up while the controller
   * is still being built.
   */
  private readonly requests = new GuardedRequests(this, () => this.model);
  private readonly changes = new GuardedChanges(this, () => this.model);

  constructor(scopeName: string) {
    super(scopeName, ControllerType.POKER_WIDGET_CHANGE_AVATAR_CONTROLLER);
    // The request handlers are arrow functions in fields. Fields are set as soon as super returns,
    // so they exist here and keep their "this" when called from elsewhere.
    this.addScopeHandler(NotificationType.PW_CH_AV_AVATAR_PRESETS_REQUEST, this.requestPresets);
    this.addScopeHandler(NotificationType.PW_CH_AV_CHANGE_AVATAR_REQUEST, this.requestChange);
    this.addScopeHandler(NotificationType.PW_CH_AV_REMOVE_AVATAR_REQUEST, this.requestRemoval);
    this.addScopeHandler(NotificationType.PW_CH_AV_GET_MY_AVATAR_REQUEST, this.requestMyAvatars);
    this.addScopeHandler(NotificationType.PW_CH_AV_GET_DEFAULT_AVATARS_REQUEST, this.requestDefaultAvatar);
    this.addScopeHandler(NotificationType.PW_CH_AV_GET_UPLOAD_MY_AVATAR_REQUEST, this.requestUpload);
    this.addScopeHandler(NotificationType.PW_CH_AV_SEND_CLOSE, () =>
      this.tellHost(WidgetMessageType.ON_CLOSE),
    );
  }

  override init(): unknown {
    // A missing, zero or empty id becomes null, because isChangeClubLogo tests for null alone. It
    // is stored before super.init, so the choice between player and club is settled when the base
    // class goes on.
    this.model.setClubId(this.getScopeParam(ParamType.clubId) || null);
    return super.init();
  }

  resetData(): void {
    // Reads and writes are guarded separately, so both need the reset. The club id is not touched
    // here.
    this.requests.reset();
    this.changes.reset();
  }

  private get model() {
    return this.getScopeModel(ModelType.POKER_WIDGET_CHANGE_AVATAR_MODEL);
  }

  isChangeClubLogo(): boolean {
    return this.getClubId() !== null;
  }

  getClubId(): Id | null {
    return this.model.getClubId();
  }

  // The calls that differ between a player and a club

  /** A club's answer has no id: the last number in the picture's address stands for it. */
  async changeAvatar(avatarId: AvatarId): Promise<object> {
    if (!this.isChangeClubLogo()) {
      const reply = await avatars.avatarsWebService.changeAvatar({ avatarId });
      return avatars.avatarsDataParser.parseChangeAvatarData(reply);
    }
    // A club's call takes a slot instead of an avatar id, so the slot is looked up in the presets
    // that requestPresets stored. The ids are compared strictly: 7 does not find "7". Without
    // presets, a match or a slot the result is 0.
    const slotId = this.model.getAvatarPresets()?.find((preset) => preset.avatarId === avatarId)?.slotId || 0;
    const reply = await avatars.clubsWebService.changeClubPreset(this.getClubId()!, { slotId });
    const { url } = avatars.clubsDataParser.parseChangeClubPresetData(reply);
    // For a path such as "/12/345.png" the matches are "12" and "345", and pop gives "345", as a
    // string. Without an address or a digit the id is -1.
    return { url, avatarId: url?.match(/\d+/g)?.pop() ?? -1 };
  }

  /** The operator still lists those that wait for their removal. */
  async getMyAvatars(data?: object): Promise<MyAvatar[]> {
    if (this.isChangeClubLogo()) return this.getClubLogo(data);
    const reply = await avatars.avatarsWebService.getMyAvatars(data);
    // The id is the key under which requestRemoval started its call, so a list loaded during a
    // removal does not bring that avatar back.
    return avatars.avatarsDataParser
      .parseMyAvatarsData(reply)
      .filter(({ id }) => !this.changes.isRunning(REMOVAL, id));
  }

  private async getClubLogo(data?: object): Promise<MyAvatar[]> {
    try {
      const reply = await avatars.clubsWebService.getClubLogo(this.getClubId()!, data);
      const { url } = avatars.clubsDataParser.parseClubLogoData(reply);
      // The logo is the only picture a club has here, so it counts as selected. An empty address
      // gives an empty list.
      return url ? [{ url, selected: true }] : [];
    } catch (error) {
      // A club without a logo is a normal case and ends as a success with an empty list. Other
      // errors must go on, so that the request fails.
      if (isNotFound(error)) return [];
      throw error;
    }
  }

  async uploadMyAvatar({ avatar }: { avatar: string }): Promise<UploadedPicture> {
    if (!this.isChangeClubLogo()) {
      const reply = await avatars.avatarsWebService.uploadMyAvatar({ avatar });
      return avatars.avatarsDataParser.parseUploadMyAvatarData(reply);
    }
    const reply = await avatars.clubsWebService.uploadClubLogo(this.getClubId()!, { logo: avatar });
    return avatars.clubsDataParser.parseUploadClubLogoData(reply);
  }

  // The requests

  /** The success notices carry the result alone. */
  private send<Result>(
    { load, success, ...row }: Row<Result>,
    store?: (result: Result) => void,
  ): Promise<void> {
    return this.requests.send({
      ...row,
      call: load,
      // The loader has already parsed the reply, so there is nothing left to read out of it.
      read: (result) => result,
      success: ({ data }) => {
        // The result is stored before the notification goes out, so listeners already find it in
        // the model.
        store?.(data);
        this.sendScopeNotification(success, data);
      },
    });
  }

  /** What the player must hear of. When they have gone on since, the list shows how it has ended. */
  private change<Result extends object>({ load, success, ...row }: Row<Result>): Promise<void> {
    // Unlike send, this spreads the result into a new object to add isPast, which is why the
    // result must be an object. Since isPast comes last, it wins over a field of that name in the
    // data.
    return this.changes.send({
      ...row,
      call: load,
      read: (result) => result,
      success: ({ data, isPast }) => this.sendScopeNotification(success, { ...data, isPast }),
    });
  }

  private requestPresets = (data?: object) =>
    this.send(
      {
        flag: "avatarPresetsRequested",
        load: async () =>
          avatars.avatarsDataParser.parseAvatarPresetsData(
            await avatars.avatarsWebService.getAvatarPresets(data),
          ),
        success: NotificationType.PW_CH_AV_AVATAR_PRESETS_SUCCESS,
        failed: NotificationType.PW_CH_AV_AVATAR_PRESETS_FAILED,
      },
      (presets) => {
        // Kept for changeAvatar, which needs the slots for a club. The CHANGED notice leaves from
        // this store step, so it comes before the SUCCESS notice.
        this.model.setAvatarPresets(presets as unknown as AvatarPreset[]);
        this.sendScopeNotification(NotificationType.PW_CH_AV_AVATAR_PRESETS_CHANGED, presets);
      },
    );

  private requestChange = ({ avatarId }: { avatarId: AvatarId }) =>
    this.change({
      flag: "changeAvatarRequested",
      load: () => this.changeAvatar(avatarId),
      success: NotificationType.PW_CH_AV_CHANGE_AVATAR_SUCCESS,
      failed: NotificationType.PW_CH_AV_CHANGE_AVATAR_FAILED,
    });

  /**
   * The key sets removals of different avatars apart, which lets getMyAvatars ask about a single
   * id.
   */
  private requestRemoval = (data: { avatarId: AvatarId }) =>
    this.change({
      flag: REMOVAL,
      key: data.avatarId,
      load: async () =>
        avatars.avatarsDataParser.parseRemoveAvatarData(await avatars.avatarsWebService.removeAvatar(data)),
      success: NotificationType.PW_CH_AV_REMOVE_AVATAR_SUCCESS,
      failed: NotificationType.PW_CH_AV_REMOVE_AVATAR_FAILED,
    });

  private requestMyAvatars = (data?: object) =>
    this.send({
      flag: "myAvatarsRequested",
      whenBusy: "replace",
      load: () => this.getMyAvatars(data),
      success: NotificationType.PW_CH_AV_GET_MY_AVATAR_SUCCESS,
      failed: NotificationType.PW_CH_AV_GET_MY_AVATAR_FAILED,
    });

  private requestDefaultAvatar = () =>
    this.send({
      flag: "defaultAvatarRequested",
      load: async () =>
        avatars.avatarsDataParser.parseDefaultAvatarData(await avatars.avatarsWebService.getDefaultAvatar()),
      success: NotificationType.PW_CH_AV_GET_DEFAULT_AVATAR_SUCCESS,
      failed: NotificationType.PW_CH_AV_GET_DEFAULT_AVATARS_FAILED,
    });

  private requestUpload = ({ avatar }: { avatar: string }) =>
    this.change({
      flag: "uploadMyAvatarRequested",
      isSlow: true,
      // The picture goes back with the answer, so a listener can tell which one was uploaded. It
      // is set after the spread and so cannot be overwritten by the reply.
      load: async () => ({ ...(await this.uploadMyAvatar({ avatar })), sent: avatar }),
      success: NotificationType.PW_CH_AV_GET_UPLOAD_MY_AVATAR_SUCCESS,
      failed: NotificationType.PW_CH_AV_GET_UPLOAD_MY_AVATAR_FAILED,
    });
}
