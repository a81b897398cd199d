/*
 * Draws one sport as a list item whose whole face is a button, with an optional second button for
 * the pin. The card holds no state: selection and pinning come in as props, and taps go out with
 * the sport's id, so the parent decides what they change.
 */
import { memo } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { GlyphIcon } from '@/components/icons/glyph_icon';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { SportsTabModel } from '@/line/sport_tabs';
import { getSportOptionFromId } from '@/line/tables/sports';
import { sportName } from './sport_name';
import styles from './sport_tab.module.css';

interface SportTabProps {
  tab: SportsTabModel;
  isSelected: boolean;
  isPinned: boolean;
  /**
   * Takes the id so that a parent can hand one function to all cards. A new closure for each card
   * would differ at each draw and undo the memo.
   */
  onTap: (sportId: number) => void;
  /** Without one the strip has no pins. */
  onPinTap?: (sportId: number) => void;
}

/** A sport as a card, with a pin that keeps it in front. */
export const SportTab = memo(function SportTab({
  tab,
  isSelected,
  isPinned,
  onTap,
  onPinTap,
}: SportTabProps) {
  // Needed for more than the pin's label: it also keeps the name from sportName, which uses no
  // hook, in the current language.
  const tr = useTr();
  const { sportId } = tab;
  const name = sportName(tab);
  const { icon, color } = getSportOptionFromId(sportId);
  return (
    <li className={styles.card} data-selected={isSelected} data-testid={`SportTab_${tab.sportName}`}>
      <span className={styles.ground} style={{ background: color ?? undefined }} />
      <BlinkWell isCover label={name} aria-pressed={isSelected} onTap={() => onTap(sportId)} />
      <GlyphIcon {...icon} size={25} className={styles.icon} />
      <Text style="bodyM11_12" maxLines={2} className={styles.name} aria-hidden>
        {name}
      </Text>
      {onPinTap && tab.showPin && (
        <BlinkWell
          className={styles.pin}
          label={tr('SPORT.TABS.PIN', { sport: name })}
          aria-pressed={isPinned}
          onTap={() => onPinTap(sportId)}
        >
          <Icon name={isPinned ? 'pin' : 'pinOutline'} size={14} />
        </BlinkWell>
      )}
    </li>
  );
});
