/** How far each spin goes, in turn. */
const LENGTHS = [10, 9];
const STEP_MS = 200;
const SLOWEST_MS = 420;
const SLOWING = 6;

export const spinLength = (spins: number): number => LENGTHS[spins % LENGTHS.length] ?? 1;

/** The last steps take ever longer. */
export const stepTimes = (steps: number): number[] =>
  Array.from({ length: steps }, (_, i) => {
    const slowed = Math.max(0, i + 1 - steps + SLOWING);
    return Math.min(STEP_MS + 10 * slowed ** 2, SLOWEST_MS);
  });

/** The drum goes on from its first item after its last. */
export const around = <T>(items: readonly T[], index: number): T | undefined =>
  items[((index % items.length) + items.length) % items.length];
