/*
 * Lays out the row with the provider filter and the search above the games. The choice of
 * providers lives in the product, while the search text belongs to the caller and comes back
 * through onSearch. That text also decides the layout: null shows the filter button beside a
 * closed search, and a string, even an empty one, gives the field its place.
 */
import type { ReactNode } from 'react';
import { CasinoFilterButton } from '@/components/buttons/casino_filter_button';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { AnimatedSearchWidget } from './animated_search_widget';
import type { CasinoProduct } from './casino_product';
import styles from './games_browser.module.css';

interface ProvidersButtonProps {
  product: CasinoProduct;
  categoryId: string;
}

/** Says how many providers are chosen, and leads to their choice. */
export function ProvidersButton({ product, categoryId }: ProvidersButtonProps) {
  // Both results are dropped; the calls are here to render again. The count comes from chosenOf,
  // which depends on the choice and on the providers loaded for this category, so without either
  // call it could go stale.
  useNotifier(product, ({ selectedProviders }) => selectedProviders);
  useNotifier(product.providersOf(categoryId), ({ data }) => data);
  return (
    <CasinoFilterButton
      selectedCount={product.chosenOf(categoryId).length}
      onTap={() => MainNavigator.push('CasinoProvidersPage', { view: product.view, categoryId })}
      onClear={() => product.setSelectedProviders([])}
    />
  );
}

interface CasinoStickyHeaderWidgetProps extends ProvidersButtonProps {
  /** Null while there is no search. */
  text: string | null;
  /**
   * An empty string opens the search or empties its field, and null closes it. On closing, the
   * field sends '' first and null after it, so the last call has to win.
   */
  onSearch: (text: string | null) => void;
  onEnter: () => unknown;
  onFocus: () => void;
  /** At the end of the row. */
  children?: ReactNode;
}

/** The choice of providers and the search, above the games that they narrow down. */
export function CasinoStickyHeaderWidget(props: CasinoStickyHeaderWidgetProps) {
  const { product, categoryId, text, onSearch, onEnter, onFocus, children } = props;
  const tr = useTr();
  return (
    <div className={styles.header}>
      {text === null && <ProvidersButton product={product} categoryId={categoryId} />}
      <AnimatedSearchWidget
        isExpanded={text !== null}
        onToggle={(isExpanded) => onSearch(isExpanded ? '' : null)}
        text={text ?? ''}
        onChanged={onSearch}
        onEnter={onEnter}
        onFocus={onFocus}
        hint={tr('CASINO.GAME.SEARCH_HINT')}
      />
      {children}
    </div>
  );
}
