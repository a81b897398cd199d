import { useEffect } from 'react';
import { keepTrying } from '@/core/keep_trying';
import { ValueNotifier } from '@/core/notifier';
import { useNotifier } from '../use_provider';

/**
 * A hook for a module that is fetched when a view first needs it, or by `load` before. Until it is there, the hook gives
 * null. One that gets lost is asked for again: the view would else stand without it until the next start.
 */
export function lazyModule<T>(load: () => Promise<T>): (() => T | null) & { load: () => Promise<T> } {
  const module = new ValueNotifier<T | null>(null);
  let loading: Promise<T> | undefined;
  const start = () => {
    loading ??= keepTrying(async () => {
      module.value = await load();
      return module.value;
    });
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
