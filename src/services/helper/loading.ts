import { CustomError } from "#framework/errors";
import { Facade } from "#framework/Facade";
import * as ParamType from "#registry/ParamType";

interface ScriptOptions {
  type?: string;
  async?: boolean;
  id?: string;
}

/** Adds a script to the page. */
export function loadScriptPromise(
  url: string,
  { type = "text/javascript", async = true, id = "" }: ScriptOptions = {},
): Promise<HTMLScriptElement> {
  return new Promise((resolve, reject) => {
    const script = Object.assign(document.createElement("script"), { type, async, id, src: url });
    script.onload = () => resolve(script);
    script.onerror = () => reject(new CustomError(`Error loading "${url}"`));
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
