import { useTr } from '@/components/use_tr';
import { TwoTabs } from '../shared/two_tabs';
import { BonusRequest } from './bonus_request';
import { BonusRequestHistory } from './bonus_request_history';

/** Asks for a bonus, and shows what has become of earlier requests. */
export function BonusRequestPage() {
  const tr = useTr();
  return (
    <TwoTabs
      name="bonus_request.tab"
      titles={[tr('BONUSES.TABS.SPORTSBOOK.BONUS_REQUEST'), tr('BONUSES.TABS.SPORTSBOOK.REQUEST_HISTORY')]}
    >
      <BonusRequest />
      <BonusRequestHistory />
    </TwoTabs>
  );
}
