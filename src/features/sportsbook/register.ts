/*
 * Calls `guardPrices` once, when this module is first imported.
 */
import { guardPrices } from '@/components/odds/price_guard';

guardPrices();
