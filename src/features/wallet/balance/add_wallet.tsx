/*
 * Lets the player pick a currency for a new wallet, and hands the tapped code to the parent, which
 * does the rest. The search text is the only state, and the list is filtered from it at each
 * render.
 */
import { useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { CurrencyCoin } from '@/components/common/currency_coin';
import { Icon } from '@/components/icons/icon';
import { TypedSearchField } from '@/components/search/typed_search_field';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import styles from './balance_panel.module.css';

/** This many currencies can still be looked through without a search. */
const FEW = 7;

interface AddWalletProps {
  /**
   * The codes serve as React keys too, so each may occur only once.
   */
  currencies: readonly string[];
  onBack: () => void;
  onChosen: (currency: string) => void;
}

export function AddWallet({ currencies, onBack, onChosen }: AddWalletProps) {
  const tr = useTr();
  const [search, setSearch] = useState('');
  // Spaces around the search and the case of letters don't count: " us" finds "USD". An empty
  // search is part of every code, so all currencies are shown at first, and also where there are 7
  // or fewer and the search field is left out.
  const found = currencies.filter((code) => code.toLowerCase().includes(search.trim().toLowerCase()));
  return (
    <>
      <BlinkWell className={styles.head} onTap={onBack}>
        <Icon name="back" size={20} />
        <Text style="bodyS14">{tr('ADD_MULTI_WALLET.POPUP.TITLE')}</Text>
      </BlinkWell>
      {currencies.length > FEW && (
        <div className={styles.search}>
          <TypedSearchField
            text={search}
            hint={tr('ADD_MULTI_WALLET.POPUP.SEARCH_HINT')}
            onChanged={setSearch}
          />
        </div>
      )}
      {!found.length && (
        <Text as="p" style="bodyR14_20" color="textSoft" className={styles.none} role="status">
          {tr('SELECT_PAGE.NOTHING_FOUND')}
        </Text>
      )}
      <div className={styles.currencies}>
        {found.map((code) => (
          <BlinkWell
            key={code}
            className={styles.currency}
            data-act={`add ${code}`}
            onTap={() => onChosen(code)}
          >
            <CurrencyCoin code={code} size={28} />
            <Text style="bodyS14">{code}</Text>
          </BlinkWell>
        ))}
      </div>
    </>
  );
}
