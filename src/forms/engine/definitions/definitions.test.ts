/*
 * Checks how the forms for registration, personal details, limits, occupation and reality check
 * are filled before the player touches them. Each test reads a small document, builds a form from
 * it and looks up elements by key. Some go on to change an element, and then let followChange
 * update what depends on it or judge look for errors. The builders also draw on shared
 * configuration, which is set before each test and overridden by some, so it has to be in place
 * before a form is built.
 */
import { beforeEach, expect, it } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { GeoApiConfig } from '@/core/config/geo_api_config';
import { PartnerConfig } from '@/core/config/partner_config';
import { SessionUserData } from '@/core/session/session_user_data';
import { followChange, setUpForm } from '../dependencies';
import { readFormDocument } from '../form_document';
import { changeElement, type Form, type FormElement, findElement, requestData } from '../form_element';
import { judge } from '../rules';
import { occupationForm, realityCheckForm } from './account';
import { betLimitsForm, depositLimitsForm } from './limits';
import { personalDetailsForm } from './personal_details';
import { registrationForm } from './registration';

/**
 * The rows given here form a single group; tests that need several groups call readFormDocument
 * themselves.
 */
const read = (...rows: object[][]) => readFormDocument([rows]);
/**
 * A key is the field's name and type joined by a colon, such as 'phone:phone', so the same name
 * with another type is another element.
 */
const valueIn = (form: Form, key: string) => findElement(form, key)?.value;

// Set again for each test, since several tests replace parts of it. Country and currency codes are
// in mixed case on purpose: the forms are expected to level them.
beforeEach(() => {
  CMSConfig.setFromMap({ app: { availableCountriesList: ['AM', 'gb', 'zz', 'FR'] } });
  PartnerConfig.setFromMap({ reg_curns: ['usd', 'tus', 'AMD'] });
  GeoApiConfig.setFromMap({ countryCode: 'FR' });
  SessionUserData.currency = 'AMD';
});

// The document's country comes first if it is offered, then the partner's default. A default that
// isn't offered, like 'de', gives way to the first on the list, 'am'. Without a default, the
// player's location decides, which is 'fr' here.
it.each([
  ['a known one of the document', 'GB', '', 'gb', '44'],
  ['the partner’s', '', 'am', 'am', '374'],
  ['the first, where the partner’s is not offered', 'xx', 'de', 'am', '374'],
  ['where the player is', '', '', 'fr', '33'],
  ['where the player is, for one of the document that is not offered', 'de', '', 'fr', '33'],
])('registration begins with the country: %s', (_, value, defaultCountry, country, callingCode) => {
  CMSConfig.setFromMap({
    app: { availableCountriesList: ['AM', 'gb', 'zz', 'FR'] },
    userAuthentication: { registration: { defaultCountry } },
  });
  const form = registrationForm(
    read([
      { name: 'phone', type: 'phone' },
      { name: 'country_code', type: 'country', value },
    ]),
  );
  expect(valueIn(form, 'country_code:country')).toBe(country);
  // The phone stands before the country in the document, so the calling code has to follow a
  // country that is only found further down.
  expect(findElement(form, 'phone:phone')?.phone).toMatchObject({ callingCode, countryCode: country });
});

it('of the countries that share a calling code, the player’s own is meant, or else the largest', () => {
  CMSConfig.setFromMap({});
  GeoApiConfig.setFromMap({ countryCode: 'CA' });
  const countryOf = (defaultValue: string) => {
    const form = registrationForm(read([{ name: 'phone', type: 'phone', defaultValue: { defaultValue } }]));
    return findElement(form, 'phone:phone')?.phone?.countryCode;
  };
  // Canada shares 1 with the United States and wins as the player's own country. It doesn't use 7,
  // so there the larger of Russia and Kazakhstan is taken.
  expect([countryOf('1'), countryOf('7')]).toEqual(['ca', 'ru']);
});

it('registration takes a hidden country also in capitals', () => {
  const form = registrationForm(read([{ name: 'country_code', type: 'hidden', value: 'KE' }]));
  // 'ke' isn't among the available countries, and a hidden one is kept all the same, only in small
  // letters.
  expect(valueIn(form, 'country_code:hidden')).toBe('ke');
});

it('registration begins with a citizenship that the player sees', () => {
  const options = ['ch', 'li'].map((value) => ({ value, label: value }));
  const start = (more: object) =>
    valueIn(
      registrationForm(read([{ name: 'citizenship', type: 'country', ...more }])),
      'citizenship:country',
    );
  // Without options of its own the field starts with the player's location, 'fr'. The options 'ch'
  // and 'li' don't include that, so the first of them is taken.
  expect([start({}), start({ options })]).toEqual(['fr', 'ch']);
});

it.each([
  ['of the document, with its country', { defaultValue: '44' }, { callingCode: '44', countryCode: 'gb' }],
  ['of where the player is, in a form without a country', {}, { callingCode: '33', countryCode: 'fr' }],
])('a phone number begins with the calling code %s', (_, defaultValue, phone) => {
  // The document nests the code: its defaultValue is an object with a defaultValue inside. The
  // empty object of the second case names no code, so the location supplies 33.
  const form = registrationForm(read([{ name: 'phone', type: 'phone', defaultValue }]));
  expect(findElement(form, 'phone:phone')?.phone).toMatchObject(phone);
});

it('registration offers the partner’s currencies, and begins with the one of the country where that is set', () => {
  const document = read([{ name: 'currency_name', type: 'currency' }]);
  // Builds the form anew on each call, so that the same document shows the effect of the
  // configuration changed in between.
  const start = () => findElement(registrationForm(document), 'currency_name:currency');
  // AMD is the currency of the session and the last on offer, so this isn't simply the first
  // option.
  expect(start()).toMatchObject({ value: 'AMD' });
  // The partner's order is kept, and 'tus' is offered as USDT.
  expect(start()?.item.options.map(({ value }) => value)).toEqual(['USD', 'USDT', 'AMD']);
  const autoSetCurrency = { enabled: true, availableList: { fr: 'USD' } };
  CMSConfig.setFromMap({ userAuthentication: { registration: { autoSetCurrency } } });
  // The location is 'fr', for which the list names USD, and that goes before the session's AMD.
  expect(start()?.value).toBe('USD');
});

it('another country brings its currency where the field offers it, and what watches the currency follows', () => {
  PartnerConfig.setFromMap({
    supported_currencies: ['EUR', 'AMD', 'GBP'],
    supports_child_client: true,
    child_client_default_currency: 'GBP',
  });
  // The IBAN is to be shown only while the currency is EUR, which makes it a witness that a change
  // made by the country reaches further fields.
  const watched = { related_field_name: 'currency_name', related_field_values: ['EUR'], value: 'show' };
  const start = setUpForm(
    registrationForm(
      read([
        { name: 'country_code', type: 'country', value: 'am' },
        { name: 'currency_name', type: 'currency' },
        { name: 'iban', type: 'text', dependencies: [watched] },
      ]),
    ),
  );
  const choose = (form: Form, value: string) => {
    const country = { ...(findElement(form, 'country_code:country') as FormElement), value };
    // The new country has to be in the form before followChange works out what else changes with
    // it.
    return followChange(changeElement(form, country.key, country), country);
  };
  const seen = (form: Form) => [
    valueIn(form, 'currency_name:currency'),
    findElement(form, 'iban:text')?.isHidden,
  ];
  // From Armenia to France the currency turns from AMD to EUR and uncovers the IBAN. Great Britain
  // then changes neither, as GBP isn't offered here and EUR stays.
  const inFrance = choose(start, 'fr');
  // Pounds are kept for further wallets.
  expect([start, inFrance, choose(inFrance, 'gb')].map(seen)).toEqual([
    ['AMD', true],
    ['EUR', false],
    ['EUR', false],
  ]);
});

it.each([
  [[], 'username'],
  [[{ name: 'username', type: 'text' }], undefined],
])('a password manager keeps a new password with the name to log in with', (name, hint) => {
  const fields = [...name, { name: 'email', type: 'email' }, { name: 'password', type: 'password' }];
  const form = registrationForm(read(fields));
  // The email counts as the login name only in a form without a username field; with one, it gets
  // no hint.
  expect(findElement(form, 'email:email')?.autofillHint).toBe(hint);
  expect(findElement(form, 'password:password')?.autofillHint).toBe('new-password');
});

it('personal details show the profile, and lock what it knows', () => {
  const locked = { type: 'text', readOnly: true };
  const form = setUpForm(
    personalDetailsForm(
      readFormDocument([
        [[{ name: 'first_name', ...locked }], [{ name: 'middle_name', ...locked }]],
        [[{ ...locked, name: 'birth_date', type: 'date' }]],
        [
          [
            { name: 'client_pep_status', type: 'select' },
            { name: 'phone', type: 'phone', rules: { minLength: { value: 8, message: 'short' } } },
          ],
        ],
      ]),
      {
        first_name: 'Maren',
        middle_name: '',
        birth_date: '0000-00-00',
        client_pep_status: 2,
        phone: '35385412',
        is_phone_verified: false,
      },
    ),
  );
  // The three groups of the document end up in one step.
  expect(form).toHaveLength(1);
  const isEditable = (key: string) => findElement(form, key)?.isEditable;
  // All three are read-only in the document, but only the first name is known. An empty text and
  // the date of zeros count as unknown and stay open, so the player can fill them in.
  expect(['first_name:text', 'middle_name:text', 'birth_date:date'].map(isEditable)).toEqual([
    false,
    true,
    true,
  ]);
  // The profile has the number 2, while the values of a select are text.
  expect(valueIn(form, 'client_pep_status:select')).toBe('2');
  // The profile's number has no plus, yet 353 is recognised as its calling code and 85412 is left
  // for the field. The request below joins the two again.
  expect(findElement(form, 'phone:phone')).toMatchObject({
    value: '85412',
    phone: { callingCode: '353' },
  });
  expect(requestData(form)).toMatchObject({ phone: '35385412' });
  const errorAt = (value: string) => {
    const typed = changeElement(form, 'phone:phone', { value, isChecked: true });
    return findElement(judge(typed), 'phone:phone')?.error?.key;
  };
  // The least length of 8 counts the calling code, too: 353 and 85412 make 8 digits and pass, 353
  // and 8541 make 7 and are too short.
  expect([errorAt('85412'), errorAt('8541')]).toEqual([undefined, 'short']);
});

it('a phone number that the profile has with a plus stands behind its calling code, and keeps the plus', () => {
  const form = personalDetailsForm(readFormDocument([[[{ name: 'phone', type: 'phone' }]]]), {
    phone: '+491512345678',
  });
  // The calling code 49 leaves the field, and the request gets the number back just as the profile
  // had it, plus included.
  expect([valueIn(form, 'phone:phone'), requestData(form).phone]).toEqual(['1512345678', '+491512345678']);
});

// A country in the record is locked. Without one, null and an empty text alike, the field stays
// open and starts with the document's value or else the player's location.
it.each([
  ['GB', {}, 'gb', false],
  // The partner has locked the country, and the record has none.
  [null, {}, 'fr', true],
  ['', {}, 'fr', true],
  [null, { value: 'AM' }, 'am', true],
])('personal details of a player from %s, %j: %s, open: %s', (country_code, own, value, isEditable) => {
  const cpf = { checkViaBackend: { enabled: true, version: 1 } };
  const fields = [
    { name: 'country_code', type: 'country', readOnly: true, ...own },
    { name: 'citizenship', type: 'country' },
    { name: 'personal_id', type: 'cpf', customAttrs: cpf },
  ];
  const form = setUpForm(personalDetailsForm(read(fields), { country_code, personal_id: '' }));
  expect(findElement(form, 'country_code:country')).toMatchObject({ value, isEditable });
  // The document lists no countries for the citizenship, so the form has to bring its own.
  expect(findElement(form, 'citizenship:country')?.item.options).not.toHaveLength(0);
  // No button has a number confirmed here.
  const typed = changeElement(form, 'personal_id:cpf', { value: '11144477735', isChecked: true });
  // The number ends in correct check digits, so an error here would come from the check by the
  // back-end that the field asks for, which mustn't hold up this form.
  expect(findElement(judge(typed), 'personal_id:cpf')?.error).toBeUndefined();
});

it('limits show what is in force and what is left of it', () => {
  const limits = { limits: { daily: 250, yearly: 9 }, remaining: { daily: 75.5 } };
  const day = { name: 'max_day_deposit', type: 'number' };
  const form = depositLimitsForm(read([day], [{ name: 'max_year_deposit', type: 'number' }]), limits);
  expect([...(form[0]?.keys() ?? [])]).toEqual(['max_day_deposit:number']);
  // Of the 250 a day, 75.5 are left, so 250 - 75.5 = 174.5 are used up. The used part comes first,
  // then what remains.
  expect(findElement(form, 'max_day_deposit:number')).toMatchObject({
    value: '250',
    subItems: [{ amount: 174.5 }, { amount: 75.5 }],
  });

  const bet = (name: string, label: string) => ({ name, type: 'number', label });
  const bets = read(
    [bet('sport_max_daily_bet', 'SPORT.DAY')],
    [bet('casino_max_daily_bet', 'Casino'), { type: 'number' }],
  );
  // Only the casino's field survives: the one for sport belongs to another product, and the last
  // has no name.
  expect(betLimitsForm(bets, 'casino', limits).map((step) => [...step.keys()])).toEqual([
    ['casino_max_daily_bet:number'],
  ]);
  // Without a field for the product there is no step at all, rather than an empty one.
  expect(betLimitsForm(read([bet('sport_max_daily_bet', 'Sport')]), 'casino', limits)).toEqual([]);
});

it('occupation and reality check begin with what the player has chosen before', () => {
  const options = [{ value: '500 - 900', label: '' }];
  const fields = read([
    { name: 'occupation', type: 'select' },
    { name: 'salary_level', type: 'select', value: 'none', options },
  ]);
  const salary = (client: object) =>
    valueIn(
      occupationForm(fields, { occupation: 'ENGINEER', salaryMin: 500, salaryMax: 900, ...client }),
      'salary_level:select',
    );
  // The first range matches its option despite the spaces, because the limits are compared as
  // numbers. 0 to 900 matches none and is written out as '0-900'. Without an upper limit or an
  // occupation, the document's 'none' stays.
  expect([{}, { salaryMin: 0 }, { salaryMax: 0 }, { occupation: '' }].map(salary)).toEqual([
    '500 - 900',
    '0-900',
    'none',
    'none',
  ]);

  const radio = read([
    { name: 'active_time', type: 'radio', value: '900', options: [{ value: 900, label: '' }] },
  ]);
  // The document gives the option as the number 900, and it is still found by the text '900'.
  expect(valueIn(realityCheckForm(radio, 900), 'active_time:radio')).toBe('900');
  // An interval of 0 matches no option, so nothing is chosen, although the document itself picks
  // '900'.
  expect(valueIn(realityCheckForm(radio, 0), 'active_time:radio')).toBe('');
});
