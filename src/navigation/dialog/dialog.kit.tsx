/*
 * Holds samples of the client's alerts, pop-ups, sheets and toasts, with made-up texts. Most are
 * buttons that open the real thing through `MainNavigator`, so they go the same way as in the
 * client. The toasts are the exception: they are drawn in place, and tapping one of the plain ones
 * shows a real toast of its type.
 */
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Text } from '@/components/text/text';
import { MainNavigator } from '../main_navigator';
import type { ToastType } from '../toasts';
import { CustomToast } from './custom_toast';

/**
 * The text is also the React key, so it must differ between neighbours. `void` drops the result,
 * so the button doesn't get the promise of a dialog that is still open.
 */
const open = (text: string, onTap: () => unknown) => (
  <NorvoButton key={text} text={text} style="secondary" onTap={() => void onTap()} />
);

export const Alerts = () => (
  <>
    {open('Say something', () => MainNavigator.showAlert('Bet accepted'))}{' '}
    {open('Ask', () =>
      MainNavigator.showAlert('Close your account?', {
        subTitle: 'You can open it again within 30 days.',
        style: 'destructive',
        alertSystemActionsPosition: 'vertical',
        confirmButton: { title: 'Close it', style: 'destructive' },
        cancelButton: { title: 'Keep it', style: 'cancel' },
      }),
    )}
  </>
);

/**
 * Months count from 0: the range begins on 1 January 1930 and the mark on 15 June 2000. The last
 * day is read anew at each opening.
 */
const chooseDate = () =>
  MainNavigator.showAppDatePicker(new Date(1930, 0), new Date(2000, 5, 15), new Date());

export const PopUps = () => (
  <>
    {open('With text', () =>
      MainNavigator.showPopup({
        title: 'Weekend free bet',
        content: '<p>Place <b>three bets</b> until Sunday and get a free one.</p>',
      }),
    )}{' '}
    {open('Choose a date', chooseDate)}
  </>
);

const lines = Array.from({ length: 40 }, (_, index) => `Line ${index + 1}`);

/**
 * The short sheet has a button for the date picker, which shows a dialog opened from within a
 * sheet.
 */
export const Sheets = () => (
  <>
    {open('Short', () =>
      MainNavigator.showSheet(
        'Content',
        {
          children: (
            <>
              <Text as="p" style="bodyR16_24">
                Swipe it down, or tap beside it.
              </Text>
              {open('Choose another date', chooseDate)}
            </>
          ),
        },
        { label: 'Short sheet' },
      ),
    )}{' '}
    {open('Longer than the screen', () =>
      MainNavigator.showSheet('Content', {
        children: lines.map((line) => (
          <Text key={line} as="p" style="bodyR16_24">
            {line}
          </Text>
        )),
      }),
    )}
  </>
);

const tap = () => {};

/**
 * Listed by hand: the type rejects unknown names, but a newly added one won't show up here by
 * itself.
 */
const TYPES: readonly ToastType[] = ['success', 'error', 'informing', 'warning', 'base'];

export const Toasts = () => (
  <>
    {TYPES.map((type) => (
      <CustomToast
        key={type}
        toast={{ type, message: 'Your settings have been saved.' }}
        onTap={() => MainNavigator.showToast('This one goes by itself.', { type })}
      />
    ))}
    <CustomToast
      toast={{
        type: 'success',
        message: 'Good luck!',
        title: 'Bet accepted',
        action: { text: 'My bets', onTap: tap },
      }}
      onTap={tap}
    />
  </>
);
