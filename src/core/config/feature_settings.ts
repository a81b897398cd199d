import type { JsonMap } from '../json';
import { log } from '../log';
import { ValueNotifier } from '../notifier';
import { readSettings, type Settings, type SettingValues } from './settings';

/** In force: the edition's configuration file, the content service's settings, and the partner's rules. */
export const editionDocument = new ValueNotifier<JsonMap>({});
export const cmsDocument = new ValueNotifier<JsonMap>({});
export const partnerDocument = new ValueNotifier<JsonMap>({});

/**
 * The settings that one feature reads. They stand in its `settings.ts`, so that only players who use the
 * feature wait for them. They are read when the feature is loaded, and anew with each new document. A value of
 * a wrong type costs its own setting.
 */
const settingsOf =
  (name: string, document: ValueNotifier<JsonMap>) =>
  <S extends Settings>(settings: S): Readonly<SettingValues<S>> => {
    const read = () => readSettings(settings, document.value, (problem) => log(name, problem));
    const values = read();
    document.addListener(() => Object.assign(values, read()));
    return values;
  };

/** Settings from the edition's configuration file. */
export const editionSettings = settingsOf('Config', editionDocument);
/** Settings from what the content service says of the partner. */
export const cmsSettings = settingsOf('CMSConfig', cmsDocument);
/** Settings from the partner's rules, which come anew with every session. */
export const partnerSettings = settingsOf('PartnerConfig', partnerDocument);
