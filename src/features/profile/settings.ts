/*
 * Declares the flag that lets the profile overview show its clock.
 */
import { cmsSettings } from '@/core/config/feature_settings';
import { flag } from '@/core/config/settings';

export const ProfileSettings = cmsSettings({
  enableProfileDateTimePicker: flag('app.enableProfileDateTimePicker'),
});
