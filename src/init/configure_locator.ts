/*
 * Fills the locator with one build function for each shared class. It has to run before the first
 * lookup, and once only, since the locator throws for a class that is entered twice.
 */
import { PrimaryScrollHandlerProvider } from '@/components/bars/primary_scroll_handler_provider';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import {
  CmsConfigRepository,
  GeoApiConfigRepository,
  LocalConfigRepository,
  PageBuilderRepository,
} from '@/core/config/config_repositories';
import { MobileNetworkChecker } from '@/core/http/mobile_network_checker';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { GlobalClock } from '@/core/time/global_clock';
import { ThemeChangerProvider } from '@/theme/theme_changer_provider';
import { locator } from './locator';

/**
 * `eager` loads these modules along with this one, so each `register` can be called below without
 * waiting.
 */
const features = import.meta.glob<{ register(): void }>('../features/*/register.ts', { eager: true });

/** Enters what everything shares, then what each feature adds. Nothing is built yet. */
export function configureBaseLocator(): void {
  for (const repository of [
    LocalConfigRepository,
    CmsConfigRepository,
    GeoApiConfigRepository,
    PageBuilderRepository,
  ]) {
    locator.register(repository, () => new repository());
  }
  locator.register(GlobalClock, () => new GlobalClock());
  locator.register(ThemeChangerProvider, () => new ThemeChangerProvider());
  locator.register(PrimaryScrollHandlerProvider, () => new PrimaryScrollHandlerProvider());
  // `eager` only marks the entry here. It is built by `startEager`, or earlier by whoever asks for
  // it first.
  locator.register(
    AppStateProvider,
    () => new AppStateProvider(MobileNetworkChecker.hasConnection, [OrbelSocket]),
    {
      eager: true,
    },
  );
  for (const { register } of Object.values(features)) register();
}
