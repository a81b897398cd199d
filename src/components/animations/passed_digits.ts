const MOST = 20;

/** The digits that a counter's cell shows on its way from one number to another. A long way loses whole turns. */
export function passedDigits(from: number, to: number): number[] {
  const way = Math.abs(to - from);
  const steps = way < MOST ? way : MOST / 2 + (way % 10);
  return Array.from({ length: steps + 1 }, (_, step) => (to > from ? from + step : from - step) % 10);
}
