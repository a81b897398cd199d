/*
 * Draws a competition's logo in a square box, alone or in a row with a text beside it. The address
 * of the picture is made from the competition's id, and `NetworkImage` decides between the picture
 * and the flag.
 */
import { Flag } from '@/components/flags/flag';
import { Text } from '@/components/text/text';
import styles from './competition_logo.module.css';
import { NetworkImage } from './network_image';
import { competitionLogoUrl } from './statistics_images';

interface CompetitionLogoProps {
  competitionId: number;
  /** Its flag stands in for a logo that is missing. */
  regionAlias: string;
  /**
   * The side of the square in pixels. The flag gets the same number, so the swap to the logo moves
   * nothing.
   */
  size?: number;
  className?: string;
}

/**
 * The picture fills the box around it, so the size has to be set on the span.
 */
export const CompetitionLogo = ({
  competitionId,
  regionAlias,
  size = 20,
  className = '',
}: CompetitionLogoProps) => (
  <span className={`${styles.logo} ${className}`} style={{ width: size, height: size }}>
    <NetworkImage
      src={competitionLogoUrl(competitionId)}
      fallback={<Flag region={regionAlias} size={size} />}
    />
  </span>
);

interface CompetitionLogoTextProps {
  competitionId: number;
  regionAlias: string;
  children: string;
}

/**
 * Gives no size, so the logo has its default of 20.
 */
export const CompetitionLogoText = ({ competitionId, regionAlias, children }: CompetitionLogoTextProps) => (
  <span className={styles.row}>
    <CompetitionLogo competitionId={competitionId} regionAlias={regionAlias} />
    <Text style="bodyR13_16" maxLines={2}>
      {children}
    </Text>
  </span>
);
