import { DateFormats, TimeSystem } from '@/core/time/time_system';

/** From the first moment of a day to the last of another, in the player's time zone. */
export interface Period {
  start: Date;
  end: Date;
}

const write = (day: Date) => TimeSystem.toTimeFromDateTime(day, DateFormats.dateWithoutTime);

export const periodText = ({ start, end }: Period): string => `${write(start)} - ${write(end)}`;
