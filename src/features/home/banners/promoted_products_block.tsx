/*
 * Loads the partner's product banners for one content id and lays them out as tiles, in a grid or
 * a strip. Block owns the KeptContent: it makes one for each content id, starts the loading and
 * disposes of it when the id changes or the block goes. PromotedProducts only listens to that
 * content, filters it and draws it. The skeleton covers both the moment before the content object
 * exists and the first loading.
 */
import { useEffect, useState } from 'react';
import { keysOf } from '@/components/common/keys_of';
import { StripEdges } from '@/components/common/strip_edges';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import {
  CMSBannerComponentType,
  type CMSBannerModel,
  getUrlForComponent,
  readBanners,
} from '@/core/cms/banners';
import { isSwitchedOff } from '@/core/cms/cms_deep_link';
import { KeptContent } from '@/core/cms/kept_content';
import { asFlag, asInt } from '@/core/json';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { BannerWell } from '@/navigation/banners/banner_well';
import { CmsBannerImageWidget } from '@/navigation/banners/cms_banner_image_widget';
import type { BlockProps } from '@/navigation/blocks/blocks';
import styles from './promoted_products.module.css';

/**
 * The id is part of the storage name, so blocks with different ids don't overwrite each other's
 * banners.
 */
const newProducts = (contentId: string) =>
  new KeptContent(OrbelSocket, () => getUrlForComponent(contentId), readBanners, {
    storedAs: `banners ${contentId}`,
  });

/** What else the partner offers, as tiles: in a strip to scroll, or side by side. */
export function Block({ settings }: BlockProps) {
  const contentId = String(settings.contentId ?? CMSBannerComponentType.homepageProduct);
  // Undefined until the effect has run, which is why the first render shows the skeleton.
  const [content, setContent] = useState<KeptContent<CMSBannerModel[]>>();
  useEffect(() => {
    // Held in a local constant so that the cleanup disposes of exactly the object this run has
    // made, even after the state holds a newer one.
    const own = newProducts(contentId);
    setContent(own);
    void own.load();
    return () => own.dispose();
  }, [contentId]);
  return content ? <PromotedProducts content={content} settings={settings} /> : <ProductsSkeleton />;
}

const ProductsSkeleton = () => (
  <SkeletonArea className={styles.waiting}>
    <SkeletonBlock height={120} radius={8} />
  </SkeletonArea>
);

/**
 * Looks at the end of the address in either case, so 'a.SVG' counts too.
 */
const isVector = ({ src }: CMSBannerModel) => /\.svg$/i.test(src);

function PromotedProducts({ content, settings }: BlockProps & { content: KeptContent<CMSBannerModel[]> }) {
  const tr = useTr();
  const all = useNotifier(content, ({ data }) => data);
  // Stays undefined until there is data. A banner without a deep link is tested with an empty
  // type.
  const products = all?.filter(({ deepLinks }) => !isSwitchedOff(deepLinks?.href.type ?? ''));
  // One ratio for all tiles: only the first picture reports its size, and the others follow, so
  // the rows stay even. Until then, and whenever the first picture is an SVG, the tiles are
  // square.
  const [ratio, setRatio] = useState(1);
  const isLoading = useNotifier(content, ({ status }) => status === 'loading');
  const [first] = products ?? [];
  // Covers missing data as well as a list from which everything was filtered out: a skeleton while
  // it loads, nothing afterwards. The hooks stand above this return because they have to run in
  // the same order on each render.
  if (!products || !first) return isLoading && <ProductsSkeleton />;
  const withTitles = asFlag(settings.showProductsTitles, true);
  const isStrip = asFlag(settings.showDisplayArrows);
  // Kept between 1 and 5, with 4 as the fallback: a setting of 0 gives 1 column, and 9 gives 5.
  const columns = Math.max(1, Math.min(5, asInt(settings.columnCount, 4)));
  // Made from the filtered list, because the tiles below look up their key by their position in
  // it.
  const keys = keysOf(products, ({ id }) => id);
  return (
    <section>
      {asFlag(settings.showTitle, true) && (
        <Text as="h2" style="bodyS14" color="sectionTitle" className={styles.title}>
          {tr('PROMOTED_PRODUCTS.TITLE')}
        </Text>
      )}
      <ul
        className={styles.products}
        data-strip={isStrip}
        style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}
      >
        {products.map((product, i) => (
          <li key={keys[i]}>
            <BannerWell
              banner={product}
              className={styles.product}
              data-titled={withTitles}
              style={{ aspectRatio: isVector(first) ? 1 : ratio }}
            >
              <CmsBannerImageWidget
                banner={product}
                className={styles.picture}
                onSize={i === 0 ? setRatio : undefined}
              />
              {withTitles && (
                <Text style="bodyM11_12" maxLines={2}>
                  {product.title}
                </Text>
              )}
            </BannerWell>
          </li>
        ))}
        {isStrip && <StripEdges as="li" />}
      </ul>
    </section>
  );
}
