import { MapParsingHelper } from '@/values/map_parsing';
import { CMSConfig } from '../config/cms_config';
import { asMap } from '../json';
import { HiveService } from '../storage/hive_service';

/** The player's odds format, else the partner's: as prices are shown, and as bets and outside pages are told. */
export const getOddFormatCode = (): number =>
  HiveService.getFromMain(
    'ODDS_FORMAT',
    MapParsingHelper.parseInt(asMap(CMSConfig.app.preferences).oddFormat),
  );
