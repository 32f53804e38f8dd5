import type { Routes } from "../api/call";
import { script } from "../api/content";

/** Knows every device at once, by the key and the region that it is asked with. */
function startService() {
  const load = async ({ apiKey, region = "us" }: { apiKey: string; region?: string }) => ({
    get: async () => ({ visitorId: `visitor-${apiKey}-${region}`, confidence: { score: 0.99 } }),
  });
  Object.assign(window, { FingerprintJS: { load } });
}

export default { "GET devices.example/agent.js": () => script(startService) } satisfies Routes;
