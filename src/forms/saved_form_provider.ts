import { type ActOptions, type ActOutcome, act } from '@/core/orbel/act';
import type { OrbelRequest } from '@/core/orbel/queries';
import { type Telling, tellOutcome } from '@/navigation/tell_outcome';
import { type Form, mapForm } from './engine/form_element';
import { FormElementBuilderProvider } from './engine/form_provider';

/** A password has served once it was sent: the next change asks for it again. */
const withoutPasswords = (form: Form): Form =>
  mapForm(form, (element) =>
    element.item.type === 'password' && element.value
      ? { ...element, value: '', isChecked: false, error: undefined }
      : element,
  );

/** A form that shows what the back-end has of the player, and stays open when it is saved: details, limits, a password. */
export abstract class SavedFormProvider extends FormElementBuilderProvider {
  /**
   * Sends what stood in the form at the tap, which `sent` is. Once it is saved, only what the player has typed since
   * counts as changed. A refusal is said at the field that is to blame, all else as `tellOutcome` does.
   */
  protected save(
    sent: Form,
    request: OrbelRequest,
    { look, mayBeDone, timeoutMs, ...telling }: ActOptions & Telling = {},
  ): Promise<boolean> {
    return this.saveBy(sent, act(this.orbel, request, { look, mayBeDone, timeoutMs }), telling);
  }

  /** Like `save`, where it takes more than one request. Null in `sending`: the player has thought better of it. */
  protected async saveBy(
    sent: Form,
    sending: Promise<ActOutcome | null>,
    telling?: Telling,
  ): Promise<boolean> {
    const outcome = await sending;
    if (!outcome) return false;
    if (outcome.is === 'done') {
      this.initialItems = withoutPasswords(sent);
      this.setItems(withoutPasswords(this.items));
      return true;
    }
    if (outcome.is !== 'refused' || !this.refuseByCode(outcome.code, outcome.text, sent))
      await tellOutcome(outcome, telling);
    return false;
  }
}
