/*
 * Draws the head of the profile in two forms: a short one for the overview, and a full one with a
 * button to change the avatar. It subscribes to UserProvider and QuickActionsProvider, and derives
 * from the user's record, the partner's navigation and the offered account pages which parts
 * appear. While the user's id is empty, skeletons stand in for the name and number, and nothing is
 * said about verification. Tapping something unverified leads either to the verification offer for
 * sport or to the `verify-account` page.
 */
import { casinoIsBlocked, sportIsBlocked } from '@/account/blockers';
import { QuickActionsProvider } from '@/account/quick_actions_provider';
import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { ClockWidget } from '@/components/clock/clock_widget';
import { Icon } from '@/components/icons/icon';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { AccountSettings } from '@/core/config/account_settings';
import { getRegion } from '@/core/config/get_region';
import { offerVerification } from '@/features/login/shared/may_use';
import { LevelProgress } from '@/features/loyalty/shared/level_progress';
import { copy } from '@/navigation/copy';
import { MainNavigator } from '@/navigation/main_navigator';
import { UserAvatar } from '../avatar/user_avatar';
import { ProfileSettings } from '../settings';
import { Account } from '../shared/account';
import { SPORT_NO, verificationOf } from '../shared/verification';
import styles from './profile_header.module.css';

/** Whether the header says if the player may have bonuses, where there are any. */
const tellsOfBonuses = getRegion(true, { orvane: false });

/**
 * Used while the record isn't known: the null hides the verified mark and the empty list hides the
 * tiles, so a player isn't called unverified before their data is there.
 */
const NOTHING_SAID = { verified: null, missing: [] };

/**
 * Besides what is said below, `isOverview` shrinks the avatar from 64 to 34 and takes away its
 * button, cuts the name to one line instead of two, and leaves out the bonus label.
 */
interface ProfileHeaderProps {
  /** With the player's level and the time, where the partner has them. */
  isOverview?: boolean;
  /** Called when the arrow is tapped. Without it there is no arrow. */
  onTap?: () => unknown;
}

/** The player's name and number, and what of their account is verified. */
export function ProfileHeader({ isOverview = false, onTap }: ProfileHeaderProps) {
  const tr = useTr();
  const user = useProvider(UserProvider, ({ userModel }) => userModel);
  // Decides only whether the notice above the name is shown. Sport has its own check in `verify`.
  const isBlocked = useProvider(UserProvider, casinoIsBlocked);
  // While this is on, the name is drawn as one asterisk per character of its length, so "Ann Lee"
  // becomes seven asterisks. The ID stays readable and can still be copied.
  const isIncognito = useProvider(QuickActionsProvider, (actions) => actions.isIncognito);
  // Guards both the verified mark and the tiles for what is missing. A tile's tap may open
  // `verify-account`, so tiles must not appear where that page isn't offered.
  const canVerify = Account.has('profile', 'verify-account');
  // Without a network the player is known, but not their record.
  const isKnown = user.id !== '';
  // By the partner's document: players who may have no bonuses have none of these pages.
  const bonusPages = AccountSettings.accountNavigation.bonuses?.pages ?? [];
  // Only the session tells whether the partner has levels. Until then their place is kept above the buttons for
  // money.
  const hasLevels = isKnown
    ? Account.has('bonuses', 'loyalty-points')
    : bonusPages.includes('loyalty-points');
  // `verified` and the entries of `missing` are translation keys. An entry of `missing` is also
  // the React key of its tile and the argument of `verify`, which compares it with SPORT_NO;
  // passing the translated text instead would break that comparison.
  const { verified, missing } = isKnown ? verificationOf(user) : NOTHING_SAID;
  // Where players have to be verified before they may bet, that can't be done here.
  const verify = (what: string) =>
    what === SPORT_NO && sportIsBlocked({ userModel: user })
      ? offerVerification('sport')
      : Account.open('verify-account');
  // Levels and clock appear in the overview alone, the bonus label outside it alone. The label
  // also needs a region that tells of bonuses, at least one bonus page from the partner and a
  // verified player; an unverified one sees no label rather than a "not allowed".
  return (
    <div className={styles.header}>
      {isBlocked && (
        <Text as="p" style="bodyM14" className={styles.notice}>
          {tr('USER_PROFILE.IF_NOT_VERIFIED')}
        </Text>
      )}
      <div className={styles.who}>
        {isOverview ? <UserAvatar size={34} /> : <AvatarButton />}
        <div className={styles.names}>
          <Text as="h2" style="headingS16_20" maxLines={isOverview ? 1 : 2} dir="auto">
            {!isKnown && <SkeletonBlock width={140} height={14} />}
            <span>{isIncognito ? '*'.repeat(user.fullName.length) : user.fullName}</span>
          </Text>
          <div className={styles.line}>
            <BlinkWell
              isSmall
              className={styles.id}
              isEnabled={isKnown}
              onTap={() => copy(user.id, 'USER.USER_WIDGET.ID_IN_BUFFER')}
            >
              <Text style="bodyR12_16">{`ID ${user.id}`}</Text>
              {!isKnown && <SkeletonBlock width={32} height={10} />}
              <Icon name="copy" size={14} />
            </BlinkWell>
            {canVerify && verified && (
              <span className={styles.verified}>
                <Icon name="success" size={14} />
                <Text style="bodyM12_16">{tr(verified)}</Text>
              </span>
            )}
          </div>
          {tellsOfBonuses && bonusPages.length > 0 && !isOverview && user.isVerified && (
            <BonusEligibleLabel isAllowed={user.isBonusAllowed} />
          )}
        </div>
        {onTap && (
          <BlinkWell className={styles.more} label={tr('MY_PROFILE')} onTap={onTap}>
            <Icon name="next" />
          </BlinkWell>
        )}
      </div>
      {isOverview && hasLevels && <LevelProgress onTap={() => Account.open('loyalty-points')} />}
      {isOverview && ProfileSettings.enableProfileDateTimePicker && (
        <ClockWidget dateTimePattern="EEE, d MMMM yyyy" />
      )}
      {canVerify && missing.length > 0 && (
        <div className={styles.missing}>
          {missing.map((title) => (
            <BlinkWell key={title} className={styles.tile} onTap={() => verify(title)}>
              <span>
                <Icon name="clear" size={16} />
                <Text style="bodyM12_16" maxLines={1}>
                  {tr(title)}
                </Text>
              </span>
              <Text style="bodyS13_16" className={styles.link}>
                {tr('USER.USER_WIDGET.VERIFY_NOW')}
              </Text>
            </BlinkWell>
          ))}
        </div>
      )}
    </div>
  );
}

/**
 * Takes the place of the plain avatar outside the overview and pushes the page where the picture
 * is changed.
 */
const AvatarButton = () => (
  <BlinkWell
    className={styles.avatar}
    label={useTr()('USER.AVATAR.TITLE')}
    onTap={() => MainNavigator.push('UserChangeAvatarPage')}
  >
    <UserAvatar size={64} />
    <span className={styles.badge}>
      <Icon name="edit" size={14} />
    </span>
  </BlinkWell>
);

/**
 * Puts the verdict in a span of its own, so that it can be coloured apart from the title. With
 * `isAllowed` false its key is `USER.USER_PAGE.BONUS_ELIGIBLE.NOT_ALLOWED`; the header's test
 * reads the last part of that key.
 */
function BonusEligibleLabel({ isAllowed }: { isAllowed: boolean }) {
  const tr = useTr();
  const texts = 'USER.USER_PAGE.BONUS_ELIGIBLE';
  return (
    <Text style="bodyM12_16" color="textSoft">
      {tr(`${texts}.TITLE`)}
      <span className={isAllowed ? styles.allowed : styles.notAllowed}>
        {tr(`${texts}.${isAllowed ? 'ALLOWED' : 'NOT_ALLOWED'}`)}
      </span>
    </Text>
  );
}
