import { sportIsBlocked } from '@/account/blockers';
import type { UserModel } from '@/account/user_model';
import { Config } from '@/core/config/config';

const LABELS = 'USER.VERIFICATION_LABEL';
export const SPORT_NO = `${LABELS}.SPORT_NO`;

interface Verification {
  /** The key of what is proven, if anything. */
  verified: string | null;
  /** The keys of what isn't yet. */
  missing: readonly string[];
}

/** Some partners have players verified twice: for the casino by themselves, for sports by a national service. */
export function verificationOf(userModel: UserModel): Verification {
  const { isVerified, isEkengVerified, record } = userModel;
  const isTwofold = record.is_ekeng_verified != null || sportIsBlocked({ userModel });
  if (!isTwofold) {
    return isVerified
      ? { verified: 'USER.USER_PAGE.VERIFIED', missing: [] }
      : { verified: null, missing: ['USER.USER_PAGE.ACCOUNT_NOT_VERIFIED'] };
  }
  const isInCasino = Config.isCasinoEnabled && isVerified;
  const missing = [
    ...(isVerified || !Config.isCasinoEnabled ? [] : [`${LABELS}.CASINO_NO`]),
    ...(isEkengVerified || !Config.isSportEnabled ? [] : [SPORT_NO]),
  ];
  if (missing.length === 0) return { verified: 'USER.USER_PAGE.VERIFIED', missing };
  const verified = isInCasino ? `${LABELS}.CASINO_YES` : isEkengVerified ? `${LABELS}.SPORT_YES` : null;
  return { verified, missing };
}
