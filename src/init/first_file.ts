import '@/core/app_state/app_state_provider';
import '@/core/preferences/odds_format_provider';
import '@/features/lock/shared/lock_guard';

// What must run from the start. Whatever is imported here makes every player wait longer for the first price.
