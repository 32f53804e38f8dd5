/*
 * Draws an icon beside a given text, as a hint near a form. The icon component is looked up in the
 * facade, so whatever is registered there gets drawn.
 */
import type { VNode } from "preact";
import { Facade } from "#framework/Facade";
import type { ViewOf } from "#framework/view/components";
import * as ContainerType from "#registry/ContainerType";
import "./InfoNotice.css";

/** What the player should know before typing. */
export function InfoNotice({ text }: { text: string }): VNode {
  // The lookup runs on each render and the result is taken as present, so an icon component must
  // be registered before this is drawn.
  const Icon = Facade.instance.getParam<ViewOf<"ICON">>(ContainerType.ICON)!;
  return (
    <div className="info">
      <Icon className="icon" value="info" />
      <div className="info-text">{text}</div>
    </div>
  );
}
