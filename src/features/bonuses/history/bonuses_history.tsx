/*
 * Shows the movements of bonus money for the filter that `BonusesProvider` holds. The filter page
 * returns a new filter, which goes to the provider, and the provider's `bonusesHistory` feeds the
 * list. `KeptSums` is given what to show while there is no answer, what to show when it is empty,
 * and how to draw the movements.
 */
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { LongList } from '@/components/common/long_list';
import { OwnMoney } from '@/components/text/own_money';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { KeptSums } from '@/features/profile/shared/kept_sums';
import { periodText } from '@/navigation/choosers/period';
import { HistoryTab } from '@/navigation/history/history_tab';
import { CopiedFact, Fact, MovementCard } from '@/navigation/history/movement_card';
import { MovementsSkeleton } from '@/navigation/history/movements_skeleton';
import { MainNavigator } from '@/navigation/main_navigator';
import { BonusesProvider } from '../domain/bonuses_provider';
import type { BonusHistoryModel } from './bonus_history_model';
import { bonusesTypes, isBlank } from './bonuses_filter';

/** What has happened to the money that bonuses have given. */
export function BonusesHistory() {
  const tr = useTr();
  // The provider itself, for its methods and its answer; the next line selects the filter from it.
  const bonuses = useProviderItself(BonusesProvider);
  const filter = useProvider(BonusesProvider, ({ filterModel }) => filterModel);
  const openFilter = async () => {
    const chosen = await MainNavigator.push('BonusesFilterPage', { filter });
    // Going back from the filter page gives nothing, and the present filter stays.
    if (chosen) await bonuses.setFilterModel(chosen);
  };
  const { product, period, dateRange } = filter;
  const types = bonusesTypes();
  const title = types.find(({ value }) => value === product)?.title ?? '';
  // Dates win over the period's name; with neither, the text for all time is used.
  const days = dateRange ? periodText(dateRange) : tr(period?.name ?? 'BONUSES.HISTORY.ALL_TIME');
  // Undefined where the configuration offers one product only: then the empty section has no
  // button.
  const other = types.find(({ value }) => value !== product)?.value;
  // Chooses the empty section. With a period, the period may be why nothing is found. Without one
  // the product has no movements at all, so the other product is offered: for `Sport` the keys are
  // `NO_SPORT_MONEY` and `SHOW_CASINO`.
  const hasPeriod = period !== null || dateRange !== null;
  return (
    <HistoryTab
      hasFilters={!isBlank(filter)}
      onFilter={openFilter}
      period={tr('BONUSES.HISTORY.SHOWN', { product: tr(title), period: days })}
    >
      <KeptSums
        answer={bonuses.bonusesHistory}
        skeleton={<MovementsSkeleton />}
        empty={
          hasPeriod ? (
            <EmptySection
              picture="clock_rewind"
              title={tr('BONUSES.EMPTY_HISTORY_PAGE.TITLE')}
              description={tr('BONUSES.EMPTY_HISTORY_PAGE.SUBTITLE')}
            />
          ) : (
            <EmptySection
              picture="clock_rewind"
              title={tr(`BONUSES.HISTORY.NO_${product.toUpperCase()}_MONEY`)}
            >
              {other && (
                <NorvoButton
                  style="secondary"
                  text={tr(`BONUSES.HISTORY.SHOW_${other.toUpperCase()}`)}
                  onTap={() => bonuses.setFilterModel({ ...filter, product: other })}
                />
              )}
            </EmptySection>
          )
        }
      >
        {(movements) => (
          <LongList items={movements} height={144}>
            {(movement) => <BonusHistoryCard movement={movement} />}
          </LongList>
        )}
      </KeptSums>
    </HistoryTab>
  );
}

/**
 * `LongList` is given a height of 144 for these cards, so check that number when adding or
 * removing a fact here.
 */
function BonusHistoryCard({ movement }: { movement: BonusHistoryModel }) {
  const tr = useTr();
  const { documentTypeName, game, amount, created, documentId, transactionId, balance } = movement;
  const text = (name: string) => tr(`BONUSES.BONUS_HISTORY_CARD.${name}`);
  // The document's label and both `said` keys come from the wallet's texts. `said` is passed as a
  // key, while `name` is already translated.
  const copied = 'WALLET.BALANCE_HISTORY.BALANCE_HISTORY_ITEM';
  return (
    <MovementCard title={documentTypeName} note={game} amount={amount} at={created}>
      <CopiedFact name={tr(`${copied}.DOCUMENT`)} id={documentId} said={`${copied}.ID_IN_BUFFER`} />
      <CopiedFact name={text('RESULT_ID')} id={transactionId} said={`${copied}.TRANSACTION_ID_IN_BUFFER`} />
      <Fact name={text('FINAL_BALANCE')}>
        <Text style="bodyS12_16">
          <OwnMoney amount={balance} />
        </Text>
      </Fact>
    </MovementCard>
  );
}
