/*
 * Shows the form for a new auto cash-out rule, or the rule a bet already has. The rule is asked
 * for on opening and again when the app resumes, and the single state `rule` decides which part is
 * drawn. `useEnd` runs beside this and closes the screen when the bet is over or the account
 * changes.
 */
import { useCallback, useEffect, useState } from 'react';
import { type AutoCashOutRule, getBetAutoCashout } from '@/bets/cash_out/auto_cash_out';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { useTr } from '@/components/use_tr';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import styles from './auto_cashout.module.css';
import { CashOutChanges } from './cash_out_changes';
import type { CashOutSheetProps } from './cash_out_sheet';
import { NewRule } from './new_rule';
import { OwnRule } from './own_rule';
import { useEnd } from './use_end';

/**
 * Null is an answer: the bet has no rule. The two strings stand for having no answer, yet or at
 * all.
 */
type Known = AutoCashOutRule | null | 'loading' | 'failed';

/** The rule by which a bet is cashed out by itself: a new one, or the one there is. */
export function AutoCashoutScreen({ bet, history }: CashOutSheetProps) {
  const tr = useTr();
  const [rule, setRule] = useState<Known>('loading');
  const load = useCallback(async () => {
    // Also takes the error away on a retry, and shows the skeleton again.
    setRule('loading');
    // Undefined means that the question wasn't answered. The bet's own record then decides: with
    // an `autoCashOutAmount` of 20 there is a rule that couldn't be read, so a retry is offered;
    // with 0 or none, the form for a new one opens.
    const found = await getBetAutoCashout(bet.id);
    // Some back-ends refuse to tell of a rule that doesn't exist.
    setRule(found === undefined ? (bet.autoCashOutAmount ? 'failed' : null) : found);
  }, [bet]);
  // `void` drops the promise, since React takes what an effect returns for its cleanup.
  useEffect(() => void load(), [load]);
  // The player may have changed the rule on another device.
  useEffect(
    () =>
      AppLifecycle.onResume(async () => {
        const found = await getBetAutoCashout(bet.id);
        // Unlike `load`, this neither shows the skeleton nor reports a failure; without an answer
        // the screen stays as it is. If null is found again, the state doesn't change and
        // `NewRule` keeps what was typed.
        if (found !== undefined) setRule(found);
      }),
    [bet],
  );
  useEnd({ bet, history });

  // Just one of the four parts is drawn at a time. The check for null is needed beside `typeof`,
  // which gives "object" for null too.
  return (
    <Page appBar={<MainAppBar title={tr('AUTO_CASHOUT.AUTO_CASHOUT')} showBalance />}>
      <div className={styles.content}>
        {rule === 'loading' && (
          <SkeletonArea className={styles.rows}>
            <SkeletonBlock width="70%" height={16} />
            <SkeletonBlock height={44} radius={8} />
            <SkeletonBlock height={16} />
            <SkeletonBlock height={48} radius={8} />
          </SkeletonArea>
        )}
        {rule === 'failed' && (
          <EmptySection title={tr('AUTO_CASHOUT.NOT_LOADED')} role="alert">
            <NorvoButton text={tr('COMMON.RETRY')} onTap={load} />
          </EmptySection>
        )}
        {rule === null && <NewRule bet={bet} />}
        {rule !== null && typeof rule === 'object' && <OwnRule bet={bet} rule={rule} />}
        <CashOutChanges />
      </div>
    </Page>
  );
}
