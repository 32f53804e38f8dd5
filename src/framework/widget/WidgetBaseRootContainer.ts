import { PokerWidgetBaseContainer } from "./PokerWidgetBaseContainer";

/** The base of a widget's root view that draws its page itself. */
export class WidgetBaseRootContainer<Props = object, State = object> extends PokerWidgetBaseContainer<
  Props,
  State
> {}
