/*
 * Draws the line icons of the cashier by looking a name up in a table of SVG paths, made for a box
 * of 24 by 24, and placing the path in the kit's icon markup.
 */
import type { VNode } from "preact";
import "#kit/Icon/Icon.css";

/**
 * Shared by the two arrows of deposit and cashout. It begins with an absolute M, so it can be
 * appended to another path.
 */
const tray = "M4 15v3a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2v-3";

/** Drawn like the kit's icons, but kept here: those travel with every start. */
const paths: Record<string, string> = {
  status: "M4 7v11a2 2 0 0 0 2 2h13a1 1 0 0 0 1-1V10a1 1 0 0 0-1-1H6a2 2 0 0 1 0-4h11M16 14.5h.01",
  deposit: `M12 4v11m-4.5-4.5L12 15l4.5-4.5${tray}`,
  cashout: `M12 15V4M7.5 8.5 12 4l4.5 4.5${tray}`,
  transfer: "M21 3 10 14M21 3l-7 18-4-7-7-4z",
  exchange: "M4 8h15m-4-4 4 4-4 4M20 16H5m4-4-4 4 4 4",
  history: "M21 12a9 9 0 1 1-18 0 9 9 0 0 1 18 0zM12 7v5l3.5 2",
  "redeem-codes": "M4 8h16v4H4zM6 12v8h12v-8M12 8v12M12 8C10 2 5 5 8 8m4 0c2-6 7-3 4 0",
  ticket: "M3 6h18v4a2 2 0 0 0 0 4v4H3v-4a2 2 0 0 0 0-4zM15 9v1m0 4v1",
  use: "M8 5v14l11-7z",
  redeem: "M3 6h18v12H3zM14.5 12a2.5 2.5 0 1 1-5 0 2.5 2.5 0 0 1 5 0z",
};

/**
 * A name that isn't in the table leaves the path without its d attribute: the icon is empty, but
 * nothing fails.
 */
export function CashierIcon({ name }: { name: string }): VNode {
  return (
    <span className="Icon cashier-icon">
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path d={paths[name]} />
      </svg>
    </span>
  );
}
