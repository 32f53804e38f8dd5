import type { Component } from "preact";
import type { ViewProps } from "#framework/view/View";
import { findNode } from "#framework/viewUtils";
import type { Rect, Surroundings } from "../logic/placement";

/** A mounted component, its element, or the whole window. */
export type PlacementTarget = Component | Element | "screen" | null;

const NOWHERE: Rect = { left: 0, top: 0, width: 0, height: 0 };

export function findTarget(target?: PlacementTarget): Element | null {
  if (!target || target === "screen") return null;
  return target instanceof Element ? target : findNode(target);
}

/** An iPhone's keyboard covers the page without making it smaller. Of a page that is zoomed in, all counts. */
function findRoomAboveKeyboard(height: number): Partial<Rect> {
  const view = window.visualViewport;
  return view?.scale === 1 ? { top: view.offsetTop, height: Math.min(height, view.height) } : {};
}

/** What decides where a box stands, as it is on the page right now. */
export function measureSurroundings(
  box: HTMLElement,
  target: PlacementTarget | undefined,
  { width = 0, height = 0 }: NonNullable<ViewProps["commonContext"]>,
): Surroundings {
  return {
    window: { ...NOWHERE, width, height, ...findRoomAboveKeyboard(height) },
    target: target === "screen" ? target : (findTarget(target)?.getBoundingClientRect() ?? NOWHERE),
    box: box.getBoundingClientRect(),
    parent: box.parentElement!.getBoundingClientRect(),
  };
}
