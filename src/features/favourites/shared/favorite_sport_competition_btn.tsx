/*
 * Fits the shared star button to competitions. The stored ids are text, so the number is turned
 * into a string for the lookup and the change alike.
 */
import { StarButton } from './star_button';

interface FavoriteSportCompetitionBtnProps {
  competitionId: number;
  name?: string;
  size?: number;
  className?: string;
}

export const FavoriteSportCompetitionBtn = ({ competitionId, ...look }: FavoriteSportCompetitionBtnProps) => (
  <StarButton
    {...look}
    label="FAVORITES.COMPETITION"
    id={competitionId}
    isOn={({ competitionIds }) => competitionIds.has(String(competitionId))}
    onTap={(favorites) => favorites.onSportCompetitionFavoriteTap(String(competitionId))}
  />
);
