/*
 * Draws a read-only slip from what `SlipFront` holds: a bar with a close button, a row with title
 * and price for each selection, and a spinner below. The bar is a component of its own and takes
 * children, though the waiting slip passes it none.
 */
import type { ReactNode } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Spinner } from '@/components/common/spinner';
import { Icon } from '@/components/icons/icon';
import { OddText } from '@/components/odds/odd_text';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { useClose } from '@/navigation/route_context';
import { spacedTitle } from '../domain/spaced_title';
import styles from './early_slip.module.css';
import { SlipFront } from './slip_front';

/** The slip's title, with what stands at its end. */
export function SlipBar({ children }: { children?: ReactNode }) {
  const tr = useTr();
  const close = useClose();
  // `close` is called without arguments, so nothing from the tap reaches it. The children come
  // last in the header, after the title.
  return (
    <header className={styles.header}>
      <BlinkWell className={styles.close} label={tr('NAVIGATION.CLOSE')} onTap={() => close()}>
        <Icon name="chevronDown" />
      </BlinkWell>
      <Text as="h1" style="headingS16_20" className={styles.title}>
        {tr('COUPON.CHAPTERS.BETSLIP')}
      </Text>
      {children}
    </header>
  );
}

/** The slip while its code is on its way: it says what is on it, and can be closed. */
export function EarlySlip() {
  const { selections } = useProvider(SlipFront);
  // A selection whose title is still null keeps its row and price, with an empty title.
  // `dir="auto"` takes the direction from the title's own text, whatever the page's language.
  return (
    <>
      <SlipBar />
      {selections.map(({ eventId, title, price }) => (
        <div key={eventId} className={styles.selection}>
          <Text style="bodyS14_16" maxLines={5} className={styles.title} dir="auto">
            {spacedTitle(title ?? '')}
          </Text>
          <OddText odd={price} style="bodyB15" />
        </div>
      ))}
      <div className={styles.wait}>
        <Spinner size={32} />
      </div>
    </>
  );
}
