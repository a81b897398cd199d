import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { CasinoGameModel } from '@/features/casino/shared/game_model';
import { JackpotsProvider } from '../domain/jackpots_provider';
import styles from './casino_game_info_jackpot_page.module.css';
import { Pools } from './pools';
import { useJackpots } from './use_jackpots';

/** On the page of a casino game: the jackpot that it feeds. */
export function CasinoGameInfoJackpotPage({ game }: { game: CasinoGameModel }) {
  const tr = useTr();
  const list = `game ${Number(game.externalGameId) || 0} ${Number(game.id) || 0}` as const;
  const { status } = useJackpots([list]);
  useJackpots(['external']);
  // By the other of its numbers, the jackpot of another game may be found, and come sooner.
  const jackpot = useProvider(JackpotsProvider, (own) => own.of(list)[0]);
  if (jackpot?.pools.length) {
    return (
      <div className={styles.box}>
        <Pools jackpot={jackpot} />
      </div>
    );
  }
  return status === 'loading' ? (
    <SkeletonArea className={styles.waiting}>
      <SkeletonBlock height={200} radius={16} />
    </SkeletonArea>
  ) : (
    <Text as="p" style="bodyM14" color="textSoft" className={styles.none}>
      {tr('GAME_INFO.JACKPOT.EMPTY_PAGE.TITLE')}
    </Text>
  );
}
