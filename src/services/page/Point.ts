/**
 * Holds a pair of coordinates that `plus` and `sub` change in place; `clone` first to keep the old
 * ones.
 */
export class Point {
  constructor(
    public x = 0,
    public y = 0,
  ) {}

  clone(): Point {
    return new Point(this.x, this.y);
  }

  plus({ x, y }: Point): void {
    this.x += x;
    this.y += y;
  }

  sub({ x, y }: Point): void {
    this.x -= x;
    this.y -= y;
  }

  isEqual({ x, y }: Point): boolean {
    return this.x === x && this.y === y;
  }
}
