import { isEqualWith } from "es-toolkit";
import { isValidElement } from "preact";

/** Deep equality for properties: view elements count by what they show, not by where they stand in the tree. */
export function isSameView(a: unknown, b: unknown): boolean {
  return isEqualWith(a, b, (x, y) => {
    if (typeof x === "function" || typeof y === "function") return x === y;
    if (!isValidElement(x) || !isValidElement(y)) return undefined;
    return x.type === y.type && x.key === y.key && x.ref === y.ref && isSameView(x.props, y.props);
  });
}
