import { useEffect } from 'react';
import { useNotifier } from '../use_provider';
import type { Loadable } from './kept';

/** A kept answer, asked for anew when the view opens. For a part of a page that has no error of its own to show. */
export function useLoaded<T>(answer: Loadable<T>): T | null {
  useEffect(() => void answer.load(), [answer]);
  return useNotifier(answer, ({ data }) => data);
}
