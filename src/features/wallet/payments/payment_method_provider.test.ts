// @vitest-environment jsdom
import { afterAll, beforeEach, expect, it, vi } from 'vitest';
import { readUser } from '@/account/user_model';
import { PartnerConfig } from '@/core/config/partner_config';
import { asMap, type JsonMap } from '@/core/json';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { accountId } from '@/core/player';
import { sendSmsFunction } from '@/features/login/shared/send_sms_function';
import { DepositProvider } from '../deposit/deposit_provider';
import { readPaymentSystem } from '../shared/payment_system';
import { agreeToTax } from '../withdrawal/tax_check';
import { WithdrawalProvider } from '../withdrawal/withdrawal_provider';
import type { PaymentOutcome } from './payment_answer';
import type { Payments } from './payments';

// Vitest lifts these mocks above the imports, so the providers load with them. Without a set
// answer the function gives undefined, which the provider treats as no code.
vi.mock('@/features/login/shared/send_sms_function', () => ({ sendSmsFunction: vi.fn() }));
vi.mock('../withdrawal/tax_check', () => ({ withdrawPrecheck: true, agreeToTax: vi.fn() }));

const amount = { type: 'number', name: 'amount', required: true };
/**
 * Providers from `build` read this same array whenever they look for shops, so a test can take the
 * shops away and put them back while a form is open.
 */
const cities = [
  {
    name: 'Bern',
    betshops: [
      { id: '1', address: 'A' },
      { id: '2', address: 'B' },
    ],
  },
];

/**
 * Builds a real provider over scripted surroundings. `answers` are used up in order, one per
 * `send`; after the last one every payment is refused with empty texts, which leaves the form in
 * place for another try. `saved` is what the back-end has kept of the player's fields.
 */
function build(
  type: 'deposit' | 'withdrawal',
  description: object,
  answers: PaymentOutcome[] = [],
  saved: object[] = [amount, { type: 'text', name: 'saved', value: 's' }],
) {
  const system = readPaymentSystem({ paymentId: 5, name: 'pay', ...description });
  if (!system) throw new Error('no system');
  const send = vi.fn<Payments['send']>(async () => answers.shift() ?? { is: 'refused', text: '', code: '' });
  const userModel = readUser({ id: 1, balance: 60, currency: 'EUR', phone: '49151' });
  const user = Object.assign(new ChangeNotifier(), { userModel });
  const orbel = new ScriptedOrbel({
    // A function, so that each request reads the balance of that moment. The limit stays 10 below
    // it: a balance of 60 allows 50, and one of 100 allows 90.
    get_client_withdrawable_balance: () => ({ details: { Limit: user.userModel.balance - 10 } }),
    get_saved_wallet_fields: { status: 'ok', fields: saved },
  });
  const Provider = type === 'deposit' ? DepositProvider : WithdrawalProvider;
  const unlock = vi.fn(async () => true);
  const provider = new Provider({ orbel, user, payments: { send }, unlock, cities: () => cities }, system);
  const fill = (name: string, value: unknown) => {
    // Looked up at each call, because a second step replaces the whole form. A name that the form
    // doesn't have is passed over silently.
    const item = provider.form?.fields.find(({ field }) => field.name === name);
    if (item) provider.form?.change(item, value);
  };
  // The parameters of the latest payment, or an empty map when nothing has been sent.
  const sent = (): JsonMap => send.mock.lastCall?.[1].params ?? {};
  return { provider, send, fill, sent, user, unlock };
}

beforeEach(() => {
  // Drops set answers as well as recorded calls, so a code from one test can't confirm a
  // withdrawal in the next.
  vi.mocked(sendSmsFunction).mockReset();
});
// The config is shared by the whole module, and the tests that set it don't put it back
// themselves.
afterAll(() => PartnerConfig.setFromMap({}));

it('keeps the amount through a second step, and its own members from fields of their name', async () => {
  const fields = [
    { type: 'text', name: 'iban' },
    { type: 'hidden', name: 'forProduct', value: 'x' },
    { type: 'hidden', name: 'amount' },
  ];
  const { provider, fill, sent, send } = build('deposit', { depositFormFields: [amount] }, [
    { is: 'form', fields, message: 'Read it on your card' },
  ]);
  await provider.load();
  // The required amount is still empty, so the form isn't valid and nothing leaves.
  expect(await provider.submit()).toBeNull();
  fill('amount', '12.5');
  // Both taps fall in the same tick. The first sets `isLoading` before it waits for anything, so
  // the second gives null.
  const [first, second] = [provider.submit(), provider.submit()];
  expect([(await first)?.is, await second]).toEqual(['form', null]);
  expect(provider.message).toBe('Read it on your card');
  fill('iban', 'I');
  await provider.submit();
  // One payment for the double tap and one for the second step.
  expect(send).toHaveBeenCalledTimes(2);
  // The second form has no amount to type, so 12.5 is carried over from the first and written as
  // 12.50. `forProduct` is sport and not x, because the provider spreads its own members after the
  // fields.
  expect(sent()).toMatchObject({ amount: '12.50', service: 5, payer: { iban: 'I', forProduct: 'sport' } });
  expect(asMap(asMap(sent().payer).status_urls).success).toContain(
    'return.html?status=success&paymentType=deposit',
  );
});

it('sends the shop that is shown, and what was saved', async () => {
  const shop = build('deposit', { hasBetShops: true, depositSaveable: true });
  await shop.provider.load();
  shop.fill('amount', '5');
  // Emptied in place, so the provider finds no shop at its next look and `canSend` turns false
  // although the amount is filled in.
  const known = cities.splice(0);
  expect(await shop.provider.submit()).toBeNull();
  cities.push(...known);
  await shop.provider.submit();
  // Nobody has chosen a shop yet: the first one of the first city counts as shown, and is sent.
  expect(shop.sent().payer).toMatchObject({ office_id: '1', saved: 's' });
  shop.provider.chooseShop('2');
  await shop.provider.submit();
  expect(shop.sent().payer).toMatchObject({ office_id: '2' });

  // With no saved fields at all, the provider falls back to those of the payment system, and the
  // amount comes from there.
  const newcomer = build('withdrawal', { withdrawSaveable: true, withdrawFormFields: [amount] }, [], []);
  await newcomer.provider.load();
  expect(newcomer.provider.form?.hasAmount).toBe(true);
});

it('sends nothing for a player who has gone back meanwhile, or whose profile lacks something', async () => {
  const { provider, fill, send, unlock } = build('deposit', { depositFormFields: [amount] });
  await provider.load();
  fill('amount', '5');
  // The payment page of the last tap rises over the form.
  expect(await provider.submit(() => false)).toBeNull();
  // Queued only now, since the submit above ends before it reaches `unlock`.
  unlock.mockResolvedValueOnce(false);
  expect(await provider.submit()).toBeNull();
  expect(send).not.toHaveBeenCalled();
  const sent = provider.submit();
  // Disposed while `unlock` is still unanswered. The provider looks at `isDisposed` after that
  // wait, and stops before it builds a request.
  provider.dispose();
  expect([await sent, send.mock.calls]).toEqual([null, []]);
});

it('pays what stood in the form at the tap, whatever is typed before the payment leaves', async () => {
  const depositFormFields = [amount, { type: 'text', name: 'iban' }];
  const { provider, fill, sent } = build('deposit', { depositFormFields });
  await provider.load();
  fill('amount', '200');
  fill('iban', 'A');
  // Not awaited, so that the next two changes come after the fields and the sum were read, but
  // before the payment leaves.
  const outcome = provider.submit();
  fill('amount', '3');
  fill('iban', 'AB');
  await outcome;
  expect(sent()).toMatchObject({ amount: '200', payer: { iban: 'A' } });
});

it('pays from no other wallet that the player has gone over to before the payment leaves', async () => {
  const { provider, fill, send } = build('deposit', { depositFormFields: [amount] });
  await provider.load();
  fill('amount', '5');
  const sent = provider.submit();
  // The account changes while the submit waits. The provider compares wallets once more just
  // before `send`, since the form itself would still be valid.
  accountId.value = '8';
  expect([await sent, send.mock.calls]).toEqual([null, []]);
});

it('asks for a code at the last step only, and sends nothing without one', async () => {
  PartnerConfig.setFromMap({ sms_restrictions: [31], verificaition_channel_types: [1] });
  const { provider, fill, sent, send } = build(
    'withdrawal',
    { steps: 2, smsConfirmation: true, withdrawFormFields: [amount] },
    [{ is: 'form', fields: [{ type: 'text', name: 'iban' }], message: '' }],
  );
  await provider.load();
  fill('amount', '50.01');
  // The limit comes by a request of its own, so the verdict may follow later. It is 60 - 10 = 50,
  // which makes 50.01 a cent too much and 50 just right.
  await vi.waitFor(() => expect(provider.form?.isValid).toBe(false));
  fill('amount', '50');
  await provider.submit();
  // The first of two steps has gone out by now, without a code.
  expect(sendSmsFunction).not.toHaveBeenCalled();
  expect(await provider.submit()).toBeNull();
  // Still the one call of the first step. The button is free again, so the player can try once
  // more.
  expect([send.mock.calls.length, provider.isLoading]).toEqual([1, false]);
  vi.mocked(sendSmsFunction).mockResolvedValue('123');
  await provider.submit();
  expect(sent()).toMatchObject({ amount: '50', payee: { confirmation_code: '123' } });
});

it('has what is kept of a withdrawal agreed to first, with one code unless the back-end wants another', async () => {
  PartnerConfig.setFromMap({ sms_restrictions: [31], verificaition_channel_types: [1] });
  const taxed: PaymentOutcome = { is: 'taxed', commission: { percentage: 5, transferable: 19 } };
  // The four answers span two submits: the first takes one, and the second takes the other three.
  const { provider, fill, send } = build(
    'withdrawal',
    { smsConfirmation: true, withdrawFormFields: [amount] },
    [taxed, taxed, { is: 'refused', text: '', code: '2474' }, { is: 'unknown' }],
  );
  const payees = () => send.mock.calls.map(([, { params }]) => asMap(params.payee));
  vi.mocked(sendSmsFunction).mockResolvedValueOnce('1').mockResolvedValueOnce('2').mockResolvedValueOnce('3');
  await provider.load();
  fill('amount', '20');
  // The player declines the commission, so the submit ends after its precheck and the real
  // withdrawal never leaves.
  vi.mocked(agreeToTax).mockResolvedValueOnce(false);
  expect(await provider.submit()).toBeNull();
  expect(payees()).toMatchObject([{ precheck: true, confirmation_code: '1' }]);
  vi.mocked(agreeToTax).mockResolvedValueOnce(true);
  expect(await provider.submit()).toEqual({ is: 'unknown' });
  // After the "yes" the withdrawal goes out without `precheck` and with the same code 2. The
  // refusal with 2474 makes the provider ask for code 3 and send again.
  expect(payees().slice(1)).toMatchObject([
    { precheck: true, confirmation_code: '2' },
    { confirmation_code: '2' },
    { confirmation_code: '3' },
  ]);
  vi.mocked(sendSmsFunction).mockResolvedValueOnce('4');
  await provider.submit();
  // An earlier "yes" isn't remembered: the next submit begins with a precheck again.
  expect(payees().map(({ precheck }) => precheck)).toEqual([true, true, undefined, undefined, true]);
});

it('lets a player withdraw what a bet has won while the form was open', async () => {
  const { provider, fill, user, send } = build('withdrawal', { withdrawFormFields: [amount] });
  const setBalance = (balance: number) => {
    user.userModel = readUser({ id: 1, balance, currency: 'EUR' });
    // The provider listens to the user and has its form checked again, which is how a new balance
    // reaches the limit.
    user.notifyListeners();
  };
  await provider.load();
  fill('amount', '80');
  // 80 is more than the limit of 50. With a balance of 100 the limit becomes 90, and the same 80
  // is allowed.
  expect(provider.form?.amountFault).toBe('ceiling');
  setBalance(100);
  await expect.poll(() => provider.form?.amountFault).toBeNull();

  // A refusal is the first news that less can be withdrawn.
  user.userModel = readUser({ id: 1, balance: 60, currency: 'EUR' });
  // The balance fell without a notification, so the form still allows 80 and sends it. Only after
  // the refusal does the limit go back to 50.
  expect(await provider.submit()).toMatchObject({ is: 'refused' });
  await expect.poll(() => provider.form?.amountFault).toBe('ceiling');
  setBalance(200);
  await expect.poll(() => provider.form?.amountFault).toBeNull();

  // The money leaves the balance before the answer is here.
  send.mockImplementationOnce(async () => {
    setBalance(20);
    // A balance of 20 would allow just 10, but the 80 on its way has caused that drop itself and
    // isn't marked as too much.
    expect(provider.form?.amountFault).toBeNull();
    return { is: 'unknown' };
  });
  expect(await provider.submit()).toEqual({ is: 'unknown' });
});
