/*
 * Names the sport and region of a page twice over: as a plain string for the app bar, and as a
 * heading with the sport set apart. Both go through sportName, so they agree.
 */
import { Text } from '@/components/text/text';
import { useLanguage } from '@/components/use_tr';
import { sportName } from '@/features/sportsbook/shared/sport_tabs/sport_name';
import styles from './results_pages.module.css';

/**
 * A whole game fits here too, as long as it has these three fields.
 */
interface Place {
  sportId: number;
  sportName: string;
  regionName: string;
}

/** "Football / England": where a page of results belongs. */
export const nameOfPlace = (place: Place): string => `${sportName(place)} / ${place.regionName}`;

export function PlaceTitle(place: Place) {
  useLanguage();
  return (
    <Text as="h1" style="headingS16_20" maxLines={3}>
      <span className={styles.soft}>{sportName(place)} / </span>
      {place.regionName}
    </Text>
  );
}
