/*
 * Shows one of two things over the markets: the row of tabs, with the search button and bet
 * builder switch before it, or the search field in its place. Whether the field is open is local
 * state, while the search text is read from `GameViewProvider` and changes are handed to
 * `onSearch`. Closing the field has to clear the text as well, as the two are kept apart.
 */
import { useRef, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { TypedSearchField } from '@/components/search/typed_search_field';
import { CustomSwitchWidget } from '@/components/switchers/custom_switch_widget';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { MarketTabsModel } from '@/line/market_groups';
import { useClosedByBack } from '@/navigation/use_closed_by_back';
import { titleOf } from '../../domain/market_tabs';
import { GameViewProvider } from '../game_view_provider';
import styles from './market_tabs_widget.module.css';

interface MarketTabsWidgetProps {
  tabs: readonly MarketTabsModel[];
  index: number;
  onTap: (index: number) => void;
  /**
   * Gets an empty string when the field closes, and also when a single space is all that was
   * typed.
   */
  onSearch: (text: string) => void;
  /** How many markets the search has found; null while nothing is searched for. */
  found: number | null;
}

/** Stays in view over the markets: their tabs, or the field that searches them. */
export function MarketTabsWidget({ tabs, index, onTap, onSearch, found }: MarketTabsWidgetProps) {
  const tr = useTr();
  const view = useProviderItself(GameViewProvider);
  const text = useProvider(GameViewProvider, ({ marketSearch }) => marketSearch);
  const hasBuilder = useProvider(GameViewProvider, ({ betBuilder }) => betBuilder.isAvailable);
  const isBuilding = useProvider(GameViewProvider, ({ betBuilder }) => betBuilder.isActive);
  // The text counts only at the first draw: a search still under way opens the field at once.
  // Later changes to the text neither open nor close it.
  const [isSearchOpen, setSearchOpen] = useState(text !== '');
  // False until the field has been closed once, so that the search button doesn't take the focus
  // when the page opens. A ref is enough, since `setSearchOpen` brings the draw in which it is
  // read.
  const hasClosed = useRef(false);
  // Serves the close button and the way back alike. Without the empty search at its end, the old
  // text would stay in force with no field to show it.
  const close = () => {
    hasClosed.current = true;
    setSearchOpen(false);
    onSearch('');
  };
  // Has to stand above the early return below, because hooks must run in the same order at each
  // draw.
  useClosedByBack(isSearchOpen, close);

  // The tabs leave the page while the field is open, and their search button is mounted anew
  // afterwards, which lets its `autoFocus` work. The count is drawn only above zero: 0 and null
  // both leave the line out.
  if (isSearchOpen) {
    const hint = tr('SEARCH.HINT_TEXT');
    return (
      <search className={styles.search}>
        <div className={styles.field}>
          <TypedSearchField
            text={text}
            hint={hint}
            onChanged={(next) => onSearch(next === ' ' ? '' : next)}
            autoFocus
          />
          <BlinkWell isSmall className={styles.tool} label={tr('NAVIGATION.CLOSE')} onTap={close}>
            <Icon name="close" />
          </BlinkWell>
        </div>
        {found ? (
          <Text style="bodyR12_16" color="textSoft" maxLines={1} role="status">
            {tr('SEARCH.MARKET.SEARCH_DESCRIPTION', { text: text.trim(), counter: found })}
          </Text>
        ) : null}
      </search>
    );
  }
  // Titles and ids come from the same array in the same order, so `index` means the same tab in
  // both.
  return (
    <TextTabBarButton
      isScrollable
      height={48}
      className={styles.tabs}
      tabs={tabs.map(titleOf)}
      ids={tabs.map(({ id }) => id)}
      index={index}
      onTap={onTap}
      before={
        <>
          <BlinkWell
            isSmall
            className={styles.tool}
            label={tr('SEARCH.HINT_TEXT')}
            // Keys and screen readers come back here from the closed field.
            autoFocus={hasClosed.current}
            onTap={() => setSearchOpen(true)}
          >
            <Icon name="search" size={22} />
          </BlinkWell>
          {hasBuilder && (
            <span className={styles.builder}>
              <Icon name="betBuilder" size={22} />
              <CustomSwitchWidget
                value={isBuilding}
                onChanged={view.betBuilder.setEnabled}
                title={tr('GAME_VIEW.BET_BUILDER')}
                isTitleHidden
              />
            </span>
          )}
        </>
      }
    />
  );
}
