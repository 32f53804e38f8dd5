import { View } from "./View";

/** The base of views that are drawn by their properties alone. */
export class BaseComponent<Props = object, State = object> extends View<Props, State> {}
