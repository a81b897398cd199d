/*
 * Shows the time field empty, filled and marked as wrong; each example keeps its own state, so
 * that its time can be changed.
 */
import { useState } from 'react';
import { TimeField } from './time_field';

const Field = ({ time = '', ...look }: { time?: string; hasError?: boolean }) => {
  const [value, setValue] = useState(time);
  return <TimeField label="From" value={value} onChanged={setValue} {...look} />;
};

export const Empty = () => <Field />;
export const Filled = () => <Field time="22:30" />;
export const Wrong = () => <Field time="22:30" hasError />;
