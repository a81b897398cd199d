import { tr, translations } from '@/core/language/tr';
import { useNotifier } from './use_provider';

/** `tr` for views: they are drawn anew when the language changes, or the currency of sums, and keep their state. */
export function useTr(): typeof tr {
  useNotifier(translations, ({ version }) => version);
  return tr;
}

/** For a view whose texts come from functions that it calls: draws it anew as `useTr` does. */
export const useLanguage = (): void => void useTr();
