import { currentFlavorName, type FlavorName } from './flavor';

/** The value of the running edition, where it has one of its own. */
export const getRegion = <T>(common: T, own: Partial<Record<FlavorName, T>> = {}): T =>
  own[currentFlavorName] ?? common;
