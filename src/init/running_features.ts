import { guardTaps } from '@/components/tap_guard/tap_guard';
import '@/core/config/currency_rates';

/** What features have running beside all pages. */
import.meta.glob('../features/*/register.ts', { eager: true });

guardTaps();
