/*
 * Runs `RegistrationFormsProvider` on the sandbox's form documents, with a scripted back-end and a
 * `fetch` whose lists of cities the tests release by hand. The tests open a form with `open`,
 * change fields by a key made of name and type, and read the outcome from the elements or from
 * `requestData`. A second `open` within a test stands for a reload: what the player filled in
 * comes back from `registrationDraft`, which is why that is emptied before each test. The order of
 * answers and changes matters in many places, because late answers are part of what is tested.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { UserProvider } from '@/account/user_provider';
import { CMSConfig } from '@/core/config/cms_config';
import { GeoApiConfig } from '@/core/config/geo_api_config';
import { PartnerConfig } from '@/core/config/partner_config';
import { locator } from '@/core/locator';
import { handlingError } from '@/core/orbel/orbel_answer';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { readFormDocument } from '@/forms/engine/form_document';
import { type FormElement, findElement, makeForm, mapForm, requestData } from '@/forms/engine/form_element';
import { MainNavigator } from '@/navigation/main_navigator';
import { forms } from '../../../../sandbox/documents/forms/forms';
import { registrationDraft } from '../data/registration_draft';
import { RegistrationFormsProvider } from './registration_forms_provider';

/** Answers of the content service, by the end of their address. They come when the test says so. */
const cities = new Map<string, (names: string[]) => void>();

beforeEach(() => {
  registrationDraft.clear();
  CMSConfig.setFromMap({ app: { partnerHost: 'example.com' } });
  GeoApiConfig.setFromMap({ countryCode: 'DE' });
  // Forms and terms are answered at once, while a list of cities waits until the test resolves it
  // through `cities`. An abort rejects the waiting answer with the signal's reason, as a real
  // `fetch` does.
  vi.stubGlobal('fetch', async (url: string, { signal }: RequestInit = {}) => {
    if (url.endsWith('/forms')) return Response.json({ data: { forms } });
    // An address with 'countries/AT' gives 'AT'. One without a country gives no match, and the
    // defaults leave `country` empty instead of throwing.
    const [, country = ''] = /countries\/(\w+)/.exec(url) ?? [];
    if (!country) return Response.json({ data: { version: 3, content: 'Terms' } });
    const names = new Promise((resolve, reject) => {
      cities.set(country, resolve);
      signal?.addEventListener('abort', () => reject(signal.reason));
    });
    return Response.json(await names);
  });
  vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  // An entry left over from an earlier test would make `cities.has('DE')` true before the new form
  // has asked, and the test would answer a request that is long gone.
  cities.clear();
});

async function open(orbel = new ScriptedOrbel()) {
  const form = new RegistrationFormsProvider(orbel);
  await vi.waitFor(() => expect(form.status).toBe('loaded'));
  // `of` looks into `form.items` at each call, so it also finds elements that have been replaced
  // since the form was opened.
  return { form, orbel, of: (key: string) => findElement(form.items, key) };
}

it('offers the cities of the country that is chosen, whenever the lists come', async () => {
  const { form, of } = await open();
  // The first country's request has to be under way before another country is chosen, or there
  // would be no outdated answer to send later.
  await vi.waitFor(() => expect(cities.has('DE')).toBe(true));
  form.choose('country_code:country', { value: 'at' });
  await vi.waitFor(() => expect(cities.has('AT')).toBe(true));
  // The field is locked while its list is on the way.
  expect(of('city:city')?.isEditable).toBe(false);
  cities.get('AT')?.(['Vienna']);
  await vi.waitFor(() =>
    expect(of('city:city')?.item.options).toEqual([{ value: 'Vienna', label: 'Vienna' }]),
  );
  // The answer for the country that was left comes last and must not replace Vienna. If its
  // request was aborted, the promise is settled already and this call does nothing.
  cities.get('DE')?.(['Berlin']);
  // No change is expected, so there is nothing to wait for. One turn of the timer queue gives a
  // wrong change the time to show.
  await new Promise((resolve) => setTimeout(resolve));
  expect(of('city:city')?.item.options).toHaveLength(1);
});

it('lets players type their city where the list doesn’t come', async () => {
  // The fake clock also moves along with the real one, so waiting still works, and the test can
  // jump nine seconds ahead.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const { form, of } = await open();
  await vi.waitFor(() => expect(cities.has('DE')).toBe(true));
  expect(of('city:city')?.isEditable).toBe(false);
  // The list for 'DE' is never answered. By now the form has stopped waiting for it and opens the
  // field without options.
  await vi.advanceTimersByTimeAsync(9_000);
  expect(of('city:city')).toMatchObject({ isEditable: true, item: { options: [] } });
  form.dispose();
});

it('trusts a checked number only as long as it stays the same', async () => {
  const answer = { result: 0, details: { SituacaoCadastral: { Situacao: 'REGULAR' } } };
  const { form, of } = await open(new ScriptedOrbel({ validate_cpfs: answer }));
  const cpf = 'personal_id:cpf';
  const check = () => form.handleTextCheck(of(cpf) as never);
  form.choose('country_code:country', { value: 'br' });
  form.choose(cpf, { value: '111.444.777-35' });
  // The number needs more than the right form: until the back-end has confirmed it, the field
  // keeps an error.
  expect(of(cpf)?.error?.key).toBe('REGISTRATION.VALIDATORS.VALIDATE_CPF');
  await check();
  expect(of(cpf)).toMatchObject({ textCheck: 'verified', error: undefined });
  // `Situacao` isn't typed by the player. It comes from the answer to the check and is sent along
  // with the number.
  expect(requestData(form.items)).toMatchObject({ personal_id: '111.444.777-35', Situacao: 'REGULAR' });

  // One digit less is enough to end the confirmation, and the field has an error again.
  form.choose(cpf, { value: '111.444.777-3' });
  expect(of(cpf)?.error).toBeDefined();
  // The player changes the number before its answer is here.
  const late = check();
  form.choose(cpf, { value: '999' });
  await late;
  // Whatever the late check brings belongs to the number before, so it must not mark '999' as
  // verified.
  expect(of(cpf)?.textCheck).toBe('ready');

  // This changes the very object that `ScriptedOrbel` was given, so the next check gets the new
  // status.
  answer.details.SituacaoCadastral.Situacao = 'SUSPENSA';
  form.choose(cpf, { value: '529.982.247-20' });
  await check();
  expect(of(cpf)).toMatchObject({
    textCheck: 'ready',
    error: { key: 'REGISTRATION.VALIDATORS.CPF_NOT_ACTIVE' },
  });
});

it('holds a Peruvian document against the names and the birth date', async () => {
  // The register may write the number without its 0.
  const details = { DocNumber: 6234567, Name: 'María Elena', FatherName: 'Quispe', MotherName: 'Mamani' };
  // `BirthDate` is in seconds: 641,520,000 / 86,400 = 7,425 days after 1 January 1970, which is 1
  // May 1990, the date typed below.
  const { form, of } = await open(
    new ScriptedOrbel({
      get_peru_devs_player_info: { result: 0, details: { ...details, BirthDate: 641_520_000 } },
    }),
  );
  form.choose('country_code:country', { value: 'pe' });
  form.choose('doc_number:text', { value: '06234567' });
  form.choose('first_name:text', { value: 'maria' });
  // The register has the two last names in separate fields. Typed into one field, with two blanks
  // between them, they still have to match.
  form.choose('last_name:text', { value: 'Quispe  Mamani' });
  form.choose('birth_date:date', { value: '1990-05-01' });
  const errors = () =>
    ['doc_number:text', 'first_name:text', 'last_name:text', 'birth_date:date'].map((key) =>
      of(key)?.error?.key.split('.').pop(),
    );
  // Before the check only the number has an error, as there are no names yet to compare the others
  // with.
  expect(errors()).toEqual(['VALIDATE_DNI', undefined, undefined, undefined]);
  // Leaving the field cuts off a blank behind the number while that is looked up.
  form.valueChanged('doc_number:text', { value: '06234567 ' });
  const check = form.handleTextCheck(of('doc_number:text') as never);
  // This runs while the request is open. '06234567 ' and '06234567' have to count as one number,
  // or the answer would be dropped as one for an older input.
  form.checkElement('doc_number:text');
  await check;
  // 'maria' lacks the second name and is refused. 'Maria Elena' passes below, although the
  // register writes 'María'.
  expect(errors()).toEqual([undefined, 'PERU_DNI_FIRST_NAME_MISMATCH', undefined, undefined]);
  form.choose('first_name:text', { value: 'Maria Elena' });
  expect(errors()).toEqual([undefined, undefined, undefined, undefined]);
});

it('holds the names against the owner of the number that stands there, whichever answer comes last', async () => {
  const { form, orbel, of } = await open();
  form.choose('country_code:country', { value: 'pe' });
  form.choose('first_name:text', { value: 'Maria' });
  // Neither check is awaited here, so two requests are open at once. The second number is the one
  // that stays in the field.
  const checks = ['41111111', '42222222'].map((number) => {
    form.choose('doc_number:text', { value: number });
    return form.handleTextCheck(of('doc_number:text') as never);
  });
  const [own, other] = orbel.asked('get_peru_devs_player_info');
  // The `rid` ties an answer to its request, which lets the test send the two in reverse order.
  const answer = (request: typeof own, DocNumber: string, Name: string) =>
    orbel.channelStream.next(
      handlingError({ code: 0, rid: request?.rid, data: { result: 0, details: { DocNumber, Name } } }),
    );
  answer(other, '42222222', 'Rosa');
  await checks[1];
  answer(own, '41111111', 'Maria');
  await checks[0];
  // 'Maria' fits the owner of '41111111', whose answer came last, but the field holds '42222222',
  // and that is Rosa's. Without an error here, the outdated answer would have won.
  expect(of('first_name:text')?.error?.key).toContain('FIRST_NAME_MISMATCH');
});

it('keeps the contact that was not chosen from the back-end', async () => {
  CMSConfig.setFromMap({
    app: { partnerHost: 'example.com' },
    userAuthentication: { registration: { emailMobileTabRegistrationEnabled: true } },
  });
  const { form } = await open();
  form.valueChanged('email:email', { value: 'a@b.cd' });
  form.valueChanged('phone:phone', { value: '1512345' });
  expect(requestData(form.items)).not.toHaveProperty('phone');
  form.setContactChannel(1);
  // The number typed under the other tab has been kept: '1512345' goes out behind Germany's 49.
  expect(requestData(form.items)).toMatchObject({ phone: '491512345' });
  expect(requestData(form.items)).not.toHaveProperty('email');
  // After a reload the player's choice is still there.
  expect((await open()).form.contactChannel).toBe(1);
  // The address isn't asked for a second time, either.
  const [email, phone] = ['email', 'phone'].map((type) => ({ name: type, type }));
  const again = {
    name: 'repeat_email',
    type: 'email',
    rules: { match: { value: 'email', message: 'SAME' } },
  };
  // Two steps, with the contacts in the second. `repeat_email` is tied to `email` by its `match`
  // rule and has to go with it, so only `city` and `phone` are left to send.
  form.items = makeForm(readFormDocument([[[{ name: 'city', type: 'text' }]], [[email, again, phone]]]));
  form.setContactChannel(1);
  expect(requestData(form.items)).toEqual({ city: '', phone: '' });
  // The choice stands where the contacts are asked for.
  const isOffered = [0, 1].map((currentStep) => Object.assign(form, { currentStep }).offersContactChannels);
  // `Object.assign` sets `currentStep` on the form itself and returns it, so the getter is read
  // once in each step.
  expect(isOffered).toEqual([false, true]);
  // A condition of the partner's form brings back no contact that isn't asked for, and no step stays empty.
  const inUse = [{ related_field_name: 'product', related_field_values: ['1'], value: 'show' }];
  const product = { name: 'product', type: 'text' };
  form.items = makeForm(readFormDocument([[[phone]], [[{ ...email, dependencies: inUse }, product]]]));
  // This meets the condition that shows `email`. The phone is still the chosen contact, so the
  // address has to stay out all the same.
  form.choose('product:text', { value: '1' });
  expect(requestData(form.items)).toEqual({ phone: '', product: '1' });
  form.currentStep = 0;
  form.setContactChannel(0);
  // The first step holds nothing but `phone`. With e-mail chosen it is empty, so the form moves on
  // to the next one.
  expect(form.currentStep).toBe(1);
  form.dispose();
});

it('asks before it is left once something stands in a later step, also after a reload', async () => {
  PartnerConfig.setFromMap({ reg_curns: ['EUR', 'GBP'] });
  const { form, of } = await open();
  // The country fills in its currency in a later step: the player hasn't typed that.
  form.choose('country_code:country', { value: 'gb' });
  expect([of('currency_name:currency')?.value, form.hasBegun]).toEqual(['GBP', false]);
  form.choose('country_code:country', { value: 'at' });
  await vi.waitFor(() => expect(cities.has('AT')).toBe(true));
  cities.get('AT')?.(['Vienna']);
  form.valueChanged('email:email', { value: 'a@b.cd' });
  await vi.waitFor(() => expect(findElement(form.items, 'city:city')?.item.options).toHaveLength(1));
  // Neither the address nor the arrival of a list with a single city counts as a beginning. The
  // first name, typed below, does.
  expect(form.hasBegun).toBe(false);
  form.valueChanged('first_name:text', { value: 'Maren' });
  expect((await open()).form).toMatchObject({ currentStep: 0, hasBegun: true });
});

it('still knows after a reload how a number was typed, for a country that keeps its 0', async () => {
  (await open()).form.choose('phone:phone', { value: '061234567' });
  const { form } = await open();
  // Germany drops the leading 0, so '061234567' goes out as 49 and '61234567', while Italy keeps
  // it behind its 39. The 0 can't be won back from the German number, so the draft has to hold
  // what was typed.
  expect(requestData(form.items).phone).toBe('4961234567');
  form.choose('country_code:country', { value: 'it' });
  expect(requestData(form.items).phone).toBe('39061234567');
});

it('leaves players the currency that they have chosen when they put their country right, also after a reload', async () => {
  PartnerConfig.setFromMap({ reg_curns: ['EUR', 'GBP', 'USD'] });
  const currencyIn = (form: RegistrationFormsProvider, country: string) => {
    form.choose('country_code:country', { value: country });
    return requestData(form.items).currency_name;
  };
  const { form } = await open();
  expect(currencyIn(form, 'gb')).toBe('GBP');
  form.choose('currency_name:currency', { value: 'USD' });
  // The elements run from left to right: the open form changes to 'at' first, then a reloaded one
  // to 'gb'. That country brought GBP above, but now the player's own USD stands against it.
  expect([currencyIn(form, 'at'), currencyIn((await open()).form, 'gb')]).toEqual(['USD', 'USD']);
  // Their country may come after that.
  registrationDraft.clear();
  (await open()).form.choose('currency_name:currency', { value: 'USD' });
  const { form: reloaded } = await open();
  GeoApiConfig.setFromMap({ countryCode: 'GB' });
  await new Promise((resolve) => setTimeout(resolve));
  expect(requestData(reloaded.items).currency_name).toBe('USD');
});

it('still has the calling code of the chosen country after a reload, before any number is typed', async () => {
  (await open()).form.choose('country_code:country', { value: 'at' });
  const { form } = await open();
  form.choose('phone:phone', { value: '06641234567' });
  // Austria's 43 takes the place of the 0, so '06641234567' becomes '436641234567'. The draft held
  // no number, so the calling code has to follow from the restored country.
  expect(requestData(form.items)).toMatchObject({ country_code: 'at', phone: '436641234567' });
});

it('begins with another country once the list has lost the one that was chosen before a reload', async () => {
  const { form } = await open();
  form.choose('country_code:country', { value: 'at' });
  // The draft still says 'at', which the new list lacks. The form then begins with 'de', the
  // country from `GeoApiConfig`.
  CMSConfig.setFromMap({ app: { partnerHost: 'example.com', availableCountriesList: ['de', 'gb'] } });
  const { form: reloaded } = await open();
  expect(requestData(reloaded.items)).toMatchObject({ country_code: 'de' });
  for (const one of [form, reloaded]) one.dispose();
});

it('keeps what stands in a form of one step, and sends it with its city', async () => {
  const { form, of } = await open();
  // Merges the fields of all steps into one map. With a single step there is no later one by which
  // `hasBegun` could judge.
  form.items = [new Map(form.items.flatMap((step) => [...step]))];
  await vi.waitFor(() => expect(cities.has('DE')).toBe(true));
  const filled = { 'email:email': 'a@b.cd', 'first_name:text': 'Maren', 'last_name:text': 'Oakes' };
  for (const [key, value] of Object.entries(filled)) form.valueChanged(key, { value });
  // The address and both names aren't enough here; the zip code below makes the difference.
  expect(form.hasBegun).toBe(false);
  form.valueChanged('zip_code:text', { value: '20095' });
  expect(form.hasBegun).toBe(true);

  // Not awaited, because the action waits for the list of cities that the test still holds back.
  // Awaiting it here would never end well: the answer is only given below.
  const sending = form.performAction('next');
  await new Promise((resolve) => setTimeout(resolve));
  expect(form.isBusy).toBe(true);
  cities.get('DE')?.(['Hamburg']);
  await sending;
  // Once the list is there, the city that was never chosen gets its error.
  expect(of('city:city')?.error).toBeDefined();
});

it('says that an address or a number is taken where players choose no name, and offers a new password', async () => {
  locator.register(UserProvider, () => ({ isLoggedIn: false }) as unknown as UserProvider, 'client');
  // Each `register_user` is answered with 1118, the code for a taken name, although the player has
  // typed none.
  const { form, orbel, of } = await open(new ScriptedOrbel({ register_user: { result: 1118 } }));
  const filled = {
    'email:email': 'a@b.cd',
    'phone:phone': '1512345',
    'password:password': 'quietriver7',
    'repeat_password:password': 'quietriver7',
    'first_name:text': 'Maren',
    'last_name:text': 'Oakes',
    'gender:radio': 'F',
    'birth_date:date': '1994-08-14',
    'city:city': 'Hamburg',
    'zip_code:text': '20095',
    'currency_name:currency': 'EUR',
    'GDPRCheckbox:agree': true,
  };
  for (const [key, value] of Object.entries(filled)) form.valueChanged(key, { value });
  // Three actions take the form through its steps, and they lead to a single request.
  for (const _ of [1, 2, 3]) await form.performAction('next');
  expect(orbel.asked('register_user')).toHaveLength(1);
  // Without a username, `withoutName` turns 1118 into 1119, so the refusal stands at the address
  // that was sent as the name.
  expect(of('email:email')?.refusal).toBe('ORBEL_ERRORS.DUPLICATE_EMAIL');
  expect(MainNavigator.showAlert).toHaveBeenCalledWith(
    'REGISTRATION.DUPLICATE_ERROR_ALERT.TITLE',
    expect.objectContaining({ style: 'destructive' }),
  );

  // Where the address may be left out, the number is the name.
  const rules = { ...of('email:email')?.item.rules, required: null };
  form.items = mapForm(form.items, (element) =>
    element.key === 'email:email'
      ? ({ ...element, item: { ...element.item, rules } } as FormElement)
      : element,
  );
  form.valueChanged('email:email', { value: 'other@b.cd' });
  for (const _ of [1, 2, 3]) await form.performAction('next');
  // The back-end's answer is the same 1118. This time the phone number served as the name, so
  // `withoutName` makes it 1127 and the refusal moves to the phone.
  expect(of('phone:phone')?.refusal).toBe('ORBEL_ERRORS.DUPLICATE_PHONE');
  // Behind another calling code it is another number.
  form.choose('country_code:country', { value: 'at' });
  expect(of('phone:phone')?.error).toBeUndefined();
});

it('turns to the player’s country also when that comes late, as long as nothing is filled in', async () => {
  const arrive = async (countryCode: string, form: RegistrationFormsProvider) => {
    // The status is read right after this call, before any waiting: loading the whole form again
    // would show there and take the field away from the player.
    GeoApiConfig.setFromMap({ countryCode });
    // The player may be in a field already: that has to stay.
    expect(form.status).toBe('loaded');
    await new Promise((resolve) => setTimeout(resolve));
    return requestData(form.items);
  };
  const { form } = await open();
  expect(await arrive('AT', form)).toMatchObject({ country_code: 'at' });
  const own = { country_code: 'at', email: 'a@b.cd' };
  form.valueChanged('email:email', { value: own.email });
  expect(await arrive('FR', form)).toMatchObject(own);
  // What a reload has kept was filled in by the player, too.
  const { form: reloaded } = await open();
  expect(await arrive('IT', reloaded)).toMatchObject(own);
  // Nobody can put right what the form locks.
  reloaded.items = mapForm(reloaded.items, (element) => ({
    ...element,
    isEditable: element.item.type !== 'country',
  }));
  // With the country locked, 'ES' is taken over even though an address is filled in, and that
  // address stays.
  expect(await arrive('ES', reloaded)).toMatchObject({ country_code: 'es', email: own.email });
});
