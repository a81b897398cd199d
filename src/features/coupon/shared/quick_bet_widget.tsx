/*
 * Shows whether quick bet is on, and lets the player change that. Both widgets go by the coupon's
 * `quickBet`, where null means off, and keep no copy of their own, so they can't disagree. Turning
 * it on leads through the edit sheet, while turning it off sets null, from the bar only after a
 * question.
 */
import { useLayoutEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { CustomSwitchWidget } from '@/components/switchers/custom_switch_widget';
import { Money } from '@/components/text/money';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { usePlace } from '@/navigation/route_context';
import { SlipEdition } from '../edition_settings';
import { CouponProvider } from './coupon_provider';
import { showQuickBetEditWidget } from './open_slip';
import styles from './quick_bet_widget.module.css';
import { SlipFront } from './slip_front';

const edit = (): Promise<void> => showQuickBetEditWidget();

/** While quick bet is on, a tap on a price is a bet: this bar says so, and what each costs. */
export function QuickBetWidget() {
  const tr = useTr();
  const coupon = useProviderItself(CouponProvider);
  const quickBet = useProvider(CouponProvider, (slip) => slip.quickBet);
  const front = useProviderItself(SlipFront);
  const place = usePlace();
  const isOn = quickBet !== null;
  // Tells the front of the slip that a bar is up at this place. What `showBar` returns is the
  // cleanup, which runs when quick bet goes off, the place changes or the widget goes away.
  // Depending on `isOn` instead of `quickBet` keeps a mere change of stake from running it again.
  // As a hook, it has to stand above the early return.
  useLayoutEffect(() => (isOn ? front.showBar(place) : undefined), [isOn, front, place]);
  if (!quickBet) return null;
  const text = (name: string) => tr(`BETSLIP_BOTTOM_BAR.DISABLE_ALERT.${name}`);
  const turnOff = () =>
    MainNavigator.showAlert(text('TITLE'), {
      subTitle: text('SUB_TITLE'),
      confirmButton: {
        title: text('CONFIRM_BUTTON'),
        style: 'destructive',
        // Once `quickBet` is null, the bar renders nothing and its effect is cleaned up.
        onTap: () => coupon.setQuickBet(null),
      },
      cancelButton: { title: text('CANCEL_BUTTON'), style: 'cancel' },
    });
  return (
    <div className={styles.bar} role="status" data-testid="quick_bet_bar">
      <Icon name="quickBet" size={20} />
      <Text style="bodyS14" maxLines={2} className={styles.text}>
        {tr('COUPON.QUICK_BET2.TYPE_INFO_TEXT')}
      </Text>
      <Text as="b" style="bodyB16_24">
        <Money amount={quickBet.stake} />
      </Text>
      <BlinkWell className={styles.button} label={tr('COMMON.EDIT')} onTap={edit}>
        <Icon name="edit" size={20} />
      </BlinkWell>
      <BlinkWell className={styles.button} label={text('CONFIRM_BUTTON')} onTap={turnOff}>
        <Icon name="close" size={20} />
      </BlinkWell>
    </div>
  );
}

/** Turns quick bet on and off, for players of partners who have it, and not while a placed bet is being edited. */
export function QuickBetSwitcherWidget() {
  const tr = useTr();
  const coupon = useProviderItself(CouponProvider);
  // Moving the switch to on only opens the edit sheet. This stays false until the coupon has a
  // quick bet, so a sheet that is left without setting one leaves the switch off.
  const isOn = useProvider(CouponProvider, ({ quickBet }) => quickBet !== null);
  const isEditing = useProvider(CouponProvider, (slip) => slip.isEditing);
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  // Stands below all hooks, since their order must be the same whether or not the switch is shown.
  if (!SlipEdition.isQuickBetEnabled || !isLoggedIn || isEditing) return null;
  const text = (name: string) => tr(`COUPON.QUICK_BET2.INFO.${name}`);
  return (
    <div className={styles.switcher}>
      <Text style="bodyR14">{tr('COUPON.QUICK_BET2.CHECKBOX_TITLE')}</Text>
      <BlinkWell
        isSmall
        className={styles.info}
        label={tr('COMMON.ABOUT', { name: tr('COUPON.QUICK_BET2.CHECKBOX_TITLE') })}
        onTap={() => MainNavigator.showAlert(text('TITLE'), { subTitle: text('SUB_TITLE') })}
      >
        <Icon name="info" size={20} />
      </BlinkWell>
      <CustomSwitchWidget
        isTitleHidden
        title={tr('COUPON.QUICK_BET2.CHECKBOX_TITLE')}
        value={isOn}
        onChanged={(value) => (value ? edit() : coupon.setQuickBet(null))}
      />
    </div>
  );
}
