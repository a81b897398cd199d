/*
 * Draws a button for each time window of an `UpcomingEventsProvider` and marks the selected one. A
 * tap hands the window to `timeLimitChanged`, which asks for its games, and the new `selectedTime`
 * comes back through the notifier.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import styles from './time_filter_list_view.module.css';
import type { UpcomingEventsProvider } from './upcoming_events_provider';

/** Windows of time, side by side. */
export function TimeFilterListView({ provider }: { provider: UpcomingEventsProvider }) {
  const tr = useTr();
  // The buttons compare by identity, which works because a tap hands over the very object out of
  // `periods`.
  const selected = useNotifier(provider, ({ selectedTime }) => selectedTime);
  // The provider still has a window then, the next hour, but there is nothing to choose.
  if (!provider.periods.length) return null;
  return (
    <div className={styles.periods}>
      {provider.periods.map((period) => (
        <BlinkWell
          key={period.label}
          className={styles.period}
          aria-pressed={period === selected}
          onTap={() => provider.timeLimitChanged(period)}
        >
          <Text style="bodyM14_16" maxLines={1} dir="auto">
            {tr(period.label)}
          </Text>
        </BlinkWell>
      ))}
    </div>
  );
}
