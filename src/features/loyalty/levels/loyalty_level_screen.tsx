/*
 * Puts the player's standing on the ladder at the top of the page and all groups of levels below
 * it. Two things have to be there first: the groups, which Kept waits for, and the player's
 * record; the same skeleton covers both waits. Levels then finds the player's group and level, and
 * passes the group's place on to the badge and to GroupPages. The badge reads the points itself
 * and works out what is left until the next level.
 */
import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { Icon } from '@/components/icons/icon';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { Account } from '@/features/profile/shared/account';
import type { AccountViewProps } from '@/features/profile/shared/account_pages';
import { MainNavigator } from '@/navigation/main_navigator';
import { spaceThousands } from '@/values/money';
import { LoyaltySettings } from '../settings';
import { LoyaltyProgressBar } from '../shared/level_progress';
import { type LoyaltyGroup, LoyaltyGroups, standingOf } from '../shared/loyalty_groups';
import { ExchangeShopCardsSection } from '../shop/gift_shop';
import { GroupPages } from './group_pages';
import { LevelPicture } from './level_picture';
import styles from './levels.module.css';
import { LoyaltyMyCardsSection } from './my_rewards';
import { useGroupColors } from './use_group_colors';
import { useLevel } from './use_level';

/**
 * Used both to ask whether the account has this page and to go there, so the two can't drift
 * apart.
 */
const SHOP = 'exchange-shop';

const LevelsSkeleton = () => (
  <SkeletonArea className={styles.waiting}>
    <div className={styles.hero}>
      <SkeletonBlock width={113} height={92} radius={24} />
      <div>
        <SkeletonBlock width={120} height={24} />
        <SkeletonBlock width={170} height={16} />
      </div>
    </div>
    <SkeletonBlock height={8} radius={4} />
    <SkeletonBlock height={196} radius={16} />
    <SkeletonBlock height={150} radius={16} />
  </SkeletonArea>
);

/** How far the player has climbed, what that brings, and all levels there are. */
export function LoyaltyLevelScreen({ goTo }: AccountViewProps) {
  const tr = useTr();
  // Without their record all players would stand on the first level.
  const isKnown = useProvider(UserProvider, ({ userModel }) => userModel.id !== '');
  // The skeleton appears twice: in Kept while the groups are awaited, and again once they are
  // there but the player's record isn't.
  return (
    <div className={styles.screen}>
      <Kept
        answer={useProviderItself(LoyaltyGroups)}
        skeleton={<LevelsSkeleton />}
        empty={<EmptySection picture="ticket" title={tr('LOYALTY_V2.LOYALTY.NO_CARDS_AVAILABLE')} />}
      >
        {(groups) => (isKnown ? <Levels groups={groups} goTo={goTo} /> : <LevelsSkeleton />)}
      </Kept>
    </div>
  );
}

function Levels({ groups, goTo }: AccountViewProps & { groups: readonly LoyaltyGroup[] }) {
  const { id: levelId } = useLevel();
  const colorsOf = useGroupColors();
  // A level that the partner's document doesn't know must not cost the page.
  const standing = standingOf(groups, levelId) ?? standingOf(groups, 0);
  // Reached when neither the player's level nor level 0 is found in the groups. The hooks are all
  // above it, so leaving here doesn't change their order.
  if (!standing) return null;
  // indexOf compares by identity, so this relies on standingOf handing back the very object from
  // `groups`; a copy would give -1. The place picks the page in front and is also the key of
  // GroupPages: when it changes, the pages are mounted anew and start from the new group instead
  // of keeping the old index.
  const place = groups.indexOf(standing.group);
  // The setting and the account's own list of pages both have to allow the shop; otherwise its
  // section, whose tap leads to that page, isn't shown.
  const hasShop = LoyaltySettings.enableExchangeShopInLoyalty && Account.has('bonuses', SHOP);
  return (
    <>
      <div className={styles.band} style={colorsOf(standing.group.color)}>
        <TopBadgeSection standing={standing} place={place} />
        {hasShop && <ExchangeShopCardsSection onTap={() => goTo(SHOP)} />}
        <LoyaltyMyCardsSection />
      </div>
      {/* In another wallet the player stands elsewhere. */}
      <GroupPages key={place} groups={groups} first={place} />
    </>
  );
}

interface TopBadgeSectionProps {
  /**
   * Follows whatever standingOf returns, minus the empty case, which Levels has already dealt
   * with.
   */
  standing: NonNullable<ReturnType<typeof standingOf>>;
  place: number;
}

function TopBadgeSection({ standing: { group, level, next }, place }: TopBadgeSectionProps) {
  const tr = useTr();
  // Selected from the user's record here, so the points shown, the progress bar and the remainder
  // all work from the same number.
  const points = useProvider(UserProvider, ({ userModel }) => userModel.loyaltyPoint);
  // The no-break space keeps the amount and its unit on one line. Limits of a level come in as
  // plain numbers, the player's points and the remainder as text with two decimals.
  const xp = (amount: number | string) => `${spaceThousands(String(amount))}\u00a0${tr('LOYALTY_V2.XP')}`;
  // Both the heading and the label of the progress bar, so the bar is announced by the group and
  // level it measures.
  const name = `${group.title} ${level.alias}`;
  const help = (part: string) => tr(`LOYALTY_V2.INFO_HOW_TO_GET_XP.${part}`);
  // A level whose maxPoint isn't above its minPoint shows one limit instead of two, which also
  // keeps the keys of the limits distinct. The remainder is counted from maxPoint: with a level
  // from 100 to 500 and 230.5 points, 269.50 are left. It stops at 0 when the points are already
  // past the maximum, and the whole line is left out when there is no next level.
  return (
    <section className={styles.standing}>
      <div className={styles.hero}>
        <span className={styles.plate}>
          <LevelPicture src={group.picture} color={group.color} place={place} size={60} />
        </span>
        <div>
          <Text as="h2" style="headingB20_24" maxLines={2} className={styles.name}>
            {name}
          </Text>
          <Text style="bodyR14" color="textSoft">
            {tr('LOYALTY_V2.CURRENT_XP')}: <b>{xp(points.toFixed(2))}</b>
          </Text>
          <BlinkWell
            isSmall
            className={styles.help}
            onTap={() => MainNavigator.showAlert(help('TITLE'), { subTitle: help('SUBTITLE_1') })}
          >
            <Icon name="info" size={16} />
            <Text style="bodyM12_16">{help('TITLE')}</Text>
          </BlinkWell>
        </div>
      </div>
      <div className={styles.climb}>
        <div className={styles.ends}>
          {[level.minPoint, ...(level.maxPoint > level.minPoint ? [level.maxPoint] : [])].map((limit) => (
            <Text key={limit} style="bodyR12_16" color="textSoft">
              {xp(limit)}
            </Text>
          ))}
        </div>
        <LoyaltyProgressBar
          isLarge
          label={name}
          value={points}
          min={level.minPoint}
          max={level.maxPoint}
          color="var(--group)"
        />
        {next && (
          <Text style="bodyR13_16" color="textSoft" className={styles.until}>
            <b>{xp(Math.max(0, level.maxPoint - points).toFixed(2))}</b>{' '}
            <span>{`${tr('LOYALTY_V2.UNTIL')} ${next}`}</span>
          </Text>
        )}
      </div>
    </section>
  );
}
