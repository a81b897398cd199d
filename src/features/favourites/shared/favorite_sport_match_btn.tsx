/*
 * Fits the shared star button to matches. The starred ids are held as text, so 12 is looked up as
 * '12'.
 */
import { StarButton } from './star_button';

interface FavoriteSportMatchBtnProps {
  gameId: number;
  size?: number;
  className?: string;
}

export const FavoriteSportMatchBtn = ({ gameId, ...look }: FavoriteSportMatchBtnProps) => (
  <StarButton
    {...look}
    label="GAME_VIEW.FAVORITE"
    id={gameId}
    isOn={({ sportGameIds }) => sportGameIds.has(String(gameId))}
    onTap={(favorites) => favorites.onSportMatchFavoriteTap(String(gameId))}
  />
);
