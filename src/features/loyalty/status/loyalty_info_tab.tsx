/*
 * Shows the player's loyalty status, their points and the list of statuses. LoyaltyInfo brings the
 * points earned, UserProvider the player's level and loyaltyPoint, and StatusLevels the list in
 * which that level is looked up. Kept waits for the first; Status then waits for the levels as
 * well, under the same skeleton, and goes on without them if they fail. The place found in the
 * list decides the header, its ring, the next status and the mark on the current row.
 */
import type { CSSProperties } from 'react';
import { UserProvider } from '@/account/user_provider';
import { AnimatedFlipCounter } from '@/components/animations/animated_flip_counter';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { FadingDivider } from '@/components/common/divider_widget';
import { Kept } from '@/components/common/kept';
import { useLoaded } from '@/components/common/use_loaded';
import { Icon } from '@/components/icons/icon';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { getRegion } from '@/core/config/get_region';
import { RewardCard } from '@/features/bonuses/shared/reward_card';
import { Account } from '@/features/profile/shared/account';
import type { AccountViewProps } from '@/features/profile/shared/account_pages';
import { MainNavigator } from '@/navigation/main_navigator';
import { LoyaltyInfo, type LoyaltyInfoModel } from '../domain/loyalty_info';
import { LevelPicture } from '../levels/level_picture';
import { LoyaltySettings } from '../settings';
import styles from './status.module.css';
import { type LoyaltyLevelModel, StatusLevels } from './status_levels';

/**
 * One id for both the check that the account has the shop and the jump to it; the two must name
 * the same tab.
 */
const SHOP = 'exchange-shop';
/** One edition has a page of terms for its programme. */
const hasTerms = getRegion(false, { orvane: true });

/**
 * Stands in for two waits, first for LoyaltyInfo and then for the levels, so the player sees one
 * steady skeleton.
 */
const StatusSkeleton = () => (
  <SkeletonArea className={styles.page}>
    <SkeletonBlock height={80} radius={40} />
    <SkeletonBlock height={148} radius={14} />
    <SkeletonBlock height={48} radius={8} />
    <SkeletonBlock height={240} />
  </SkeletonArea>
);

/** The player's status, the points behind it, and how many points other statuses take. */
export const LoyaltyInfoTab = ({ goTo }: AccountViewProps) => (
  <Kept answer={useProviderItself(LoyaltyInfo)} skeleton={<StatusSkeleton />}>
    {(info) => <Status info={info} goTo={goTo} />}
  </Kept>
);

function Status({ info, goTo }: AccountViewProps & { info: LoyaltyInfoModel }) {
  const tr = useTr();
  // Undefined until the levels have come, which the check below needs to tell waiting from an
  // empty list.
  const known = useLoaded(useProviderItself(StatusLevels));
  // Without this the page would stay on its skeleton when the levels fail; with it the points
  // still show, without header and list.
  const areLevelsLost = useProvider(StatusLevels, ({ status }) => status === 'error');
  const levels = known ?? [];
  const levelId = useProvider(UserProvider, ({ userModel }) => userModel.loyaltyLevelId);
  const points = useProvider(UserProvider, ({ userModel }) => userModel.loyaltyPoint);
  // Gives -1 when the level is not in the list, as with no levels at all. levels[-1] is undefined,
  // so the header is left out and no row is marked as current.
  const place = levels.findIndex(({ id }) => id === levelId);
  const level = levels[place];
  // The player's own status stands on top: if it came late, it would push the rest down.
  if (!known && !areLevelsLost) return <StatusSkeleton />;
  const hasShop = Account.has('bonuses', SHOP);
  // Each row holds the key of its label, the key of the text that a tap shows, and its value. The
  // first two values come from LoyaltyInfo, the third from the user model.
  const rows = [
    ['CURRENT', 'CURRENT_MONTH', info.lastEarnedPoints],
    ['ALL', 'ALL_TIME', info.earnedPoints],
    ['EXCHANGE', 'EXCHANGE', points],
  ] as const;
  return (
    <div className={styles.page}>
      {level && <LevelHeader level={level} next={levels[place + 1]} place={place} info={info} />}
      <RewardCard className={styles.points}>
        {rows.map(([name, about, value]) => (
          <BlinkWell
            key={name}
            onTap={() => MainNavigator.showAlert(tr(`LOYALTY_PROGRAM.INFORMATION.${about}`))}
          >
            <Text style="bodyR14" color="textSoft">
              {tr(`LOYALTY_PROGRAM.${name}`)}
            </Text>
            <Icon name="info" size={18} />
            <Text style="bodyB18">
              <AnimatedFlipCounter value={value} />
            </Text>
          </BlinkWell>
        ))}
      </RewardCard>
      {hasShop && <NorvoButton isWide text={tr('LOYALTY_PROGRAM.BUTTON.SHOP')} onTap={() => goTo(SHOP)} />}
      {hasTerms && (
        <NorvoButton
          style="text"
          text={tr('LOYALTY_PROGRAM.TERMS_BUTTON')}
          onTap={() =>
            MainNavigator.push('InformationDetailPage', {
              pageId: LoyaltySettings.loyaltyTermsPage,
              title: tr('LEFT_DRAWER.LOYALTY_PROGRAM'),
            })
          }
        />
      )}
      {levels.length > 0 && (
        <>
          <FadingDivider />
          <section>
            <Text as="h3" style="bodyS16">
              {tr('LOYALTY_PROGRAM.STATUS')}
            </Text>
            <ol className={styles.levels}>
              {levels.map((one, i) => (
                <li key={one.id} aria-current={one === level || undefined}>
                  <LevelPicture src={one.mainIcon} color={one.color} place={i} size={32} />
                  <Text style="bodyS14">{tr(one.title)}</Text>
                  <Monthly points={one.minPoint} />
                </li>
              ))}
            </ol>
          </section>
        </>
      )}
    </div>
  );
}

/** How many points a month a status takes. */
const Monthly = ({ points }: { points: number }) => (
  <Text style="bodyR13_16" color="textSoft" className={styles.monthly}>
    <b>
      <Figures>
        <AnimatedFlipCounter hideDecimals value={points} />+
      </Figures>
    </b>
    {useTr()('LOYALTY_PROGRAM.MON')}
  </Text>
);

interface LevelHeaderProps {
  level: LoyaltyLevelModel;
  /**
   * Undefined on the last level of the list: the part about the next status is then left out.
   */
  next: LoyaltyLevelModel | undefined;
  /**
   * The index in the list, from 0; LevelPicture gets the same number here as in the list of
   * statuses.
   */
  place: number;
  info: LoyaltyInfoModel;
}

/**
 * The ring measures the points against the level's own maxPoint, while the text beside it names
 * the minPoint of the next level.
 */
function LevelHeader({ level, next, place, info: { lastEarnedPoints, usagePeriod } }: LevelHeaderProps) {
  const tr = useTr();
  // With lastEarnedPoints 150 and maxPoint 200 the share is 0.75; 260 points are capped at 1, and
  // a negative number is raised to 0. A maxPoint of 0 skips the division and gives a full ring.
  const { title, color, mainIcon, maxPoint } = level;
  // The highest status may have no end.
  const share = maxPoint > 0 ? Math.min(1, Math.max(0, lastEarnedPoints / maxPoint)) : 1;
  return (
    <div className={styles.level}>
      <span className={styles.ring} style={{ '--part': share } as CSSProperties}>
        <LevelPicture src={mainIcon} color={color} place={place} size={52} />
      </span>
      <div className={styles.words}>
        <div>
          <Text as="h2" style="headingB18">
            {tr(title)}
          </Text>
          {usagePeriod > 0 && (
            <Text style="bodyR12_16" color="textSoft">
              {tr('LOYALTY_PROGRAM.PERIOD', { period: usagePeriod })}
            </Text>
          )}
        </div>
        {next && (
          <div>
            <Text style="bodyR13_16" color="textSoft">
              {`${tr('LOYALTY_PROGRAM.NEXT_STATUS')}: ${tr(next.title)}`}
            </Text>
            <Monthly points={next.minPoint} />
          </div>
        )}
      </div>
      <BlinkWell
        isSmall
        className={styles.about}
        label={tr('LOYALTY_PROGRAM.STATUS')}
        onTap={() => MainNavigator.showAlert(tr('LOYALTY_PROGRAM.INFORMATION.STATUS'))}
      >
        <Icon name="info" size={18} />
      </BlinkWell>
    </div>
  );
}
