import { useEffect, useRef } from 'react';
import { isOutOfSight } from '@/components/common/is_out_of_sight';
import { Icon } from '@/components/icons/icon';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { BlockProps } from '@/navigation/blocks/blocks';
import { hasReducedMotion } from '@/platform/motion';
import { withDecimal } from '@/values/money';
import { TessalyJackpotProvider } from '../domain/tessaly_jackpot_provider';
import styles from './tessaly_jackpot_banner.module.css';

const PERIOD_MS = 3_000;
const STEP_PX = 100;

/** A strip of the latest wins, which moves on by itself. */
export function Block({ wait }: BlockProps) {
  const tr = useTr();
  const provider = useProvider(TessalyJackpotProvider);
  const { jackpotHistory } = provider;
  useEffect(() => void provider.init(), [provider]);
  const strip = useRef<HTMLUListElement>(null);
  useEffect(() => {
    const timer = setInterval(() => strip.current && moveOn(strip.current), PERIOD_MS);
    return () => clearInterval(timer);
  }, []);
  if (!jackpotHistory) return wait;
  if (!jackpotHistory.length) return null;
  return (
    <section className={styles.banner}>
      <Text as="h2" style="bodyR14" className={styles.title}>
        {tr('TESSALY_JACKPOT_WIDGET.TITLE')}
      </Text>
      <ul ref={strip} className={styles.wins}>
        {jackpotHistory.map(({ playerId, amount }, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a player can win the same twice
          <li key={i}>
            <Icon name="star" size={20} className={styles.star} />
            <Figures>
              <Text style="bodyM14">{`ID: ${playerId ?? '-'} - `}</Text>
              <Text style="bodyS14">{`${withDecimal(amount)} Pts`}</Text>
            </Figures>
          </li>
        ))}
      </ul>
    </section>
  );
}

/**
 * Moves the strip on, and from its end back to its beginning. It rests while the player holds it or can't see it, and
 * for players who want no motion.
 */
function moveOn(strip: HTMLElement): void {
  if (hasReducedMotion() || document.hidden || strip.matches(':active, :focus-within') || isOutOfSight(strip))
    return;
  const side = getComputedStyle(strip).direction === 'rtl' ? -1 : 1;
  const next = Math.abs(strip.scrollLeft) + STEP_PX;
  const isAtEnd = next >= strip.scrollWidth - strip.clientWidth;
  strip.scrollTo({ left: isAtEnd ? 0 : side * next, behavior: 'smooth' });
}
