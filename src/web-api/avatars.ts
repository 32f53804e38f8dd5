import { ApiError } from "#framework/errors";
import { serviceGroup } from "#services/serviceGroup";
import { BaseDataParser } from "./BaseDataParser";
import { BaseWebService, type RequestOptions } from "./BaseWebService";
import { withPromise } from "./operations";
import { isRefused } from "./readAttributes";
import {
  type Attributes,
  attributesOfAll,
  firstAttributesOf,
  includedOf,
  type ReplyDocument,
  resourcesOf,
  wholeNumber,
} from "./replyDocument";

export class AvatarsWebService extends BaseWebService {
  changeAvatar = withPromise("PUT users/me", { fields: ["avatarId"] });
  getMyAvatars = withPromise("GET v2/users/me/avatars");
  getDefaultAvatar = withPromise("GET v2/avatars/0");
  getAvatarPresets = withPromise("GET v2/avatars/presets");
  generate = withPromise("POST v2/avatars/generate");
  uploadMyAvatar = withPromise("POST v2/users/me/avatars", { urlData: { include: "user-avatars-state" } });

  removeAvatar(
    { avatarId }: { avatarId: string | number },
    options?: RequestOptions,
  ): Promise<ReplyDocument> {
    return this.send(`v2/users/me/avatars/${encodeURIComponent(avatarId)}`, null, {
      method: "DELETE",
      ...options,
    });
  }
}

export class ClubsWebService extends BaseWebService {
  changeClubPreset = withPromise("POST clubs/<club>/preset");
  getClubLogo = withPromise("GET clubs/<club>/logo");
  uploadClubLogo = withPromise("POST clubs/<club>/logo", { urlData: { include: "logo-status" } });
}

export interface UploadedPicture {
  url?: string;
  status?: {
    /** The operator still has to look at a picture. */
    hasNotApproved: boolean;
    uploadLimit: number;
    remainingUploadLimit: number;
  };
}

interface UploadStatus extends Attributes {
  uploadLimit: number;
  remainingUploadLimit: number;
}

class PicturesDataParser extends BaseDataParser {
  /** A result can say no without an error, and give its reason as a message. */
  override parseAndThrowErrors(document: ReplyDocument): false {
    super.parseAndThrowErrors(document);
    if (isRefused(document)) throw new ApiError(String(firstAttributesOf(document).message ?? ""));
    return false;
  }

  protected parseUpload(document: ReplyDocument, statusType: string, notApproved: string): UploadedPicture {
    const { url } = this.parseCheckedData<{ url: string }>(document);
    const status = includedOf<UploadStatus>(document, statusType).pop()?.attributes;
    if (!status) return { url };
    const { uploadLimit, remainingUploadLimit } = status;
    return {
      url,
      status: { hasNotApproved: Boolean(status[notApproved]), uploadLimit, remainingUploadLimit },
    };
  }
}

export class AvatarsDataParser extends PicturesDataParser {
  parseAvatarPresetsData(document: ReplyDocument): Attributes[] {
    this.parseAndThrowErrors(document);
    return resourcesOf(document).flatMap(({ attributes }) => (attributes ? [{ ...attributes }] : []));
  }

  parseChangeAvatarData(document: ReplyDocument) {
    const { avatarId, avatarUrl } = this.parseCheckedData<{ avatarId: string; avatarUrl: string }>(document);
    return { avatarId, avatarUrl };
  }

  parseRemoveAvatarData(document: ReplyDocument): object {
    this.parseAndThrowErrors(document);
    return {};
  }

  parseMyAvatarsData(document: ReplyDocument): (Attributes & { id: number })[] {
    this.parseAndThrowErrors(document);
    return attributesOfAll(document).map((avatar) => ({ ...avatar, id: wholeNumber(avatar.id) }));
  }

  parseDefaultAvatarData(document: ReplyDocument) {
    const { url } = this.parseCheckedData<{ url: string }>(document);
    return { url, id: wholeNumber(resourcesOf(document)[0]?.id) };
  }

  parseUploadMyAvatarData(document: ReplyDocument): UploadedPicture {
    return this.parseUpload(document, "user-avatars-state", "hasNotApprovedAvatar");
  }

  parseGenerateAvatarData(document: ReplyDocument) {
    const { url, width, height } = this.parseCheckedData<{ url: string; width: number; height: number }>(
      document,
    );
    return { url, width, height, id: resourcesOf(document)[0]?.id };
  }
}

export class ClubsDataParser extends PicturesDataParser {
  parseClubLogoData(document: ReplyDocument) {
    const { url } = this.parseCheckedData<{ url: string }>(document);
    return { url };
  }

  parseChangeClubPresetData = this.parseClubLogoData;

  parseUploadClubLogoData(document: ReplyDocument): UploadedPicture {
    return this.parseUpload(document, "logo-status", "hasNotApprovedLogo");
  }
}

export const avatars = serviceGroup({
  avatarsWebService: AvatarsWebService,
  avatarsDataParser: AvatarsDataParser,
  clubsWebService: ClubsWebService,
  clubsDataParser: ClubsDataParser,
});
