import { asInt } from '@/core/json';
import { allElements, type Form } from '@/forms/engine/form_element';
import { FormDraft } from '@/forms/form_draft';

const draft = new FormDraft('registration');

/** The registration as far as it is filled in, over a reload. */
export const registrationDraft = {
  write(form: Form, contactChannel: number): void {
    // A phone number that isn't typed yet is kept for its calling code, which has followed the country.
    const filled = allElements(form).filter(
      ({ value, phone, item, isEditable }) =>
        (value !== '' || phone) &&
        // A country that the form locks is where the player is by then.
        (isEditable || item.name !== 'country_code'),
    );
    draft.write(filled, { contactChannel });
  },

  get contactChannel(): number {
    return asInt(draft.read().contactChannel);
  },

  readInto: (form: Form): Form => draft.readInto(form),
  clear: draft.clear,
};
