/*
 * Serves the referral campaigns of a player and the invitations she sends. Whether a campaign has
 * a link is worked out at each request from the operator's referralLinks, while invitations are
 * kept on the player. Asking for a code records the link first and then describes the campaign
 * through the same function as the list, so both give the same code and address.
 */
import type { Call, Routes } from "../call";
import { serverTime } from "../dates";
import { refuse, refuseField, resource, result } from "../documents";
import { listPage } from "../listing";

const campaigns = [
  { id: 1, name: "Bring a friend" },
  { id: 2, name: "Home game" },
];

/** The first campaign has a link from the start; the others get one when the player asks. */
function campaign({ operator, outside, player }: Call, id: string | number) {
  // Compared as texts, because the list passes numbers and the address passes a text.
  const found =
    campaigns.find((candidate) => String(candidate.id) === String(id)) ??
    refuse("There is no such campaign.");
  const hasLink = found.id === 1 || operator.referralLinks.has(`${player.id}-${found.id}`);
  // A player with the nick "ace" gets "ace-2" for campaign 2. Without a link, code and url are
  // both empty texts, not missing.
  const referralCode = hasLink ? `${player.details.nick}-${found.id}` : "";
  return {
    ...found,
    referralCode,
    url: hasLink ? `${outside}/pages/join?code=${referralCode}&campaign=${found.id}#welcome` : "",
  };
}

/** Only activated players take part. */
export const referralRoutes: Routes = {
  "GET users/me/referral-programs/campaigns": (call) => ({
    data: call.player.isActive
      ? campaigns.map(({ id }) => resource("referral-campaign", id, campaign(call, id)))
      : [],
  }),

  "GET users/me/referral-programs/invitations": ({ player, query }) => {
    const { items, meta } = listPage(player.invitations, query, { pended: "status" });
    return { data: items.map((invitation) => resource("invitation", invitation.id, invitation)), meta };
  },

  "GET users/me/referral-programs/:id/generate-code": (call, id) => {
    // Has to come before campaign(), which would otherwise find no link and return an empty code.
    // Asking again changes nothing, since the key is the same.
    call.operator.referralLinks.add(`${call.player.id}-${id}`);
    const { name, referralCode, url } = campaign(call, id);
    return { data: resource("referral-link", id, { campaignId: id, campaignName: name, referralCode, url }) };
  },

  "POST users/me/referral-programs/:id/invitation": (call) => {
    const { operator, player } = call;
    const email = call.text("email").trim();
    if (!/^\S+@\S+\.\S+$/.test(email)) refuseField("email", "Please enter an e-mail address.");
    // An exact comparison after trimming, so addresses that differ in upper and lower case count
    // as two.
    if (player.invitations.some((invitation) => invitation.email === email)) {
      refuseField("email", "You have invited this person already.");
    }
    // Puts the newest invitation first.
    player.invitations.unshift({
      id: operator.nextId(),
      name: call.text("name"),
      email,
      nickname: "",
      status: 0,
      inviteCreatedDate: serverTime(),
      referralRegisteredDate: "",
    });
    return result();
  },

  "POST users/me/referral-programs/invitations/:id/send-notification": ({ player }, id) => {
    // Only checks that the invitation is the player's own; nothing about it changes.
    const invitation = player.invitations.find((candidate) => String(candidate.id) === id);
    if (!invitation) refuse("There is no such invitation.");
    return result();
  },
};
