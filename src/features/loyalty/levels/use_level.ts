import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';
import { LoyaltyGroups, type LoyaltyLevel, standingOf } from '../shared/loyalty_groups';

/** The player's level, by its number and its place on the ladder. Players who have none yet stand on the first. */
export function useLevel(): Pick<LoyaltyLevel, 'id' | 'order'> {
  const groups = useProvider(LoyaltyGroups, ({ data }) => data);
  const id = useProvider(UserProvider, ({ userModel }) => userModel.loyaltyLevelId);
  return standingOf(groups ?? [], id)?.level ?? { id, order: 0 };
}
