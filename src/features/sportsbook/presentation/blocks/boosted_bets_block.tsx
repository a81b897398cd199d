/*
 * Offers the boosted bets as a block, which takes no settings.
 */
import { BoostedBets } from '../highlights/boosted_bets';

export const Block = () => <BoostedBets />;
