import { Text } from '@/components/text/text';
import styles from './results_pages.module.css';

interface Place {
  sportName: string;
  regionName: string;
}

/** "Football / England": where a page of results belongs. */
export const nameOfPlace = ({ sportName, regionName }: Place): string => `${sportName} / ${regionName}`;

export const PlaceTitle = ({ sportName, regionName }: Place) => (
  <Text as="h1" style="headingS16_20" maxLines={3}>
    <span className={styles.soft}>{sportName} / </span>
    {regionName}
  </Text>
);
