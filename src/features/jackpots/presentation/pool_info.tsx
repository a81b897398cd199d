/*
 * Fills the sheet about a single pool. The sheet gets just a key and an id, looks up the jackpot,
 * the pool and the smallest bet in the provider, and builds a list of parts from what it finds.
 * Parts with nothing to say are left out before rendering, so that the dividers match what is
 * shown.
 */
import type { ReactNode } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { FadingDivider } from '@/components/common/divider_widget';
import { Icon } from '@/components/icons/icon';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { TimeSystem } from '@/core/time/time_system';
import { useGameOf } from '@/features/casino/shared/open_casino_game';
import type { JackpotModel, JackpotWin } from '../data/jackpot_model';
import { JackpotsProvider } from '../domain/jackpots_provider';
import { JackpotAmount } from './jackpot_amount';
import styles from './pool_info.module.css';

/**
 * An empty date comes back as it is, without reaching the parser.
 */
function writeDate(date: string): string {
  try {
    return date && TimeSystem.toTimeFromString(date);
  } catch {
    // A date that can't be read leaves its place blank; a throw here would happen during render
    // and take the sheet down with it.
    return '';
  }
}

/**
 * One row of the sheet: a soft title and its value, which may be plain text or a formatted amount.
 */
const Line = ({ title, children }: { title: string; children: ReactNode }) => (
  <div className={styles.ends}>
    <Text style="bodyR13_16" color="textSoft">
      {title}
    </Text>
    <Text style="bodyB16_24">{children}</Text>
  </div>
);

interface WinProps {
  title: string;
  win: JackpotWin;
  jackpot: JackpotModel;
}

/**
 * Shows a win's date, amount and player, with a dash where the player is missing. The row with the
 * game appears only if the win carries a game name, though the hook that finds the game runs
 * regardless, as hooks must.
 */
function Win({ title, win, jackpot }: WinProps) {
  const tr = useTr();
  // A win names its game by the number in the catalogue, or by the one that starts it.
  const game = useGameOf({ id: String(win.gameId) }, { externalGameId: String(win.gameId) });
  return (
    <section className={styles.win}>
      <div className={styles.ends}>
        <Text as="h3" style="bodyR13_16" color="textSoft">
          {title}
        </Text>
        <Text style="bodyR13_16" color="textSoft">
          <Figures>{writeDate(win.creationDate)}</Figures>
        </Text>
      </div>
      <div className={styles.ends}>
        <Text style="headingB20_24">
          <JackpotAmount jackpot={jackpot} value={win.amount} />
        </Text>
        <Text style="bodyR13_16" color="textSoft">
          <Figures>{`ID: ${win.playerId || '-'}`}</Figures>
        </Text>
      </div>
      {win.gameName && (
        <div className={styles.ends}>
          <Text style="bodyR13_16" color="textSoft">
            {tr('JACKPOT.POOL.INFO.WIN_GAME')}
          </Text>
          <BlinkWell isSmall className={styles.game} {...game}>
            <Text style="bodyS14" maxLines={1} dir="auto">
              {win.gameName}
            </Text>
            <Icon name="next" size={18} />
          </BlinkWell>
        </div>
      )}
    </section>
  );
}

interface JackpotPoolInfoProps {
  jackpotKey: string;
  poolId: number;
}

/** What a pool has paid so far, and what it takes to win it. */
export function JackpotPoolInfoWidget({ jackpotKey, poolId }: JackpotPoolInfoProps) {
  const tr = useTr();
  // Looked up by key at each change, not passed in as an object, so an open sheet follows the
  // provider's newer figures.
  const jackpot = useProvider(JackpotsProvider, (own) => own.find(jackpotKey));
  const minBet = useProvider(JackpotsProvider, (own) => own.minBetOf(jackpotKey, poolId));
  const pool = jackpot?.pools.find(({ id }) => id === poolId);
  // The jackpot or pool can be absent from the provider, and the sheet is then empty. This must
  // come after the hooks above, whose order may not change between renders.
  if (!jackpot || !pool) return null;
  const { biggestJackpotWin, lastJackPotWin, totalWinCount, totalWinAmount } = pool;
  const amount = (value: number) => <JackpotAmount jackpot={jackpot} value={value} />;
  // The order here is the order on the sheet. The smallest bet is compared with null, so a bet of
  // 0 still gets its line, whereas a count of 0 wins removes both the count and the total.
  // `filter` then drops the false and null entries, which would otherwise leave a divider with
  // nothing under it.
  const parts = [
    biggestJackpotWin && (
      <Win title={tr('JACKPOTS.JACKPOT_CARD.LARGEST_WINNER')} win={biggestJackpotWin} jackpot={jackpot} />
    ),
    minBet !== null && <Line title={tr('JACKPOT.POOL.INFO.MIN_BET')}>{amount(minBet)}</Line>,
    lastJackPotWin && (
      <Win title={tr('JACKPOTS.JACKPOT_CARD.LAST_WINNER')} win={lastJackPotWin} jackpot={jackpot} />
    ),
    totalWinCount !== 0 && <Line title={tr('JACKPOTS.JACKPOT_CARD.NUMBER_OF_WINNERS')}>{totalWinCount}</Line>,
    totalWinCount !== 0 && (
      <Line title={tr('JACKPOTS.JACKPOT_CARD.TOTAL_WON')}>{amount(totalWinAmount)}</Line>
    ),
  ].filter(Boolean);
  return (
    <div className={styles.sheet}>
      <Text as="h2" style="headingB18" className={styles.title}>
        {tr('JACKPOT.POOL.INFO.TITLE')}
      </Text>
      {parts.map((part, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a part is its place
        <div key={i} className={styles.part}>
          <FadingDivider />
          {part}
        </div>
      ))}
    </div>
  );
}
