/*
 * Declares one text setting for the edition, under the key `championship.url`.
 */
import { editionSettings } from '@/core/config/feature_settings';
import { text } from '@/core/config/settings';

export const IntegrationsEdition = editionSettings({ championshipUrl: text('championship.url') });
