/*
 * Renders the heading of a games list: icon, translated name and, above zero, the number of games.
 * A count of 0 leaves the brackets out altogether.
 */
import { GlyphIcon } from '@/components/icons/glyph_icon';
import { Text } from '@/components/text/text';
import { useLanguage } from '@/components/use_tr';
import type { SportsTabModel } from '@/line/sport_tabs';
import { getSportOptionFromId } from '@/line/tables/sports';
import styles from './sport_label.module.css';
import { sportName } from './sport_name';

/** "Football (12)": what the list below shows. Without a number where nobody knows how many there are. */
export function SportLabel({ tab }: { tab: SportsTabModel | undefined }) {
  // Called for its effect alone: sportName translates through the plain tr, so the heading needs
  // this hook to be drawn anew in another language.
  useLanguage();
  // Without a selected sport there is no heading at all, not an empty h2.
  if (!tab) return null;
  return (
    <h2 className={styles.label}>
      <GlyphIcon {...getSportOptionFromId(tab.sportId).icon} size={20} />
      <Text style="bodyS16" maxLines={2} className={styles.name}>
        {sportName(tab)}
      </Text>
      {tab.gamesCount > 0 && (
        <Text style="bodyS16" color="textSoft">
          {`(${tab.gamesCount})`}
        </Text>
      )}
    </h2>
  );
}
