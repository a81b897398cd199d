import '@/account/currency_rates';
import { guardTaps } from '@/components/tap_guard/tap_guard';
import { tryOtherAddresses } from '@/core/orbel/other_addresses';
import { followTimeZone } from '@/core/time/time_zone';
import { restOutOfSight } from '@/line/rest_out_of_sight';
import { holdFocus } from '@/navigation/hold_focus';
import { keepScroll } from '@/navigation/kept_scroll';
import { followKeyboard } from '@/navigation/keyboard_inset';
import { followTextSize } from '@/theme/text_size';

/** What features have running beside all pages. Styles would cost the start a round of requests: they belong elsewhere. */
import.meta.glob('../features/*/register.ts', { eager: true });

tryOtherAddresses();
guardTaps();
followTimeZone();
restOutOfSight();
followKeyboard();
holdFocus();
keepScroll();
followTextSize();
