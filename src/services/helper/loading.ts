import { CustomError } from "#framework/errors";
import { Facade } from "#framework/Facade";
import * as ParamType from "#registry/ParamType";

interface ScriptOptions {
  type?: string;
  async?: boolean;
  /** Of the element. Scripts with one id are the same script, whatever their addresses. */
  id?: string;
  attributes?: Record<string, string>;
}

/** Those that have loaded or are on their way, by id or else by address. */
const scripts = new Map<string, Promise<HTMLScriptElement>>();

/**
 * Loads an outside script once for the page; whoever asks again shares the outcome. A failure leaves nothing
 * behind, so the next one who asks tries anew. Whether the address may be used is for the caller to check.
 */
export function loadScriptPromise(url: string, options: ScriptOptions = {}): Promise<HTMLScriptElement> {
  const key = options.id || url;
  const known = scripts.get(key);
  if (known) return known;
  const loading = addScript(url, options);
  scripts.set(key, loading);
  loading.catch(() => scripts.delete(key));
  return loading;
}

/** Lets a script that `loadScriptPromise` gave run again when it is next asked for. */
export function forgetScript(script: HTMLScriptElement): void {
  scripts.delete(script.id || (script.getAttribute("src") ?? ""));
  script.remove();
}

function addScript(
  url: string,
  { type = "text/javascript", async = true, id, attributes }: ScriptOptions,
): Promise<HTMLScriptElement> {
  return new Promise((resolve, reject) => {
    const script = Object.assign(document.createElement("script"), { type, async, src: url }, id && { id });
    for (const [name, value] of Object.entries(attributes ?? {})) script.setAttribute(name, value);
    script.onload = () => resolve(script);
    script.onerror = () => {
      script.remove();
      reject(new CustomError(`Error loading "${url}"`));
    };
    const first = document.querySelector("script");
    if (first) first.before(script);
    else document.head.append(script);
  });
}

export function loadScript(
  url: string,
  onSuccess?: ((script: HTMLScriptElement) => void) | null,
  onFailure?: ((error: CustomError) => void) | null,
  options?: ScriptOptions,
): void {
  loadScriptPromise(url, options).then(
    (script) => onSuccess?.(script),
    (error) => onFailure?.(error),
  );
}

interface ImageOptions {
  /** Lets a canvas read the pixels of an image of another server. */
  useCrossOriginImages?: boolean;
}

export function loadImage(
  src: string,
  {
    useCrossOriginImages = Facade.instance.getParam<boolean>(ParamType.useCrossOriginImages) ?? false,
  }: ImageOptions = {},
): Promise<{ src: string; img: HTMLImageElement }> {
  return new Promise((resolve, reject) => {
    const img = new Image();
    if (useCrossOriginImages) img.crossOrigin = "anonymous";
    img.onload = () => resolve({ src, img });
    img.onerror = img.onabort = reject;
    img.src = src;
  });
}

export function loadImageScript(
  src: string,
  onSuccess: (loaded: { src: string; img: HTMLImageElement }) => void,
  onFailure?: (event: unknown) => void,
  options?: ImageOptions,
): void {
  loadImage(src, options).then(onSuccess, (event) => onFailure?.(event));
}

/** The image's pixels as a data URL. */
export function getBase64Image(image: HTMLImageElement, type = "image/png"): string {
  const canvas = Object.assign(document.createElement("canvas"), {
    width: image.naturalWidth,
    height: image.naturalHeight,
  });
  canvas.getContext("2d")?.drawImage(image, 0, 0);
  return canvas.toDataURL(type);
}

export async function loadAppJSONFile(url: string): Promise<unknown> {
  const reply = await fetch(url);
  return reply.json();
}
