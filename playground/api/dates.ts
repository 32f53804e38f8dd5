const DAY = 24 * 60 * 60 * 1000;

/** Server time as the web API writes it, so many days from now: "2024-02-13 09:16:53". */
export function serverTime(daysFromNow = 0) {
  return new Date(Date.now() + daysFromNow * DAY).toISOString().slice(0, 19).replace("T", " ");
}
