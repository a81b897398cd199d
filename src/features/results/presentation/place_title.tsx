import { Text } from '@/components/text/text';
import styles from './results_pages.module.css';

/** "Football / England": where a page of results belongs. */
export const PlaceTitle = ({ sportName, regionName }: { sportName: string; regionName: string }) => (
  <Text as="h1" style="headingS16_20" maxLines={3}>
    <span className={styles.soft}>{sportName} / </span>
    {regionName}
  </Text>
);
