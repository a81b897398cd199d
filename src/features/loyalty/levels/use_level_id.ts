import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';
import { LoyaltyGroups, standingOf } from '../shared/loyalty_groups';

/** The player's level. Who has none yet counts as on the first. */
export function useLevelId(): number {
  const groups = useProvider(LoyaltyGroups, ({ data }) => data);
  const levelId = useProvider(UserProvider, ({ userModel }) => userModel.loyaltyLevelId);
  return standingOf(groups ?? [], levelId)?.level.id ?? levelId;
}
