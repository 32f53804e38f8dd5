/*
 * Describes the winners list demo, with a day count of zero for "No winners".
 */
import type { WidgetDemo } from "../client/demo";

export default {
  title: "Spin top winners",
  group: "Games",
  usable: ".top-spin-list-item",
  setUps: { "Last day": {}, "No winners": { skin: { countDaysSpinTopWinners: 0 } } },
} satisfies WidgetDemo;
