import { StarButton } from './star_button';

/** The star of a casino game, by the number that starts it. */
export const FavoriteCasinoBtn = ({ gameId, className }: { gameId: string; className?: string }) => (
  <StarButton
    label="CASINO.GAME_ITEM.FAVORITE"
    id={gameId}
    isOn={({ casinoGameIds }) => casinoGameIds.has(gameId)}
    onTap={(favorites) => favorites.onCasinoFavoriteTap(gameId)}
    size={22}
    isInherited
    className={className}
  />
);
