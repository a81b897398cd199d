/*
 * Shows the two filter buttons in both of their states, with nothing chosen and with something
 * chosen, and taps that do nothing.
 */
import { CasinoFilterButton } from './casino_filter_button';
import { FiltersButton } from './filters_button';

const open = () => {};

export const OfLists = () => (
  <>
    <FiltersButton hasFilters={false} onTap={open} /> <FiltersButton hasFilters onTap={open} />
  </>
);

export const OfGames = () => (
  <>
    <CasinoFilterButton selectedCount={0} onTap={open} onClear={open} />{' '}
    <CasinoFilterButton selectedCount={3} onTap={open} onClear={open} />
  </>
);
