/*
 * Draws a proposed bet of several selections from the state that one provider holds. With no
 * selections it shows either a loader or the notice that there is no advice; with some, a short
 * summary or, once expanded, the full list with its tools. Taps call the provider, and what they
 * change comes back through the subscriptions at the top of the component. The component itself
 * keeps only two refs, which serve to scroll the list when it grows.
 */
import { mdiShuffleVariant } from '@mdi/js';
import { useEffect, useRef } from 'react';
import { GradientLoader } from '@/components/animations/gradient_loader';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon, Svg } from '@/components/icons/icon';
import { OddText } from '@/components/odds/odd_text';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { BettingMateMultipleProvider } from '../domain/multiple_provider';
import { AddToSlipButton } from './add_to_slip_button';
import styles from './betting_mate.module.css';
import { BettingMateMultiEventRow, Sum } from './leg_row';
import { NoAdvice } from './no_advice';

/** Tickets on one pile: several bets that are one. */
const Pile = () => (
  <svg viewBox="0 0 40 40" width="40" height="40" className={styles.pile} aria-hidden="true">
    <rect x="9" y="5" width="22" height="12" rx="3" opacity=".3" />
    <rect x="6" y="11" width="28" height="13" rx="3" opacity=".55" />
    <path d="M6 18h28a3 3 0 0 1 3 3v2.5a3 3 0 0 0 0 6V32a3 3 0 0 1-3 3H6a3 3 0 0 1-3-3v-2.5a3 3 0 0 0 0-6V21a3 3 0 0 1 3-3z" />
    <path d="M14 26.5l4 4 8-8" className={styles.tick} />
  </svg>
);

/** One bet of several selections: a summary, or all of it. */
export function BettingMateMultiList({ provider }: { provider: BettingMateMultipleProvider }) {
  const tr = useTr();
  const legs = useNotifier(provider, (own) => own.legs);
  const status = useNotifier(provider, (own) => own.status);
  const isExpanded = useNotifier(provider, (own) => own.isExpanded);
  const isRefreshing = useNotifier(provider, (own) => own.isRefreshing);
  const problem = useNotifier(provider, (own) => own.problem);
  const odds = useNotifier(provider, (own) => own.totalOdds);
  const list = useRef<HTMLUListElement>(null);
  // Starts at the count of the first render, so the first run of the effect finds no growth and
  // the list stays at its top.
  const lastCount = useRef(legs.length);
  useEffect(() => {
    // An added selection comes last, where it would be out of sight.
    if (legs.length > lastCount.current) list.current?.scrollTo(0, list.current.scrollHeight);
    // Recorded after a removal as well. Going from 4 to 3 and back to 4 must scroll, and it would
    // not if 4 were still remembered. In the folded form there is no list to scroll, but the count
    // is still kept up to date.
    lastCount.current = legs.length;
  }, [legs.length]);
  const loader = <GradientLoader text={tr('BETTING_MATE.LOADING')} />;

  // The early returns begin only here, below the hooks, because React needs the same hooks in the
  // same order on every render.
  if (legs.length === 0) {
    // A status of idle counts as waiting, so the notice does not appear before a request has
    // begun. Any other status with no selections means an answer without advice or an error, and
    // only the error is passed on as a failure.
    if (status !== 'idle' && status !== 'loading')
      return <NoAdvice isFailed={status === 'error'} onRetry={provider.retry} />;
    return (
      <div className={styles.slides}>
        <div className={styles.wait}>{loader}</div>
      </div>
    );
  }
  // Built once for both forms below. The close button is there only in the expanded one, and it is
  // not tied to isRefreshing as the tools are.
  const header = (
    <header className={styles.ready}>
      <Pile />
      <Text as="h2" style="bodyS16_20">
        {tr('BETTING_MATE.MULTI.READY_MESSAGE')}{' '}
        <b className={styles.total}>
          <OddText odd={odds} isCombined style="bodyS16_20" />
        </b>
      </Text>
      {isExpanded && (
        <BlinkWell
          isSmall
          className={styles.close}
          label={tr('NAVIGATION.CLOSE')}
          onTap={() => provider.toggleMultiExpanded(false)}
        >
          <Icon name="close" size={20} />
        </BlinkWell>
      )}
    </header>
  );
  if (!isExpanded) {
    return (
      <div className={styles.shell}>
        {header}
        <NorvoButton
          isWide
          text={tr('BETTING_MATE.MULTI.VIEW_EVENTS', { count: legs.length })}
          onTap={() => provider.toggleMultiExpanded(true)}
        />
      </div>
    );
  }
  // During a refresh the old selections stay in place beneath the cover with their buttons
  // disabled, so the list keeps its position. Rows are keyed, removed and refreshed by the id of
  // their game, which therefore has to be unique among the selections.
  return (
    <div className={styles.shell} aria-busy={isRefreshing}>
      {header}
      <ul ref={list} className={styles.legs}>
        {legs.map((leg) => (
          <BettingMateMultiEventRow
            key={leg.game.id}
            leg={leg}
            isEnabled={!isRefreshing}
            onRemove={() => provider.removeMultiEvent(leg.game.id)}
            onRefresh={() => provider.refreshMultiEvent(leg.game.id)}
          />
        ))}
      </ul>
      <Sum count={legs.length} odds={odds} />
      {problem && (
        <Text as="p" style="bodyR13_16" color="warning" role="alert">
          {problem}
        </Text>
      )}
      <footer className={styles.foot}>
        <BlinkWell
          className={styles.tool}
          label={tr('BETTING_MATE.ADD_SELECTION')}
          isEnabled={!isRefreshing}
          onTap={provider.appendMultiEvent}
        >
          <Icon name="plus" size={22} />
        </BlinkWell>
        <BlinkWell
          className={styles.tool}
          label={tr('BETTING_MATE.ANOTHER_MULTIPLE')}
          isEnabled={!isRefreshing}
          onTap={provider.replaceMultiBet}
        >
          <Svg path={mdiShuffleVariant} size={22} />
        </BlinkWell>
        <AddToSlipButton
          legs={legs}
          text={tr('BETTING_MATE.MULTI.ADD_TO_BETSLIP')}
          isEnabled={!isRefreshing}
        />
      </footer>
      {isRefreshing && <div className={styles.cover}>{loader}</div>}
    </div>
  );
}
