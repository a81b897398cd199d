/*
 * Shows preview cards of the multiples, with a limit of five.
 */
import { ExpressOfTheDayCards } from './previews';

const MOST = 5;

export const Block = () => <ExpressOfTheDayCards limit={MOST} />;
