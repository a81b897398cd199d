import { ValueNotifier } from '../notifier';

export const TimeFormatEnum = { hours_12: 0, hours_24: 1 } as const;
export type TimeFormatEnum = (typeof TimeFormatEnum)[keyof typeof TimeFormatEnum];

/** The clock that the player has chosen in the settings. */
export const timeFormat = new ValueNotifier<TimeFormatEnum>(TimeFormatEnum.hours_24);
