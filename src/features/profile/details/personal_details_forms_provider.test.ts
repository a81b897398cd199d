/*
 * Runs the personal details form against a scripted socket, a fetch that serves the sandbox forms,
 * and a user object whose patches are recorded. The form comes from open(), entries are changed by
 * valueChanged, and performAction('next') saves. A save that gets as far as 'update_user' is
 * started without awaiting it, because it waits for an answer that the test itself has to give.
 * The checks look at what was sent and what was patched into the user.
 */
import { expect, it, vi } from 'vitest';
import { readUser } from '@/account/user_model';
import { PartnerConfig } from '@/core/config/partner_config';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { MainNavigator } from '@/navigation/main_navigator';
import { forms } from '../../../../sandbox/documents/forms/forms';
import type { PartnerBanks } from './partner_banks';
import { PersonalDetailsFormsProvider } from './personal_details_forms_provider';

/**
 * The blank after the first name and the 0 after the prefix 49 are needed: one test checks that
 * both are sent unchanged.
 */
const record = {
  id: 7,
  username: 'anna',
  first_name: 'Anna ',
  last_name: 'Oakes',
  birth_date: '1994-08-14',
  gender: 'F',
  email: 'anna@b.cd',
  phone: '4901512345678',
  country_code: 'DE',
  city: 'Berlin',
  is_email_verified: true,
  is_phone_verified: true,
};

async function open() {
  vi.stubGlobal('fetch', async () => Response.json({ data: { forms } }));
  const orbel = new ScriptedOrbel();
  const user = Object.assign(new ChangeNotifier(), {
    userModel: readUser(record),
    applyPatch: vi.fn(),
    getUserData: vi.fn(),
  });
  // The status 'loaded' matters: on 'idle' the form would call load(), which this object doesn't
  // have.
  const banks = Object.assign(new ChangeNotifier(), { data: [], status: 'loaded' });
  const form = new PersonalDetailsFormsProvider(orbel, user, banks as unknown as PartnerBanks);
  // The constructor starts loading the items without awaiting them, so nothing can be typed before
  // this status.
  await vi.waitFor(() => expect(form.status).toBe('loaded'));
  form.valueChanged('password:password', { value: 'right' });
  return { form, orbel, user };
}

it('takes the tick from an address that has changed, and from no other', async () => {
  const { form, orbel, user } = await open();
  // One digit is no number to save: the action ends by itself, with nothing asked of the back-end.
  form.valueChanged('phone:phone', { value: '5' });
  await form.performAction('next');
  expect(orbel.asked('update_user')).toEqual([]);
  form.valueChanged('phone:phone', { value: '1598765432' });
  const saving = form.performAction('next');
  await vi.waitFor(() => orbel.answer('update_user'));
  await saving;
  // Without a patch, changes is undefined, and the expectations below fail rather than this line.
  const [[changes] = []] = user.applyPatch.mock.calls;
  // The typed 1598765432 gets the prefix 49 and differs from the record, so its mark goes to
  // false. The e-mail is the same as before, so its mark has to be absent, not false.
  expect(changes).toMatchObject({ phone: '491598765432', is_phone_verified: false });
  expect(changes).not.toHaveProperty('is_email_verified');
});

it('says a refusal over whatever is open once the form has gone', async () => {
  const showAlert = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
  const { form, orbel } = await open();
  form.valueChanged('email:email', { value: 'taken@b.cd' });
  const saving = form.performAction('next');
  // The request has to be out before the form is disposed of, or there would be no answer left to
  // refuse.
  await vi.waitFor(() => expect(orbel.asked('update_user')).toHaveLength(1));
  form.dispose();
  orbel.answer('update_user', {}, 1119);
  await saving;
  expect(showAlert).toHaveBeenCalledOnce();
});

it('takes nothing back that the support has changed while the player was getting a code', async () => {
  PartnerConfig.setFromMap({ sms_restrictions: [4], verificaition_channel_types: [1, 2] });
  const { form, orbel, user } = await open();
  // The page for the code is where the record changes: the city becomes Bonn and the listeners are
  // told. The form renews its items asynchronously, so the timeout gives it a turn before the code
  // is returned.
  vi.spyOn(MainNavigator, 'push').mockImplementation(async () => {
    user.userModel = readUser({ ...record, city: 'Bonn' });
    user.notifyListeners();
    await new Promise((resolve) => setTimeout(resolve));
    return '123456';
  });
  form.valueChanged('address:text', { value: 'Am Kai 3' });
  const saving = form.performAction('next');
  await vi.waitFor(() => orbel.answer('update_user'));
  await saving;
  // The form was opened with Berlin and only the address was typed, so Bonn can come only from the
  // renewed record.
  expect(user.applyPatch).toHaveBeenCalledWith(
    expect.objectContaining({ city: 'Bonn', address: 'Am Kai 3' }),
  );
});

it('sends a locked name and an untouched number as the back-end has them, be there a blank or a 0 too many', async () => {
  const { form, orbel } = await open();
  form.valueChanged('address:text', { value: 'Am Kai 3' });
  // Not awaited, as this test never answers the request.
  void form.performAction('next');
  await vi.waitFor(() => expect(orbel.asked('update_user')).toHaveLength(1));
  expect(orbel.asked('update_user')[0]?.params.user_info).toMatchObject({
    first_name: 'Anna ',
    phone: '4901512345678',
  });
});

it('takes an address for proven once its code was right', async () => {
  vi.spyOn(MainNavigator, 'push').mockResolvedValue('123456');
  const { form, user } = await open();
  // Each step of the form is a map of elements, so the steps are flattened to find the two that
  // can be verified.
  for (const element of form.items.flatMap((step) => [...step.values()]))
    if (['email', 'phone'].includes(element.item.name)) await form.handleVerification(element);
  // Comparing the whole list of calls also proves that each code patches its own mark and nothing
  // else.
  expect(user.applyPatch.mock.calls).toEqual([[{ is_email_verified: true }], [{ is_phone_verified: true }]]);
});
