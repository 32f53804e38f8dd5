import { once } from "es-toolkit";
import { type ErrorInfo, options, type VNode } from "preact";

/** Preact's names for a node's parent, and for the hook through which its own add-ons hear of failures. */
type Node = VNode & { __?: Node | null };
type Hooks = { __e(error: unknown, node: Node, oldNode?: Node, info?: ErrorInfo): void };

/** From now on, boundaries learn in which components a failure arose. Preact tells that only in its debug build. */
export const recordComponentStacks = once(() => {
  const hooks = options as Hooks;
  const passOn = hooks.__e;
  hooks.__e = (error, node, oldNode, info) =>
    passOn(error, node, oldNode, { componentStack: describeStack(node), ...info });
});

function describeStack(failed: Node): string {
  const lines: string[] = [];
  for (let node: Node | null | undefined = failed; node; node = node.__) {
    const { type } = node;
    if (typeof type === "function" && type.name) lines.push(`in ${type.displayName ?? type.name}`);
  }
  return lines.join("\n");
}
