// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { setTranslations } from '@/core/language/tr';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { BackGuards } from '@/navigation/back_guards';
import { MainNavigator } from '@/navigation/main_navigator';
import { GuardsContext } from '@/navigation/route_context';
import { readFormDocument } from '../engine/form_document';
import { makeForm, requestData } from '../engine/form_element';
import { FormElementBuilderProvider } from '../engine/form_provider';
import { FormBuilderWidget } from './form_builder_widget';
import { FormButton } from './form_button';
import { SavedForm } from './saved_form';
import { lacksUsername } from './username_of';

/**
 * Username and password share this rule and the checkbox has none, so an empty form gives "Needed"
 * exactly twice.
 */
const needed = { required: { value: 1, message: 'Needed' } };

/**
 * A form of one step with three fields. The tests below that need other fields override
 * `getInitialItems` alone and keep the rest.
 */
class TestForm extends FormElementBuilderProvider {
  readonly finalButtonText = 'Send';
  answer = () => {};
  /**
   * The document nests steps, then rows, then elements: here one step with one row of three. It is
   * a property holding an arrow function, so subclasses replace it with a property as well.
   */
  protected getInitialItems = async () =>
    makeForm(
      readFormDocument([
        [
          [
            { name: 'username', type: 'text', label: 'Name', rules: needed },
            { name: 'password', type: 'password', label: 'Password', rules: needed },
            { name: 'remember_me', type: 'checkbox', label: 'Remember me' },
          ],
        ],
      ]),
    );
  /**
   * Stays pending until the test calls `answer`, which gives it time to look at the form while it
   * is busy.
   */
  protected performFinalAction = () => new Promise<void>((resolve) => (this.answer = resolve));
}

// jsdom has neither `scrollIntoView` nor `matchMedia`.
Element.prototype.scrollIntoView = () => {};
vi.stubGlobal('matchMedia', () => ({ matches: false }));

it('leads to the first wrong field, sends once, and keeps what was typed', async () => {
  const form = new TestForm(new ScriptedOrbel());
  render(
    <>
      <FormBuilderWidget form={form} />
      <FormButton form={form} />
    </>,
  );
  // Until the items are there the widget draws a skeleton, so the fields can be looked up only
  // after this.
  await act(() => form.initializeItems());
  const [name, password] = [screen.getByLabelText('Name *'), screen.getByLabelText('Password *')];

  // The button stands outside the form element and belongs to it by `form.id`. Both required
  // fields are still empty, so the press must end at the first of them.
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Send' })));
  expect(document.activeElement).toBe(name);
  expect(screen.getAllByText('Needed')).toHaveLength(2);
  // Only the field with the focus is read out.
  expect(screen.queryByRole('alert')).toBeNull();

  // A browser fills fields in without ever giving them the focus.
  fireEvent.change(name, { target: { value: 'alex' } });
  // The blank in the middle must reach the request: unlike e-mail addresses, passwords aren't
  // stripped of blanks.
  fireEvent.change(password, { target: { value: 'se cret' } });
  fireEvent.click(screen.getByRole('checkbox', { name: 'Remember me' }));
  // Enter in a field sends the form by this event, without a tap on the button.
  await act(async () => fireEvent.submit(name));
  expect(form.isBusy).toBe(true);
  expect(requestData(form.items)).toEqual({ username: 'alex', password: 'se cret', remember_me: true });
  await act(async () => form.answer());
  expect(form.isBusy).toBe(false);
  // The same input as before sending, not one drawn anew with the old text.
  expect(screen.getByDisplayValue('alex')).toBe(name);

  // The form has emptied a field, and an alert takes the focus from it: the player has left nothing empty.
  name.focus();
  // The last typed text is still "alex" while the element is now empty. `TextElement` takes that
  // as emptied by the form and skips the check on blur, which would otherwise mark the required
  // field as wrong.
  act(() => form.resetRequestData());
  act(() => name.blur());
  expect(name.getAttribute('aria-invalid')).toBe('false');
});

it('names fields that editors have left without a label in the player’s language', async () => {
  class Unnamed extends TestForm {
    protected override getInitialItems = async () => {
      // Three cases: a name that has a text, one that has none, and one with a placeholder instead
      // of a label.
      const fields = [{ name: 'city' }, { name: 'max_day_deposit' }, { name: 'iban', placeholder: 'Konto' }];
      return makeForm(readFormDocument([[fields.map((field) => ({ type: 'text', ...field }))]]));
    };
  }
  setTranslations(new Map([['FORM.FIELD.CITY', 'Stadt']]), 'de');
  const form = new Unnamed(new ScriptedOrbel());
  render(<FormBuilderWidget form={form} />);
  await act(() => form.initializeItems());
  // "city" finds its text under FORM.FIELD.CITY. "max_day_deposit" has none, so its own name is
  // made readable.
  for (const name of ['Stadt', 'Max day deposit']) screen.getByLabelText(name);
  // The placeholder already names this field, so no label is made up from "iban".
  expect(screen.queryByText('Iban')).toBeNull();
});

it('takes an IBAN as banks print it, and sends it as the back-end wants it', async () => {
  class Bank extends TestForm {
    protected override getInitialItems = async () =>
      makeForm(readFormDocument([[[{ name: 'iban', type: 'text', label: 'IBAN' }]]]));
  }
  const form = new Bank(new ScriptedOrbel());
  render(<FormBuilderWidget form={form} />);
  await act(() => form.initializeItems());
  // Small letters, blanks and a hyphen in one text: `withoutGroups` drops the separators and
  // writes the rest in capitals.
  fireEvent.change(screen.getByLabelText('IBAN'), { target: { value: 'de89 3704-0044 0532' } });
  expect(requestData(form.items)).toEqual({ iban: 'DE89370400440532' });
});

it('opens also where the record has a day that doesn’t exist', async () => {
  class Born extends TestForm {
    /**
     * Has the shape of a day, but there is no month 17. `dayIn` gives undefined for it, and the
     * field shows the stored text as it is.
     */
    protected override getInitialItems = async () =>
      makeForm(readFormDocument([[[{ name: 'birth_date', type: 'date', value: '1990-17-05' }]]]));
  }
  const form = new Born(new ScriptedOrbel());
  render(<FormBuilderWidget form={form} />);
  await act(() => form.initializeItems());
  screen.getByText('1990-17-05');
});

it('asks whoever leaves a later step only if they would lose something', async () => {
  class TwoSteps extends TestForm {
    protected override getInitialItems = async () =>
      makeForm(readFormDocument([[[{ name: 'city', type: 'text' }]], [[{ name: 'address', type: 'text' }]]]));
  }
  // The alert resolves with undefined, which counts as not wanting to leave.
  const showAlert = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
  const form = new TwoSteps(new ScriptedOrbel());
  const guards = new BackGuards();
  render(
    <GuardsContext value={guards}>
      <SavedForm form={form} />
    </GuardsContext>,
  );
  await act(() => form.initializeItems());
  await act(() => form.performAction('next'));
  // `true` stands for leaving the page altogether. The second step is open but nothing has been
  // typed, so nobody is asked. The calls of the alert add up over the whole test: 0 here, then 1,
  // and still 1 at the end.
  expect([await guards.allow(true), showAlert.mock.calls.length]).toEqual([true, 0]);
  // The key of an element is its name and its type, joined by a colon.
  act(() => form.valueChanged('address:text', { value: 'Am Kai 3' }));
  expect([await guards.allow(true), showAlert.mock.calls.length]).toEqual([false, 1]);
  // A step back leads to the one before, and loses nothing.
  await act(async () => void (await guards.allow()));
  expect([form.currentStep, showAlert.mock.calls.length]).toEqual([0, 1]);
});

// Needs no rendering: `lacksUsername` works on the items alone.
it('names the player to password managers where no field of the form does', () => {
  const lacks = (...names: string[]) => {
    const rows = names.map((name) => ({ name, type: name === 'password' ? name : 'text' }));
    return lacksUsername(makeForm(readFormDocument([[rows]])));
  };
  expect(lacks('personal_id', 'password')).toBe(true);
  expect(lacks('username', 'personal_id', 'password')).toBe(false);
  // Without a password there is nothing to keep, so no name is missing.
  expect(lacks('personal_id')).toBe(false);
});
