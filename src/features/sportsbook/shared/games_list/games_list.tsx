import { type ReactNode, useEffect } from 'react';
import { useNotifier } from '@/components/use_provider';
import { afterFirstPrice } from '@/core/first_price';
import { preparePage } from '@/navigation/page_registry';
import type { GamesProvider } from '../games_provider';
import { EmptyGameList } from './empty_game_list';
import styles from './games_list.module.css';
import { GamesSkeleton } from './games_skeleton';
import { SportError } from './sport_error';

interface GamesListProps {
  provider: GamesProvider;
  /** What shows the games once they are here. */
  children: ReactNode;
  /** How many cards stand in for those that are being loaded. */
  skeletonCount?: number;
  empty?: ReactNode;
  error?: string;
  /** Part of a longer page. */
  isBlock?: boolean;
}

/** The games of a provider, or why there are none. */
export function GamesList({
  provider,
  children,
  skeletonCount,
  isBlock = false,
  empty = <EmptyGameList showImage={!isBlock} />,
  error,
}: GamesListProps) {
  const status = useNotifier(provider, (games) => games.status);
  const isEmpty = useNotifier(provider, (games) => games.games.length === 0);
  useEffect(() => {
    // The page that the player mostly opens next.
    if (!isEmpty) void afterFirstPrice().then(() => preparePage('Game'));
  }, [isEmpty]);
  if (!isEmpty) return children;
  if (status === 'idle' || status === 'loading') return <GamesSkeleton count={skeletonCount} />;
  return (
    <div className={styles.notice}>
      {status === 'error' ? <SportError onRetry={provider.retry} isBlock={isBlock} title={error} /> : empty}
    </div>
  );
}
