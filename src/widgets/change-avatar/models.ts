import { ModelEventType } from "#framework/BaseModel";
import { modelWith } from "#framework/modelWith";
import * as ModelType from "#registry/ModelType";
import type { Id } from "#services/helper/serverValues";

export const ChangeAvatarPageType = {
  PREDEFINED: "predefined",
  CUSTOMIZE: "customize",
  AI_AVATARS: "ai-avatars",
  MY_AVATARS: "my-avatars",
} as const;

export type AvatarPage = (typeof ChangeAvatarPageType)[keyof typeof ChangeAvatarPageType];
export type AvatarId = string | number;

export interface AvatarPreset {
  avatarId: AvatarId;
  url: string;
  slotId?: number;
}

export interface MyAvatar {
  /** A club's logo has none. */
  id?: Id;
  url?: string;
  selected?: boolean;
  deletable?: boolean;
}

export class PokerWidgetChangeAvatarModel extends modelWith(
  ModelType.POKER_WIDGET_CHANGE_AVATAR_MODEL,
  {
    avatarPresetsRequested: false,
    changeAvatarRequested: false,
    removeAvatarRequested: false,
    myAvatarsRequested: false,
    defaultAvatarRequested: false,
    uploadMyAvatarRequested: false,
    avatarPresets: null as AvatarPreset[] | null,
    /** With one, the widget changes that club's logo. */
    clubId: null as Id | null,
  },
  { async: false },
) {}

export class PokerWidgetChangeAvatarScreenModel extends modelWith(
  ModelType.POKER_WIDGET_CHANGE_AVATAR_SCREEN_MODEL,
  {
    screenReady: false,
    isShown: false,
    pages: [] as AvatarPage[],
    page: null as AvatarPage | null,
    avatarId: null as AvatarId | null,
    avatarUrl: null as string | null,
    myAvatars: null as MyAvatar[] | null,

    // The player's own picture, as data URLs: picked, cropped, and uploaded last, until another one takes its place
    image: null as string | null,
    croppedImage: null as string | null,
    prevUploadedImage: null as string | null,
    /** The framing has changed since the last crop. */
    isChangeUploadedCroppedImage: false,

    generateAvatarDescription: "",
    generateAvatarRequested: false,
    /** The generated picture as a data URL, and where the operator has it. */
    generatedAvatar: null as string | null,
    generatedAvatarUrl: "",
    sharePanelIsActive: false,
    keyboardActive: false,
  },
  { async: false },
) {
  /** The host's "ok", for the page that is shown. */
  sendForm(): void {
    this.emit(ModelEventType.SEND_FORM_DATA);
  }
}
