/*
 * Draws either a team's picture from the network or the icon of its sport, in a square of the
 * given size. The icon is used directly when the layout has no team logos or the id is 0, and
 * otherwise goes to the image as its fallback.
 */
import { CMSConfig } from '@/core/config/cms_config';
import { getSportOptionFromId } from '@/line/tables/sports';
import { NetworkImage } from '../common/network_image';
import { GlyphIcon } from '../icons/glyph_icon';
import { teamLogoUrl } from './statistics_images';
import styles from './team_logo.module.css';

interface TeamLogoProps {
  teamId: number;
  sportId?: number;
  size?: number;
  /**
   * Changes the address only while `CMSConfig.showTeamLogos` is off: the file name then begins
   * with 2 instead of 1.
   */
  isAway?: boolean;
  className?: string;
}

/** A team's round logo, or the sport's icon where there is none. */
export function TeamLogo({ teamId, sportId = 0, size = 24, isAway = false, className = '' }: TeamLogoProps) {
  // A default box of 24 gets an icon of 16.
  const sport = (
    <GlyphIcon {...getSportOptionFromId(sportId).icon} size={size - 8} className={styles.sport} />
  );
  return (
    <span className={`${styles.logo} ${className}`} style={{ width: size, height: size }}>
      {CMSConfig.isShowTeamLogosLayout && teamId ? (
        <NetworkImage src={teamLogoUrl(teamId, isAway)} fallback={sport} />
      ) : (
        sport
      )}
    </span>
  );
}
