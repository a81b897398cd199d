/*
 * Shows the two choosing fields with sample data, each keeping its choice in its own state so that
 * a pick shows up in the field at once.
 */
import { useState } from 'react';
import { Flag } from '@/components/flags/flag';
import { CustomDropDown } from './custom_drop_down';
import { CustomRoundedDatePicker } from './custom_rounded_date_picker';
import type { Period } from './period';

/**
 * One name serves as value, title and flag region, so it must be a region that `Flag` knows.
 */
const items = ['Ireland', 'Germany', 'Egypt', 'Peru', 'Brazil', 'Romania', 'Armenia', 'Turkey'].map(
  (name) => ({
    value: name,
    title: name,
    lead: <Flag region={name} size={20} />,
  }),
);

export function DropDown() {
  const [value, setValue] = useState<string | null>(null);
  return <CustomDropDown label="Country" items={items} value={value} onChanged={setValue} isRequired />;
}

export function PeriodOfDays() {
  const [period, setPeriod] = useState<Period>();
  return <CustomRoundedDatePicker label="Period" value={period} onChanged={setPeriod} />;
}
