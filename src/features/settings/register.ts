import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { locator } from '@/init/locator';
import { OddsFormatProvider } from './presentation/odds_format_provider';
import { SettingsProvider } from './presentation/settings_provider';

export function register(): void {
  // Eager, since every time and every price on screen is written by them.
  locator.register(SettingsProvider, () => new SettingsProvider(OrbelSocket), { eager: true });
  locator.register(
    OddsFormatProvider,
    () => new OddsFormatProvider(OrbelSocket, locator.get(SettingsProvider)),
    {
      eager: true,
    },
  );
}
