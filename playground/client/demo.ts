import type { OperatorChoices } from "../api/operator";
import type { Command } from "./host";

/** Settings by name; those of one widget type stand in a record under "widget-<type>". */
export type Settings = Record<string, unknown>;

/** A further widget on the same page. */
export interface FurtherEntry {
  /** That of the page when left out. */
  widgetType?: string;
  widgetKey: string;
  widgetProps?: object;
}

/** One way to open a widget. In its texts "{api}" and "{outside}" stand for the addresses of those servers. */
export interface SetUp {
  /** Who opens it: a player's nick, or null for a guest. */
  player?: string | null;
  /** What the host puts into its configuration. */
  config?: Settings;
  /** What only a skin may set. */
  skin?: Settings;
  /** What the host sends with "set-props" once the page is ready. */
  props?: object;
  entries?: FurtherEntry[];
  operator?: OperatorChoices;
}

/** What the stand-in client can do for a widget, in the playground and in journeys. */
export interface Client {
  readonly widgetType: string;
  send(type: string, data?: unknown): unknown;
  /** Asks the operator's web API as the player, and gives the answer's JSON. */
  get(path: string): Promise<unknown>;
  /** The widgets that follow open for this player. */
  logIn(nick: string): void;
  /** Shows another widget in place of this one. */
  open(widgetType: string, setUp?: SetUp): void;
  /** Adds buttons until the page closes, such as one for each category that the widget has told. */
  offer(buttons: Buttons): void;
}

export type Buttons = Record<string, (client: Client) => unknown>;

export const groups = ["Profile", "Money", "Access", "Promotions", "Games", "Help"] as const;

/** All that playground, journeys and benchmark know of a widget: the default export of `widgets/<type>.ts`. */
export interface WidgetDemo {
  title: string;
  group: (typeof groups)[number];
  /** A CSS selector that matches once the first screen can be used, in any language. */
  usable: string;
  /** What all its set-ups begin with. */
  common?: SetUp;
  /** By their names in the sidebar; the first is the usual one. */
  setUps: Record<string, SetUp>;
  /** What the client does on the widget's commands, by their types. */
  answers?: Record<string, (client: Client, data: Command["data"], setUp: SetUp) => unknown>;
  onPlayerChange?(client: Client): unknown;
  buttons?: Buttons;
  /**
   * The benchmark opens the page as it is shipped, without stand-ins for outside scripts and roots. This selector takes
   * the place of `usable` there; null leaves the widget out.
   */
  shipped?: string | null;
  check?: {
    /** Set-ups whose looks are checked beside the first one's, each with its own `usable`. */
    setUps?: Record<string, string>;
    /** When its first web calls fail; "offers-retry" when left out. */
    withoutServer?: "offers-retry" | "stays-out-of-sight" | "works";
    /** The name of a set-up whose form refuses a field when each holds "x". */
    refuses?: string;
    /** A selector of tall parts that are meant to scroll sideways, such as a wide table. */
    scrollsSideways?: string;
    /** A selector of what an outside script draws, which is not ours to judge. */
    foreign?: string;
  };
}
