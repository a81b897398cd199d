/*
 * Turns a block's settings into the lists of jackpots to load, filters the keys that come back and
 * shows them as self-moving slides. Only keys are handed down: each slide looks up its own jackpot
 * in the provider, so a changed amount needs nothing from the block. A tap opens the jackpots page
 * at that jackpot.
 */
import { useEffect } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { autoPlay } from '@/components/carousel/auto_play';
import { useCarousel } from '@/components/carousel/use_carousel';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { Config } from '@/core/config/config';
import { asFlag, asList } from '@/core/json';
import type { BlockProps } from '@/navigation/blocks/blocks';
import { MainNavigator } from '@/navigation/main_navigator';
import { type JackpotList, JackpotsProvider } from '../domain/jackpots_provider';
import { JackpotAmount } from './jackpot_amount';
import styles from './jackpots_block.module.css';
import { useJackpots } from './use_jackpots';

const PAUSE_MS = 4_500;

/** The jackpots that the partner has chosen for the page, one after another. Where there are none, nothing is shown. */
export function Block({ settings, wait }: BlockProps) {
  // Made into strings because they are compared with `kind` below, where a number would never
  // match.
  const kinds = asList(settings.externalProvidersKinds).map(String);
  // A list needs its part of the product enabled as well as its setting, so a block set up for
  // both shows just the sports where the casino is off.
  const isWanted: Partial<Record<JackpotList, boolean>> = {
    sport: Config.isSportEnabled && asFlag(settings.internalSportsJackpots),
    casino: Config.isCasinoEnabled && asFlag(settings.internalCasinoJackpots, true),
    liveCasino: Config.isCasinoEnabled && asFlag(settings.internalLiveCasinoJackpots),
    external: Config.isCasinoEnabled && kinds.length > 0,
  };
  const lists = (Object.keys(isWanted) as JackpotList[]).filter((list) => isWanted[list]);
  const { keys, status, provider } = useJackpots(lists);
  // The external list may hold more kinds than the partner chose. With kinds `a` and `b`, an
  // external jackpot of kind `c` is dropped, while internal ones stay whatever their kind. A key
  // the provider can't find stays too.
  const chosen = keys.filter((key) => {
    const jackpot = provider.find(key);
    return !jackpot?.isExternal || kinds.includes(jackpot.kind);
  });
  // While loading, the page's own placeholder stands here; after that, an empty choice renders
  // nothing.
  if (!chosen.length) return status === 'loading' && wait;
  return <BasicJackpots keys={chosen} />;
}

function BasicJackpots({ keys }: { keys: readonly string[] }) {
  const { viewport, carousel, direction } = useCarousel({
    loop: keys.length > 1,
    align: 'center',
    duration: 40,
  });
  // The carousel may not exist at the first render, so the effect runs again when it does. What
  // `autoPlay` returns becomes the effect's cleanup.
  useEffect(() => (carousel ? autoPlay(carousel, PAUSE_MS) : undefined), [carousel]);
  return (
    <section ref={viewport} className={styles.frame} dir={direction}>
      <div className={styles.slides}>
        {keys.map((key) => (
          <BasicJackpot key={key} jackpotKey={key} />
        ))}
      </div>
    </section>
  );
}

/** A jackpot with its largest pool. */
function BasicJackpot({ jackpotKey }: { jackpotKey: string }) {
  const jackpot = useProvider(JackpotsProvider, (own) => own.find(jackpotKey));
  const isOfSport = useProvider(JackpotsProvider, (own) => own.isSportJackpot(jackpotKey));
  // Sorted in a copy, since `sort` would reorder the provider's own array. Pools of 50, 900 and
  // 300 give 900; no jackpot or no pools gives undefined, and the slide stays blank.
  const largest = [...(jackpot?.pools ?? [])].sort(
    (one, other) => other.collectedAmount - one.collectedAmount,
  )[0];
  return (
    <BlinkWell
      className={styles.slide}
      onTap={() =>
        MainNavigator.push('JackpotsPage', { jackpot: jackpotKey, ...(isOfSport && { isOfSport }) })
      }
    >
      {jackpot && largest && (
        <>
          <Text style="bodyS14" maxLines={1} dir="auto">
            {jackpot.name}
          </Text>
          <Text style="bodyR11" maxLines={1} dir="auto" className={styles.pool}>
            {largest.displayName}
          </Text>
          <Text style="headingB20" className={styles.amount}>
            <JackpotAmount jackpot={jackpot} value={largest.collectedAmount} />
          </Text>
        </>
      )}
    </BlinkWell>
  );
}
