/*
 * Shows the advice for the one market that a list displays of a match. What RocketBets knows of
 * the match passes through `useInGoodTime`, and `insightsOn` then picks what fits that market. A
 * live match, or one without known advice, renders nothing.
 */
import { useEffect, useRef } from 'react';
import { sportIsBlocked } from '@/account/blockers';
import { UserProvider } from '@/account/user_provider';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useLanguage } from '@/components/use_tr';
import { LanguageSystem } from '@/core/language/language_system';
import type { GameCardModel } from '@/line/game_card_model';
import { insightsOn } from '../insights/bet_insight';
import { RocketBetCarouselWidget } from '../insights/rocket_bet_widget';
import { RocketBets } from '../insights/rocket_bets';
import { useInGoodTime } from '../presentation/markets/use_in_good_time';
import styles from './rocket_bet_sport_view.module.css';

/** The advice under the market that a match shows in a list. */
export function RocketBetSportView({ game, marketIndex }: { game: GameCardModel; marketIndex: number }) {
  // Called as a hook with its result dropped; `getLangCode` is a plain read during the render.
  useLanguage();
  const language = LanguageSystem.getLangCode('short');
  const all = useProviderItself(RocketBets);
  useEffect(() => void all.load(language), [all, language]);
  const known = useProvider(RocketBets, (own) => own.of(game.id, language));
  const box = useRef<HTMLDivElement>(null);
  // For match 7 the key is `7 0` without advice and `7 en` with English advice, so it changes when
  // advice arrives or the language does.
  const bets = useInGoodTime(known, `${game.id} ${known.length && language}`, box);
  const isBlocked = useProvider(UserProvider, sportIsBlocked) || game.isBlocked;
  // Advice from before the start no longer holds.
  if (game.isLive || !known.length) return null;
  // An index without a market gives no advice. The box is then hidden but stays mounted, so `box`
  // keeps its element.
  const market = game.market[marketIndex];
  const advice = market ? insightsOn({ name: market.name, eventsList: [market.events] }, bets, game) : [];
  return (
    <div ref={box} className={styles.inset} hidden={!advice.length}>
      <RocketBetCarouselWidget game={game} advice={advice} place="list" isBlocked={isBlocked} />
    </div>
  );
}
