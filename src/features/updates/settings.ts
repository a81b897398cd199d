/*
 * Reads the update settings from the edition's document. Missing versions become '0.0.0', which is
 * not greater than any usual installed version, and a missing extra message is null.
 */
import { editionSettings } from '@/core/config/feature_settings';
import { group, list, recordOf, setting, text } from '@/core/config/settings';
import { aText } from '@/core/json';

export const UpdatesEdition = editionSettings({
  versions: group('versions', { min: text('min', '0.0.0'), last: text('current', '0.0.0') }),
  androidOldPackages: list('platforms.android.old_packages', aText),
  extraMessage: setting(
    'extra_message',
    recordOf({ type: text('type'), whereLessThan: text('where_less_than'), url: text('url') }),
    null,
  ),
});
