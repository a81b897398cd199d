/*
 * Draws the picture and the price of a shop item, for views that lay out the rest of the card
 * themselves.
 */
import { NetworkImage } from '@/components/common/network_image';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { ExchangeShopItem } from './exchange_items';
import styles from './shop.module.css';

export const ItemPicture = ({ item: { imageLink } }: { item: ExchangeShopItem }) => {
  // One plain ground serves two cases: an item without a picture link, and the fallback of a
  // picture that has one.
  const ground = <span className={styles.ground} />;
  return (
    <span className={styles.picture}>
      {imageLink ? (
        <NetworkImage src={imageLink} fallback={ground} waiting={<SkeletonBlock height="100%" />} />
      ) : (
        ground
      )}
    </span>
  );
};

export const Price = ({ item: { price } }: { item: ExchangeShopItem }) => (
  <Text style="bodyM14">{useTr()('LOYALTY_PROGRAM.POINTS', { price })}</Text>
);
