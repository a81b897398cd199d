/*
 * Lists what points can buy, narrowed by item type, and carries out a purchase. The page takes
 * items from `ExchangeShopItems` and the chosen types from `ExchangeShopProvider`, which also
 * places orders and tells the cards which item is being bought. `buy` runs outside React's
 * rendering, so it reads its providers through the locator when the button is tapped. It goes from
 * the product check through the player's consent to the order, and ends in a toast or a message
 * about the outcome.
 */
import { useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { AnimatedFlipCounter } from '@/components/animations/animated_flip_counter';
import { FiltersButton } from '@/components/buttons/filters_button';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { LongList } from '@/components/common/long_list';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { tr as translate } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { refreshBonuses } from '@/features/bonuses/shared/refresh_bonuses';
import { mayUse } from '@/features/login/shared/may_use';
import { CMSPopupProvider } from '@/features/popups/shared/cms_popup_provider';
import { agree } from '@/navigation/ask';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';
import { LoyaltyRules } from '../settings';
import { LoyaltyGroups, standingOf } from '../shared/loyalty_groups';
import { type ExchangeShopItem, ExchangeShopItems, itemTypes, productOf } from './exchange_items';
import { ExchangeShopProvider } from './exchange_shop_provider';
import { ItemPicture, Price } from './item_parts';
import styles from './shop.module.css';

const ShopSkeleton = () => (
  <SkeletonArea className={styles.waiting}>
    {[0, 1, 2].map((item) => (
      <SkeletonBlock key={item} height={280} radius={14} />
    ))}
  </SkeletonArea>
);

/**
 * Serves both for a shop without items and for a filter that matches none.
 */
const Empty = () => {
  const tr = useTr();
  return (
    <EmptySection
      picture="no_results"
      title={tr('LOYALTY_PROGRAM.HISTORY.NO_DATA')}
      description={tr('LOYALTY_PROGRAM.HISTORY.NO_DATA_SUBTITLE')}
    />
  );
};

/** What the player can have for their points. */
export function ExchangeShopPage() {
  const tr = useTr();
  const shop = useProviderItself(ExchangeShopProvider);
  const types = useProvider(ExchangeShopProvider, ({ selectedItemTypes }) => selectedItemTypes);
  // Null stands for a player who isn't known yet and brings a skeleton. A real balance of 0 is
  // shown as a number.
  const points = useProvider(UserProvider, ({ userModel }) => (userModel.id ? userModel.loyaltyPoint : null));
  // The arrow returns what `visit` returns, so React gets it as the effect's cleanup.
  useEffect(() => locator.get(CMSPopupProvider).visit('exchange_shop'), []);
  // Before a purchase, players read what it costs them on the way to their next level, if there is one.
  useEffect(() => {
    if (LoyaltyRules.isLoyaltyV2) void locator.get(LoyaltyGroups).load();
  }, []);
  const openFilter = async () => {
    const chosen = await MainNavigator.openSelectableBottomSheet({
      title: tr('BONUSES.FILTERS_PAGE.FILTER_ITEM_TYPE_TITLE'),
      items: itemTypes().map(({ value, title }) => ({ value, title: tr(title) })),
      chosen: types,
      isMultiSelect: true,
      confirmText: tr('BONUSES.FILTERS_PAGE.SHOW_BUTTON'),
    });
    // A sheet that yields nothing leaves the filter alone. An empty list is truthy in JavaScript
    // and does go through: it clears the filter, and all items show again.
    if (chosen) shop.updateItemTypes(chosen);
  };
  return (
    <div className={styles.shop}>
      <p className={styles.purse}>
        <Text style="bodyR14" color="textSoft">
          {tr('LOYALTY_PROGRAM.EXCHANGE_SHOP.SUBTITLE')}
        </Text>
        <Text style="headingB18">
          {points === null ? (
            <SkeletonBlock width={64} height={18} />
          ) : (
            <AnimatedFlipCounter value={points} />
          )}
        </Text>
      </p>
      <div className={styles.tools}>
        <FiltersButton hasFilters={types.length > 0} onTap={openFilter} />
        <NorvoButton
          style="text"
          text={tr('LOYALTY_PROGRAM.APP_BAR.HISTORY')}
          onTap={() => MainNavigator.push('ShopOrdersPage')}
        />
      </div>
      <Kept answer={useProviderItself(ExchangeShopItems)} skeleton={<ShopSkeleton />}>
        {(all) => {
          // No chosen types means no filter. An item whose type is null can't match a chosen one,
          // so it is missing from filtered lists.
          const items = types.length ? all.filter(({ type }) => type && types.includes(type)) : all;
          if (!items.length) return <Empty />;
          return (
            <LongList items={items} keyOf={({ id }) => id} height={290} gap={8} className={styles.items}>
              {(item) => <ShopItemCard item={item} />}
            </LongList>
          );
        }}
      </Kept>
    </div>
  );
}

/**
 * Whether spent points are missing on the way to a next level. A status goes by the points that a month has brought.
 */
function costsProgress(): boolean {
  const { loyaltyLevelId } = locator.get(UserProvider).userModel;
  // `next` is '' on the highest level and undefined when the groups aren't loaded or lack the
  // level. Only the first counts as being on top, so in doubt the player still reads that spent
  // points will be missing.
  const isOnTop = standingOf(locator.get(LoyaltyGroups).data ?? [], loyaltyLevelId)?.next === '';
  return LoyaltyRules.isLoyaltyV2 && !isOnTop;
}

/**
 * The steps stand in this order so that nobody is asked to confirm an item whose product they may
 * not use, and no order is created without a yes. Each early return leaves the points untouched by
 * this function.
 */
async function buy(item: ExchangeShopItem): Promise<void> {
  const product = productOf(item);
  // Items without a product, such as those of type 'others', skip this check.
  if (product && !(await mayUse(product))) return;
  const text = (name: string) => translate(`LOYALTY_PROGRAM. EXCHANGE_SHOP_SHOW_ALERT_${name}`);
  // `costsProgress()` gives false where the warning doesn't apply, and the filter then removes
  // that line, so the text has no "false" in it.
  const isSure = await agree(text('TITLE'), {
    subTitle: [
      item.title,
      translate('LOYALTY_PROGRAM.POINTS', { price: item.price }),
      text('SUBTITLE'),
      costsProgress() && translate('LOYALTY_V2.SPENT_POINTS'),
    ]
      .filter(Boolean)
      .join('\n'),
    confirmButton: { title: translate('COUPON.CONFIRM_BUTTON'), style: 'constructive' },
    cancelButton: { title: translate('BETSLIP_BOTTOM_BAR.DISABLE_ALERT.CANCEL_BUTTON'), style: 'cancel' },
  });
  // Null covers a player who said no as well as an order for which the provider has no outcome.
  // Both end without a message.
  const outcome = isSure ? await locator.get(ExchangeShopProvider).createShopOrder(item) : null;
  if (!outcome) return;
  if (outcome.is !== 'done') {
    return void tellOutcome(outcome, { title: translate('LOYALTY_PROGRAM.SHOW_ALERT.ERROR') });
  }
  MainNavigator.showToast(translate('LOYALTY_PROGRAM.TOAST_SUCCESS_TEXT'), { type: 'success' });
  // Not awaited: the purchase is already complete, and the player needn't wait for the bonuses to
  // be asked for again.
  void refreshBonuses();
}

function ShopItemCard({ item }: { item: ExchangeShopItem }) {
  const tr = useTr();
  // One purchase runs at a time for the whole shop. While `buying` is "12", the card of item 12
  // shows its button as loading and the buttons of the other cards are disabled; without an id
  // they are all enabled.
  const buying = useProvider(ExchangeShopProvider, (shop) => shop.buying);
  return (
    <article className={styles.item}>
      <ItemPicture item={item} />
      <div className={styles.body}>
        <NorvoButton
          style="tinted"
          text={tr('LOYALTY_PROGRAM.EXCHANGE_SHOP.BUTTON')}
          isLoading={buying === item.id}
          isEnabled={!buying || buying === item.id}
          data-act={`buy ${item.id}`}
          onTap={() => buy(item)}
        />
        <Text as="h2" style="bodyS16_20" dir="auto">
          {item.title}
        </Text>
        <Price item={item} />
        <Text as="p" style="bodyR12_16" color="textSoft" dir="auto">
          {item.description}
        </Text>
      </div>
    </article>
  );
}
