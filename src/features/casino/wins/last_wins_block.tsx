/*
 * Draws a block with two tabs, a row of periods and a strip of winning games. The tab index lives
 * in a shared notifier and the period of each tab in a reloaded state; together they pick one kept
 * list from CasinoLastBigWinProvider. Kept shows that list as cards, or the skeleton or the empty
 * text in their place. Tapping a card opens the game through the props that useGameOf supplies.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Kept } from '@/components/common/kept';
import { StripEdges } from '@/components/common/strip_edges';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useNotifier, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { addCurrencySymbol, moneyText } from '@/core/session/session_currency';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { GamePicture } from '../games/game_picture';
import { useGameOf } from '../shared/open_casino_game';
import {
  type CasinoLastBigWinModel,
  CasinoLastBigWinProvider,
  PERIODS,
  type PeriodType,
  WINNERS,
  type WinnersType,
} from './last_wins';
import styles from './last_wins_block.module.css';

const { lastBigWinIndex } = NavigationValueNotifier;
/**
 * Ends the translation key of a period button: 7 gives CASINO.WIN_PERIOD_FILTER.WEEK. A new entry
 * in PERIODS needs one here too.
 */
const PERIOD_KEYS = { 1: 'DAY', 7: 'WEEK', 30: 'MONTH' } as const;

/** The highest wins and the latest ones. Whichever was looked at last is in front, on every page. */
export function Block() {
  // The tab titles below stand in the order of WINNERS, because the index of the tapped tab is
  // what picks the type.
  const tr = useTr();
  // Until a tab has been chosen the value has no index, and the first tab is in front.
  const index = useNotifier(lastBigWinIndex, ({ value }) => value.index ?? 0);
  // Each type remembers its own period, so switching tabs does not carry a choice of 30 days from
  // one to the other.
  const [periods, setPeriods] = useReloaded<Record<WinnersType, PeriodType>>('wins.periods', {
    big_wins: 1,
    wins: 1,
  });
  // An index beyond the two types falls back to the highest wins rather than asking for an
  // undefined type.
  const type = WINNERS[index] ?? 'big_wins';
  // Type and period also make up the key of Kept below, so another choice mounts it anew instead
  // of handing a new answer to the old instance.
  const wins = useProviderItself(CasinoLastBigWinProvider).of(type, periods[type]);
  return (
    <section className={styles.winners}>
      <TextTabBarButton
        tabs={[tr('CASINO.LAST_BIG_WIN.TOP_WINNERS'), tr('CASINO.LAST_BIG_WIN.LAST_WINNERS')]}
        height={44}
        index={index}
        onTap={(next) => NavigationValueNotifier.setValue('lastBigWinIndex', { index: next })}
      />
      <div className={styles.periods}>
        {PERIODS.map((period) => (
          <BlinkWell
            isSmall
            key={period}
            aria-pressed={period === periods[type]}
            onTap={() => {
              // A second tap on the chosen period asks for the wins that have come since.
              if (period === periods[type]) return wins.load();
              // Replaces the period of the type in front and keeps the other. With the highest
              // wins in front, a tap on 7 turns 1 and 1 into 7 and 1.
              setPeriods({ ...periods, [type]: period });
            }}
          >
            <Text style="bodyM12_16">{tr(`CASINO.WIN_PERIOD_FILTER.${PERIOD_KEYS[period]}`)}</Text>
          </BlinkWell>
        ))}
      </div>
      <div className={styles.place}>
        <Kept
          key={`${type} ${periods[type]}`}
          answer={wins}
          skeleton={<WinsSkeleton />}
          empty={
            <Text as="p" style="bodyM14" color="textSoft" className={styles.none}>
              {tr('TOP_WINNERS_EMPTY_TEXT')}
            </Text>
          }
        >
          {(all) => (
            <div className={styles.wins}>
              {all.map((win, i) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: a player can win the same twice
                <LastWinsCard key={i} win={win} />
              ))}
              <StripEdges />
            </div>
          )}
        </Kept>
      </div>
    </section>
  );
}

/**
 * Turns one win into a card that is a single button. Its label joins game, player and sum, as in
 * "Game: player, sum", since the picture and the separate texts don't read as one sentence.
 */
function LastWinsCard({ win }: { win: CasinoLastBigWinModel }) {
  const tr = useTr();
  const { gameId, gameName, gameImage, playerUserName, winAmount, currencyId } = win;
  // The win knows its game by the number that starts it, so the lookup goes by externalGameId.
  const game = useGameOf({ externalGameId: gameId });
  // An empty currency becomes undefined, so that the money helpers see no currency given instead
  // of an empty code.
  const currency = currencyId || undefined;
  // Whole sums get just the currency sign, while sums with a fraction go through moneyText: 50
  // takes the first way, 50.5 the second.
  const sum = Number.isInteger(winAmount)
    ? addCurrencySymbol(winAmount, currency)
    : moneyText(winAmount, currency);
  return (
    <BlinkWell className={styles.win} label={`${gameName}: ${playerUserName}, ${sum}`} {...game}>
      <span className={styles.picture}>
        <GamePicture game={{ icon: gameImage, name: gameName }} />
      </span>
      <span className={styles.won}>
        <Text style="bodyR12_16" color="textSoft">
          {tr('CASINO.TOP_LAST_WINNERS.USER_ID')}
        </Text>
        <Text style="bodyM12_16" dir="auto">
          {playerUserName}
        </Text>
        <Text style="bodyR12_16" color="textSoft">
          {tr('CASINO.TOP_LAST_WINNERS.WIN')}
        </Text>
        <Text style="headingS16_20" className={styles.sum}>
          <Figures>{sum}</Figures>
        </Text>
      </span>
    </BlinkWell>
  );
}

/**
 * Uses the same strip class as the loaded cards, so the placeholders are laid out as the cards
 * will be.
 */
const WinsSkeleton = () => (
  <SkeletonArea className={styles.wins}>
    {[1, 2, 3, 4].map((i) => (
      <SkeletonBlock key={i} width={234} height={72} radius={12} />
    ))}
  </SkeletonArea>
);
