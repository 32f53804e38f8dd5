/*
 * Maps the names of the avatar pages to lazily loaded views, each given as an import function and
 * the name of the export to take.
 */
import { lazyView } from "#kit/base/lazyView";

/**
 * Shared by both grid pages, which therefore arrive as one module.
 */
const grids = () => import("./grids");

/** Each page's code comes when it first shows. */
export const pageViews = {
  PokerWidgetPredefinedAvatarsContainer: lazyView(grids, "PokerWidgetPredefinedAvatarsContainer"),
  PokerWidgetMyAvatarsContainer: lazyView(grids, "PokerWidgetMyAvatarsContainer"),
  PokerWidgetCustomizeAvatarsContainer: lazyView(
    () => import("./customize"),
    "PokerWidgetCustomizeAvatarsContainer",
  ),
  PokerWidgetAiAvatarsContainer: lazyView(() => import("./generated"), "PokerWidgetAiAvatarsContainer"),
};
