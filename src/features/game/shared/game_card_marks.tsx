/*
 * Draws the small icons beside a match in a list, each where its own source has something for that
 * match. Stream and boost come from providers, advice from RocketBets after a load for the current
 * language, and the bet builder from the match's model. The builder's icon alone reacts to a tap.
 */
import { useEffect } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { LanguageSystem } from '@/core/language/language_system';
import { isAnyBetBuilderAvailable } from '@/line/bet_builder_games';
import { BoostedSelectionsProvider } from '@/line/boosted_selections_provider';
import type { GameCardModel } from '@/line/game_card_model';
import { BroadcastProvider, streamIcon } from '../broadcast/broadcast_provider';
import { RocketBets } from '../insights/rocket_bets';
import styles from './game_card_marks.module.css';
import { openBetBuilder } from './open_bet_builder';

interface AdviceMarkProps {
  game: GameCardModel;
  size: number;
  className?: string;
}

/** Marks a match for which there is advice. */
export function AdviceMark({ game, size, className }: AdviceMarkProps) {
  const tr = useTr();
  const language = LanguageSystem.getLangCode('short');
  const all = useProviderItself(RocketBets);
  // `void` keeps the promise of `load` from being returned, since React would take a returned
  // value for the cleanup function. Each mounted mark makes this call, so ten matches in a list
  // call `load` ten times for one language.
  useEffect(() => void all.load(language), [all, language]);
  // Has to ask for the same language as the load above.
  const isAdvised = useProvider(RocketBets, (own) => own.isAvailable(game, language));
  if (!isAdvised) return null;
  return (
    <Icon name="rocket" size={size} label={tr('RECOMMENDED_BET_INSIGHTS_TITLE')} className={className} />
  );
}

/** What more a match of a list has: a stream, raised odds, advice, and a bet builder, which opens at once. */
export function GameCardMarks({ model }: { model: GameCardModel }) {
  const tr = useTr();
  const { id, isLive } = model;
  // `getStreamConfig` is taken off the provider and called without it, so it must not rely on
  // being called as a method.
  const stream = useProvider(BroadcastProvider, ({ getStreamConfig }) => getStreamConfig(id));
  // This lookup takes the id as text, while the one for the stream takes the number.
  const isBoosted = useProvider(BoostedSelectionsProvider, (own) =>
    own.checkIfEventIsBoosted(String(id), isLive),
  );
  return (
    <span className={styles.marks}>
      {stream && (
        <Icon
          name={streamIcon(stream)}
          size={15}
          label={tr('GAME_VIEW.STREAM')}
          className={isLive ? styles.live : undefined}
        />
      )}
      {isBoosted && (
        <Icon
          name="boost"
          size={15}
          label={tr('SPORT.PRE_MATCH.HIGHLIGHTS.BOOSTED_ODDS.TITLE')}
          className={styles.boosted}
        />
      )}
      <AdviceMark game={model} size={15} className={styles.advised} />
      {isAnyBetBuilderAvailable(model) && (
        <BlinkWell
          isSmall
          className={styles.builder}
          label={tr('GAME_VIEW.BET_BUILDER')}
          onTap={() => openBetBuilder(model)}
        >
          <Icon name="betBuilder" size={15} />
        </BlinkWell>
      )}
    </span>
  );
}
