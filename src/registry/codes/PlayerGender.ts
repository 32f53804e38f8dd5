/**
 * Pairs gender codes with labels; NONE has no label, and an unknown label reads back as NONE.
 */
export const NONE = 0;
export const MALE = 77;
export const FEMALE = 70;

const labels: Record<number, string> = { [MALE]: "gender-male", [FEMALE]: "gender-female" };

const toLabel = (code: number) => labels[code] ?? "";

export { toLabel as toString };

export const fromString = (label: string) => [MALE, FEMALE].find((code) => labels[code] === label) ?? NONE;
