import { EmptySection } from '@/components/common/empty_section';
import { useTr } from '@/components/use_tr';

/** In place of a list without games. */
export function EmptyGameList({ showImage = true }: { showImage?: boolean }) {
  const tr = useTr();
  return (
    <EmptySection
      title={tr('SPORT.EMPTY_LIST_GAME.TITLE')}
      description={tr('SPORT.EMPTY_LIST_GAME.SUBTITLE')}
      picture={showImage ? 'no_results' : undefined}
    />
  );
}
