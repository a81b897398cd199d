import { OddsFormat } from '@/values/odds_format';
import { CMSConfig } from '../config/cms_config';
import { asInt, asList, asMap } from '../json';
import { HiveService } from '../storage/hive_service';

/** The formats that the partner permits, in the partner's order; all formats where none are named. */
export function oddFormats(): readonly OddsFormat[] {
  const named = asList(CMSConfig.sportsbook.oddFormats)
    .map((entry) => OddsFormat.fromMap(asMap(entry)))
    .filter((format) => format !== OddsFormat.unknown);
  return named.length ? [...new Set(named)] : OddsFormat.available;
}

/**
 * The player's odds format, or else the partner's. Prices are shown in it, and it is sent along
 * with bets and to outside pages.
 */
export function getOddFormatCode(): number {
  const wanted = HiveService.getFromMain('ODDS_FORMAT', asInt(asMap(CMSConfig.app.preferences).oddFormat));
  const permitted = oddFormats();
  return permitted.some(({ code }) => code === wanted) ? wanted : (permitted[0]?.code ?? wanted);
}
