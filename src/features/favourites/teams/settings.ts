import { editionSettings } from '@/core/config/feature_settings';
import { text } from '@/core/config/settings';

/** The service that knows all teams, and the key that it knows this client by. */
export const TeamsEdition = editionSettings({
  url: text('statistics.url'),
  key: text('statistics.client_key'),
});
