type VisibilityListener = (entry: IntersectionObserverEntry) => void;

interface VisibilityWatch {
  observer: IntersectionObserver;
  listeners: Map<Element, VisibilityListener>;
}

/** By scrolling element (null for the screen) and margin: a long list watches hundreds of elements. */
const watches = new Map<Element | null, Map<string, VisibilityWatch>>();

function startWatch(root: Element | null, rootMargin: string): VisibilityWatch {
  const listeners: VisibilityWatch["listeners"] = new Map();
  const report = (entries: IntersectionObserverEntry[]) => {
    for (const entry of entries) listeners.get(entry.target)?.(entry);
  };
  return { observer: new IntersectionObserver(report, { root, rootMargin }), listeners };
}

/** Tells whenever an element comes into view or leaves it; gives the function that ends it. */
export function watchVisibility(
  element: Element,
  root: Element | null,
  rootMargin: string,
  listener: VisibilityListener,
): () => void {
  const ofRoot = watches.get(root) ?? new Map<string, VisibilityWatch>();
  const watch = ofRoot.get(rootMargin) ?? startWatch(root, rootMargin);
  watches.set(root, ofRoot.set(rootMargin, watch));
  watch.listeners.set(element, listener);
  watch.observer.observe(element);
  return () => {
    watch.listeners.delete(element);
    watch.observer.unobserve(element);
    if (watch.listeners.size) return;
    ofRoot.delete(rootMargin);
    if (!ofRoot.size) watches.delete(root);
  };
}
