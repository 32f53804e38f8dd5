export function getDateLocale(): string {
  return navigator.language;
}
