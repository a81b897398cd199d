/*
 * Where the panel's bridge is there, loads and starts its sync; a failure is only logged.
 */
import { log } from '@/core/log';
import { SportWidgetBridge } from '@/platform/home_screen_panel';

if (SportWidgetBridge.isThere) {
  void import('./sport_widget_sync')
    .then(({ keepPanelUpToDate }) => keepPanelUpToDate())
    .catch((error) => log('home screen', 'SportWidgetConfigSync failed: ', error));
}
