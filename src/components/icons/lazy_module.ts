import { useEffect } from 'react';
import { log } from '@/core/log';
import { ValueNotifier } from '@/core/notifier';
import { pause } from '@/values/pause';
import { useNotifier } from '../use_provider';

const FIRST_PAUSE_MS = 1_000;
const LONGEST_PAUSE_MS = 30_000;

/**
 * A hook for a module that is fetched when a view first needs it, or by `load` before. Until it is there, the hook gives
 * null. One that gets lost is asked for again: the view would else stand without it until the next start.
 */
export function lazyModule<T>(load: () => Promise<T>): (() => T | null) & { load: () => Promise<T> } {
  const module = new ValueNotifier<T | null>(null);
  let loading: Promise<T> | undefined;

  async function loadUntilThere(): Promise<T> {
    for (let ms = FIRST_PAUSE_MS; ; ms = Math.min(2 * ms, LONGEST_PAUSE_MS)) {
      try {
        module.value = await load();
        return module.value;
      } catch (error) {
        log('lazyModule', 'not loaded', error);
        await pause(ms);
      }
    }
  }
  const start = () => {
    loading ??= loadUntilThere();
    return loading;
  };

  return Object.assign(
    () => {
      useEffect(() => void start(), []);
      return useNotifier(module, ({ value }) => value);
    },
    { load: start },
  );
}
