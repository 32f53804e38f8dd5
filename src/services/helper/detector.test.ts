import { expect, test } from "vitest";
import { detect } from "./detector";

const webKit = "AppleWebKit/605.1.15 (KHTML, like Gecko)";
const chrome = "Chrome/87.0.4280.88 Safari/537.36";
const iPhone = `(iPhone; CPU iPhone OS 14_4_1 like Mac OS X) ${webKit}`;
const mac = `(Macintosh; Intel Mac OS X 10_15_7) ${webKit} Version/14.1 Safari/605.1.15`;

test.each([
  ["android 11, chrome 87.0.4280.88", `(Linux; Android 11; wv) ${webKit} Version/4.0 ${chrome}`, 5],
  ["ios 14.4.1, safari", `${iPhone} Mobile/15E148`, 5],
  ["ios 14.4.1, firefox 33.0", `${iPhone} FxiOS/33.0 Mobile/15E148 Safari/605.1.15`, 5],
  ["macosx 10.15.7, safari 14.1", mac, 0],
  ["ios, safari 14.1", mac, 5],
  ["windows 10.0, edge 87.0.664.66", `(Windows NT 10.0; Win64) ${webKit} ${chrome} Edg/87.0.664.66`, 0],
  ["linux, opera 73.0", `(X11; Linux x86_64) ${webKit} ${chrome} OPR/73.0`, 0],
  [", ", "(Toaster)", 0],
])("recognises %j", (expected, agent, maxTouchPoints) => {
  const { os, browser } = detect({ userAgent: `Mozilla/5.0 ${agent}`, maxTouchPoints });
  const told = [os, browser].map((each) => [each?.name, each?.fullVersion].join(" ").trim());
  expect(told.join(", ")).toBe(expected);
});
