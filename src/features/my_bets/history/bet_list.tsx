import { NorvoButton } from '@/components/buttons/norvo_button';
import { LongList } from '@/components/common/long_list';
import { Spinner } from '@/components/common/spinner';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { BetCard } from '../card/bet_card';
import { BetHistoryProvider } from '../domain/bet_history_provider';
import styles from './bet_history.module.css';

/** The list of bets, however many there are. `withLegs`: the cards begin unfolded. */
export function BetList({ withLegs }: { withLegs: boolean }) {
  const provider = useProviderItself(BetHistoryProvider);
  const bets = useProvider(BetHistoryProvider, (history) => history.bets);
  return (
    <>
      <LongList
        items={bets}
        keyOf={({ id }) => id}
        height={250}
        endSpace={16}
        isSteady
        onNearEnd={() => provider.loadMore()}
      >
        {(bet) => <BetCard bet={bet} withLegs={withLegs} />}
      </LongList>
      <More />
    </>
  );
}

/** Leads further back, where there may be bets. */
export function GoBack() {
  const tr = useTr();
  const provider = useProviderItself(BetHistoryProvider);
  const canGoBack = useProvider(BetHistoryProvider, (history) => history.canGoBack);
  if (!canGoBack) return null;
  return <NorvoButton style="quiet" text={tr('MY_BETS.OLDER')} onTap={provider.goBack} />;
}

/** Says how far the list goes back: a month without bets adds nothing else to it. */
function End() {
  const tr = useTr();
  const date = useProvider(BetHistoryProvider, ({ canGoBack, isExtended, firstDay }) =>
    canGoBack || isExtended ? firstDay : '',
  );
  if (!date) return null;
  return (
    <>
      <Text style="bodyR13_16" color="textSoft">
        {tr('MY_BETS.SINCE', { date })}
      </Text>
      <GoBack />
    </>
  );
}

/** Under the last card: older bets are being looked for, or the way to them. */
function More() {
  const tr = useTr();
  const provider = useProviderItself(BetHistoryProvider);
  const more = useProvider(BetHistoryProvider, (history) => history.more);
  return (
    <div className={styles.more}>
      {more === 'idle' ? (
        <End />
      ) : more === 'loading' ? (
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
