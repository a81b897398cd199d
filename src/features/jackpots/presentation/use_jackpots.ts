import { useEffect, useState } from 'react';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { type JackpotList, JackpotsProvider } from '../domain/jackpots_provider';

/** The keys of all jackpots in some lists whose sums are known, and how far that has got. */
export function useJackpots(lists: readonly JackpotList[]) {
  const provider = useProviderItself(JackpotsProvider);
  const names = lists.join();
  useEffect(() => {
    const ends = (names ? names.split(',') : []).map((list) => provider.want(list as JackpotList));
    return () => {
      for (const end of ends) end();
    };
  }, [provider, names]);
  const keys = useProvider(JackpotsProvider, (own) =>
    [...new Set(lists.flatMap(own.of).map(({ key }) => key))].join('\n'),
  );
  const status = useProvider(JackpotsProvider, (own) => {
    const all = lists.map(own.statusOf);
    if (all.some((one) => one === 'idle' || one === 'loading')) return 'loading';
    return all.includes('error') ? 'error' : 'loaded';
  });
  return { keys: useSteadyOrder(keys ? keys.split('\n') : []), status, provider };
}

/** What comes late joins at the end: it must not take the place of the jackpot that the player looks at. */
export function useSteadyOrder(keys: readonly string[]): readonly string[] {
  const [shown, setShown] = useState(keys);
  const stay = shown.filter((key) => keys.includes(key));
  const all = [...stay, ...keys.filter((key) => !stay.includes(key))];
  if (String(all) !== String(shown)) setShown(all);
  return all;
}
