import { useEffect } from 'react';
import { log } from '@/core/log';
import { ValueNotifier } from '@/core/notifier';
import { useNotifier } from '../use_provider';

/**
 * A hook for a module that is fetched when a view first needs it, or by `load` before. Until it is there, the hook gives
 * null. If it gets lost on its way, it is waited for. If its host has it no more, it never comes, and views stand
 * without it.
 */
export function lazyModule<T>(load: () => Promise<T>): (() => T | null) & { load: () => Promise<T> } {
  const module = new ValueNotifier<T | null>(null);
  let loading: Promise<T> | undefined;
  const start = () => {
    loading ??= load().then(
      (loaded) => {
        module.value = loaded;
        return loaded;
      },
      (error) => {
        log('lazyModule', 'code is missing', error);
        return new Promise<never>(() => {});
      },
    );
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
