import { useCallback, useContext, useSyncExternalStore } from 'react';
import { useEachSight } from '@/components/shown';
import { NewsContext } from '@/components/use_provider';
import type { OfferedPage } from './account';

/** How much is new on each of the pages. */
export function useNews(pages: readonly OfferedPage[]): readonly number[] {
  const gate = useContext(NewsContext);
  const ids = pages.map(({ id }) => id).join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the list is made anew each time, the pages in it aren't
  const subscribe = useCallback(
    (listener: () => void) => {
      const ends = pages.flatMap(({ news }) => (news ? gate.listen(news.provider(), listener) : []));
      return () => {
        for (const end of ends) end();
      };
    },
    [gate, ids],
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: for the same reason
  const look = useCallback(() => {
    for (const { news } of pages) news?.look();
  }, [ids]);
  useEachSight(look);
  const read = () => pages.map(({ news }) => news?.count() ?? 0);
  // As text, since a new list would look like news each time.
  return useSyncExternalStore(subscribe, () => read().join())
    .split(',')
    .map(Number);
}
