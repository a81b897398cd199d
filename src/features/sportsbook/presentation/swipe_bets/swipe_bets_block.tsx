/*
 * Draws the button that leads to `SwipeBetsPage`, with a small picture of two cards beside its
 * words. The picture takes its pads from the same sides and the same path builder as the real
 * cards, so a new pad shape shows up here as well.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { buildSwipePadPath } from './pad_outline';
import styles from './swipe_bets_block.module.css';
import { SWIPE_SIDES } from './swipe_outcomes';

/**
 * The top left corner of each small pad, in units of the picture and before the front card is
 * turned. With the sizes used below, the upper pad ends at 33 and the lower starts at 35; the left
 * ends at 24.5 and the right starts at 27.5.
 */
const PLACES = {
  up: [21.5, 22],
  down: [21.5, 35],
  left: [13.5, 29.5],
  right: [27.5, 29.5],
} as const;

/** Two cards, the one in front about to go left. */
const Cards = () => (
  <svg viewBox="0 0 56 56" width="56" height="56" aria-hidden="true">
    <rect
      x="17"
      y="7"
      width="30"
      height="42"
      rx="5"
      transform="rotate(13 32 28)"
      fill="#0f3d2b"
      stroke="#fff4"
    />
    <g transform="rotate(-9 26 28)">
      <rect x="10" y="7" width="32" height="43" rx="5" fill="#1a7051" stroke="#fff6" />
      <circle cx="19" cy="15" r="4" fill="#fff" />
      <circle cx="33" cy="15" r="4" fill="#fff" opacity=".6" />
      {SWIPE_SIDES.map((side) => {
        // Width and height swap as on the real pads. The rounding of 1.2 is passed because the
        // default would be capped at about 2.9 here, which is much rounder for pads this small.
        const [width, height] = side === 'left' || side === 'right' ? [11, 9] : [9, 11];
        return (
          <path
            key={side}
            d={buildSwipePadPath(side, width, height, 1.2)}
            transform={`translate(${PLACES[side].join(' ')})`}
            fill="#fff"
            fillOpacity=".45"
            className={side === 'left' ? styles.chosen : undefined}
          />
        );
      })}
    </g>
  </svg>
);

/** The way to the swipe bets. */
export function Block() {
  const tr = useTr();
  return (
    <BlinkWell className={styles.entry} onTap={() => MainNavigator.push('SwipeBetsPage')}>
      <Cards />
      <span className={styles.words}>
        <Text style="headingB18">
          {tr('SWIPE_BETS.ENTRY_TITLE_SWIPE')}{' '}
          <span className={styles.accent}>{tr('SWIPE_BETS.ENTRY_TITLE_BETS')}</span>
        </Text>
        <Text style="bodyR13_16" color="textSoft">
          {tr('SWIPE_BETS.ENTRY_SUBTITLE')}
        </Text>
      </span>
      <Text style="bodyS12_16" className={styles.open}>
        {tr('SWIPE_BETS.ENTRY_OPEN')}
      </Text>
    </BlinkWell>
  );
}
