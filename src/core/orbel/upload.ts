import type { Disposer } from '../notifier';
import { type CustomOrbelAnswer, madeUpError } from './orbel_answer';
import type { Orbel } from './orbel_hub';
import { askOrbel } from './orbel_request';
import { UploadTime } from './pulse';
import type { OrbelRequest } from './queries';

/** The hub, as far as an upload needs it. */
export interface UploadLine extends Orbel {
  readonly unsent: number;
}

const LOOK_MS = 100;
/** How long the upload may stand still, and how long the answer may take once everything has left. */
const PATIENCE_MS = 60_000;
const LONGEST_MS = 30 * 60_000;
/** A look that comes this late tells of a page that has slept: the upload may only now go on. */
const LATE_MS = 2_000;

/**
 * Sends a large request, and tells which share of it has left, from 0 to 1. Ends like `askOrbel`, but is patient
 * for as long as something moves: a slow line needs minutes for a picture.
 */
export async function upload(
  orbel: UploadLine,
  request: OrbelRequest,
  onSent: (share: number) => void,
): Promise<CustomOrbelAnswer> {
  const before = orbel.unsent;
  const answer = askOrbel(orbel, request, { timeoutMs: LONGEST_MS });
  const size = orbel.unsent - before;
  let stop: Disposer = () => {};
  const stalled = new Promise<CustomOrbelAnswer>((resolve) => {
    let time = new UploadTime(size, PATIENCE_MS);
    let seenAt = performance.now();
    const timer = setInterval(() => {
      if (performance.now() > seenAt + LATE_MS) time = new UploadTime(time.unsent, PATIENCE_MS);
      seenAt = performance.now();
      const isOver = time.isOver(orbel.unsent);
      // Small requests that are sent meanwhile wait behind the upload, and don't count.
      onSent(size ? 1 - time.unsent / size : 0);
      if (isOver) resolve(madeUpError(request.rid ?? '', 'noAnswer'));
    }, LOOK_MS);
    stop = () => clearInterval(timer);
  });
  try {
    return await Promise.race([answer, stalled]);
  } finally {
    stop();
  }
}
