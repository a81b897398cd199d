import { EmptySection } from '@/components/common/empty_section';
import { useTr } from '@/components/use_tr';

interface EmptyGameListProps {
  subtitle?: string;
  showImage?: boolean;
}

/** In place of a list without games. */
export function EmptyGameList({ subtitle, showImage = true }: EmptyGameListProps) {
  const tr = useTr();
  return (
    <EmptySection
      title={tr('SPORT.EMPTY_LIST_GAME.TITLE')}
      description={subtitle ?? tr('SPORT.EMPTY_LIST_GAME.SUBTITLE')}
      picture={showImage ? 'no_results' : undefined}
    />
  );
}
