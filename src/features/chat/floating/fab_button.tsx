/*
 * Draws the floating chat button and hands each tap to `openFab`, which chooses between a single
 * chat and the menu. It renders nothing while `fabItems` is empty, so an edition without a
 * configured chat gets no button that leads nowhere.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { OffPrices } from '@/components/common/off_prices';
import { Icon } from '@/components/icons/icon';
import { useNotifier, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { PrimaryScrollHandlerProvider } from '@/navigation/bars/primary_scroll_handler_provider';
import { pageStack } from '@/navigation/page_stack';
import { fabItems } from './fab_items';
import styles from './floating.module.css';
import { openFab } from './open_fab_item';

/** In the main tabs the button makes room together with the bars: it lies on the scores of a match. */
export function FabButton() {
  const tr = useTr();
  const areBarsAway = useProvider(
    PrimaryScrollHandlerProvider,
    ({ hideVisibility }) => hideVisibility === 'hidden',
  );
  // No page on top of the stack means that a main tab is showing. Hidden bars disable the button
  // only there: over a pushed page it stays enabled.
  const isInTab = useNotifier(pageStack, ({ top }) => !top);
  return (
    fabItems().length > 0 && (
      <OffPrices className={styles.alone}>
        <BlinkWell
          className={styles.fab}
          isEnabled={!(areBarsAway && isInTab)}
          label={tr('LIVE_CHAT.TITLE')}
          onTap={openFab}
        >
          <Icon name="chat" size={20} />
        </BlinkWell>
      </OffPrices>
    )
  );
}
