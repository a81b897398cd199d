/** What the numbers of each command are: a place across, a place down, or neither. */
const KINDS: Readonly<Record<string, string>> = {
  ...{ M: 'xy', L: 'xy', H: 'x', V: 'y', T: 'xy', Q: 'xyxy', S: 'xyxy', C: 'xyxyxy', A: '-----xy' },
};

/** A curve by two handles as one by a single handle, where they are no more than a tenth apart. */
function withOneHandle([ax = 0, ay = 0, bx = 0, by = 0, x = 0, y = 0]: readonly number[]): number[] | null {
  const apart = Math.hypot(x - 3 * bx + 3 * ax, y - 3 * by + 3 * ay) / 20;
  if (apart > 1) return null;
  return [Math.round((3 * (ax + bx) - x) / 4), Math.round((3 * (ay + by) - y) / 4), x, y];
}

/**
 * Writes the path of an icon in tenths, each place by its distance from the last: it looks the same, and is a third
 * shorter.
 */
export function shortPath(path: string): string {
  if (/[a-z]/.test(path)) return path;
  // The place as it is written: what rounding adds to one distance, the next one takes off again.
  let place = { x: 0, y: 0 };
  let start = place;
  // "S" goes on from the second handle of the curve before.
  const canDropHandles = !path.includes('S');
  const parts = path.matchAll(/([A-Z])([^A-Z]*)/g);
  const short = Array.from(parts, ([, command = '', list = '']) => {
    if (command === 'Z') {
      place = start;
      return 'z';
    }
    const kinds = KINDS[command] ?? '';
    const numbers = (list.match(/-?\d*\.?\d+/g) ?? []).map(Number);
    let text = '';
    while (numbers.length) {
      const next = { ...place };
      const steps = numbers.splice(0, kinds.length).map((number, index) => {
        const kind = kinds[index];
        if (kind !== 'x' && kind !== 'y') return number * 10;
        next[kind] = Math.round(number * 10);
        return next[kind] - place[kind];
      });
      place = next;
      const simpler = command === 'C' && canDropHandles && withOneHandle(steps);
      text += simpler
        ? `q${simpler.map(tenths).join(' ')}`
        : command.toLowerCase() + steps.map(tenths).join(' ');
    }
    if (command === 'M') start = place;
    return text;
  });
  return short.join('').replaceAll(' -', '-');
}

const tenths = (count: number) => `${count / 10}`.replace(/^(-?)0\./, '$1.');
