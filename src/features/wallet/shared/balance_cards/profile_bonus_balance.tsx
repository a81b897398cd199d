/*
 * Shows the player's balances as one or two cards, which share a frame with a title, a large sum
 * and a button that hides the sums. The account's record comes from `UserProvider`, and the hiding
 * from `QuickActionsProvider`, so both cards follow the same state. The setting for separate
 * bonuses decides how the bonus card is split, and on which card the frozen sum stands. Every
 * amount is drawn by `Sum`, which holds it back until the player's record has come.
 */
import type { ReactNode } from 'react';
import { QuickActionsProvider } from '@/account/quick_actions_provider';
import { UserProvider } from '@/account/user_provider';
import { freeBalance, usualProduct } from '@/account/wallets';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon, type IconName } from '@/components/icons/icon';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { OwnMoney } from '@/components/text/own_money';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { BetSettings } from '@/core/config/bet_settings';
import { Config } from '@/core/config/config';
import { balanceNames, hasTwoBalances } from '@/navigation/app_bar/balance_box';
import { MainNavigator } from '@/navigation/main_navigator';
import { WalletSettings } from '../../settings';
import styles from './profile_bonus_balance.module.css';

/** What the player has, a card for their own money and one for that of bonuses. */
export function ProfileBonusBalance() {
  // Without bonuses the second card is missing, so the main card has to take over a frozen sum.
  const isBonusAllowed = useProvider(UserProvider, ({ userModel }) => userModel.isBonusAllowed);
  return (
    <div className={styles.cards}>
      <MainBalanceCard />
      {isBonusAllowed && <BonusBalanceCard />}
    </div>
  );
}

/**
 * A function, so that the settings are read at each render and not once when the module loads.
 */
const isShownSeparately = () => Config.isGambleEnabled && WalletSettings.showSeparatelyBonuses;

function MainBalanceCard() {
  const tr = useTr();
  const user = useProvider(UserProvider, ({ userModel }) => userModel);
  // With separate bonuses, a frozen sum of 0 still gets its row here. Without them, 0 gets none,
  // and 20 gets one only if the player may have no bonuses. Null isn't 0 and would pass that test,
  // so the row itself checks for it.
  const { frozenBalance, isBonusAllowed } = user;
  // Title and amount both go by this one product, so the card can't name one balance and show the
  // other.
  const product = usualProduct();
  // Otherwise the frozen sum stands on the card of the bonuses, if there is one.
  const isHere = isShownSeparately() || (!isBonusAllowed && frozenBalance !== 0);
  return (
    <BaseBalanceCard
      kind="main"
      title={tr(hasTwoBalances() ? balanceNames[product] : 'PROFILE_BONUS_BALANCE.MAIN_BALANCE')}
      amount={freeBalance(user, product)}
    >
      <div className={styles.actions}>
        <CardActionButton
          icon="plus"
          text={tr('USER.USER_WIDGET.DEPOSIT')}
          onTap={() => MainNavigator.push('WalletsPage', { page: 'deposit' })}
        />
        <CardActionButton
          icon="cashOut"
          text={tr('USER.USER_WIDGET.WITHDRAW')}
          onTap={() => MainNavigator.push('WalletsPage', { page: 'withdraw' })}
        />
      </div>
      {isHere && frozenBalance !== null && (
        <Row label={tr('USER.USER_WIDGET.FROZEN_DEPOSIT')} amount={frozenBalance} />
      )}
    </BaseBalanceCard>
  );
}

/**
 * The frozen sum has a row here only when bonuses aren't shown separately, which is when the main
 * card leaves it out for players with bonuses.
 */
function BonusBalanceCard() {
  const tr = useTr();
  const user = useProvider(UserProvider, ({ userModel }) => userModel);
  const title = tr('USER.USER_WIDGET.BONUS_BALANCE');
  // A bonus of 10 with winnings of 5 gives 15, in the heading and, unless bonuses are shown
  // separately, in the first row. The separate rows have fields of their own and aren't computed
  // from this sum. `bonusMoney` isn't part of it either.
  const sum = user.bonusBalance + user.bonusWinBalance;
  return (
    <BaseBalanceCard kind="bonus" title={title} amount={sum}>
      <div className={styles.parts}>
        {isShownSeparately() ? (
          <>
            <Row label={tr('USER.USER_WIDGET.BONUS_BALANCE_SPORT')} amount={user.sportBonus} />
            <Row label={tr('USER.USER_WIDGET.BONUS_BALANCE_CASINO')} amount={user.bonusCasinoBalance} />
          </>
        ) : (
          <>
            <Row label={title} amount={sum} />
            {user.frozenBalance !== null && user.frozenBalance > 0 && (
              <Row label={tr('USER.USER_WIDGET.FROZEN_DEPOSIT')} amount={user.frozenBalance} />
            )}
          </>
        )}
        {BetSettings.isFrenchFreebetEnabled && (
          <Row label={tr('PROFILE_BONUS_BALANCE.BONUS_MONEY')} amount={user.bonusMoney} />
        )}
      </div>
    </BaseBalanceCard>
  );
}

/** The same number of stars for each sum, or they would tell how large it is. */
const STARS = '*****';

interface BaseBalanceCardProps {
  /**
   * Reaches the page only as `data-kind`, by which styles can tell the cards apart.
   */
  kind: 'main' | 'bonus';
  title: string;
  amount: number;
  children: ReactNode;
}

/**
 * The button on either card switches the setting for both, since it is kept in the provider and
 * not in the card. The sums aren't told of it here: `Sum` hands the amount and the stars to
 * `OwnMoney`.
 */
function BaseBalanceCard({ kind, title, amount, children }: BaseBalanceCardProps) {
  const tr = useTr();
  const actions = useProvider(QuickActionsProvider);
  const { isIncognito } = actions;
  return (
    <section className={styles.card} data-kind={kind} aria-label={title}>
      <div className={styles.head}>
        <Text style="bodyR14_20">{title}</Text>
        <BlinkWell
          isSmall
          label={tr('USER.HIDE_BALANCE')}
          aria-pressed={isIncognito}
          onTap={() => actions.updateIncognitoSetting(!isIncognito)}
        >
          <Icon name={isIncognito ? 'eyeOff' : 'eye'} size={22} />
        </BlinkWell>
      </div>
      <Text style="headingB20_24" className={styles.amount}>
        <Sum amount={amount} isRolling />
      </Text>
      {children}
    </section>
  );
}

/** A sum of the player's. A grey place until their record is there. */
function Sum(props: { amount: number; isRolling?: boolean }) {
  // An empty id means that there is no record yet. Without this check, the amounts of the empty
  // model would look like the player's own.
  const isKnown = useProvider(UserProvider, ({ userModel }) => userModel.id !== '');
  return isKnown ? <OwnMoney {...props} stars={STARS} /> : <SkeletonBlock width={56} height={14} />;
}

interface CardActionButtonProps {
  icon: IconName;
  text: string;
  onTap: () => unknown;
}

/**
 * The fixed style and class come after the spread props, so a caller's props can't replace them.
 */
const CardActionButton = ({ icon, ...rest }: CardActionButtonProps) => (
  <NorvoButton {...rest} style="quiet" className={styles.action} icon={<Icon name={icon} size={18} />} />
);

/**
 * Takes no null: callers check `frozenBalance` before they make a row. Only the large sum of a
 * card is set to roll, not those in rows.
 */
const Row = ({ label, amount }: { label: string; amount: number }) => (
  <div className={styles.row}>
    <Text style="bodyR12_16">{label}</Text>
    <Text style="bodyS14_16">
      <Sum amount={amount} />
    </Text>
  </div>
);
