/**
 * The class that the name of a model stands for. A module adds its own in its `names.ts`:
 * `declare module "#framework/parts" { interface Models { [ModelType.BANNER_MODEL]: BannerModel } }`
 *
 * A name that several widgets use is declared with what their classes have in common.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the modules
export interface Models {}

/** The same for controllers. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the modules
export interface Controllers {}

/**
 * Any name will do for a caller who says by a type argument what it stands for. That is the way to a widget's own
 * class under a shared name, to a part of a higher layer, and to one that may be missing.
 */
export type NameOf<Part> = [Part] extends [never] ? never : string;
