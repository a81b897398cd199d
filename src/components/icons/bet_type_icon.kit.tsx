/*
 * Shows `BetTypeIcon` in its three types, at the default size.
 */
import { BetTypeIcon } from './bet_type_icon';

export const Types = () => (
  <>
    <BetTypeIcon type="single" /> <BetTypeIcon type="multiple" /> <BetTypeIcon type="system" />
  </>
);
