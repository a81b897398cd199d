import { Text } from '../text/text';
import type { TextStyle } from '../text/text_styles';
import { useTr } from '../use_tr';
import { type CmsBadgeType, cmsBadgeKeys } from './cms_badge_type';
import styles from './cms_badges_widget.module.css';

/** Where a badge stands: on a game, on a game provider, in a menu. */
export type CmsBadgePlace = 'slot' | 'provider' | 'menu';

const STYLES: Record<CmsBadgePlace, TextStyle> = {
  slot: 'bodyS11',
  provider: 'bodyR8_16',
  menu: 'bodyS8_12',
};

interface CmsBadgesWidgetProps {
  badges: readonly CmsBadgeType[];
  place: CmsBadgePlace;
}

/** Short words of the partner's on a game, a game provider or a menu entry: new, hot, a jackpot. */
export function CmsBadgesWidget({ badges, place }: CmsBadgesWidgetProps) {
  const tr = useTr();
  return (
    <span className={styles.row}>
      {badges.map(({ type, title }, i) => (
        <Text
          // biome-ignore lint/suspicious/noArrayIndexKey: nothing else tells two of a kind apart
          key={i}
          style={STYLES[place]}
          className={`${styles.badge} ${styles[type] ?? ''}`}
        >
          {tr(cmsBadgeKeys[type] ?? title)}
        </Text>
      ))}
    </span>
  );
}
