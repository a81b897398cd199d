/*
 * Describes the ways to pay: the forms that the client draws, the limits and texts, and how each
 * system behaves for deposits and withdrawals. Small helpers build the fields, which `SYSTEMS`
 * puts together once, when the module loads. From that list come the catalogue and the allowed ids
 * for the client, while `findSystem` decides for a single request whether this player may use a
 * system for this balance. Forms given in a second step or with saved data are made by functions
 * of their own, and the betting shops are a separate list.
 */
import { translated } from '../content/translate_titles';
import type { Player } from '../core/accounts';
import { isOrvane } from '../core/documents';
import { type Json, Refusal } from '../core/orbel';

/**
 * `more` is spread last, so it adds keys and would also replace the type, name or label.
 */
const field = (type: string, name: string, label: string, more: Json = {}): Json => ({
  type,
  name,
  label,
  ...more,
});
const required = { required: true };

/**
 * This object and the buttons below stand in many forms at once. Changing one in place would
 * change it in each of them; spread it into a new object instead.
 */
const amount = field('number', 'amount', 'WALLET.PAYMENT_FIELD.AMOUNT', required);
const send = (label: string) => field('submit', 'submit', label);
const [deposit, withdraw] = [send('WALLET.DEPOSIT.TITLE'), send('WALLET.WITHDRAWAL.TITLE')];
const next = send('WALLET.PAYMENT_FIELD.NEXT');
/**
 * Buttons with ready amounts, the same numbers for euros and dollars. There is no entry for
 * pounds, although `limits` has one.
 */
const presets = (...amounts: number[]) =>
  field('custom', 'amounts', '', { props: { type: 'amounts', amountsMap: { EUR: amounts, USD: amounts } } });
/**
 * The mask guides the typing and the pattern judges the result: two capitals and two digits, then
 * at least three groups of one to four characters, each after a space. 'AB12 3456 7890 1' fits,
 * and 'AB12 3456 7890' is one group short. The backslashes are doubled because the pattern is a
 * string.
 */
const iban = field('text', 'iban', 'FORM.FIELD.IBAN', {
  ...required,
  customAttrs: { prefillFromProfile: 'iban' },
  rules: {
    pattern: {
      default: {
        mask: 'UU99 AAAA AAAA AAAA AAAA AAAA AAAA AAAA AA',
        regexp: '^[A-Z]{2}\\d{2}( [A-Z0-9]{1,4}){3,}$',
      },
    },
  },
});
/**
 * The pattern wants the spaces too: after the prefix three digits, a space and six digits.
 */
const phone = field('text', 'phone', 'FORM.FIELD.PHONE', {
  ...required,
  rules: { pattern: { default: { mask: '+254 999 999999', regexp: '^\\+254 \\d{3} \\d{6}$' } } },
});
const email = field('email', 'email', 'FORM.FIELD.EMAIL', {
  ...required,
  customAttrs: { prefillFromProfile: 'email' },
});

/**
 * In small letters, as clients send it in `forProduct`; the books write 'Sport' and 'Casino'.
 */
type Product = 'sport' | 'casino';

/** What a system does with a payment. */
type Way = 'page' | 'form' | 'steps' | 'refuses' | 'waits' | 'tells' | 'atOnce';

/**
 * Because it extends `Json`, a system can carry further keys for the client, such as `badge` or
 * `steps`. These aren't checked by name, so a misspelt one goes unnoticed by the compiler.
 */
export interface PaymentSystem extends Json {
  paymentId: number;
  name: string;
  display: string;
  /** The balances that it serves; both if none is named. */
  depositProducts?: readonly Product[];
  withdrawProducts?: readonly Product[];
  /**
   * How a deposit goes on once it is accepted. Left out, the system doesn't serve that side at
   * all; `refuses` is different, as the system is still offered and only the payment fails.
   */
  deposits?: Way;
  withdraws?: Way;
}

/**
 * A fee is a string with a percent sign, or a number for a fixed sum, as Harrow's 2. The largest
 * deposit can also be a text such as 'No Limit', so don't reckon with it unread.
 */
const limits = (
  minDeposit: number,
  maxDeposit: number | string,
  depositFee = '0%',
  withdrawFee: number | string = '0%',
) => {
  // The limits for withdrawals are the same for each system, from 10 to 5000; only the fee
  // differs.
  const one = {
    minDeposit,
    maxDeposit,
    depositFee,
    minWithdraw: 10,
    maxWithdraw: 5000,
    withdrawFee,
    withdrawProcessTime: 24,
    withdrawProcessTimeType: '',
  };
  // One object under three currencies: the numbers aren't converted, so 10 means 10 euros, 10
  // dollars or 10 pounds.
  return { EUR: one, USD: one, GBP: one };
};

const LANGUAGES = ['default', 'ger', 'arb'];

/**
 * The texts of a system, by language. An empty description stays an empty string and doesn't
 * become an empty paragraph. This runs while the module loads, so the translations have to be
 * ready by then.
 */
const texts = (displayName: string, about = '', badge = '', payOut = '') =>
  Object.fromEntries(
    LANGUAGES.map((language) => {
      const say = (text: string) => translated(text, language);
      return [
        language,
        {
          displayName: say(displayName),
          deposit: about && `<p>${say(about)}</p>`,
          withdraw: payOut && `<p>${say(payOut)}</p>`,
          badge: say(badge),
        },
      ];
    }),
  );

/**
 * The same number as for a missing betting shop in the deposits, so a client can't tell the two
 * apart by it.
 */
const INVALID_SYSTEM = 2028;
/** The system for players who live abroad. Clients know it by this number. */
const ABROAD = 16112;

/**
 * A system of each kind: by a page, by a form that is posted, in two steps, with saved data, refused, late, in a shop.
 * An edition's own sandbox can put others here.
 */
export const SYSTEMS: PaymentSystem[] = [
  {
    paymentId: 101,
    name: 'larkpay',
    display: 'Larkpay',
    deposits: 'page',
    withdraws: 'waits',
    paymentGroup: [2],
    badge: 'fastest',
    info: limits(10, 2500),
    depositFormFields: [amount, presets(20, 50, 100, 200, 500, 1000), deposit],
    withdrawFormFields: [amount, email, withdraw],
    translations: texts(
      'Larkpay',
      'You’ll confirm the payment in your Larkpay app. The money arrives at once.',
      'Fastest',
      'The money goes to the Larkpay account of this email address.',
    ),
  },
  {
    paymentId: 102,
    name: 'card',
    display: 'Bank card',
    deposits: 'form',
    withdraws: 'waits',
    paymentGroup: [1],
    badge: 'popular',
    smsConfirmation: true,
    info: limits(5, 1000, '1.5%'),
    depositFormFields: [
      amount,
      presets(20, 50, 100),
      field('text', 'holder', 'WALLET.PAYMENT_FIELD.HOLDER', {
        ...required,
        customAttrs: { prefillFromProfile: 'name' },
      }),
      deposit,
    ],
    withdrawFormFields: [
      amount,
      field('text', 'card', 'WALLET.PAYMENT_FIELD.CARD', {
        ...required,
        rules: { pattern: { default: { mask: '9999 9999 9999 9999', regexp: '^(\\d{4} ){3}\\d{4}$' } } },
      }),
      withdraw,
    ],
    translations: texts('Bank card', 'Your bank may ask you to confirm the payment.', 'Popular'),
  },
  {
    paymentId: 103,
    name: 'moorbank',
    display: 'Moorbank',
    deposits: 'steps',
    withdraws: 'steps',
    steps: 2,
    paymentGroup: [5],
    info: limits(20, 'No Limit'),
    depositFormFields: [amount, next],
    withdrawFormFields: [amount, next],
    translations: texts('Moorbank'),
  },
  {
    paymentId: 104,
    name: 'tamberly',
    display: 'tamberly',
    deposits: 'page',
    withdraws: 'page',
    paymentGroup: [2],
    depositSaveable: true,
    withdrawSaveable: true,
    info: limits(10, 500),
    translations: texts('tamberly'),
  },
  {
    paymentId: 105,
    name: 'zibbit',
    display: 'zibbit',
    deposits: 'refuses',
    withdraws: 'refuses',
    paymentGroup: [2],
    badge: 'new',
    info: limits(10.5, 500),
    depositFormFields: [amount, deposit],
    withdrawFormFields: [amount, withdraw],
    translations: texts('zibbit', '', 'New'),
  },
  {
    paymentId: 106,
    name: 'ferrocoin',
    display: 'Ferrocoin',
    deposits: 'waits',
    cryptoPayment: true,
    paymentGroup: [4],
    info: limits(25, 10000),
    depositFormFields: [
      amount,
      field('select', 'network', 'WALLET.PAYMENT_FIELD.NETWORK', {
        options: [
          { value: 'main', label: 'Ferro main' },
          { value: 'side', label: 'Ferro side' },
        ],
      }),
      field('text', 'tag', 'WALLET.PAYMENT_FIELD.TAG', { ...required, showOn: { network: ['side'] } }),
      deposit,
    ],
    translations: texts('Ferrocoin', 'Send the coins within 30 minutes. They arrive after 3 confirmations.'),
  },
  {
    paymentId: 107,
    name: 'veltoro',
    display: 'veltoro',
    deposits: 'atOnce',
    paymentGroup: [3],
    info: limits(10, 100),
    depositFormFields: [
      presets(10, 25, 50, 100),
      field('text', 'voucher', 'WALLET.PAYMENT_FIELD.VOUCHER', required),
      deposit,
    ],
    translations: texts('veltoro'),
  },
  {
    // Systems with this number are paid in the browser, outside the client.
    paymentId: 88,
    name: 'okarina',
    display: 'okarina',
    deposits: 'page',
    paymentGroup: [6],
    info: limits(10, 1000),
    depositFormFields: [amount, deposit],
    translations: texts('okarina'),
  },
  {
    paymentId: 109,
    name: 'harrow',
    display: 'Harrow',
    deposits: 'page',
    withdraws: 'waits',
    paymentGroup: [5],
    // Keeps 2 € of each withdrawal.
    info: limits(10, 5000, '0%', 2),
    depositFormFields: [amount, deposit],
    withdrawFormFields: [amount, iban, withdraw],
    translations: texts('Harrow'),
  },
  {
    paymentId: 110,
    name: 'mintling',
    display: 'mintling',
    deposits: 'page',
    withdraws: 'waits',
    paymentGroup: [8],
    info: limits(1, 150),
    depositFormFields: [presets(5, 10, 20), amount, deposit],
    withdrawFormFields: [amount, phone, withdraw],
    translations: texts('mintling'),
  },
  {
    paymentId: 111,
    name: 'cornercash',
    display: 'Cornercash',
    deposits: 'tells',
    paymentGroup: [9],
    info: limits(10, 300),
    depositFormFields: [amount, deposit],
    translations: texts('Cornercash'),
  },
  {
    paymentId: 112,
    name: 'betshop',
    display: 'Betting shop',
    deposits: 'waits',
    withdraws: 'waits',
    hasBetShops: true,
    paymentGroup: [9],
    info: limits(5, 2000),
    depositFormFields: [amount, deposit],
    withdrawFormFields: [amount, withdraw],
    translations: texts('Betting shop', 'Pay at the counter with the number that we’ll show you.'),
    depositProducts: ['sport'],
    withdrawProducts: ['sport'],
  },
  {
    paymentId: ABROAD,
    name: 'overbridge',
    display: 'Overbridge',
    deposits: 'page',
    withdraws: 'waits',
    paymentGroup: [5],
    info: limits(10, 2000),
    depositFormFields: [amount, deposit],
    withdrawFormFields: [amount, iban, withdraw],
    translations: texts('Overbridge', 'For players who live abroad.'),
  },
];

/** The system by which a player pays to this balance, or from it. Who lives abroad has one of their own. */
export function findSystem(
  id: unknown,
  product: unknown,
  side: 'deposits' | 'withdraws',
  { profile }: Player,
) {
  // Compared strictly: the number 101 is found, the string '101' is not.
  const system = SYSTEMS.find(({ paymentId }) => paymentId === id);
  const products = system?.[side === 'deposits' ? 'depositProducts' : 'withdrawProducts'];
  // Both sides must agree. Where `isOrvane` holds, a player who isn't a resident gets the system
  // for abroad and no other, and residents get the others. Where it doesn't hold, the right side
  // is false for everyone, so the system for abroad is refused to all.
  const isForPlayer = (id === ABROAD) === (isOrvane() && !profile.is_resident);
  // The betting shop names only sport: a request for the casino, or one that names no product, is
  // refused. A system without such a list takes either, and doesn't look at what was sent.
  const isOffered = isForPlayer && (!products || products.some((one) => one === product));
  // An unknown id gets past the line above, as it has no list of products, and is caught here by
  // the missing side. So is a withdrawal by Ferrocoin, which has deposits only. All these cases
  // give the same refusal.
  if (!isOffered || !system?.[side] || system[side] === 'refuses') throw new Refusal(INVALID_SYSTEM);
  return system;
}

/** The catalogue, as the content service has it. */
export const catalogue = () =>
  SYSTEMS.map(({ deposits: _, withdraws: __, ...system }, order) => ({
    ...system,
    order,
    src: `payments/${system.name}.svg`,
  }));

/**
 * Lists whatever has an entry for that side, including zibbit, which refuses, and the system for
 * abroad. Being listed is therefore no promise: `findSystem` has the last word.
 */
const idsOf = (side: 'deposits' | 'withdraws') =>
  SYSTEMS.filter((system) => system[side]).map(({ paymentId }) => paymentId);

/**
 * Worked out anew at each call, so it follows changes made to `SYSTEMS`.
 */
export const allowedSystems = () => ({ deposit: idsOf('deposits'), withdraw: idsOf('withdraws') });

/** The second form of a payment in two steps. */
export const secondStep = (side: 'deposit' | 'withdraw') =>
  side === 'deposit'
    ? [
        field('select', 'bank_branch', 'WALLET.PAYMENT_FIELD.BRANCH', {
          options: ['Berlin', 'Hamburg', 'Leipzig'].map((value) => ({ value, label: value })),
        }),
        deposit,
      ]
    : [iban, withdraw];

/** The form with what the player gave the last time. */
export const savedFields = (side: 'deposit' | 'withdraw', account: string) => [
  amount,
  ...(side === 'deposit' ? [presets(20, 50, 100)] : []),
  field('text', 'account', 'WALLET.PAYMENT_FIELD.ACCOUNT', { ...required, value: account }),
  side === 'deposit' ? deposit : withdraw,
];

/**
 * Ids have to be unique across the cities, because a deposit names only the id of its shop.
 * Leipzig has none and so can't be matched. The cities are also the branches in `secondStep`, but
 * that list is written out separately.
 */
export const BET_SHOPS = [
  {
    name: 'Berlin',
    betshops: [
      { id: 11, address: 'Lindenallee 12', order: 1 },
      { id: 12, address: 'Hafenplatz 3', order: 2 },
    ],
  },
  { name: 'Hamburg', betshops: [{ id: 21, address: 'Speicherweg 40', order: 1 }] },
  { name: 'Leipzig', betshops: [] },
];
