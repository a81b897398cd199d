/*
 * Lists the ready-made multiples, each with a stake desk or with a button that leads to the slip,
 * depending on `hasExpressOfTheDayContentTab`. The page sets up one provider for everything below
 * it: the body reads from it whether to show a skeleton, an error, an empty section or the list,
 * and each row finds its own bet there by id. A target id passed in by the caller brings its row
 * into view and highlights it.
 */
import { useEffect, useRef, useState } from 'react';
import { EmptySection } from '@/components/common/empty_section';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { QuickAmountsDock } from '@/components/fields/quick_amounts_dock';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CMSConfig } from '@/core/config/cms_config';
import { locator } from '@/core/locator';
import { SportBlocker } from '@/features/login/shared/sport_blocker';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { ReadyMadeDesk } from '../express/ready_made_desk';
import { FloatingCoupon } from '../shared/coupon_provider_widget';
import { BetSwitchers } from '../stakes/bet_switchers';
import { AddExpressButton } from './add_express_button';
import { MultipleSkeleton } from './multiple_skeleton';
import { PredefinedBetItemWidget } from './predefined_bet_item';
import { PredefinedMultiplesAnswer } from './predefined_multiples_answer';
import styles from './predefined_multiples_page.module.css';
import { PredefinedMultiplesProvider } from './predefined_multiples_provider';

export interface PredefinedMultiplesProps {
  title?: string;
  /** The multiple that the player has chosen elsewhere. */
  targetBetId?: string;
}

/** All multiples that the bookmaker has put together for today. */
export function PredefinedMultiplesPage({ title, targetBetId }: PredefinedMultiplesProps) {
  const tr = useTr();
  // Reported by the dock but kept up here, because the floating coupon, which makes way for the
  // amounts, belongs to the page around the dock.
  const [hasAmounts, setHasAmounts] = useState(false);
  return (
    <Page
      isFilled
      appBar={<MainAppBar showBalance title={title ?? tr('TOP.MULTIPLE_OF_THE_DAY_TITLE')} />}
      floating={!hasAmounts && <FloatingCoupon />}
    >
      <SportBlocker>
        <QuickAmountsDock className={styles.page} onShown={setHasAmounts}>
          <Provide type={PredefinedMultiplesProvider}>
            <PredefinedMultiplesBody targetBetId={targetBetId} />
          </Provide>
        </QuickAmountsDock>
      </SportBlocker>
    </Page>
  );
}

function PredefinedMultiplesBody({ targetBetId }: Pick<PredefinedMultiplesProps, 'targetBetId'>) {
  const tr = useTr();
  const provider = useProviderItself(PredefinedMultiplesProvider);
  const multiples = useProvider(PredefinedMultiplesProvider, (own) => own.predefinedMultiples);
  const isLoading = useProvider(PredefinedMultiplesProvider, (own) => own.isLoading);
  const hasFailed = useProvider(PredefinedMultiplesProvider, (own) => own.hasFailed);
  // Cards elsewhere have no field for a stake: nobody would know what is meant there.
  useEffect(() => {
    // With the setting on, the rows have no stake field, so there is no lost stake to tell of on
    // this page.
    if (CMSConfig.hasExpressOfTheDayContentTab) return;
    const say = () => MainNavigator.showToast(tr('TOP.MULTIPLE_OF_THE_DAY.GONE'), { type: 'warning' });
    // The answer is shared and outlives the page. Without the cleanup each visit would leave a
    // listener behind, and one loss would bring up several messages.
    const listening = locator.get(PredefinedMultiplesAnswer).losses.subscribe(say);
    return () => listening.unsubscribe();
  }, [tr]);
  const target = useRef<HTMLLIElement>(null);
  // The target's row exists only once the list is drawn, so the effect waits for this flag and not
  // just for the id. As the flag stays true when the list is refreshed, the player isn't scrolled
  // back to the target each time.
  const hasTarget = multiples.some(({ betId }) => betId === targetBetId);
  useEffect(() => {
    // With "nearest", nothing moves if the row is already in full view.
    if (hasTarget) target.current?.scrollIntoView({ block: 'nearest' });
  }, [hasTarget]);

  // The order counts: an empty list means that nothing is on offer only after loading and failure
  // have been ruled out. These returns also have to follow the hooks above.
  if (isLoading) return <MultipleSkeleton />;
  if (hasFailed) return <ErrorPageStateDisplay title={tr('SPORT.ERROR')} onRetry={provider.retry} />;
  if (!multiples.length) {
    return <EmptySection title={tr('TOP.MULTIPLE_OF_THE_DAY.NO_DATA')} picture="ticket" />;
  }
  return (
    <ul className={styles.list}>
      {multiples.map(({ betId }) => (
        <li key={betId} ref={betId === targetBetId ? target : undefined}>
          <Multiple betId={betId} isHighlighted={betId === targetBetId} />
        </li>
      ))}
    </ul>
  );
}

/**
 * Takes an id and looks up the bet itself, so the row follows a bet that is replaced by a new
 * object when its price or stake changes.
 */
function Multiple({ betId, isHighlighted }: { betId: string; isHighlighted: boolean }) {
  const provider = useProviderItself(PredefinedMultiplesProvider);
  const own = useProvider(PredefinedMultiplesProvider, (all) => all.getPredefinedMultipleById(betId));
  // An id that the provider no longer knows leaves the row empty instead of failing.
  if (!own) return null;
  return (
    <PredefinedBetItemWidget own={own} isHighlighted={isHighlighted}>
      {CMSConfig.hasExpressOfTheDayContentTab ? (
        <AddExpressButton model={own.model} />
      ) : (
        <ReadyMadeDesk bets={provider} bet={own.bet}>
          <BetSwitchers bet={own.bet} />
        </ReadyMadeDesk>
      )}
    </PredefinedBetItemWidget>
  );
}
