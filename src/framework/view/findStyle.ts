/** What a theme gives a part of a component: properties for whoever draws the part. */
export type PartStyle = Record<string, unknown> & { variant?: string | null; color?: string | null };

/** A theme's styles by component type, then by "v_<variant>_c_<color>", then by part. */
export type ThemeData = Record<
  string,
  { styles: Record<string, Record<string, PartStyle> | undefined> } | undefined
>;

export interface StyleKey {
  type?: string | null;
  variant?: string | null;
  color?: string | null;
}

/** A style that is missing gives a marker that tells where it was looked for; the part keeps its defaults. */
export function findStyle(
  theme: ThemeData | null | undefined,
  { type, variant, color }: StyleKey,
  part: string,
): PartStyle {
  const style = type && variant && color && theme?.[type]?.styles?.[`v_${variant}_c_${color}`]?.[part];
  if (style) return style;
  const key = `v_${variant || "unknown"}_c_${color || "unknown"}`;
  return { themeKey: `${type || "unknown"}['${key}']['${part}'] !INVALID keys: ${key}` };
}
