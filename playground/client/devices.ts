const browser = "AppleWebKit/537.36 (KHTML, like Gecko) Version/4.0 Chrome/120.0.0.0";

/** Screens in CSS pixels. A device with a user agent of its own has touch. */
export const devices = {
  phone: {
    width: 390,
    height: 780,
    userAgent: `Mozilla/5.0 (Linux; Android 13; K; wv) ${browser} Mobile Safari/537.36`,
  },
  tablet: {
    width: 834,
    height: 1112,
    userAgent: `Mozilla/5.0 (Linux; Android 13; K; wv) ${browser} Safari/537.36`,
  },
  desktop: { width: 1180, height: 760, userAgent: undefined },
};

export type Frame = keyof typeof devices;

export function screenSize(frame: Frame, isLandscape = false) {
  const { width, height } = devices[frame];
  return isLandscape && height > width ? { width: height, height: width } : { width, height };
}

/** Lets the page in a frame take itself for one on the device, before its scripts run. */
export function disguise(frameWindow: Window, frame: Frame) {
  const { userAgent } = devices[frame];
  if (!userAgent) return;
  Object.defineProperties(frameWindow.navigator, {
    userAgent: { value: userAgent },
    platform: { value: "Linux armv81" },
    maxTouchPoints: { value: 5 },
  });
  frameWindow.ontouchstart = null;
}
