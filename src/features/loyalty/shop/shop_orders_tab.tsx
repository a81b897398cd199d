/*
 * Lists the player's shop orders as cards, together with the filter in force. The orders and their
 * filter live in ExchangeShopProvider: the filter page answers with a new filter, the provider
 * takes it, and the changed filter comes back here through useProvider. Kept gets the provider's
 * answer along with a skeleton, an empty text and the list to show for it. An order becomes a
 * HistoryCard, with its state looked up in STATES.
 */
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { LongList } from '@/components/common/long_list';
import type { IconName } from '@/components/icons/icon';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Figures } from '@/components/text/figures';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { TimeSystem } from '@/core/time/time_system';
import { BonusRow, CopiedRow } from '@/features/bonuses/shared/bonus_row';
import { RewardCard } from '@/features/bonuses/shared/reward_card';
import { StateBox } from '@/features/bonuses/shared/state_box';
import { periodText } from '@/navigation/choosers/period';
import { HistoryTab } from '@/navigation/history/history_tab';
import { LAST_MONTH } from '@/navigation/history/periods';
import { MainNavigator } from '@/navigation/main_navigator';
import type { ColorRole } from '@/theme/custom_colors';
import { convertDoubleToString, spaceThousands } from '@/values/money';
import { ExchangeShopProvider } from './exchange_shop_provider';
import styles from './shop.module.css';
import { blankFilter, loyaltyStates, type ShopOrder } from './shop_orders';

const CARD = 'LOYALTY_PROGRAM.HISTORY.CARD';

/**
 * The blocks have the height of 166 that the list below gives a card, so the cards take about the
 * same room when they come.
 */
const OrdersSkeleton = () => (
  <SkeletonArea className={styles.waiting}>
    {[0, 1, 2].map((order) => (
      <SkeletonBlock key={order} height={166} radius={14} />
    ))}
  </SkeletonArea>
);

/** What has become of the things that the player has bought for points. */
export function ShopOrders() {
  const tr = useTr();
  const shop = useProviderItself(ExchangeShopProvider);
  const filter = useProvider(ExchangeShopProvider, ({ filterModel }) => filterModel);
  const openFilter = async () => {
    // An empty answer leaves the filter alone, so going back asks for no orders.
    const chosen = await MainNavigator.push('ShopOrdersFilterPage', { filter });
    if (chosen) await shop.setFilterModel(chosen);
  };
  const { state, dateRange } = filter;
  // NULL is the back-end's word for all states, not the value null. It counts as no filter, and
  // its name is not shown among the chosen ones.
  const isOfAll = state === blankFilter.state;
  return (
    <HistoryTab
      hasFilters={!isOfAll || dateRange !== null}
      onFilter={openFilter}
      chosen={[!isOfAll && tr(loyaltyStates.find(({ value }) => value === state)?.name ?? '')]}
      period={dateRange ? periodText(dateRange) : tr(LAST_MONTH.name)}
    >
      <Kept
        answer={shop.orders}
        skeleton={<OrdersSkeleton />}
        empty={
          <EmptySection
            picture="clock_rewind"
            title={tr('LOYALTY_PROGRAM.NO_ORDERS')}
            description={tr('LOYALTY_PROGRAM.HISTORY.NO_DATA_SUBTITLE')}
          />
        }
      >
        {(orders) => (
          <LongList items={orders} height={166} gap={8} keyOf={({ id }) => id} className={styles.items}>
            {(order) => <HistoryCard order={order} />}
          </LongList>
        )}
      </Kept>
    </HistoryTab>
  );
}

/**
 * Keyed by the number that readShopOrders reads, in step with the filter's values '1' to '4'. The
 * name ends the translation key: state 2 becomes LOYALTY_PROGRAM.HISTORY.CARD.STATE.SHIP.
 */
const STATES: Readonly<Record<number, { name: string; color: ColorRole; icon: IconName }>> = {
  1: { name: 'IN_PROC', color: 'warning', icon: 'inProgress' },
  2: { name: 'SHIP', color: 'accentText', icon: 'shipped' },
  3: { name: 'DELIVER', color: 'success', icon: 'check' },
  4: { name: 'CANCEL', color: 'danger', icon: 'cancelled' },
};

const Moment = ({ at }: { at: number }) => <Figures>{TimeSystem.toTime(at)}</Figures>;

/**
 * The delivery row keeps its title and stays empty while delivered is 0, so a card has the same
 * rows before and after delivery, which suits the one height that LongList is given.
 */
function HistoryCard({ order: { id, created, delivered, state, price } }: { order: ShopOrder }) {
  const tr = useTr();
  // A state outside 1 to 4 gets the DEFAULT text in a soft colour without an icon, rather than
  // breaking the card.
  const { name, color, icon } = STATES[state] ?? { name: 'DEFAULT', color: 'textSoft', icon: undefined };
  return (
    <RewardCard>
      <CopiedRow title={tr(`${CARD}.ORDER_ID`)} id={id} said={`${CARD}.ORDER_ID_COPY`} />
      <BonusRow title={tr(`${CARD}.CR_DATE`)}>
        <Moment at={created} />
      </BonusRow>
      <BonusRow title={tr(`${CARD}.DE_DATE`)}>{delivered > 0 && <Moment at={delivered} />}</BonusRow>
      <BonusRow title={tr(`${CARD}.STATES`)}>
        <StateBox text={tr(`${CARD}.STATE.${name}`)} color={color} icon={icon} />
      </BonusRow>
      <BonusRow isMain title={tr(`${CARD}.PRICE`)}>
        {tr('LOYALTY_PROGRAM.POINTS', { price: spaceThousands(convertDoubleToString(price)) })}
      </BonusRow>
    </RewardCard>
  );
}
