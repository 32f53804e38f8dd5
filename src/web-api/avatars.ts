/*
 * Sends the requests for avatars and club logos and reads what comes back. The web services only
 * send; the parsers check a reply and pick the fields that callers need. PicturesDataParser holds
 * what avatars and clubs have in common: an error check that also throws on a refused result, and
 * the reading of an upload together with the state of the player's or club's uploads.
 */
import { ApiError } from "#framework/errors";
import { type Id, readId } from "#services/helper/serverValues";
import { serviceGroup } from "#services/serviceGroup";
import { BaseDataParser } from "./BaseDataParser";
import { BaseWebService, type RequestOptions } from "./BaseWebService";
import { withPromise } from "./operations";
import { isRefused } from "./readAttributes";
import {
  type Attributes,
  fillRecord,
  firstAttributesOf,
  includedOf,
  type ReplyDocument,
  recordsOf,
  resourcesOf,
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
    // Encoding keeps an id with a slash or a question mark inside its own path segment. The
    // caller's options are spread last and can override even the method.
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

const noUploads = {
  /** The operator still has to look at a picture. */
  hasNotApproved: false,
  uploadLimit: 0,
  remainingUploadLimit: 0,
};

export interface UploadedPicture {
  url?: string;
  /**
   * Left out when the reply brings no status resource, which is not the same as a limit of 0.
   */
  status?: typeof noUploads;
}

const noAvatar = { id: 0 as Id, url: "", selected: false, deletable: true };

class PicturesDataParser extends BaseDataParser {
  /** A result can say no without an error, and give its reason as a message. */
  override parseAndThrowErrors(document: ReplyDocument): false {
    // The base check goes first, so that errors in the reply are reported as such before a mere
    // refusal. A refusal without a message throws with an empty text. Returning at all means that
    // the reply has passed.
    super.parseAndThrowErrors(document);
    if (isRefused(document)) throw new ApiError(String(firstAttributesOf(document).message ?? ""));
    return false;
  }

  /**
   * Avatars and logos send the same flag under different names, so the caller passes its name:
   * "hasNotApprovedAvatar" is read into hasNotApproved. Of several status resources the last one
   * counts.
   */
  protected parseUpload(document: ReplyDocument, statusType: string, notApproved: string): UploadedPicture {
    const { url } = this.parseCheckedData<{ url: string }>(document);
    const status = includedOf(document, statusType).pop()?.attributes;
    return status ? { url, status: fillRecord(noUploads, status, { hasNotApproved: notApproved }) } : { url };
  }
}

export class AvatarsDataParser extends PicturesDataParser {
  parseAvatarPresetsData(document: ReplyDocument): Attributes[] {
    this.parseAndThrowErrors(document);
    // Resources without attributes drop out. The others are copied, so setting a field on a result
    // leaves the document as it was.
    return resourcesOf(document).flatMap(({ attributes }) => (attributes ? [{ ...attributes }] : []));
  }

  parseChangeAvatarData(document: ReplyDocument) {
    const { avatarId, avatarUrl } = this.parseCheckedData<{ avatarId: string; avatarUrl: string }>(document);
    return { avatarId, avatarUrl };
  }

  parseRemoveAvatarData(document: ReplyDocument): object {
    // There is nothing to pick from this reply. The check is what matters: an empty object tells
    // that no error was thrown.
    this.parseAndThrowErrors(document);
    return {};
  }

  parseMyAvatarsData(document: ReplyDocument) {
    this.parseAndThrowErrors(document);
    return recordsOf(document, noAvatar);
  }

  parseDefaultAvatarData(document: ReplyDocument) {
    const { url } = this.parseCheckedData<{ url: string }>(document);
    // The id is the resource's own and goes through readId, whereas parseGenerateAvatarData passes
    // it on as sent.
    return { url, id: readId(resourcesOf(document)[0]?.id ?? "") };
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

  /**
   * Changing a preset is answered like a request for the logo. As the field looks the method up on
   * the instance, a subclass that overrides parseClubLogoData changes both.
   */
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
