/*
 * Loads the parts of one balance movement by its document id and lists each with its time and
 * amount. The page provides a model that asks the back-end as soon as it is built, and the list
 * below it draws whatever state that model is in: failed or empty, still waiting, or filled.
 */
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Figures } from '@/components/text/figures';
import { OwnMoney } from '@/components/text/own_money';
import { Text } from '@/components/text/text';
import { Provide, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { TimeSystem } from '@/core/time/time_system';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import styles from './balance_history.module.css';
import { clientBalanceDetails } from './balance_history_filter';
import { type BalanceDetailsModel, readDetails } from './balance_history_model';

/**
 * Loading starts in the constructor, so creating the model is enough to send the request. The
 * promise is dropped with void, and the outcome is read from status and data instead.
 */
class BalanceDetails extends KeptAnswer<readonly BalanceDetailsModel[]> {
  constructor(documentId: number) {
    super(OrbelSocket, clientBalanceDetails(documentId), readDetails);
    void this.load();
  }
}

/** The amounts that make up one movement of money. */
export const BetHistoryInfo = ({ documentId, title }: { documentId: number; title: string }) => (
  <Page appBar={<MainAppBar title={title} />}>
    <Provide type={BalanceDetails} create={() => new BalanceDetails(documentId)}>
      <Parts />
    </Provide>
  </Page>
);

function Parts() {
  const tr = useTr();
  const details = useProvider(BalanceDetails);
  const { data: parts, status } = details;
  // This has to come before the check for missing parts: a first load that fails leaves no data,
  // and would otherwise show the skeleton with no way to retry. An empty list counts as a failure
  // too, while undefined parts fall through to the skeleton.
  if (status === 'error' || parts?.length === 0) {
    return (
      <EmptySection
        picture="clock_rewind"
        title={tr('WALLET.BALANCE_HISTORY.ERROR.TITLE')}
        description={details.errorText}
        role="alert"
      >
        <NorvoButton withWait text={tr('COMMON.RETRY')} onTap={() => details.load()} />
      </EmptySection>
    );
  }
  // The widths double as React keys, so they must differ from one another.
  if (!parts) {
    return (
      <SkeletonArea>
        {[56, 72, 64].map((width) => (
          <div key={width} className={styles.part}>
            <SkeletonBlock width={112} height={12} />
            <SkeletonBlock width={width} height={14} />
          </div>
        ))}
      </SkeletonArea>
    );
  }
  // At least one part is left by now. They are drawn in the order in which they came, without
  // sorting.
  return parts.map(({ created, amount }, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the amounts have no other name, and never change places
    <div key={index} className={styles.part}>
      <Text style="bodyR14" color="textSoft">
        <Figures>{TimeSystem.toTime(created)}</Figures>
      </Text>
      <Text style="bodyS14">
        <OwnMoney amount={amount} />
      </Text>
    </div>
  ));
}
