interface Software {
  name?: string;
  fullVersion?: string;
}

export interface Detector {
  os?: Software;
  browser?: Software;
}

/** The first row that fits counts, because most user agents also name those that they descend from. */
type Signs = [name: string, sign: RegExp][];

const systems: Signs = [
  ["windows", /Windows NT ([\d.]+)/],
  ["android", /Android ?([\d.]*)/],
  ["ios", /(?:iPhone|iPad|iPod).*? OS ([\d_]+)/],
  ["macosx", /Mac OS X ?([\d_.]*)/],
  ["linux", /Linux/],
];

const browsers: Signs = [
  ["edge", /Edg(?:e|A|iOS)?\/([\d.]+)/],
  ["opera", /(?:OPR|OPT|OPiOS)\/([\d.]+)/],
  ["uc", /UCBrowser\/([\d.]+)/],
  ["firefox", /(?:Firefox|FxiOS)\/([\d.]+)/],
  ["chrome", /(?:Chrome|CriOS)\/([\d.]+)/],
  ["safari", /Version\/([\d.]+).*Safari/],
  // The web view of an iPhone or iPad tells no version.
  ["safari", /AppleWebKit/],
];

function recognise(signs: Signs, userAgent: string): Software {
  for (const [name, sign] of signs) {
    const found = sign.exec(userAgent);
    if (found) return { name, fullVersion: found[1]?.replace(/_/g, ".") ?? "" };
  }
  return {};
}

/** The system and the browser that a device says it has. */
export function detect({
  userAgent,
  maxTouchPoints,
}: Pick<Navigator, "userAgent" | "maxTouchPoints">): Detector {
  const os = recognise(systems, userAgent);
  // An iPad introduces itself as a desktop, with a version that isn't its own.
  const isDisguised = os.name === "macosx" && maxTouchPoints > 1;
  return { os: isDisguised ? { name: "ios", fullVersion: "" } : os, browser: recognise(browsers, userAgent) };
}
