import { type ReactNode, useEffect, useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useNotifier, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { KeptAnswer } from '@/core/orbel/kept_answer';
import { accountId } from '@/core/player';
import { PlayersPage } from '@/features/login/shared/login_first';
import { ForSums, knowsWallet } from '@/features/profile/shared/kept_sums';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { type BonusIds, findBonus } from '../domain/bonus_model';
import { BonusesProvider } from '../domain/bonuses_provider';
import { RewardCard } from '../shared/reward_card';
import styles from './bonuses.module.css';

interface RewardSectionProps {
  title?: string;
  children: ReactNode;
}

/** Rows that belong together. */
export const RewardSection = ({ title, children }: RewardSectionProps) => (
  <section className={styles.block}>
    {title && (
      <Text as="h2" style="bodyS14_16">
        {title}
      </Text>
    )}
    <RewardCard className={styles.rows}>{children}</RewardCard>
  </section>
);

interface RewardPageProps<T> {
  /** The lists in which the bonus may stand. */
  lists: (bonuses: BonusesProvider) => readonly KeptAnswer<readonly T[]>[];
  ids: BonusIds;
  title?: (one: T) => string;
  foot: (one: T) => ReactNode;
  /** `isOver`: the bonus has been used up, or has ended, while the player was reading. */
  children: (one: T, isOver: boolean) => ReactNode;
}

/** The page of one bonus. Guests have none. */
export function RewardPage<T extends BonusIds>(props: RewardPageProps<T>) {
  // The page begins anew in another wallet, where the same number would be another sum.
  const account = useNotifier(accountId, ({ value }) => value);
  return (
    <PlayersPage isFilled appBar={<MainAppBar showBalance />}>
      <Own key={account} {...props} />
    </PlayersPage>
  );
}

/** Shows the bonus also when it has left the lists: the player may still be reading. */
function Own<T extends BonusIds>({ lists, ids, title, foot, children }: RewardPageProps<T>) {
  const answers = lists(useProvider(BonusesProvider));
  const all = answers.flatMap(({ data }) => data ?? []);
  const found = findBonus(all, ids);
  const [seen, setSeen] = useState(found);
  if (found && found !== seen) setSeen(found);
  const one = found ?? seen;
  // A claimed bonus goes from one list to another, and their answers come one by one: it is over once all are new and
  // none has it. It stays so while they are asked again.
  const [wasOver, setOver] = useState(false);
  const isOver = !found && (wasOver || answers.every(({ isFresh }) => isFresh));
  if (isOver !== wasOver) setOver(isOver);
  const appBar = <MainAppBar showBalance title={one && title?.(one)} />;
  const hasRecord = useProvider(UserProvider, knowsWallet);
  if (!one) {
    return (
      <Page appBar={appBar}>
        <Missing answers={answers} />
      </Page>
    );
  }
  return (
    <Page appBar={appBar} foot={!isOver && hasRecord && foot(one)}>
      <ForSums skeleton={<RewardSkeleton />}>
        <div className={styles.page}>{children(one, isOver)}</div>
      </ForSums>
    </Page>
  );
}

function Missing({ answers }: { answers: readonly KeptAnswer<unknown>[] }) {
  const tr = useTr();
  const load = () => Promise.all(answers.map((answer) => answer.load()));
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, for who comes here by an address
  useEffect(() => void load(), []);
  const failed = answers.find(({ status }) => status === 'error');
  if (failed) {
    return (
      <ErrorPageStateDisplay
        title={tr('DEFUALT_ERRORS.TITLE')}
        description={failed.errorText}
        onRetry={load}
      />
    );
  }
  if (answers.every(({ status }) => status === 'loaded')) {
    const openList = () =>
      MainNavigator.backTo('BonusesPage', () => true) || MainNavigator.replace('BonusesPage');
    return (
      <EmptySection picture="ticket" title={tr('BONUSES.BONUS_PAGE.OVER')}>
        <NorvoButton text={tr('ACCOUNT_NAVIGATION.MY_BONUSES')} onTap={openList} />
      </EmptySection>
    );
  }
  return <RewardSkeleton />;
}

const RewardSkeleton = () => (
  <SkeletonArea>
    <div className={styles.page}>
      <SkeletonBlock width={180} height={24} />
      <SkeletonBlock height={60} radius={8} />
      <SkeletonBlock height={108} radius={14} />
      <SkeletonBlock height={144} radius={14} />
    </div>
  </SkeletonArea>
);
