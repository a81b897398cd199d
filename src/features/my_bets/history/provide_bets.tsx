import { type ReactNode, useEffect } from 'react';
import { Provide, useProvider } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { locator } from '@/core/locator';
import type { BetHistoryFilterModel } from '../domain/bet_history_filter';
import { BetHistoryProvider } from '../domain/bet_history_provider';
import { loadSportDraw } from '../domain/sport_draw';

/** Notes the filter, to which a reload comes back. */
function KeepFilter({ onFilter }: { onFilter: (filter: BetHistoryFilterModel) => void }) {
  const filter = useProvider(BetHistoryProvider, (history) => history.filter);
  useEffect(() => onFilter(filter), [onFilter, filter]);
  return null;
}

interface ProvideBetsProps {
  /** Of what the page begins with: a page for another bet, or for other results, has a filter of its own. */
  name: string;
  /** Gives the filter that the page begins with. */
  begin: () => BetHistoryFilterModel;
  /** Shows only this bet, until the player chooses others. */
  betId?: string;
  children: ReactNode;
}

/** Gives a page the player's bets, under a filter that outlives a reload. */
export function ProvideBets({ name, begin, betId, children }: ProvideBetsProps) {
  const [kept, keep] = useReloaded<BetHistoryFilterModel | null>(`bets.${name}`, null);
  const create = () => {
    const provider = locator.create(BetHistoryProvider);
    void provider.open(begin(), betId, kept);
    void loadSportDraw();
    return provider;
  };
  return (
    <Provide type={BetHistoryProvider} create={create}>
      <KeepFilter onFilter={keep} />
      {children}
    </Provide>
  );
}
