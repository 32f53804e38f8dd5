import type { Routes } from "../call";
import { avatarRoutes } from "./avatars";
import { bannerRoutes } from "./banners";
import { casinoRoutes } from "./casino";
import { countryRoutes } from "./countries";
import { limitRoutes } from "./limits";
import { lobbyRoutes } from "./lobby";
import { moneyRoutes } from "./money";
import { paymentRoutes } from "./payments";
import { promotionRoutes } from "./promotions";
import { withProviders } from "./providers";
import { referralRoutes } from "./referrals";
import { registrationRoutes } from "./registration";
import { tfaRoutes } from "./tfa";
import { tournamentRoutes } from "./tournaments";
import { userRoutes } from "./users";

/** All that the web API answers; where two paths match, the first one counts. */
export const routes: Routes = {
  ...countryRoutes,
  ...userRoutes,
  ...moneyRoutes,
  ...withProviders(paymentRoutes),
  ...tfaRoutes,
  ...avatarRoutes,
  ...referralRoutes,
  ...registrationRoutes,
  ...lobbyRoutes,
  ...limitRoutes,
  ...bannerRoutes,
  ...promotionRoutes,
  ...casinoRoutes,
  ...tournamentRoutes,
};
