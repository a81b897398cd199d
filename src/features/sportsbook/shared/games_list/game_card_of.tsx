import { type ComponentProps, memo } from 'react';
import { useNotifier } from '@/components/use_provider';
import { getPrioritizedMarketIndex } from '@/line/market_model';
import type { GamesProvider } from '../games_provider';
import { GameCard } from '../widgets/game_card';

type Look = Omit<ComponentProps<typeof GameCard>, 'model' | 'marketIndex'>;

/** The card of one game of a provider, drawn anew when that game changes. */
export const GameCardOf = memo(function GameCardOf({
  id,
  provider,
  ...look
}: Look & { id: number; provider: GamesProvider }) {
  const model = useNotifier(provider, ({ game }) => game(id));
  if (!model) return null;
  return (
    <GameCard {...look} model={model} marketIndex={Math.max(0, getPrioritizedMarketIndex(model.market))} />
  );
});
