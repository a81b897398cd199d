/*
 * Shows NorvoButton in its styles and states, mostly with fixed props and a tap that does nothing.
 * The form at the end differs: it keeps the text of its field, and its action takes time, so the
 * button shows its spinner by itself.
 */
import { useState } from 'react';
import { CustomTextField } from '../fields/custom_text_field';
import { Icon } from '../icons/icon';
import { NorvoButton } from './norvo_button';

const tap = () => {};

export const Styles = () => (
  <>
    <NorvoButton text="Place bet" onTap={tap} /> <NorvoButton text="Log in" style="secondary" onTap={tap} />{' '}
    <NorvoButton text="Not now" style="text" onTap={tap} />
  </>
);

export const BesideTheMainOne = () => (
  <>
    <NorvoButton text="Claim" style="tinted" onTap={tap} />{' '}
    <NorvoButton text="Log out" style="quiet" onTap={tap} />
  </>
);

export const SecondaryAlone = () => <NorvoButton text="Log in" style="secondary" onTap={tap} />;

export const SwitchedOff = () => <NorvoButton text="Place bet" onTap={tap} isEnabled={false} />;

/**
 * The spinner is switched on from outside here, so it stays for good.
 */
export const Loading = () => (
  <>
    <NorvoButton text="Place bet" onTap={tap} isLoading />{' '}
    <NorvoButton text="Log in" style="secondary" onTap={tap} isLoading />
  </>
);

export const WideWithIcon = () => (
  <NorvoButton text="Deposit" onTap={tap} isWide icon={<Icon name="plus" size={20} />} />
);

export const TooLongForItsPlace = () => (
  <NorvoButton text="Accept every change of odds and place this bet at once" onTap={tap} />
);

/**
 * Resolves after 1.5 seconds. NorvoButton awaits this promise, because isSubmit also turns
 * withWait on, and shows its spinner for that long.
 */
const send = () => new Promise((resolve) => setTimeout(resolve, 1_500));

export function OfAForm() {
  const [text, setText] = useState('');
  return (
    <form>
      <CustomTextField label="Enter sends it" value={text} onChanged={setText} enterKeyHint="send" />
      <br />
      <NorvoButton text="Send" onTap={send} isSubmit isWide />
    </form>
  );
}
