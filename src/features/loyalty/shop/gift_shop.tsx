/*
 * Shows the items of the shop as a strip of cards, drawn from the ExchangeShopItems provider. A
 * placeholder card holds the place until the items are known, and the whole section disappears
 * when they fail or there are none. A tap on a card calls the same onTap whichever item it is, so
 * the caller learns nothing of the choice.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { StripEdges } from '@/components/common/strip_edges';
import { useLoaded } from '@/components/common/use_loaded';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { ExchangeShopItems } from './exchange_items';
import { ItemPicture, Price } from './item_parts';
import styles from './shop.module.css';

/** As high as the gifts that come: the player's rewards stand below. */
const GiftSkeleton = () => (
  <span className={styles.gift}>
    <span className={styles.picture}>
      <SkeletonBlock height="100%" />
    </span>
    <span className={styles.ends} />
  </span>
);

/** A look into the shop, which is another tab. */
export function ExchangeShopCardsSection({ onTap }: { onTap: () => unknown }) {
  const tr = useTr();
  const items = useLoaded(useProviderItself(ExchangeShopItems));
  const isFailed = useProvider(ExchangeShopItems, ({ status }) => status === 'error');
  // Items still on their way are undefined: their length is then undefined, not 0, so the section
  // stays and shows the skeleton. An empty list takes the heading away too.
  if (isFailed || items?.length === 0) return null;
  return (
    <section className={styles.gifts}>
      <Text as="h3" style="bodyS16">
        {tr('LOYALTY_V2.GIFT_SHOP_TITLE')}
      </Text>
      <div className={styles.strip}>
        {!items && <GiftSkeleton />}
        {items?.map((item) => (
          <BlinkWell key={item.id} className={styles.gift} onTap={onTap}>
            <ItemPicture item={item} />
            <span className={styles.ends}>
              <Text style="bodyS14" maxLines={3} dir="auto">
                {item.title}
              </Text>
              <Price item={item} />
            </span>
          </BlinkWell>
        ))}
        <StripEdges />
      </div>
    </section>
  );
}
