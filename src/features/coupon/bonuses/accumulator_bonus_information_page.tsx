/*
 * Shows the accumulator bonus rules as a table, with a link to the terms below it. The page gets
 * the general rules through `SportBonusRulesAnswer` and hands them to `Rules`, which prefers those
 * of the betting account once that is known. Each rule becomes a row with its number of
 * selections, least odds and percentage, and a least stake if the table has that column.
 */
import { stakeBeforeTax } from '@/bets/figures/betslip_coupon_calculator';
import type { SportBonusRuleModel } from '@/bets/figures/sport_bonus_rules';
import { SportBonusRulesAnswer } from '@/bets/sport_bonus_rules_answer';
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { OddText } from '@/components/odds/odd_text';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CMSSlugs } from '@/core/cms/cms_page';
import { moneyText } from '@/core/session/session_currency';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { LinkLine } from '../slip/link_line';
import { BettingAccount } from '../stakes/betting_account';
import styles from './accumulator_bonus_information_page.module.css';

/**
 * The equal case comes first, so that one number isn't written as a range: 3 and 3 give `3`, 3 and
 * 7 give `3 - 7`. A maximum of `Infinity` gives `3+`.
 */
function countOf({ minimumSelections: least, maximumSelections: most }: SportBonusRuleModel): string {
  if (least === most) return String(least);
  return Number.isFinite(most) ? `${least} - ${most}` : `${least}+`;
}

const TEXTS = 'COUPON.ACCUMULATOR_BONUS_INFO';

function Rules({ all }: { all: readonly SportBonusRuleModel[] }) {
  const tr = useTr();
  // Until the account is known, the general rules stand in. Afterwards its own list counts even
  // when it is empty, and then the empty section shows.
  const { isAccountKnown, sportBonusRules } = useProvider(BettingAccount, ({ parameters }) => parameters);
  const rules = isAccountKnown ? sportBonusRules : all;
  if (rules.length === 0) return <EmptySection title={tr('BONUSES.EMPTY_PAGE.TITLE')} />;
  // One rule with a least stake is enough for the column, and rows without one leave their cell
  // blank. Null alone means no least stake; a 0 would still be shown as an amount.
  const hasStakes = rules.some(({ minBetStake }) => minBetStake !== null);
  // Goes by the first rule, and a missing id counts as 0. It changes only the heading of the last
  // column: the cells show a percentage either way.
  const isFreeBet = (rules[0]?.freeBetId ?? 0) >= 1;
  // Called as a plain function. Used as a component it would be a new type at each render, and
  // React would mount the cells anew.
  const head = (name: string) => (
    <Text as="th" style="bodyM12" color="textSoft">
      {name}
    </Text>
  );
  // A rule's least stake is the one after tax, so `stakeBeforeTax` turns it into the amount to be
  // typed. Percentages are cut to whole numbers: 7.9 shows as `7%`.
  return (
    <table className={styles.table}>
      <thead>
        <tr>
          {head(tr(`${TEXTS}.AMOUNT`))}
          {head(tr(`${TEXTS}.MIN_COEF`))}
          {hasStakes && head(tr(`${TEXTS}.MIN_STAKE`))}
          {head(isFreeBet ? tr(`${TEXTS}.FREE_BET`) : '%')}
        </tr>
      </thead>
      <tbody>
        {rules.map((rule, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: rules have no names, and don't move
          <tr key={index}>
            <td>
              <bdi>{countOf(rule)}</bdi>
            </td>
            <td>
              <OddText odd={rule.minOdds} style="bodyR14" />
            </td>
            {hasStakes && (
              <td>
                <Figures>{rule.minBetStake !== null && moneyText(stakeBeforeTax(rule.minBetStake))}</Figures>
              </td>
            )}
            <td className={styles.bonus}>{`${Math.trunc(rule.amountPercent)}%`}</td>
          </tr>
        ))}
      </tbody>
    </table>
  );
}

/** How much the accumulator bonus adds, and what a bet needs for it. */
export function AccumulatorBonusInformationPage() {
  const tr = useTr();
  // `Kept` takes the answer itself, so that it can show the skeleton until there are rules to pass
  // to its child.
  const answer = useProviderItself(SportBonusRulesAnswer);
  return (
    <Page appBar={<MainAppBar title={tr(`${TEXTS}.TITLE`)} />}>
      <Kept answer={answer} skeleton={<SkeletonBlock height={160} />}>
        {(all) => <Rules all={all} />}
      </Kept>
      <LinkLine
        text={tr(`${TEXTS}.TERMS_DESCRIPTION`)}
        link={tr(`${TEXTS}.TERMS_LINK`)}
        onTap={() => MainNavigator.push('InformationDetailPage', { slug: CMSSlugs.termsAndConditions })}
      />
    </Page>
  );
}
