import { useTr } from '@/components/use_tr';
import type { BonusAcceptanceType } from '../domain/bonus_model';
import { StateBox } from '../shared/state_box';

/** Free spins are "new" where bonuses are "available", and are never activated by a deposit. */
export type BonusStatusType = 'casino' | 'freeSpin';

const WORDS = {
  casino: {
    notClaimed: 'AVAILABLE',
    claimedButHaveNotMadeDeposit: 'ACCEPTED',
    active: 'ACTIVATED',
    undefine: 'AVAILABLE',
  },
  freeSpin: {
    notClaimed: 'NEW',
    claimedButHaveNotMadeDeposit: 'ACCEPTED',
    active: 'ACCEPTED',
    undefine: 'NEW',
  },
} as const satisfies Record<BonusStatusType, Record<BonusAcceptanceType, string>>;

interface BonusStatusProps {
  acceptanceType: BonusAcceptanceType;
  type: BonusStatusType;
  isOver?: boolean;
}

/** The state of a bonus: in the partner's colour while it can be claimed, in green once the player has it. */
export function BonusStatus({ acceptanceType, type, isOver = false }: BonusStatusProps) {
  const tr = useTr();
  if (isOver) return <StateBox text={tr('BONUSES.BONUS_PAGE.OVER')} color="textSoft" />;
  return (
    <StateBox
      text={tr(`BONUSES.BONUS_PAGE.${WORDS[type][acceptanceType]}`)}
      color={acceptanceType === 'notClaimed' ? 'heroText' : 'success'}
    />
  );
}
