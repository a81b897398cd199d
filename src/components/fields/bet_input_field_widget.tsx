import type { ReactNode } from 'react';
import { UserProvider } from '@/account/user_provider';
import { PredefinedController } from '@/bets/predefined_controller';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { SessionUserData } from '@/core/session/session_user_data';
import { toTimes } from '@/values/text';
import { PredefinedRow } from '../common/predefined_row';
import { Text } from '../text/text';
import { useProvider } from '../use_provider';
import styles from './bet_input_field_widget.module.css';
import { CustomTextField } from './custom_text_field';
import { moneyInput, oddsInput, wholeSum } from './formats';
import { InDock } from './quick_amounts_dock';
import { useSteadyFocus } from './use_steady_focus';

interface BetInputFieldWidgetProps {
  value: string;
  onChanged: (text: string) => void;
  /** Only read out, unless `isLabelShown`. */
  label: string;
  isLabelShown?: boolean;
  hint?: string;
  /** How often the amount is paid. If that is more than once, it is shown beside the field. */
  count?: number;
  errorText?: string;
  isEnabled?: boolean;
  /** What "all in" takes, if not the main balance; null where nobody knows. */
  room?: () => number | null;
  /** Only a stake has quick amounts. "sum": money that nobody pays yet. */
  kind?: 'stake' | 'sum' | 'odds';
  autoFocus?: boolean;
  onSubmitted?: () => void;
  /** Buttons beside the field. */
  children?: ReactNode;
}

/** The field for a stake, or for odds: centred, with a keyboard of digits. */
export function BetInputFieldWidget({
  value,
  label,
  isLabelShown = false,
  count = 1,
  errorText = '',
  kind = 'stake',
  isEnabled = true,
  room,
  onChanged,
  children,
  ...field
}: BetInputFieldWidgetProps) {
  const isStake = kind === 'stake';
  const { isInUse, onFocus, onBlur } = useSteadyFocus();
  // The wallet is about to change, or the player's record isn't here yet: what is typed now would be another sum then.
  const isBetween = useProvider(
    UserProvider,
    ({ isSwitchingSession, isLoggedIn, userModel }) =>
      isStake && (isSwitchingSession || (isLoggedIn && !userModel.id)),
  );
  const side = (isHidden: boolean) =>
    count > 1 && (
      <Text style="bodyS16_16" color="textSoft" className={styles.side} aria-hidden={isHidden}>
        {toTimes(count)}
      </Text>
    );
  return (
    <div className={styles.row}>
      <CustomTextField
        {...field}
        {...(kind === 'odds' ? oddsInput : moneyInput)}
        {...(isStake && { tidy: wholeSum })}
        value={value}
        isEnabled={isEnabled && !isBetween}
        onChanged={onChanged}
        label={label}
        isLabelHidden={!isLabelShown}
        isValid={!errorText}
        errorText={errorText}
        onFocus={onFocus}
        onBlur={onBlur}
        // A hidden copy of the suffix, so that the amount stays in the middle. Beside a long one the hint needs its room.
        prefix={(value || count < 100) && side(true)}
        suffix={side(false)}
      />
      {children}
      {isStake && isInUse && (
        <InDock>
          <QuickAmounts count={count} room={room} onPicked={onChanged} />
        </InDock>
      )}
    </div>
  );
}

interface QuickAmountsProps {
  count: number;
  room: (() => number | null) | undefined;
  onPicked: (text: string) => void;
}

function QuickAmounts({ count, room, onPicked }: QuickAmountsProps) {
  const { predefinedCouponModel } = useProvider(PredefinedController);
  const balance = useProvider(UserProvider, ({ isLoggedIn, userModel }) =>
    isLoggedIn && userModel.id ? userModel.mainBalance : null,
  );
  const most = room ? room() : balance;
  return (
    <PredefinedRow
      amounts={predefinedCouponModel}
      balance={most === null ? undefined : most / count}
      onPicked={(amount) => {
        MainAnalytic.couponPredefinedAmount(amount, SessionUserData.currency);
        onPicked(amount);
      }}
    />
  );
}
