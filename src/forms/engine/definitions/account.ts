import { type ClientInfoModel, readSalaries } from '@/account/player_details';
import type { FormRows } from '../form_document';
import { type Form, makeForm, mapForm } from '../form_element';

export const occupationForm = (
  document: readonly FormRows[],
  { occupation, salaryMin, salaryMax }: ClientInfoModel,
): Form =>
  mapForm(makeForm(document), (element) => {
    if (!occupation) return element;
    if (element.item.name === 'occupation') return { ...element, value: occupation };
    if (element.item.name !== 'salary_level' || salaryMax <= 0) return element;
    const own = element.item.options.find(({ value }) => {
      const range = readSalaries(value);
      return range?.salaryMin === salaryMin && range.salaryMax === salaryMax;
    });
    return { ...element, value: own?.value ?? `${salaryMin}-${salaryMax}` };
  });

/**
 * `activeTime`: the interval in force, in seconds. Nothing else ever stands there as chosen, be it the document's own
 * choice: players would count on reminders that never come.
 */
export const realityCheckForm = (document: readonly FormRows[], activeTime: number): Form =>
  mapForm(makeForm(document), (element) => {
    if (element.item.type !== 'radio') return element;
    const inForce = element.item.options.find(({ value }) => value === String(activeTime));
    return { ...element, value: inForce?.value ?? '' };
  });
