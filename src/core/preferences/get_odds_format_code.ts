import { HiveService } from '../storage/hive_service';

/** The player's odds format, as bets and outside pages want it. */
export const getOddFormatCode = (): number => HiveService.getFromMain('ODDS_FORMAT', 0);
