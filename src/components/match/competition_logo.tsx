import { NetworkImage } from '../common/network_image';
import { Flag } from '../flags/flag';
import styles from './competition_logo.module.css';
import { competitionLogoUrl } from './statistics_images';

interface CompetitionLogoProps {
  /** 0 for all competitions of a region. */
  competitionId: number;
  /** The region's flag stands in for a logo that is missing. */
  regionAlias: string;
  size?: number;
}

export const CompetitionLogo = ({ competitionId, regionAlias, size = 20 }: CompetitionLogoProps) => {
  const flag = <Flag region={regionAlias} size={size} />;
  return (
    <span className={styles.logo} style={{ width: size, height: size }}>
      {competitionId ? <NetworkImage src={competitionLogoUrl(competitionId)} fallback={flag} /> : flag}
    </span>
  );
};
