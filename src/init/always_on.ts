import '@/core/app_state/app_state_provider';
import '@/core/preferences/odds_format_provider';
import '@/line/sport_ordering_helper';

// What a feature has to run from the start. All else is loaded with the page that asks for it.
import.meta.glob('../features/*/register.ts', { eager: true });
