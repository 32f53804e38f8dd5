declare global {
  interface Window {
    audioContext?: AudioContext;
    webkitAudioContext?: typeof AudioContext;
  }
}

/**
 * Offers one audio context to every script of the page as `audioContext`. It is made when it is first asked
 * for: a web view warns about, and pays for, a context that nobody plays.
 */
export function publishAudioContext(): void {
  const Context = window.AudioContext ?? window.webkitAudioContext;
  if (!Context) return;
  let context: AudioContext | undefined;
  Object.defineProperty(window, "audioContext", {
    configurable: true,
    get: () => {
      context ??= new Context();
      return context;
    },
  });
}
