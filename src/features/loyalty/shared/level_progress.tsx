/*
 * Shows a tappable bar of the player's progress within their level and, below the highest level,
 * the points still missing. `LevelProgress` joins the loaded groups with the player's level and
 * points through `standingOf`, then hands the range of the level to `LoyaltyProgressBar`. The bar
 * knows nothing of levels and can be used alone with a label.
 */
import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { useLoaded } from '@/components/common/use_loaded';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { legible, toCss } from '@/theme/color';
import { ThemeChangerProvider } from '@/theme/theme_changer_provider';
import { spaceThousands } from '@/values/money';
import styles from './level_progress.module.css';
import { LoyaltyGroups, standingOf } from './loyalty_groups';

const HEIGHT = 26;

/** How far the player has come on their level. Nothing for those who have none. */
export function LevelProgress({ onTap }: { onTap: () => unknown }) {
  const groups = useLoaded(useProviderItself(LoyaltyGroups));
  const isFailed = useProvider(LoyaltyGroups, ({ status }) => status === 'error');
  const isKnown = useProvider(UserProvider, ({ userModel }) => userModel.id !== '');
  const levelId = useProvider(UserProvider, ({ userModel }) => userModel.loyaltyLevelId);
  const points = useProvider(UserProvider, ({ userModel }) => userModel.loyaltyPoint);
  const { background, onBackground } = useProvider(ThemeChangerProvider, (theme) => theme.currentPalette);
  const tr = useTr();

  // A failure of the groups leaves nothing on the page, where a skeleton would wait for good.
  // Groups without a known player still get the skeleton.
  if (!groups || !isKnown) return isFailed ? null : <SkeletonBlock height={HEIGHT} radius={4} />;
  const standing = standingOf(groups, levelId);
  // This is for an id that no group has. A level id of 0 does have a standing, the first level.
  if (!standing) return null;
  // `next` is empty on the highest level, and then the line of text is left out. The level's name
  // becomes the label, since the button would otherwise have no words; elsewhere it is a
  // description beside the text. Points above `maxPoint` read as 0.00 missing, not as a negative
  // number.
  const { group, level, next } = standing;
  const name = `${group.title} ${level.alias}`;
  return (
    <BlinkWell
      className={styles.progress}
      onTap={onTap}
      label={next ? undefined : name}
      aria-description={next ? name : undefined}
    >
      <LoyaltyProgressBar
        value={points}
        min={level.minPoint}
        max={level.maxPoint}
        color={toCss(legible(group.color, background, onBackground, 3))}
      />
      {next && (
        <Text style="bodyR12_16" color="textSoft">
          <b>{`${spaceThousands(Math.max(0, level.maxPoint - points).toFixed(2))} ${tr('LOYALTY_V2.XP')}`}</b>{' '}
          <span>{`${tr('LOYALTY_V2.UNTIL')} ${next}`}</span>
        </Text>
      )}
    </BlinkWell>
  );
}

interface LoyaltyProgressBarProps {
  /** Without a label the bar is for the eye alone: words beside it say as much. */
  label?: string;
  value: number;
  /**
   * With `max` below `min` the range counts as endless and the bar is full; with both equal it is
   * empty.
   */
  min: number;
  max: number;
  /** For CSS. */
  color: string;
  isLarge?: boolean;
}

/**
 * The value is held within the range before it is turned into a share. From 250 to 500, 300 points
 * give 50 / 250 = 0.2, a width of 20%, and 600 points give 100%. The test of `max > min` also
 * keeps the division from having a zero below it.
 */
export function LoyaltyProgressBar({ label, value, min, max, color, isLarge }: LoyaltyProgressBarProps) {
  // The highest level may have no end: nothing of it is left to climb.
  const share = max > min ? (Math.min(Math.max(value, min), max) - min) / (max - min) : Number(max < min);
  return (
    <span
      className={styles.track}
      data-large={isLarge}
      {...(label
        ? { role: 'progressbar', 'aria-label': label, 'aria-valuenow': Math.round(share * 100) }
        : { 'aria-hidden': true })}
    >
      <i style={{ width: `${share * 100}%`, background: color }} />
    </span>
  );
}
