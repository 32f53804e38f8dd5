import type { ViewProps } from "./View";

/** The classes that apply, joined: `classNames("panel", disabled && "disabled")`. */
export function classNames(...classes: (string | false | null | undefined)[]): string {
  return classes.filter(Boolean).join(" ");
}

/** The classes of a component's root: its base, variant and colour, further ones, then those of its state. */
export function rootClassNames(
  { baseClassName = "", variant, color, className }: ViewProps,
  ...states: (string | false | null | undefined)[]
): string {
  return classNames(
    baseClassName,
    `${baseClassName}_v_${variant ?? ""}`,
    `${baseClassName}_c_${color ?? ""}`,
    className,
    ...states,
  );
}
