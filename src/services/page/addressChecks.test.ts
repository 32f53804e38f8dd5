/*
 * Runs each address through all four checks and compares the names of those that hold with one
 * string. A row thus also fixes which checks must refuse the address.
 */
import { afterEach, expect, test, vi } from "vitest";
import { isScriptAddress, isSecureAddress, isTrustedAddress, isWebAddress } from "./addressChecks";

afterEach(() => {
  vi.unstubAllGlobals();
});

const trust = { webApiUrl: "https://api.test/v1", trustedHosts: ["pay.test"] };

test.each([
  ["https://bank.test/3ds", "web secure"],
  ["http://bank.test/", "web"],
  ["//bank.test/", "web secure"],
  ["http://localhost:8080/", "web secure trusted"],
  ["http://localhost.bank.test/", "web"],
  ["HTTPS://API.test/form", "web secure trusted"],
  ["http://api.test/form", "web"],
  ["https://api.test:8443/", "web secure"],
  ["https://api.test@bank.test/", "web secure"],
  ["https://bank.test\\@pay.test/", "web secure"],
  ["https://pay.test/", "web secure trusted"],
  ["https://sub.pay.test/", "web secure"],
  ["app://pay.test/", ""],
  ["blob:https://api.test/1", ""],
  ["https://", ""],
  ["/relative", ""],
  ["", ""],
  ["javascript://pay.test/%0aalert(1)", "script"],
  [" Java\nscript://a b/%0aalert(1)", "script"],
  ["data:text/html,x", "script"],
  ["poker://on-close", "script"],
])("%j counts as: %s", (address, kinds) => {
  // "//bank.test/" takes its scheme from the page, hence counts as secure here.
  vi.stubGlobal("location", { href: "https://page.test/widgets/" });
  const checks = {
    web: isWebAddress(address),
    secure: isSecureAddress(address),
    trusted: isTrustedAddress(address, trust),
    script: isScriptAddress(address),
  };
  // Names keep the order of `checks`, so rows must list them likewise.
  const passed = Object.entries(checks).flatMap(([kind, holds]) => (holds ? kind : []));
  expect(passed.join(" ")).toBe(kinds);
});
