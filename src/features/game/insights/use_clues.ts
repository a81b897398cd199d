import { useEffect } from 'react';
import { afterFrame } from '@/components/after_frame';
import { useNotifier } from '@/components/use_provider';
import { useLanguage } from '@/components/use_tr';
import { LanguageSystem } from '@/core/language/language_system';
import type { GameCardModel } from '@/line/game_card_model';
import { isNotStarted } from '@/line/game_facts';
import type { BetInsightModel } from './bet_insight';
import type { CluesProvider } from './clues_provider';

/** What a service says of a match, kept up to date while the view is there. Null until it has spoken. */
export function useClues(
  clues: CluesProvider,
  game: GameCardModel,
  isEnabled: boolean,
): readonly BetInsightModel[] | null {
  useLanguage();
  const language = LanguageSystem.getLangCode('short');
  const isLive = !isNotStarted(game);
  const insights = useNotifier(clues, (own) => own.insights);
  // After a pause in betting other things may be worth saying.
  const isDue = isEnabled && (!game.isBlocked || insights === null);
  useEffect(() => {
    // A connection costs more than drawing a market, and the prices come first.
    if (isDue) return afterFrame(() => clues.follow(isLive, language));
  }, [clues, isDue, isLive, language]);
  return insights;
}
