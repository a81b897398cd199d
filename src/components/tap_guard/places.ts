import { groupBy } from '@/values/group_by';
import { LATE_TAP_MS } from './late_tap';

/** Nobody misses a button that has moved by less. */
export const FEW_PX = 8;

export interface Place {
  name: string;
  box: DOMRectReadOnly;
  /** An alert or a sheet lies over the button: the player looks at that. */
  isCovered?: boolean;
}

export type Places = readonly Place[];

/** Where the guarded buttons stand, from one moment on. */
export interface Note {
  at: number;
  places: Places;
}

interface Tap {
  name: string;
  box(): DOMRectReadOnly;
  at: number;
  x: number;
  y: number;
}

const holds = ({ left, right, top, bottom }: DOMRectReadOnly, x: number, y: number) =>
  x >= left && x < right && y >= top && y < bottom;

const isNear = (one: DOMRectReadOnly, other: DOMRectReadOnly, px: number, scrolled = 0) =>
  Math.abs(one.x - other.x) < px && Math.abs(one.y - scrolled - other.y) < px;

/** Whether the finger can have been meant for this button: no other one stood there a moment ago, nor this one elsewhere. */
export function isMeant({ name, at, x, y, box: ownBox }: Tap, notes: readonly Note[]): boolean {
  const first = notes.findLastIndex((note) => note.at <= at - LATE_TAP_MS);
  return notes.slice(Math.max(first, 0)).every(({ places }) => {
    const under = places.filter(({ box }) => holds(box, x, y));
    if (under.length > 0) return under.some((place) => place.name === name && !place.isCovered);
    const own = places.filter((place) => place.name === name);
    return own.length === 0 || own.some(({ box }) => isNear(box, ownBox(), FEW_PX));
  });
}

/** How many of the buttons in reach have come from their last places by scrolling alone, and how many in some way. */
export function countScrolled(last: Places, now: Places, scrolled: number) {
  // A price can stand on a page twice.
  const before = groupBy(last, ({ name }) => name);
  const all = now.filter(({ name, isCovered }) => !isCovered && before.has(name));
  const along = all.filter(({ name, box }) =>
    before.get(name)?.some((one) => isNear(one.box, box, 1, scrolled)),
  );
  return { along: along.length, all: all.length };
}
