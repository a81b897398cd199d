/*
 * Shows the time filters as buttons and passes the choice to PrematchLeagueProvider, which alone
 * holds the selection. A choice comes either from a tap or from the shared navigation value, which
 * an effect carries over. Both ways end in filterTimeChangeSelected, and the provider then loads
 * the menu for that time.
 */
import { useEffect } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { StripEdges } from '@/components/common/strip_edges';
import { Text } from '@/components/text/text';
import { useNotifier, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { PrematchLeagueProvider } from '../prematch_league_provider';
import styles from './pre_match_filter_widget.module.css';

const { prematchTimeFilterIndex } = NavigationValueNotifier;

/** How far ahead the menu below looks. For sports, other screens choose as well, by the filter's name. */
export function PreMatchFilterWidget() {
  const tr = useTr();
  // Used for its methods and for fields that stay as they are. The selected time does change, so
  // it is read through the selector below.
  const provider = useProviderItself(PrematchLeagueProvider);
  const selected = useProvider(PrematchLeagueProvider, ({ selectedFilterTime }) => selectedFilterTime);
  const { key: wanted } = useNotifier(prematchTimeFilterIndex, ({ value }) => value);
  // Runs on mount too, so a choice made before this widget appeared is still applied. A name that
  // no filter bears finds nothing and leaves the selection as it is.
  useEffect(() => {
    const filter = wanted && provider.sportType === 'sport' && provider.findFilterTime(wanted);
    if (filter) provider.filterTimeChangeSelected(filter);
  }, [provider, wanted]);

  return (
    <div className={styles.filters}>
      {provider.filterTimes.map((filter) => {
        // Filters are told apart by name, as in the provider, so the result doesn't depend on both
        // being the same object.
        const isSelected = filter.name === selected.name;
        return (
          <BlinkWell
            key={filter.name}
            className={styles.filter}
            aria-pressed={isSelected}
            onTap={() => {
              // Forgets the filter that another screen has chosen. Else nothing would happen when it chooses the same
              // one again.
              NavigationValueNotifier.setValue('prematchTimeFilterIndex');
              // Returns at once for the filter already selected, so a second tap neither loads the
              // menu again nor is reported to analytics.
              provider.filterTimeChangeSelected(filter);
            }}
          >
            <Text
              style="bodyM14_16"
              data-testid={`PreMatchFilterWidget_buildCell_${tr(filter.titleKey)}_(isSelected=${isSelected})`}
            >
              {tr(filter.titleKey)}
            </Text>
          </BlinkWell>
        );
      })}
      <StripEdges />
    </div>
  );
}
