import { useEffect } from 'react';
import { log } from '@/core/log';
import { ValueNotifier } from '@/core/notifier';
import { useNotifier } from '../use_provider';

/**
 * A hook for a module that is fetched when a view first needs it, or by `load` before. Until it is there, the hook gives
 * null.
 */
export function lazyModule<T>(load: () => Promise<T>): (() => T | null) & { load: () => Promise<void> } {
  const module = new ValueNotifier<T | null>(null);
  let isLoading = false;

  async function start() {
    if (module.value || isLoading) return;
    isLoading = true;
    try {
      module.value = await load();
    } catch (error) {
      // The next view that needs it tries again.
      log('lazyModule', 'not loaded', error);
    }
    isLoading = false;
  }

  return Object.assign(
    () => {
      useEffect(() => void start(), []);
      return useNotifier(module, ({ value }) => value);
    },
    { load: start },
  );
}
