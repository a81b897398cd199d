import { GlyphIcon } from '@/components/icons/glyph_icon';
import { getSportOptionFromId } from '@/line/tables/sports';
import styles from './server_indicator.module.css';

interface ServerIndicatorProps {
  sportId: number;
  /** "team1" or "team2" serves or bats. */
  passTeam: string;
}

/** The sport's ball beside who serves. */
export function ServerIndicator({ sportId, passTeam }: ServerIndicatorProps) {
  if (passTeam !== 'team1' && passTeam !== 'team2') return null;
  return (
    <span className={styles.indicator} data-side={passTeam}>
      <GlyphIcon {...getSportOptionFromId(sportId).icon} size={12} />
    </span>
  );
}
