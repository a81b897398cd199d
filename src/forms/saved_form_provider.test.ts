// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import type { JsonMap } from '@/core/json';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { MainNavigator } from '@/navigation/main_navigator';
import { readFormDocument } from './engine/form_document';
import { type Form, type FormData, findElement, makeForm, mapForm, requestData } from './engine/form_element';
import { SavedFormProvider } from './saved_form_provider';

/**
 * Typing "Ghent" as the city hides `zip_code`, so a test can see whether what follows from a typed
 * value outlives a renewal.
 */
const watch = { related_field_name: 'city', related_field_values: ['Ghent'], value: 'hide' };
/**
 * The message matters: `errorOf` drops an error without a key, so a bare required rule would leave
 * nothing to see.
 */
const FIELDS = [
  { name: 'city', type: 'text' },
  { name: 'address', type: 'text', rules: { required: { value: 1, message: 'MISSING' } } },
  { name: 'zip_code', type: 'text', dependencies: [watch] },
  { name: 'password', type: 'password' },
];

/**
 * Keeps what the back-end would know in `profile`. `getInitialItems` reads it at the time of the
 * call, and a field that it lacks, like the password, starts as an empty string.
 */
class Details extends SavedFormProvider {
  readonly finalButtonText = 'SAVE';
  profile: JsonMap = { city: 'Aalst', address: 'Here 1' };

  protected getInitialItems = async () =>
    mapForm(makeForm(readFormDocument([[FIELDS]])), (element) => ({
      ...element,
      value: String(this.profile[element.item.name] ?? ''),
    }));
  /**
   * `form` goes on to `save` as what was sent, and becomes the state that later changes are
   * measured against.
   */
  protected performFinalAction = async (data: FormData, form: Form) => {
    await this.save(form, { command: 'update_user', params: data, rid: 'SAVE' });
  };
  /**
   * Merges, so fields that a test doesn't name keep their stored values.
   */
  change(profile: JsonMap): Promise<void> {
    this.profile = { ...this.profile, ...profile };
    return this.renewItems();
  }
  textIn = (name: string) => findElement(this.items, `${name}:text`)?.value;
}

async function open() {
  const orbel = new ScriptedOrbel();
  const form = new Details(orbel);
  await form.initializeItems();
  return { orbel, form };
}

it('takes over what changes elsewhere, and keeps what the player has typed', async () => {
  const { form } = await open();
  form.valueChanged('city:text', { value: 'Ghent' });
  await form.change({ city: 'Bruges', address: 'There 2' });
  expect([form.textIn('city'), form.textIn('address'), form.status]).toEqual(['Ghent', 'There 2', 'loaded']);
  // What follows from the typed value holds as well.
  expect(findElement(form.items, 'zip_code:text')?.isHidden).toBe(true);
  // The renewal has made "Bruges" the stored city, so typing the same leaves no difference.
  form.valueChanged('city:text', { value: 'Bruges' });
  expect(form.hasChanges()).toBe(false);

  // `judge` gives errors only to checked elements, hence `checkElement`. The next renewal touches
  // another field and must leave this error standing.
  await form.change({ address: '' });
  form.checkElement('address:text');
  await form.change({ city: 'Ghent' });
  expect(findElement(form.items, 'address:text')?.error).toEqual({ key: 'MISSING' });
});

it('has nothing left to save once it is saved, but what was typed meanwhile', async () => {
  const { orbel, form } = await open();
  // A browser that knows the password fills it in, though nothing has been changed.
  form.valueChanged('password:password', { value: 'secret' });
  expect(form.hasChanges()).toBe(false);
  form.valueChanged('city:text', { value: 'Ghent' });
  expect(form.hasChanges()).toBe(true);
  const saving = form.performAction('next');
  // The request may not be out right after the tap, so the answer is tried until it gets through.
  await vi.waitFor(() => orbel.answer('update_user'));
  await saving;
  expect(form.hasChanges()).toBe(false);
  // `saveBy` empties passwords in the form as well as in the initial items, while the city stays.
  expect(requestData(form.items)).toMatchObject({ city: 'Ghent', password: '' });

  form.valueChanged('city:text', { value: 'Bruges' });
  const again = form.performAction('next');
  await vi.waitFor(() => expect(orbel.asked('update_user')).toHaveLength(2));
  expect(form.hasUnsent()).toBe(false);
  // The second request left with "Here 1". Its success makes that the initial address, so "There
  // 2" still counts as changed afterwards.
  form.valueChanged('address:text', { value: 'There 2' });
  expect(form.hasUnsent()).toBe(true);
  orbel.answer('update_user');
  await again;
  expect(form.hasChanges()).toBe(true);
});

it('says a refusal at its field where there is one, and keeps the changes', async () => {
  const showAlert = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
  const { orbel, form } = await open();
  form.valueChanged('city:text', { value: 'Ghent' });
  form.valueChanged('password:password', { value: 'wrong' });
  // Counts the requests first, so that the answer goes to the new one and not to an earlier one.
  const refuse = async (code: number) => {
    const count = orbel.sent.length;
    const saving = form.performAction('next');
    await vi.waitFor(() => expect(orbel.sent.length).toBe(count + 1));
    orbel.answer('update_user', {}, code);
    await saving;
  };
  // This code finds its field, so `saveBy` never reaches `tellOutcome`. The initial items stay as
  // they were, and with them the changes.
  await refuse(1002);
  expect(form.firstWrong).toEqual({ key: 'password:password' });
  expect(showAlert).not.toHaveBeenCalled();
  expect(form.hasChanges()).toBe(true);

  form.valueChanged('password:password', { value: 'right' });
  // No field takes this code, so the outcome is told in an alert instead.
  await refuse(11);
  expect(showAlert).toHaveBeenCalledOnce();
});
