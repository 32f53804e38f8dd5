import type { Client } from "./demo";

/** The native client fetches the places itself, and hands them to every page that may show a banner. */
export async function sendBannerPlaces(client: Client) {
  const bannerInfo = await client.get("brs/places");
  if (bannerInfo) await client.send("set-props", { widgetType: "banner", widgetProps: { bannerInfo } });
}

export async function changeBannerPlaces(client: Client) {
  await client.send("banner-places-changed");
  await sendBannerPlaces(client);
}
