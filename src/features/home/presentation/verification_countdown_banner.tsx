import { useEffect, useReducer } from 'react';
import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { LanguageSystem } from '@/core/language/language_system';
import { now } from '@/core/time/now';
import { readMoment } from '@/core/time/time_system';
import styles from './verification_countdown_banner.module.css';

const HOUR_MS = 3_600_000;
const DAY_MS = 24 * HOUR_MS;
/** How long new players have to prove who they are, from the day of registration on. */
const DAYS = 30;

/** The code of the account's pages isn't part of the start. */
const verify = async () => (await import('@/features/profile/shared/open_verification')).openVerification();

/** "19 days", and on the last day "5 hours". */
function inWords(ms: number): string {
  const [unit, count] = ms < DAY_MS ? ['hour', Math.ceil(ms / HOUR_MS)] : ['day', Math.trunc(ms / DAY_MS)];
  const words = { style: 'unit', unit, unitDisplay: 'long' } as const;
  return new Intl.NumberFormat(LanguageSystem.getIntlCode(), words).format(count);
}

/** How much of that time is left; null where the day of registration isn't known. */
function timeLeft(regDate: string): number | null {
  const joined = readMoment(regDate);
  return joined === null ? null : joined + DAYS * DAY_MS - now();
}

/** How many days a new player has left to prove who they are. */
export function VerificationCountdownBanner() {
  const tr = useTr();
  const isVerified = useProvider(UserProvider, ({ userModel }) => userModel.isVerified);
  const regDate = useProvider(UserProvider, ({ userModel }) => userModel.regDate);
  const [, tick] = useReducer((hours: number) => hours + 1, 0);
  useEffect(() => {
    const timer = setInterval(tick, HOUR_MS);
    return () => clearInterval(timer);
  }, []);
  const left = timeLeft(regDate);
  if (isVerified || left === null) return null;
  return (
    <BlinkWell className={styles.banner} onTap={verify}>
      <Icon name="warning" size={20} />
      <Text style="bodyM12_16">
        {left > 0
          ? tr('HOME.VERIFICATION_COUNTDOWN_WARNING', { time: inWords(left) })
          : tr('HOME.VERIFICATION_EXPIRED_WARNING')}
      </Text>
    </BlinkWell>
  );
}
