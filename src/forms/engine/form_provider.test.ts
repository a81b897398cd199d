/*
 * Drives a whole form from a plain description of its fields to the data it would send. `open`
 * makes a TestForm and waits until its items are loaded through readFormDocument and makeForm. A
 * test then types, chooses or changes steps, and looks at errors, the current step and
 * requestData. Fields are addressed by their keys, such as "email:email". The scripted line and
 * the currencies given to CurrenciesConfig outlive a single test, so what one test sets there is
 * still in place for the next.
 */
import { expect, it, vi } from 'vitest';
import { CurrenciesConfig } from '@/core/config/currencies_config';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { checkDepositLimits } from './deposit_checks';
import { readFormDocument } from './form_document';
import { type Form, findElement, makeForm, requestData } from './form_element';
import { FormElementBuilderProvider } from './form_provider';

type Described = Record<string, unknown>;
/**
 * Many tests share this object, so none may change it.
 */
const needed = { required: { value: 1, message: 'NEEDED' } };

/** A condition in a field's document: what holds for the field while another one has this value. */
const when = (name: string, value: string, effect: unknown = 'show') => ({
  related_field_name: name,
  related_field_values: [value],
  value: effect,
});

const line = new ScriptedOrbel();

/**
 * Supplies what the provider leaves to its subclasses: the items, the final action and the check
 * of its own. The short helpers let a test read like a player's steps.
 */
class TestForm extends FormElementBuilderProvider {
  readonly finalButtonText = 'SEND';
  /**
   * Runs in all these tests, but finds nothing to say of fields other than the three deposit
   * limits, because its table has no entry for their names.
   */
  protected override readonly customValidationCallback = checkDepositLimits;
  /**
   * Made anew with each form, so the calls counted in one test don't add to another's.
   */
  sent = vi.fn(async () => {});
  constructor(private readonly steps: readonly Described[][]) {
    super(line);
  }
  /**
   * Reads `steps` again at each call, which the test of the unreadable document relies on: a
   * description mended in the meantime is then read as mended. Each step is wrapped as a single
   * row, because a document has rows within its steps.
   */
  protected getInitialItems = async (): Promise<Form> =>
    makeForm(readFormDocument(this.steps.map((step) => [step])));
  protected performFinalAction = () => this.sent();

  /** Types into a field and leaves it. */
  fill(key: string, value: string | boolean): void {
    // The value has to be there before the check, or the check would judge the previous one.
    this.valueChanged(key, { value });
    this.checkElement(key);
  }
  /**
   * Looks the element up afresh each time. A change makes a new element, so one kept from before
   * would still show the old value and error.
   */
  of = (key: string) => findElement(this.items, key);
  refuse = (code: string) => this.refuseByCode(code, 'REFUSED', this.items);
  errorOf = (key: string) => this.of(key)?.error?.key;
}

/**
 * Each argument is one step of the form, so several fields in one array stand in the same step.
 */
async function open(...steps: Described[][]): Promise<TestForm> {
  const form = new TestForm(steps);
  await form.initializeItems();
  return form;
}

it('goes on only from a step without errors, and sends the last one once', async () => {
  const form = await open(
    [{ name: 'email', type: 'email', rules: needed }],
    [{ name: 'password', type: 'password', rules: needed }],
  );
  await form.performAction('next');
  expect(form).toMatchObject({
    currentStep: 0,
    firstWrong: { key: 'email:email' },
    buttonText: 'REGISTRATION.BUTTONS.NEXT',
  });

  form.valueChanged('email:email', { value: 'a@b.c' });
  // Two presses at once must count as one. If the second went on to act on the new step, the empty
  // password would be checked there and show NEEDED, which the expectation below rules out.
  await Promise.all([form.performAction('next'), form.performAction('next')]);
  expect(form).toMatchObject({ currentStep: 1, buttonText: 'SEND' });
  expect(form.errorOf('password:password')).toBeUndefined();

  form.valueChanged('password:password', { value: 'secret' });
  await Promise.all([form.performAction('next'), form.performAction('next')]);
  expect(form.sent).toHaveBeenCalledTimes(1);
  expect(requestData(form.items)).toEqual({ email: 'a@b.c', password: 'secret' });
});

it('says a refusal at the field that is to blame, and at no other', async () => {
  // A name that isKnownName doesn't accept is read as an empty one. Such an element is filed under
  // its place in the step, here "1:agree", and requestData leaves it out.
  const form = await open([
    { name: 'promo_code', type: 'text', value: 'SUMMER' },
    // The back-end doesn't know the name of this one.
    { name: 'terms', type: 'agree', value: true },
  ]);
  expect([form.refuse('1'), form.refuse('2469')]).toEqual([false, true]);
  expect(form.errorOf('promo_code:text')).toBe('REFUSED');
});

// Each row has a value right at the edge of its rule and one just past it: 18 passes a `min` of 18
// and 17 doesn't. The last pattern needs the `u` flag: without it `\p{L}` is no class of letters
// and "Zoë" fails, while under `v` the bare hyphen at the end of the class is a syntax error.
it.each([
  ['length', 3, 'abc', 'abcd'],
  ['minLength', 3, 'abc', 'ab'],
  ['maxLength', 3, 'abc', 'abcd'],
  ['min', 18, '18', '17'],
  ['max', 99, '99', '100'],
  ['pattern', '^[a-z]+$', 'abc', 'ab1'],
  ['pattern', "^[\\p{L}' -]+$", "Zoë O'Żurek", 'ab1'],
])('takes what just keeps a rule, %s %s, and says what breaks it', async (rule, value, right, wrong) => {
  const rules = { [rule]: { value, message: 'WRONG' } };
  const form = await open([{ name: 'nickname', type: 'text', rules }]);
  // Both texts go into the same field, the right one first, so the second error can't be a
  // leftover of the first.
  const errors = [right, wrong].map((text) => {
    form.fill('nickname:text', text);
    return form.errorOf('nickname:text');
  });
  expect(errors).toEqual([undefined, 'WRONG']);
});

it('takes no blank for a part of a name, whether the field has been left or not', async () => {
  const letters = { pattern: { value: '^[a-z]+$', message: 'LETTERS' } };
  const form = await open([
    { name: 'username', type: 'text', rules: letters },
    { name: 'city', type: 'text' },
  ]);
  // With its blank, "anna " would break the pattern. The city below is typed but never left, so
  // its blanks have to go without checkElement being called for it.
  form.fill('username:text', 'anna ');
  form.valueChanged('city:text', { value: ' New York ' });
  await form.performAction('next');
  expect(form.sent).toHaveBeenCalled();
  expect(requestData(form.items)).toEqual({ username: 'anna', city: 'New York' });
});

// The rule's own value 0 asks for nothing. While the country is "pe", the dependency's 1 takes its
// place and the city is needed, although its step has been passed by then.
it('returns to an earlier step that a later choice has made wrong', async () => {
  const form = await open(
    [
      {
        name: 'city',
        type: 'text',
        rules: { required: { value: 0, message: 'CITY', dependencies: [when('country_code', 'pe', 1)] } },
      },
    ],
    [{ name: 'country_code', type: 'country' }],
  );
  await form.performAction('next');
  form.fill('country_code:country', 'PE');
  // Choosing a country can fill in an empty city, as Yerevan for "am" in a later test. It is
  // emptied here so that the rule has something to find.
  form.fill('city:text', '');
  await form.performAction('next');
  expect(form.sent).not.toHaveBeenCalled();
  expect(form).toMatchObject({ currentStep: 0, firstWrong: { key: 'city:text' } });
});

// Without Peru, the steps 0, 2 and 4 have nothing to fill in: a separator alone doesn't count. So
// "next" leads from 1 to 3, "previous" at 1 stays there, and "next" at 3 sends the form, although
// a step 4 follows.
it('leads only through steps that have something for the player', async () => {
  const ofPeru = (name: string) => [{ name, type: 'text', dependencies: [when('country_code', 'pe')] }];
  const form = await open(
    ofPeru('address'),
    [{ name: 'country_code', type: 'country' }],
    [{ type: 'separator' }, ...ofPeru('doc_number')],
    [{ name: 'city', type: 'text' }],
    ofPeru('zip_code'),
  );
  const steps = [form.currentStep];
  for (const action of ['next', 'previous', 'previous', 'next', 'next'] as const) {
    await form.performAction(action);
    steps.push(form.currentStep);
  }
  expect(steps).toEqual([1, 3, 1, 1, 3, 3]);
  expect(form.sent).toHaveBeenCalledOnce();
  // Now the steps 0 to 4 all have a field in sight. From step 3 that makes three steps back, and
  // step 3 is no longer the last.
  form.fill('country_code:country', 'pe');
  expect([form.stepsBack, form.isLastStep]).toEqual([3, false]);
});

it('shows an error once the field is left, and takes it back while it is mended', async () => {
  const form = await open([
    { name: 'password', type: 'password', rules: { minLength: { value: 3, message: 'SHORT' } } },
    { name: 'repeat_password', type: 'password', rules: { match: { value: 'password', message: 'OTHER' } } },
  ]);
  form.valueChanged('password:password', { value: 'ab' });
  expect(form.errorOf('password:password')).toBeUndefined();
  form.checkElement('password:password');
  expect(form.of('password:password')?.error).toEqual({ key: 'SHORT', limit: 3 });
  // The field has been left once, so its error follows the typing from now on, without another
  // checkElement.
  form.valueChanged('password:password', { value: 'abc' });
  expect(form.errorOf('password:password')).toBeUndefined();

  form.fill('repeat_password:password', 'abd');
  expect(form.errorOf('repeat_password:password')).toBe('OTHER');
  // Only the first password changes here. The error at the repeated one must go as well, so a
  // change has to bring the fields that depend on it up to date.
  form.fill('password:password', 'abd');
  expect(form.errorOf('repeat_password:password')).toBeUndefined();
});

// The address to compare with stands in the next step and is still empty, and an info element
// takes no input. Neither may hold the player back. Once both addresses are filled in and differ,
// the form returns to the first.
it('stops nobody by what they cannot mend', async () => {
  const same = { match: { value: 'email', message: 'OTHER' } };
  const form = await open(
    [
      { name: 'repeat_email', type: 'email', rules: same },
      { type: 'info', rules: needed },
    ],
    [{ name: 'email', type: 'email' }],
  );
  form.fill('repeat_email:email', 'a@b.c');
  await form.performAction('next');
  expect(form.currentStep).toBe(1);
  form.fill('email:email', 'a@b.d');
  await form.performAction('next');
  expect(form).toMatchObject({ currentStep: 0, firstWrong: { key: 'repeat_email:email' } });
});

// Both steps have an info element at index 0 and a text named doc_number. In the second step
// makeStep adds the number of steps before it, which gives "0:info:1" and "doc_number:text:1".
it('keeps the elements of each step apart, also where they have one name, or none', async () => {
  const number = (code: string) => ({
    name: 'doc_number',
    type: 'text',
    dependencies: [when('country_code', code)],
  });
  const form = await open(
    [{ type: 'info', value: 'WHERE' }, { name: 'country_code', type: 'country', value: 'de' }, number('pe')],
    [
      { type: 'info', value: 'WHO' },
      { ...number('de'), rules: needed },
    ],
  );
  const shown = (step: number) =>
    [...(form.items[step]?.keys() ?? [])].flatMap((key) => {
      const element = form.of(key);
      return element?.isHidden ? [] : element?.item.value || element?.item.name;
    });
  expect([shown(0), shown(1)]).toEqual([
    ['WHERE', 'de'],
    ['WHO', 'doc_number'],
  ]);
  await form.performAction('next');
  await form.performAction('next');
  // Takes the key from firstWrong, because "doc_number:text" alone would find the hidden field of
  // the first step.
  form.fill(form.firstWrong?.key ?? '', 'L01X00T47');
  await form.performAction('next');
  expect(form.sent).toHaveBeenCalled();
  expect(requestData(form.items)).toEqual({ country_code: 'de', doc_number: 'L01X00T47' });
});

it('asks for nothing more that hangs on a hidden field', async () => {
  const form = await open([
    { name: 'occupation', type: 'select' },
    { name: 'income_source', type: 'select', dependencies: [when('occupation', 'none')] },
    { name: 'reason_text', type: 'text', dependencies: [when('income_source', 'other')], rules: needed },
  ]);
  const choose = (name: string, value: string) => form.choose(`${name}:select`, { value });
  choose('occupation', 'none');
  choose('income_source', 'other');
  expect(form.of('reason_text:text')?.isHidden).toBe(false);
  // income_source is hidden by this but keeps its value "other". So reason_text can't go by that
  // value alone: a field that hangs on a hidden one has to be hidden too, or its rule would block
  // the sending.
  choose('occupation', 'teacher');
  await form.performAction('next');
  expect(form.sent).toHaveBeenCalled();
  expect(requestData(form.items)).toEqual({ occupation: 'teacher' });
  // What was chosen comes back with its field, and counts again.
  choose('occupation', 'none');
  expect(form.of('reason_text:text')?.isHidden).toBe(false);
});

it('hides, locks and asks as other fields say', async () => {
  // The product is "m" and the conditions name "M", which match because both sides are compared in
  // lower case. The address needs a text here, since `lock` leaves an empty field open.
  const form = await open([
    { name: 'product', type: 'select', value: 'm' },
    { name: 'promo_code', type: 'text', dependencies: [when('product', 'M', 'hide')], rules: needed },
    { name: 'address', type: 'text', value: 'Here 1', dependencies: [when('product', 'M', 'enable')] },
    { name: 'doc_number', type: 'text', readOnly: true, rules: needed },
    { name: 'bank_name', type: 'bankName', rules: needed },
    {
      name: 'iban',
      type: 'text',
      readOnly: true,
      value: 'x',
      rules: { minLength: { value: 9, message: 'SHORT' } },
    },
  ]);
  // Go by the expectations and not by the word: while its condition holds, "enable" goes with an
  // address that can't be edited, and after the change to "F" it can.
  expect([form.of('promo_code:text')?.isHidden, form.of('address:text')?.isEditable]).toEqual([true, false]);
  await form.performAction('next');
  // A locked field that is empty can be filled, and must be. What stands in a locked field isn't judged.
  expect([form.errorOf('doc_number:text'), form.errorOf('iban:text')]).toEqual(['NEEDED', undefined]);
  // There is no bank to choose.
  expect(form.errorOf('bank_name:bankName')).toBeUndefined();
  expect(form.of('doc_number:text')?.isEditable).toBe(true);
  expect(requestData(form.items)).not.toHaveProperty('promo_code');

  form.fill('product:select', 'F');
  expect([form.of('promo_code:text')?.isHidden, form.of('address:text')?.isEditable]).toEqual([false, true]);
  // What has only just come up isn't wrong yet.
  expect(form.errorOf('promo_code:text')).toBeUndefined();
});

it('fills in what the country says', async () => {
  const form = await open([
    { name: 'country_code', type: 'country' },
    { name: 'phone', type: 'phone', mask: '+374 99 999999' },
    { name: 'city', type: 'text' },
  ]);
  form.fill('country_code:country', 'am');
  // A calling code alone is no number.
  expect(requestData(form.items)).toEqual({ country_code: 'am', phone: '', city: 'Yerevan' });
  form.fill('phone:phone', '55123456');
  expect(requestData(form.items).phone).toBe('37455123456');
  // The country is put right after the number. Some countries drop the 0 before a number, and others don't.
  form.fill('phone:phone', '055123456');
  // The typed text keeps its 0 from one country to the next. If Germany's turn had cut it off for
  // good, Italy's number, which is sent with the 0, would come out wrong.
  for (const [country, phone] of [
    ['de', '4955123456'],
    ['it', '39055123456'],
    ['at', '4355123456'],
  ] as const) {
    form.fill('country_code:country', country);
    expect([requestData(form.items).phone, form.errorOf('phone:phone')]).toEqual([phone, undefined]);
  }
  // The player has picked a code of their own.
  const phone = { callingCode: '43', countryCode: 'at', isOwn: true };
  // `isOwn` marks the code as the player's choice. The 43 must then outlast the change to Germany,
  // which would otherwise bring 49.
  form.choose('phone:phone', { phone });
  form.fill('country_code:country', 'de');
  expect(requestData(form.items).phone).toBe('4355123456');
});

// A town that the form filled in follows the country, from Paris to Berlin. One that came with the
// document or was typed stays, even a typed "Paris", which is just what the form itself fills in
// for France.
it.each([
  ['', 'Paris Berlin'],
  ['Munich', 'Munich Munich'],
])('after "%s", the wrong country and the right one leave as the town: %s', async (town, towns) => {
  const form = await open([
    { name: 'country_code', type: 'country', value: 'de' },
    { name: 'city', type: 'text', value: town },
  ]);
  const seen = ['fr', 'de'].map((country) => {
    form.fill('country_code:country', country);
    return requestData(form.items).city;
  });
  expect(seen.join(' ')).toBe(towns);
  // There is a Paris elsewhere, too.
  form.fill('city:text', 'Paris');
  form.fill('country_code:country', 'us');
  expect(requestData(form.items).city).toBe('Paris');
});

it('has the least and the most of a sum in the currency in which it is typed', async () => {
  const currency = (iso_long: string, rounding: number, rate: number) => ({
    name: iso_long,
    iso_long,
    rounding,
    rate,
  });
  // The rules count in the currency with the rate 1. A least sum of 1 is 1 / 60000 BTC, shown with
  // 8 decimals as 0.00001667, and a most of 100000 is 100000 / 0.006 JPY, shown without decimals
  // as 16 666 667.
  const currencies = [currency('EUR', 2, 1), currency('JPY', 0, 0.006), currency('BTC', 8, 60_000)];
  CurrenciesConfig.setFromAnswer({ data: { currency: { ...currencies } } });
  const rules = { min: { value: 1, message: 'MIN' }, max: { value: 100_000, message: 'MAX' } };
  const [field, other] = ['max_day_deposit:number', 'personal_id:number'];
  const form = await open([
    { name: 'currency_name', type: 'currency' },
    { name: 'max_day_deposit', type: 'number', rules },
    { name: 'personal_id', type: 'number', rules },
  ]);
  const errorsIn = (code: string, ...sums: string[]) => {
    // The currency goes in first, because the sums after it are judged by its rate and decimals.
    form.fill('currency_name:currency', code);
    return sums.map((sum) => {
      form.fill(field, sum);
      return form.of(field)?.error;
    });
  };
  expect(errorsIn('BTC', '0.0001', '0.00001')).toEqual([undefined, { key: 'MIN', limit: '0.00001667' }]);
  expect(errorsIn('JPY', '200000', '99999999')).toEqual([
    undefined,
    { key: 'MAX', limit: '16\u202f666\u202f667' },
  ]);
  // The limits of a number that is no money are the same in all currencies.
  form.fill(other, '0');
  expect(form.of(other)?.error).toEqual({ key: 'MIN', limit: 1 });
  // Leaves just the euro behind, as the configuration is shared with the tests below.
  CurrenciesConfig.setFromAnswer({ data: { currency: { ...currencies.slice(0, 1) } } });
});

// The limits may be exactly 7 and 30 times the day's: 700 and 3000 pass beside 100, while 701 and
// 3001 don't. In the last row "1.000" must not count as 1, or the week's 500 would exceed 7 and be
// blamed as well.
it.each([
  [{ day: '100', week: '50' }, { day: 'DEPOSIT.DAILY.EXCEEDS_WEEKLY_OR_MONTHLY' }],
  [{ day: '100', week: '700', month: '3000' }, {}],
  [
    { day: '100', week: '701', month: '3001' },
    { week: 'DEPOSIT.WEEKLY.EXCEEDS_DAILY_X7', month: 'DEPOSIT.MONTHLY.EXCEEDS_DAILY_X30' },
  ],
  [{ week: '0' }, { week: 'DEPOSIT.WEEKLY.INVALID' }],
  [{ week: '12.5', month: '12' }, { week: 'DEPOSIT.WEEKLY.EXCEEDS_MONTHLY' }],
  // Whoever means a thousand hasn't set too much for the week.
  [{ day: '1.000', week: '500' }, { day: 'FORM.ERROR.THOUSANDS' }],
])('deposit limits %j have the errors %j', async (amounts, errors) => {
  const key = (period: string) => `max_${period}_deposit:number`;
  const form = await open(
    ['day', 'week', 'month'].map((period) => ({ name: `max_${period}_deposit`, type: 'number' })),
  );
  // The day is filled in before the week, so its error in the first row can arise only when the
  // week's 50 comes in. The errors are therefore read after all sums are in.
  for (const [period, amount] of Object.entries(amounts)) form.fill(key(period), amount);
  const found = ['day', 'week', 'month'].map((period) => [period, form.errorOf(key(period))]);
  expect(Object.fromEntries(found.filter(([, error]) => error))).toEqual(errors);
});

it('holds a limit against no other that is hidden by now', async () => {
  const of = (name: string, period: string) => ({
    name,
    type: 'number',
    dependencies: [when('period', period)],
  });
  const form = await open([
    { name: 'period', type: 'select', value: 'week' },
    of('max_day_deposit', 'day'),
    of('max_week_deposit', 'week'),
  ]);
  // These 50 stay in the field when it is hidden. Counted, they would make the day's 100 too much
  // and keep the form from being sent.
  form.fill('max_week_deposit:number', '50');
  form.fill('period:select', 'day');
  form.fill('max_day_deposit:number', '100');
  await form.performAction('next');
  expect(form.sent).toHaveBeenCalled();
});

it('knows whether anything has changed', async () => {
  const form = await open([
    { name: 'city', type: 'text', value: 'Ghent' },
    { name: 'address', type: 'text' },
  ]);
  expect(form.hasChanges()).toBe(false);
  form.valueChanged('city:text', { value: 'Aalst' });
  expect(form.hasChanges()).toBe(true);
  // From here on the comparison is with Aalst, no longer with Ghent. Emptying the city afterwards
  // is a change like any other.
  form.saveInitialRequestData();
  expect(form.hasChanges()).toBe(false);
  form.valueChanged('city:text', { value: '' });
  expect(form.hasChanges()).toBe(true);
});

it('says when its document can not be read, and tries again with the next connection', async () => {
  // The form holds this very object in its steps. Replacing `required` further down therefore
  // mends the document that the next loading reads.
  const wrong = { required: { value: 'yes' } as object };
  const form = await open([{ name: 'city', type: 'text', rules: wrong }]);
  expect(form.status).toBe('error');
  await form.performAction('next');
  expect(form.sent).not.toHaveBeenCalled();
  wrong.required = needed.required;
  line.reconnect();
  // The new connection starts the loading without a promise to wait for, so the status is polled.
  await vi.waitFor(() => expect(form.status).toBe('loaded'));
});

it('has its sums in the currency that is chosen in it', async () => {
  const yen = { name: 'Yen', rounding: 0, iso_long: 'JPY', rate: 0.006 };
  CurrenciesConfig.setFromAnswer({ data: { currency: { yen } } });
  const form = await open([
    { name: 'currency_name', type: 'currency', value: 'EUR' },
    { name: 'max_day_deposit', type: 'number', value: '9000.5' },
    { name: 'amount', type: 'custom', value: '10', props: { amounts: { EUR: [10], JPY: [1000] } } },
  ]);
  // The sum keeps its text, although the yen has no decimals. The chosen amount is dropped,
  // because 10 isn't among the amounts offered for JPY.
  form.fill('currency_name:currency', 'JPY');
  expect(requestData(form.items)).toEqual({ currency_name: 'JPY', max_day_deposit: '9000.5', amount: '' });
  const sum = 'max_day_deposit:number';
  const errorOf = (text: string) => {
    form.fill(sum, text);
    return form.errorOf(sum);
  };
  expect(['9000.5', '1.000', '1000'].map(errorOf)).toEqual([
    'FORM.ERROR.NO_DECIMALS',
    'FORM.ERROR.THOUSANDS',
    undefined,
  ]);
  form.fill('currency_name:currency', 'EUR');
  // In euros the decimals are fine again, but "1.000" is still refused: three digits after the
  // point may be meant as a thousand in any currency.
  expect(['9000.5', '1.000'].map(errorOf)).toEqual([undefined, 'FORM.ERROR.THOUSANDS']);
});
