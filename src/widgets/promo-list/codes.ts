/** Each value is also the key of the tab's caption. */
export class PromoListTabType {
  static readonly ALL = "plt-all";
  static readonly ACTIVE = "plt-active";
  static readonly COMPLETED = "plt-completed";

  /** How the address of a page around the widgets names the tab. */
  toSubPage(tab: string): string | undefined {
    return subPages[tab];
  }
}

const subPages: Record<string, string> = {
  [PromoListTabType.ALL]: "all",
  [PromoListTabType.ACTIVE]: "active",
  [PromoListTabType.COMPLETED]: "completed",
};

export const PromoListWidgetMode = { NONE: "", JOINED_PROMOTIONS: "joined-promotions" } as const;
