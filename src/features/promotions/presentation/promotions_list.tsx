/*
 * Lists the promotions of one category as cards, and lends its skeleton and picture to other
 * promotion pages. CategoryPromotions loads the category, Kept chooses between skeleton, error,
 * empty state and content, and ForViewer then drops what the viewer may not see. A tap on a card
 * pushes the details page with the promotion's id.
 */
import { useCallback } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { keysOf } from '@/components/common/keys_of';
import { DataSaverImagePlaceholder, ForeignPicture, isDataSaverOn } from '@/components/data_saver/data_saver';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Provide, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { isVisibleForUser } from '@/core/cms/audience';
import { MainNavigator } from '@/navigation/main_navigator';
import type { CmsPromotionModel } from '../data/promotions';
import { CategoryPromotions } from '../domain/cms_promotion_provider';
import { OptInButton } from './opt_in_button';
import styles from './promotions.module.css';
import { useViewer } from './use_viewer';

export const PromotionsSkeleton = () => (
  <SkeletonArea className={styles.list}>
    {[0, 1].map((row) => (
      <SkeletonBlock key={row} height={322} radius={14} />
    ))}
  </SkeletonArea>
);

/**
 * The create callback changes only with the category, so a mere rerender doesn't hand Provide a
 * new one.
 */
export const PromotionsList = ({ category }: { category: string }) => (
  <Provide type={CategoryPromotions} create={useCallback(() => new CategoryPromotions(category), [category])}>
    <List />
  </Provide>
);

const List = () => (
  <Kept
    answer={useProviderItself(CategoryPromotions)}
    errorTitle="PROMOTIONS.GENERAL_ERROR_TITLE"
    errorSubtitle="PROMOTIONS.GENERAL_ERROR_SUBTITLE"
    skeleton={<PromotionsSkeleton />}
    empty={<NoPromotions />}
  >
    {(promotions) => <ForViewer promotions={promotions} />}
  </Kept>
);

const NoPromotions = () => (
  <EmptySection title={useTr()('PROMOTIONS.NO_PROMOTIONS_AVAILABLE')} picture="no_results" />
);

function ForViewer({ promotions }: { promotions: readonly CmsPromotionModel[] }) {
  const viewer = useViewer();
  // Until the viewer is known no audience can be judged, so the skeleton stays rather than a list
  // that might shrink.
  if (!viewer) return <PromotionsSkeleton />;
  const shown = promotions.filter((promotion) => isVisibleForUser(promotion, viewer));
  // Kept has judged the unfiltered list: a category with promotions for others only is found to be
  // empty here.
  if (shown.length === 0) return <NoPromotions />;
  // Keys are paired with cards by position, so they must come from the filtered list.
  const keys = keysOf(shown, ({ id }) => id);
  // The first two cards, 0 and 1, load their pictures at once. From index 2 on, i > 1 holds and
  // loading is lazy.
  return (
    <div className={styles.list}>
      {shown.map((promotion, i) => (
        <PromotionItem key={keys[i]} promotion={promotion} isBelow={i > 1} />
      ))}
    </div>
  );
}

interface PromotionPictureProps {
  src: string;
  /** Said in place of the picture, where no text below names the promotion. */
  title?: string;
  /** It is loaded once the player comes near. */
  isBelow?: boolean;
}

export const PromotionPicture = ({ src, title, isBelow }: PromotionPictureProps) => (
  <div className={styles.picture}>
    <ForeignPicture
      src={src}
      loading={isBelow ? 'lazy' : 'eager'}
      standIn={<DataSaverImagePlaceholder drawing="tournament" title={title} />}
    />
  </div>
);

interface PromotionItemProps {
  promotion: CmsPromotionModel;
  isBelow: boolean;
}

/**
 * The cover and the terms button open the same page, so with the data saver on, where the buttons
 * are left out, the card still leads to the details.
 */
function PromotionItem({ promotion: { id, title, src, optIn }, isBelow }: PromotionItemProps) {
  const tr = useTr();
  const open = () => MainNavigator.push('PromotionDetailsPage', { id });
  return (
    <article className={styles.card}>
      <BlinkWell isCover label={title} onTap={open} />
      <PromotionPicture src={src} title={title} isBelow={isBelow} />
      {!isDataSaverOn() && (
        <div className={styles.buttons}>
          {optIn && <OptInButton code={optIn} style="tinted" />}
          <NorvoButton style="quiet" text={tr('PROMOTIONS.TERMS_BUTTON')} onTap={open} />
        </div>
      )}
    </article>
  );
}
