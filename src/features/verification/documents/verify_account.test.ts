// @vitest-environment jsdom
import { beforeEach, expect, it, vi } from 'vitest';
import { readUser } from '@/account/user_model';
import type { JsonMap } from '@/core/json';
import { DEFAULT_ERROR } from '@/core/orbel/error_keys';
import { emptyAnswer } from '@/core/orbel/orbel_answer';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { readFormDocument } from '@/forms/engine/form_document';
import { MainNavigator } from '@/navigation/main_navigator';
import { convertVerifications, sortList } from './verification_item';
import { VerificationProvider } from './verification_provider';
import { VerifyAccountFormsProvider } from './verify_account_forms_provider';

// A small form stands in for the configured one. It has just the two elements whose values
// performFinalAction takes by name.
vi.mock('@/forms/engine/get_form_document', () => ({
  getFormsConfig: async () =>
    readFormDocument([
      [
        [
          { name: 'selectedImageType', type: 'text' },
          { name: 'passportImage', type: 'file' },
        ],
      ],
    ]),
}));

const DATA = 'data:image/jpg;base64,AAAA';
/**
 * The alert resolves at once, as if the player had closed it, so code that waits for it goes on.
 * mockClear forgets the calls but keeps this behaviour, and lastCall then belongs to the running
 * test.
 */
const showAlert = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
beforeEach(() => showAlert.mockClear());

/**
 * Brings a form to the point where its first upload is out and unanswered. `sent` is what the list
 * holds beforehand, which decides whether the name counts as already there.
 */
async function open(sent: JsonMap[] = []) {
  const orbel = Object.assign(new ScriptedOrbel({ get_images: { data: sent } }), { unsent: 0 });
  const user = { userModel: readUser({}), addListener: () => () => {} };
  const documents = new VerificationProvider(orbel, user);
  await documents.load();
  const form = new VerifyAccountFormsProvider(orbel, documents);
  await vi.waitFor(() => expect(form.status).toBe('loaded'));
  form.valueChanged('selectedImageType:text', { value: '3' });
  form.valueChanged('passportImage:file', { value: 'pass.jpg', fileData: DATA });
  // Not awaited here: the action ends only after the back-end's answer, which a test gives later
  // through `answer`.
  const sending = form.performAction('next');
  await vi.waitFor(() => expect(orbel.asked('SEND_VERIFICATION')).toHaveLength(1));
  // Gives the arguments of the last alert, so [0] is its title and [1] its options.
  const answer = async (Status: string, code = 0) => {
    orbel.answer('SEND_VERIFICATION', { details: [{ Status, Name: 'pass.jpg' }] }, code);
    await sending;
    return showAlert.mock.lastCall;
  };
  // After this the form's provider is on its second try, so a refusal for the same name may be
  // about its own first one.
  const lose = async () => {
    orbel.reconnect();
    await vi.waitFor(() => expect(orbel.asked('SEND_VERIFICATION')).toHaveLength(2));
  };
  return { orbel, form, answer, lose };
}

it('sends a document, and is ready for the next one', async () => {
  const { orbel, form, answer } = await open();
  expect(orbel.asked('SEND_VERIFICATION')[0]?.params).toEqual({
    image_objects: [{ image_data: DATA, image_type: 3, name: 'pass.jpg' }],
  });
  // The spaces around the 0 are trimmed before the status is compared, so this still counts as
  // taken.
  expect(await answer(' 0 ')).toEqual([
    'VERIFICATION.OK_TITLE',
    expect.objectContaining({ style: 'constructive' }),
  ]);
  expect([form.hasChanges(), form.progress]).toEqual([false, null]);
  // Success has reset the form, so there is no file data left and a second tap sends nothing.
  await form.performAction('next');
  expect(orbel.asked('SEND_VERIFICATION')).toHaveLength(1);
});

it('keeps the document when the back-end fails, and says why it is refused', async () => {
  const failed = await open();
  // The alert for an error comes before the reset of the form, so the picked file stays for
  // another try.
  await failed.answer('', 3);
  expect(failed.form.hasChanges()).toBe(true);
  const [title, options] = (await (await open()).answer('DublicateDocumentName')) ?? [];
  expect([title, options?.subTitle]).toEqual(['VERIFICATION.DUPLICATE_DOCUMENT_NAME', 'pass.jpg']);
  // A minus sign is dropped before the lookup, so -3011 is looked up as 3011. Text with spaces or
  // a full stop is no code and is shown as it came, while a single unknown word gets the default
  // error.
  const titles = {
    IsNotAnImage: 'ORBEL_ERRORS.IS_NOT_AN_IMAGE',
    '-3011': 'ORBEL_ERRORS.IS_NOT_AN_IMAGE',
    'It is blurred.': 'It is blurred.',
    SomethingNew: DEFAULT_ERROR,
    '': DEFAULT_ERROR,
  };
  // Each status needs a form of its own, because an answered one is reset and would send nothing.
  for (const [status, text] of Object.entries(titles))
    expect((await (await open()).answer(status))?.[0]).toBe(text);
});

it('sends again what was lost, and takes a name of its own for arrived', async () => {
  const first = await open();
  await first.lose();
  // The name wasn't in the list before and the upload was repeated, so the first try must have
  // arrived: the refusal counts as success.
  expect(await first.answer('DublicateDocumentName')).toEqual(['VERIFICATION.OK_TITLE', expect.anything()]);
  const second = await open([{ Id: 1, Name: 'pass.jpg' }]);
  await second.lose();
  // Here the name was in the list from the start, so the same answer is a true refusal even after
  // a repeat.
  expect((await second.answer('DublicateDocumentName'))?.[1]?.style).toBe('destructive');
  // Without the list nobody knows whether the document was there before.
  vi.spyOn(VerificationProvider.prototype, 'note').mockResolvedValueOnce(null);
  const third = await open();
  third.form.showDocuments = vi.fn();
  await third.lose();
  expect((await third.answer('DublicateDocumentName'))?.[0]).toBe('ACTION.UNKNOWN.TITLE');
  expect(third.form.showDocuments).toHaveBeenCalled();
});

it('asks the list when the back-end doesn’t know, and gives up a file that breaks each connection', async () => {
  const taken = await open();
  // The list says that the document is there, and it wasn't before the upload, so it counts as
  // taken although the answer has no status.
  vi.spyOn(VerificationProvider.prototype, 'look').mockResolvedValueOnce(true);
  expect((await taken.answer('', 1000))?.[0]).toBe('VERIFICATION.OK_TITLE');

  const { orbel, form } = await open();
  for (let losses = 1; losses <= 3; losses++) {
    await vi.waitFor(() => expect(orbel.asked('SEND_VERIFICATION')).toHaveLength(losses));
    // A loss counts only if there is no session when the upload ends, so the session goes down
    // before the reconnect.
    orbel.inSession = false;
    orbel.reconnect();
    // A timer runs after the pending promise callbacks, which lets the provider notice the loss
    // before the session is back.
    await new Promise((done) => setTimeout(done));
    orbel.inSession = true;
    orbel.reconnect();
  }
  // The third loss in a row ends the sending without a fourth try. No answer means no reset, so
  // the file is still in the form.
  await vi.waitFor(() => expect(showAlert.mock.lastCall?.[0]).toBe('VERIFICATION.UPLOAD.GIVEN_UP'));
  expect([orbel.asked('SEND_VERIFICATION').length, form.hasChanges(), form.progress]).toEqual([
    3,
    true,
    null,
  ]);
});

it('reads documents as they come, and lists the newest first', () => {
  const dates = ['2027-03-01T10:00:00', undefined, '2027-03-03T10:00:00'];
  // Type 99 and status 7 are in neither table: the type falls back to OTHER, the status stays
  // undefined.
  const items = convertVerifications(
    dates.map((CreatedDate, Id) => ({ Id, CreatedDate, TypeId: 99, Status: 7 })),
  );
  // Ids are the positions in `dates`: 2 is the latest, then 0. Id 1 has no date, which sorts as
  // time 0 and so comes last.
  expect(sortList(items).map(({ id }) => id)).toEqual([2, 0, 1]);
  expect(items[0]).toMatchObject({
    typeName: 'VERIFICATION.VERIFICATION_FILE_TYPE.OTHER',
    status: undefined,
  });
  expect(convertVerifications({ Id: 5, TypeId: 3, Status: 1 })).toHaveLength(1);
  expect(convertVerifications(undefined)).toEqual([]);
});

it('offers the way to a check elsewhere, which takes a tap, and reads the documents again', async () => {
  const orbel = new ScriptedOrbel({ get_images: { data: [] } });
  const user = { userModel: readUser({}), addListener: () => () => {} };
  const documents = new VerificationProvider(orbel, user);
  const opened = vi.spyOn(window, 'open').mockReturnValue(null);
  const say = (data: JsonMap, error = false) =>
    orbel.channelStream.next({ ...emptyAnswer('SEND_DIA_VERIFICATION'), data, error, errorText: 'No' });
  say({}, true);
  expect(showAlert.mock.lastCall?.[1]).toMatchObject({ subTitle: 'No', style: 'destructive' });
  say({ details: {} });
  // Neither the error nor the message without an address makes the provider ask for the list.
  expect(orbel.sent).toEqual([]);
  say({ details: { Url: 'https://check.example/7' } });
  expect(opened).not.toHaveBeenCalled();
  showAlert.mock.lastCall?.[1]?.confirmButton?.onTap?.();
  expect(String(opened.mock.lastCall?.[0])).toBe('https://check.example/7');
  // The one request comes from the reload after the alert, as nothing has loaded the list before.
  await vi.waitFor(() => expect(orbel.asked('get_images')).toHaveLength(1));
  documents.dispose();
});
