import { BoostedBets } from '../../shared/highlights/boosted_bets';

export const Block = () => <BoostedBets />;
