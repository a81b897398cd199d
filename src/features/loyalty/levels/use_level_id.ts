import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';
import { LoyaltyGroups, standingOf } from '../shared/loyalty_groups';

/** The player's level. Players who have none yet stand on the first. */
export function useLevelId(): number {
  const groups = useProvider(LoyaltyGroups, ({ data }) => data);
  const levelId = useProvider(UserProvider, ({ userModel }) => userModel.loyaltyLevelId);
  return standingOf(groups ?? [], levelId)?.level.id ?? levelId;
}
