import { pause } from '@/values/pause';
import { log } from './log';

const FIRST_PAUSE_MS = 1_000;
const LONGEST_PAUSE_MS = 30_000;

/** Runs `run` again and again, after ever longer pauses, until it succeeds. For what nobody can do without for long. */
export async function keepTrying<T>(run: () => Promise<T>, longestPause = LONGEST_PAUSE_MS): Promise<T> {
  for (let ms = FIRST_PAUSE_MS; ; ms = Math.min(2 * ms, longestPause)) {
    try {
      return await run();
    } catch (error) {
      log('keepTrying', 'once more', error);
      await pause(ms);
    }
  }
}
