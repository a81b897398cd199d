/*
 * Shows the tap field without any page to open: a tap changes the value directly, or does nothing.
 */
import { useState } from 'react';
import { TapField } from './tap_field';

/**
 * Each tap takes the next one, and after Hamburg (2 + 1) % 3 leads back to the empty field.
 */
const CITIES = ['', 'Berlin', 'Hamburg'];

export function Choice() {
  const [place, setPlace] = useState(0);
  return (
    <TapField
      label="City"
      value={CITIES[place] ?? ''}
      onTap={() => setPlace((place + 1) % CITIES.length)}
      isRequired
    />
  );
}

export const WithError = () => (
  <TapField label="Date of birth" value="" icon="calendar" onTap={() => {}} errorText="Choose a date" />
);

export function Removable() {
  const [file, setFile] = useState('passport.pdf');
  // Serves the cross and the tap alike, so a removed file can be put back.
  const toggle = () => setFile(file ? '' : 'passport.pdf');
  return <TapField label="Document" value={file} icon="upload" onTap={toggle} onRemoved={toggle} />;
}

export const SwitchedOff = () => (
  <TapField label="Country" value="Germany" onTap={() => {}} isEnabled={false} />
);
