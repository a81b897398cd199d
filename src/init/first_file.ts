import '@/core/app_state/app_state_provider';
import '@/core/preferences/odds_format_provider';
import '@/features/lock/shared/lock_guard';
import { HomePage } from '@/features/home/presentation/home_page';
import { enterFirstPage } from '@/navigation/page_registry';

/*
 * What must run from the start, and the page that mostly comes first. Whatever is imported here makes every player wait
 * longer for the first price.
 */

enterFirstPage('HomePage', HomePage);
