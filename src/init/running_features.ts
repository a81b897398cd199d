import { guardTaps } from '@/components/tap_guard/tap_guard';

/** What features have running beside all pages. */
import.meta.glob('../features/*/register.ts', { eager: true });

guardTaps();
