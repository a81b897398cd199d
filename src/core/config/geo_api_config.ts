import { aNumber, aText, type JsonMap } from '../json';
import { type ChangeNotifier, ValueNotifier } from '../notifier';
import { readSettings, setting } from './settings';

const SETTINGS = {
  countryCode: setting('countryCode', aText, null),
  countryName: setting('countryName', aText, null),
  // The client has no use for these. But a value of another type shows that something else has answered.
  ipAddress: setting('ipAddress', aText, null),
  latitude: setting('latitude', aNumber, null),
  longitude: setting('longitude', aNumber, null),
  region: setting('Region', aText, null),
  statusCode: setting('statusCode', aText, null),
  statusMessage: setting('statusMessage', aText, null),
  zipCode: setting('zipCode', aText, null),
};

/** Throws at the first value of a wrong type. */
export const readGeoAnswer = (document: JsonMap) =>
  readSettings(SETTINGS, document, (problem) => {
    throw new TypeError(problem);
  });

const country = new ValueNotifier<string | null>(null);

/** Where the player is, by the address of the connection. */
export const GeoApiConfig = {
  ...readGeoAnswer({}),

  setFromMap(document: JsonMap): void {
    Object.assign(GeoApiConfig, readGeoAnswer(document));
    country.value = GeoApiConfig.countryCode;
  },
  /** Tells when the player turns out to be in another country than was known. */
  countryChanges: country as ChangeNotifier,
};
