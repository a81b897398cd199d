import { useVirtualizer } from '@tanstack/react-virtual';
import { useEffect, useRef } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { scrollParent } from '@/components/common/scroll_parent';
import { Spinner } from '@/components/common/spinner';
import { useScrollMargin } from '@/components/common/use_scroll_margin';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { BetCard } from '../card/bet_card';
import { BetHistoryProvider } from '../domain/bet_history_provider';
import styles from './bet_history.module.css';

const CARD_HEIGHT = 250;
/** How many cards before the end the next ones are asked for. */
const AHEAD = 6;

/** As many bets as there are: only the cards near the screen exist. `withLegs`: they begin unfolded. */
export function BetList({ withLegs }: { withLegs: boolean }) {
  const provider = useProvider(BetHistoryProvider, (history) => history);
  const bets = useProvider(BetHistoryProvider, (history) => history.bets);
  const list = useRef<HTMLDivElement>(null);
  const top = useScrollMargin(list);
  const virtualizer = useVirtualizer({
    count: bets.length,
    getScrollElement: () => list.current && scrollParent(list.current),
    estimateSize: () => CARD_HEIGHT,
    getItemKey: (index) => bets[index]?.id ?? index,
    scrollMargin: top,
    overscan: 3,
    paddingEnd: 16,
  });
  const items = virtualizer.getVirtualItems();
  const last = items.at(-1)?.index ?? 0;
  const isNearEnd = last >= bets.length - AHEAD;
  // biome-ignore lint/correctness/useExhaustiveDependencies: more bets may still not fill the screen
  useEffect(() => {
    if (isNearEnd) void provider.loadMore();
  }, [isNearEnd, bets.length, provider]);

  return (
    <>
      <div ref={list} className={styles.list} style={{ height: virtualizer.getTotalSize() }}>
        {items.map(({ index, key, start }) => {
          const bet = bets[index];
          return (
            bet && (
              <div
                key={key}
                ref={virtualizer.measureElement}
                data-index={index}
                className={styles.item}
                style={{ top: start - top }}
              >
                <BetCard bet={bet} withLegs={withLegs} />
              </div>
            )
          );
        })}
      </div>
      <More />
    </>
  );
}

/** Under the last card, while there are older ones to come. */
function More() {
  const tr = useTr();
  const provider = useProvider(BetHistoryProvider, (history) => history);
  const more = useProvider(BetHistoryProvider, (history) => history.more);
  if (more === 'idle') return null;
  return (
    <div className={styles.more}>
      {more === 'loading' ? (
        <Spinner size={24} />
      ) : (
        <>
          <Text style="bodyR13_16" color="textSoft">
            {provider.errorText}
          </Text>
          <NorvoButton style="quiet" text={tr('COMMON.RETRY')} onTap={() => provider.loadMore()} />
        </>
      )}
    </div>
  );
}
