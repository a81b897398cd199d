import { useEffect } from 'react';
import { useNotifier } from '@/components/use_provider';
import { CasinoUrls } from '../shared/casino_urls';
import type { CasinoProduct } from './casino_product';

/**
 * Has the games of a category loaded, and anew with another choice of providers or another language. The view is drawn
 * anew once `product.isNoneOffered` can be answered.
 */
export function useOpenCategory(product: CasinoProduct, categoryId: string): void {
  const selected = useNotifier(product, ({ selectedProviders }) => selectedProviders);
  useNotifier(product.providersOf(categoryId), ({ data }) => data);
  // This address names the language.
  const { base } = CasinoUrls;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the choice and the address change what is asked for
  useEffect(() => void product.open(categoryId), [product, categoryId, selected, base]);
}
