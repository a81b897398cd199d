/*
 * Wraps NorvoButton and turns one flag into both its style and its icon, so that the two can't
 * disagree.
 */
import { Icon } from '../icons/icon';
import { useTr } from '../use_tr';
import { NorvoButton } from './norvo_button';

interface FiltersButtonProps {
  /**
   * The active icon also gets a label, so that the state isn't told by looks alone.
   */
  hasFilters: boolean;
  onTap: () => unknown;
  className?: string;
}

/** Opens the filters of a list, and shows whether any is set. */
export function FiltersButton({ hasFilters, ...rest }: FiltersButtonProps) {
  const tr = useTr();
  return (
    <NorvoButton
      {...rest}
      style={hasFilters ? 'tinted' : 'quiet'}
      text={tr('COMPONENTS.FILTERS_BUTTON.TEXT')}
      icon={
        hasFilters ? (
          <Icon name="filterActive" label={tr('COMPONENTS.FILTERS_BUTTON.ACTIVE')} />
        ) : (
          <Icon name="filter" />
        )
      }
    />
  );
}
