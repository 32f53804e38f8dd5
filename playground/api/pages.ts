const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/** A hue for every name, always the same one. */
function hueOf(name: string) {
  let hue = 7;
  for (const character of name) hue = (hue * 31 + character.charCodeAt(0)) % 360;
  return hue;
}

const initials = (name: string) =>
  name
    .split(/[\s_-]+/)
    .map((word) => word[0] ?? "")
    .join("")
    .slice(0, 2)
    .toUpperCase();

/** A drawn picture in place of the operator's own: a face for avatars, else a card with its name. */
function picture(kind: string, name: string) {
  const hue = hueOf(kind + name);
  const dark = `hsl(${hue} 55% 28%)`;
  const light = `hsl(${(hue + 40) % 360} 65% 55%)`;
  const background = `<linearGradient id="g" x2="1" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></linearGradient>`;
  const svg = (width: number, height: number, content: string) =>
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"><defs>${background}</defs><rect width="${width}" height="${height}" fill="url(#g)"/>${content}</svg>`;

  if (kind === "avatar") {
    const face = `<circle cx="120" cy="98" r="46" fill="#fff" opacity=".85"/><path d="M30 240c0-56 40-86 90-86s90 30 90 86z" fill="#fff" opacity=".85"/>`;
    return svg(240, 240, face);
  }
  if (kind === "qr") return qrLike(name);
  if (kind === "payment" || kind === "provider") {
    return svg(160, 96, caption(80, 58, 30, initials(name)));
  }
  return kind === "game"
    ? svg(320, 220, caption(160, 118, 26, name))
    : svg(564, 160, caption(282, 92, 34, name));
}

const caption = (x: number, y: number, size: number, text: string) =>
  `<text x="${x}" y="${y}" text-anchor="middle" font-family="system-ui, sans-serif" font-weight="700" font-size="${size}" fill="#fff">${escapeHtml(text)}</text>`;

/** Looks like a code to scan, but holds nothing. */
function qrLike(name: string) {
  let seed = hueOf(name) + 1;
  let squares = "";
  for (let index = 0; index < 21 * 21; index++) {
    seed = (seed * 16807) % 2147483647;
    if (seed % 2) squares += `M${index % 21} ${Math.floor(index / 21)}h1v1h-1z`;
  }
  return `<svg xmlns="http://www.w3.org/2000/svg" width="210" height="210" viewBox="-2 -2 25 25"><rect x="-2" y="-2" width="25" height="25" fill="#fff"/><path d="${squares}"/></svg>`;
}

/** Pictures that the web API's replies name, drawn here so that nothing needs a network. */
export function drawnPage(path: string) {
  const [kind, name = "", detail = ""] = path.split("/");
  if (kind === "pictures")
    return { type: "image/svg+xml", content: picture(name, decodeURIComponent(detail)) };
  return null;
}
