import { type ComponentProps, memo, useRef } from 'react';
import { useNotifier } from '@/components/use_provider';
import type { GameCardModel } from '@/line/game_card_model';
import type { GamesProvider } from '../games_provider';
import { cardMarketIndex } from '../widgets/card_market';
import { GameCard } from '../widgets/game_card';

type Look = Omit<ComponentProps<typeof GameCard>, 'model' | 'marketIndex'>;

interface GameCardOfProps extends Look {
  id: number;
  provider: GamesProvider;
  /** The card is out of sight: it keeps its prices until it comes into view, and has the newest as it does. */
  isResting?: boolean;
}

/** The card of one game of a provider, drawn anew when that game changes. */
export const GameCardOf = memo(function GameCardOf({
  id,
  provider,
  isResting = false,
  ...look
}: GameCardOfProps) {
  const shown = useRef<GameCardModel>(undefined);
  const model = useNotifier(provider, ({ game }) => (isResting && shown.current) || game(id));
  shown.current = model;
  if (!model) return null;
  return <GameCard {...look} model={model} marketIndex={cardMarketIndex(model)} />;
});
