// @vitest-environment jsdom
import { beforeEach, expect, it, vi } from 'vitest';
import { PartnerConfig } from '@/core/config/partner_config';
import { SmsRestrictionEnum } from '@/core/config/sms_restrictions';
import { accountId } from '@/core/player';
import { MainNavigator } from '@/navigation/main_navigator';
import { NavigationValueNotifier } from '@/navigation/navigation_value_notifier';
import { confirmByCode, confirmDetails } from './confirm_by_code';
import { sendSmsFunction } from './send_sms_function';

// Vitest lifts this above the imports, so `confirm_by_code` gets the mock too and no test opens a
// page for a code.
vi.mock('./send_sms_function', () => ({ sendSmsFunction: vi.fn() }));

const DONE = { is: 'done' };
/**
 * The refusal that makes `confirmByCode` ask for a code and send the command again.
 */
const REFUSED = { is: 'refused', code: '2472' };
/** A missing code, as it is refused by commands that don't tell it from a wrong one. */
const CALLED_WRONG = { is: 'refused', code: '2474' };
const EXPIRED = { is: 'refused', code: '2476' };
const anna = { phone: '', email: 'anna@b.cd', username: 'anna', countryCode: 'DE' };
/**
 * Matches the country code "DE" of `anna`, so the row that uses it is about her own country.
 */
const GERMANY = 90;

/**
 * Runs `confirmByCode` against a command that answers from `outcomes`, and gives back the codes it
 * was sent along with the final outcome. Both channels are open unless `partner` overrides them.
 */
async function confirm(partner: object, outcomes: (typeof REFUSED | typeof DONE)[], receiver = anna) {
  PartnerConfig.setFromMap({ verificaition_channel_types: [1, 2], ...partner });
  const sent: (string | undefined)[] = [];
  const outcome = await confirmByCode(SmsRestrictionEnum.withdraw, receiver, async (code) => {
    sent.push(code.confirmation_code);
    // The code was pushed just before, so the last index is that of this call. With [REFUSED] the
    // first call is refused, and the second finds nothing at index 1 and is done.
    return outcomes[sent.length - 1] ?? DONE;
  });
  return [sent, outcome];
}

// The reset also drops calls and one-time answers left from an earlier test, which the check for
// no calls further down relies on. The alert is stubbed, so none has to be dismissed.
beforeEach(() => {
  vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
  vi.mocked(sendSmsFunction).mockReset().mockResolvedValue('123');
});

// Each row has a name, the partner's settings, the answers in order, and the expected codes with
// the outcome. An undefined code is a try without one: [undefined, "123"] means refused first,
// then sent again with a code. A wrong or late code is asked for once more, which makes three
// tries, but a second plain refusal ends it after two. With channel type 1 alone `anna` can't be
// reached, as she has an e-mail address and no phone.
it.each([
  ['where the partner wants one', { sms_restrictions: [13] }, [], [['123'], DONE]],
  [
    'not where codes are for other countries',
    { sms_restrictions: [13], country_restriction_type: 0, country_restrictions: [GERMANY] },
    [],
    [[undefined], DONE],
  ],
  [
    'not where it could reach nobody, whatever the back-end says',
    { sms_restrictions: [13], verificaition_channel_types: [1] },
    [REFUSED],
    [[undefined], { ...REFUSED, text: expect.stringContaining('SMS.NO_CHANNEL') }],
  ],
  ['once the back-end wants one', {}, [REFUSED], [[undefined, '123'], DONE]],
  ['once it calls wrong what was never asked for', {}, [CALLED_WRONG], [[undefined, '123'], DONE]],
  ['again after a wrong one', {}, [REFUSED, CALLED_WRONG], [[undefined, '123', '123'], DONE]],
  ['again after one that came late', {}, [REFUSED, EXPIRED], [[undefined, '123', '123'], DONE]],
  [
    'and calls none wrong that nobody could give',
    { verificaition_channel_types: [1] },
    [CALLED_WRONG],
    [[undefined], { ...REFUSED, text: expect.any(String) }],
  ],
  ['once only', {}, [REFUSED, REFUSED], [[undefined, '123'], REFUSED]],
])('asks for a code %s', async (_, partner, outcomes, expected) => {
  expect(await confirm(partner, outcomes)).toEqual(expected);
});

it('sends nothing for who leaves without a code, or has gone over to another wallet', async () => {
  // Undefined stands for a player who left without a code. The command is then not sent at all,
  // and the outcome is null.
  vi.mocked(sendSmsFunction).mockResolvedValueOnce(undefined);
  expect(await confirm({ sms_restrictions: [13] }, [])).toEqual([[], null]);
  // The account changes while the code is being asked for, so a code does come back and still must
  // not be used for the other wallet.
  vi.mocked(sendSmsFunction).mockImplementationOnce(async () => {
    accountId.value = '8';
    return '123';
  });
  expect(await confirm({ sms_restrictions: [13] }, [])).toEqual([[], null]);
});

it('asks for nothing over what the player has gone on to while the answer was on its way', async () => {
  PartnerConfig.setFromMap({ verificaition_channel_types: [1, 2] });
  const { appIndex } = NavigationValueNotifier;
  const send = async () => {
    // Changes inside the command, so the refusal arrives when the player is already elsewhere.
    appIndex.value = 'live';
    return REFUSED;
  };
  // `toBe` asks for the very same object: the refusal is passed on as it came, without a text
  // added.
  expect(await confirmByCode(SmsRestrictionEnum.withdraw, anna, send)).toBe(REFUSED);
  expect(sendSmsFunction).not.toHaveBeenCalled();
});

it('has the first address of a player confirmed there: the back-end knows no other', async () => {
  PartnerConfig.setFromMap({ verificaition_channel_types: [1, 2], sms_restrictions: [4] });
  // Refuses the first call and accepts those after it.
  const send = vi.fn().mockResolvedValueOnce(REFUSED).mockResolvedValue(DONE);
  // Neither a phone nor an e-mail address is on record, so the new address is the only one that a
  // code can go to.
  const player = { ...anna, email: '' };
  expect(await confirmDetails(player, { email: 'new@b.cd' }, send)).toBe(DONE);
  expect(vi.mocked(sendSmsFunction).mock.calls).toEqual([
    [4, expect.objectContaining({ email: 'new@b.cd' })],
  ]);
  // The first try carries no code, although 4 is listed among the restrictions. The code is asked
  // for after the refusal and goes along with the second try.
  expect(send.mock.calls).toEqual([[{}], [{ confirmation_code: '123' }]]);
});
