const MIN_TOUCH = 3000;
const MAX_PAUSE = 2000;
const TAPS = 3;

/** Three long touches in a row, away from games and menus, which are pressed long for other reasons. */
export class LongTapGesture {
  private count = 0;
  private start = 0;
  private end = 0;

  constructor(private readonly onDone: () => void) {}

  readonly onTouchStart = (): void => {
    this.start = Date.now();
    if (this.end && this.start - this.end > MAX_PAUSE) this.reset();
  };

  readonly onTouchEnd = ({ target }: Event): void => {
    const element = target as Element;
    this.end = Date.now();
    const isExcluded = element.tagName === "CANVAS" || element.classList.contains("no-show-css-test");
    if (this.end - this.start <= MIN_TOUCH || isExcluded) this.reset();
    else this.count++;
    if (this.count < TAPS) return;
    this.reset();
    this.onDone();
  };

  private reset(): void {
    this.count = 0;
    this.end = 0;
  }
}
