/*
 * Runs each form that the slug enum names through the client's own reader and fails on label,
 * message or info texts missing from the English ones.
 */
import { expect, it } from 'vitest';
import { FormsConfigSlugEnum } from '@/core/config/forms_config_slugs';
import { readFormDocument } from '@/forms/engine/form_document';
import { texts } from '../../core/texts';
import { forms } from './forms';

it.each(Object.values(FormsConfigSlugEnum))('%s can be read, and has all its texts', (slug) => {
  // A slug without a form is read as an empty document and fails the length check below.
  const elements = readFormDocument(forms[slug] ?? []).flat(2);
  expect(elements.length).toBeGreaterThan(0);
  const known = texts('en');
  const keys = elements.flatMap(({ type, label, rules, options, value }) => [
    label,
    ...Object.values(rules).map((rule) => rule?.message ?? ''),
    ...(type === 'bankName' ? [] : options.map((option) => option.label)),
    ...(type === 'info' ? [value] : []),
  ]);
  // Empty keys are skipped, since a rule may have no message, as `checkDNI` in the registration
  // form.
  expect([...new Set(keys)].filter((key) => key && !known[key])).toEqual([]);
});
