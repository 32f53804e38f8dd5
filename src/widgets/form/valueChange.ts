interface MaskReport {
  customEvent: true;
  maskChar: string;
}

export interface ValueChange {
  key: string;
  value: unknown;
  /** The input's event. With null, or with a report of its mask, the input speaks and not the player. */
  e?: Event | MaskReport | null;
}

export const readMaskReport = ({ e }: ValueChange): MaskReport | undefined =>
  e && "customEvent" in e ? e : undefined;

export const isByPlayer = (change: ValueChange) => change.e !== null && !readMaskReport(change);
