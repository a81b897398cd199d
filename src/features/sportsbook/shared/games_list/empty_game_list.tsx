import { type ReactNode, useEffect } from 'react';
import { EmptySection } from '@/components/common/empty_section';
import { useTr } from '@/components/use_tr';
import { firstPriceStands } from '@/core/first_price';

interface EmptyGameListProps {
  showImage?: boolean;
  /** A button that leads on from here. */
  children?: ReactNode;
}

/** In place of a list without games. */
export function EmptyGameList({ showImage = true, children }: EmptyGameListProps) {
  const tr = useTr();
  // There is none to wait for: what else the page has may come.
  useEffect(firstPriceStands, []);
  return (
    <EmptySection
      title={tr('SPORT.EMPTY_LIST_GAME.TITLE')}
      description={tr('SPORT.EMPTY_LIST_GAME.SUBTITLE')}
      picture={showImage ? 'no_results' : undefined}
    >
      {children}
    </EmptySection>
  );
}
