/*
 * Serves the player's pictures, the presets to choose from, and the logos of clubs. Uploads live
 * in the player's ownAvatars, while details.avatarId says which picture is in use, as text, so
 * numeric ids are converted before they are compared. Uploading and deleting change both together.
 * Club logos are kept by club id in the operator's clubLogos, which the two POST routes fill and
 * the GET route reads.
 */
import * as ApiErrorStatus from "#registry/codes/ApiErrorStatus";
import type { Call, Routes } from "../call";
import { refuse, resource, result } from "../documents";
import { pictureUrl } from "../pictures/address";

declare module "../operator" {
  interface OperatorChoices {
    /** An uploaded picture waits until the operator has looked at it. */
    approvesAvatars?: boolean;
  }
}

const PRESETS = 12;
/**
 * Caps the player's pictures. For club logos it only appears in the reported state.
 */
const UPLOAD_LIMIT = 5;

const avatarUrl = ({ origin }: Call, id: string | number) => pictureUrl(origin, "avatar", id);

export const avatarRoutes: Routes = {
  "GET v2/avatars/presets": (call) => ({
    data: Array.from({ length: PRESETS }, (_, index) => {
      const id = index + 1;
      return resource("avatar-preset", id, { avatarId: String(id), slotId: id, url: avatarUrl(call, id) });
    }),
  }),

  "GET v2/avatars/0": (call) => {
    // After the picture in use has been deleted, avatarId is "0". That text is truthy, so the
    // route then answers with picture 0 instead of refusing.
    const { avatarId } = call.player.details;
    if (!avatarId) refuse("There is no picture.", { status: ApiErrorStatus.NOT_FOUND });
    return { data: [resource("avatar", avatarId, { url: avatarUrl(call, avatarId) })] };
  },

  // A chosen preset stands in the list, too, as long as it is the player's picture.
  "GET v2/users/me/avatars": (call) => {
    const {
      ownAvatars,
      details: { avatarId },
    } = call.player;
    // Presets have the ids 1 to 12. The chosen one joins the list only beside at least one upload;
    // without uploads the list stays empty. The test goes by number alone, so it relies on uploads
    // having ids above 12.
    const isPreset = ownAvatars.length > 0 && Number(avatarId) > 0 && Number(avatarId) <= PRESETS;
    const preset = isPreset
      ? [{ id: Number(avatarId), url: avatarUrl(call, avatarId), deletable: false }]
      : [];
    return {
      data: [...ownAvatars, ...preset].map(({ id, ...avatar }) =>
        resource("avatar", id, { ...avatar, selected: String(id) === avatarId }),
      ),
    };
  },

  "POST v2/users/me/avatars": async (call) => {
    const { operator, player } = call;
    // Checked before the picture is read, so a sixth upload is refused without touching the
    // player.
    if (player.ownAvatars.length >= UPLOAD_LIMIT)
      refuse(`You can keep ${UPLOAD_LIMIT} pictures. Please remove one first.`);
    const avatar = { id: operator.nextId(), url: await call.picture("avatar") };
    // The newest picture goes first. It is in use from here on, even when the operator still has
    // to approve it; approval only shows in the state below.
    player.ownAvatars.unshift(avatar);
    Object.assign(player.details, { avatarId: String(avatar.id), avatarUrl: avatar.url });
    // Counted after the picture was added: the first upload leaves 4, the fifth 0.
    const state = {
      hasNotApprovedAvatar: Boolean(operator.choices.approvesAvatars),
      uploadLimit: UPLOAD_LIMIT,
      remainingUploadLimit: UPLOAD_LIMIT - player.ownAvatars.length,
    };
    return {
      data: [resource("avatar", avatar.id, { url: avatar.url })],
      included: [resource("user-avatars-state", player.id, state)],
    };
  },

  "DELETE v2/users/me/avatars/:id": (call, id) => {
    const { player } = call;
    // An unknown id removes nothing and still gets a normal result.
    player.ownAvatars = player.ownAvatars.filter((avatar) => String(avatar.id) !== id);
    if (player.details.avatarId === id) {
      Object.assign(player.details, { avatarId: "0", avatarUrl: avatarUrl(call, 0) });
    }
    return result();
  },

  "POST v2/avatars/generate": (call) => {
    const description = call.text("description").trim();
    if (!description) refuse("Please describe the picture.");
    // The generated picture is only answered, not added to ownAvatars. The prefix keeps its id
    // apart from the numeric ones.
    const id = `generated-${call.operator.nextId()}`;
    return {
      data: [
        resource("generated-avatar", id, {
          url: pictureUrl(call.origin, "generated-avatar", id),
          width: 512,
          height: 512,
        }),
      ],
    };
  },

  "GET clubs/:id/logo": ({ operator }, id) => {
    const url =
      operator.clubLogos.get(id) ?? refuse("This club has no logo.", { status: ApiErrorStatus.NOT_FOUND });
    return { data: resource("club-logo", id, { url }) };
  },

  "POST clubs/:id/preset": (call, id) => {
    const url = pictureUrl(call.origin, "club", call.text("slotId") || 0);
    call.operator.clubLogos.set(id, url);
    return { data: resource("club-logo", id, { url }) };
  },

  "POST clubs/:id/logo": async (call, id) => {
    const url = await call.picture("logo");
    call.operator.clubLogos.set(id, url);
    const state = {
      hasNotApprovedLogo: true,
      uploadLimit: UPLOAD_LIMIT,
      remainingUploadLimit: UPLOAD_LIMIT - 1,
    };
    return { data: resource("club-logo", id, { url }), included: [resource("logo-status", id, state)] };
  },
};
