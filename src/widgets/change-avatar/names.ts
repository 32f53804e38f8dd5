/*
 * Tells the type checker which class, notification body or parameter value belongs to which
 * registry constant. It extends interfaces of other modules by declaration merging and adds no
 * behaviour. The keys must be constants with literal types, or TypeScript does not accept them as
 * computed names in an interface.
 */
import type { RequestResult } from "#framework/requests/calls";
import * as ControllerType from "#registry/ControllerType";
import * as ModelType from "#registry/ModelType";
import * as NotificationType from "#registry/NotificationType";
import * as ParamType from "#registry/ParamType";
import type { Id } from "#services/helper/serverValues";
import type { UploadedPicture } from "#web-api/avatars";
import type { PokerWidgetChangeAvatarController } from "./dataController";
import type {
  AvatarId,
  AvatarPage,
  MyAvatar,
  PokerWidgetChangeAvatarModel,
  PokerWidgetChangeAvatarScreenModel,
} from "./models";
import type { PokerWidgetChangeAvatarScreenController } from "./screenController";

declare module "#framework/parts" {
  // With these entries a lookup by constant can give the concrete class, as the data controller
  // needs when it calls setClubId on its model.
  interface Models {
    [ModelType.POKER_WIDGET_CHANGE_AVATAR_MODEL]: PokerWidgetChangeAvatarModel;
    [ModelType.POKER_WIDGET_CHANGE_AVATAR_SCREEN_MODEL]: PokerWidgetChangeAvatarScreenModel;
  }
  interface Controllers {
    [ControllerType.POKER_WIDGET_CHANGE_AVATAR_CONTROLLER]: PokerWidgetChangeAvatarController;
    [ControllerType.POKER_WIDGET_CHANGE_AVATAR_SCREEN_CONTROLLER]: PokerWidgetChangeAvatarScreenController;
  }
}

declare module "#registry/notices" {
  // A body must fit both its sender and its listeners, so a change here has to be made along with
  // the handlers in the data controller.
  interface NoticeBodies {
    [NotificationType.PW_CH_AV_AVATAR_PRESETS_REQUEST]: object | undefined;
    [NotificationType.PW_CH_AV_GET_MY_AVATAR_REQUEST]: object | undefined;
    [NotificationType.PW_CH_AV_CHANGE_AVATAR_REQUEST]: { avatarId: AvatarId };
    [NotificationType.PW_CH_AV_REMOVE_AVATAR_REQUEST]: { avatarId: AvatarId };
    /**
     * Has the same body as the request above it, but the data controller listens to the request
     * alone.
     */
    [NotificationType.PW_CH_AV_REMOVE_AVATAR]: { avatarId: AvatarId };
    [NotificationType.PW_CH_AV_CHANGE_AVATAR_SUCCESS]: {
      avatarId?: AvatarId;
      avatarUrl?: string;
      /**
       * Either true or absent: the answer came after the player had gone on.
       */
      isPast?: true;
    };
    [NotificationType.PW_CH_AV_GET_MY_AVATAR_SUCCESS]: MyAvatar[];
    [NotificationType.PW_CH_AV_GET_DEFAULT_AVATAR_SUCCESS]: { id: Id; url?: string };
    [NotificationType.PW_CH_AV_GET_UPLOAD_MY_AVATAR_REQUEST]: { avatar: string };
    [NotificationType.PW_CH_AV_GET_UPLOAD_MY_AVATAR_SUCCESS]: UploadedPicture & {
      /**
       * The picture as it was given to the upload, added by requestUpload to the parsed reply.
       */
      sent: string;
      isPast?: true;
    };
    [NotificationType.PW_CH_AV_GET_MY_AVATAR_FAILED]: RequestResult;
    [NotificationType.PW_CH_AV_GET_DEFAULT_AVATARS_FAILED]: RequestResult;
    [NotificationType.PW_CH_AV_CHANGE_AVATAR_FAILED]: RequestResult;
    [NotificationType.PW_CH_AV_REMOVE_AVATAR_FAILED]: RequestResult;
    [NotificationType.PW_CH_AV_GET_UPLOAD_MY_AVATAR_FAILED]: RequestResult;
    [NotificationType.PW_CH_AV_CHANGE_PAGE]: AvatarPage;
    [NotificationType.PW_CH_AV_READ_FILE_ERROR]: { text: string };
    [NotificationType.PW_CH_AV_READ_FILE_COMPLETE]: string;
    [NotificationType.PW_CH_AV_CHANGE_CROPPED_IMAGE]: string;
    [NotificationType.PW_CH_AV_GENERATE_DESCRIPTION_CHANGE]: string;
    [NotificationType.PW_CH_AV_CHANGE_UPLOADED_CROPPED_IMAGE]: boolean;
    [NotificationType.PW_CH_AV_SHOW_SHARE_PANEL]: boolean;
    [NotificationType.PW_CH_AV_TEXT_AREA_KEYBOARD_ACTIVE]: boolean;
  }
}

declare module "#framework/ParamsManager" {
  // None of these is optional, because the widget's initializer registers a default for each of
  // the four.
  interface ParamValues {
    [ParamType.hideCloseButton]: boolean;
    [ParamType.aiDescriptionMaxLength]: number;
    [ParamType.aiAvatars]: boolean;
    [ParamType.changeAvatarDisplayIconWithTab]: boolean;
  }
}
