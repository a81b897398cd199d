import { writeTime } from '@/components/fields/time_field';
import { tr } from '@/core/language/tr';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { Account } from '@/features/profile/shared/account';
import { MainNavigator } from '@/navigation/main_navigator';
import { AvailabilityPeriodsProvider } from './availability_periods_provider';
import { noteClock } from './kept_clock';

const TEXTS = 'AVAILABILITY_PERIOD';

/**
 * Tells players once that their hours off have moved with the clocks. False when they go to the page with the hours:
 * nothing else may come up over it.
 */
export async function tellClockChange(orbel: Orbel = OrbelSocket): Promise<boolean> {
  const week = new AvailabilityPeriodsProvider(orbel);
  const hours = await week.saved.look((all) => all);
  week.dispose();
  if (!hours) return true;
  noteClock();
  if (!hours.length) return true;
  let isLeaving = false;
  const time = [...new Set(hours.map(({ from }) => writeTime(from)))].join(', ');
  await MainNavigator.showAlert(tr(`${TEXTS}.CLOCK_CHANGE`, { time }), {
    confirmButton: {
      title: tr(`${TEXTS}.SEE`),
      style: 'ok',
      onTap: () => {
        isLeaving = Account.open('availabilityPeriod');
      },
    },
    cancelButton: { title: tr('MESSAGES.OK_BUTTON.TITLE'), style: 'ok' },
  });
  return !isLeaving;
}
