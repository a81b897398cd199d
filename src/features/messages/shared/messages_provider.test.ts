// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { MainNavigator } from '@/navigation/main_navigator';
import { readMessages } from '../domain/message_model';
import { InboxMessagesProvider, SentMessageProvider } from './messages_provider';

// The provider pauses for seconds between its looks at the list. With a false clock the tests can
// jump over them.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('does not bring a deleted message back when a refresh is refused', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const orbel = new ScriptedOrbel({ delete_user_message: {} });
  const provider = new SentMessageProvider(orbel);
  // Not awaited, because the answer is only given by hand on the next line: waiting here would
  // never end.
  void provider.load();
  orbel.answer('GET_SENT_MESSAGES', { messages: [{ id: 1 }, { id: 2 }] });
  // Moving the clock by nothing still lets the promises that hang on the answer run, so the list
  // is there before the deletion.
  await vi.advanceTimersByTimeAsync(0);
  await provider.deleteMessage(1);

  // The refused load must leave the list as the deletion made it, `[2]`, and not fall back to the
  // `[1, 2]` that was last answered.
  void provider.load();
  orbel.answer('GET_SENT_MESSAGES', {}, 3);
  await vi.advanceTimersByTimeAsync(0);
  expect(provider.data?.map(({ id }) => id)).toEqual([2]);
  provider.dispose();
});

it('keeps a message read or deleted, and looks again for a sent one, while the back-end lists them as before', async () => {
  vi.spyOn(MainNavigator, 'push').mockResolvedValue(undefined);
  vi.spyOn(MainNavigator, 'showToast').mockReturnValue(undefined);
  // Each request for a list gets this same answer, like a back-end that has not caught up with
  // what was done.
  const before = { messages: [{ id: 1 }, { id: 2 }] };
  const orbel = new ScriptedOrbel({ delete_user_message: {}, add_user_message: {}, user_messages: before });
  const inbox = new InboxMessagesProvider(orbel);
  await inbox.load();
  await inbox.deleteMessage(1);
  // Mail 1 is gone by now, so the first entry is mail 2. The load that follows lists both as
  // before, and still only mail 2 may remain, marked as read.
  inbox.open(inbox.data?.[0] as never);
  await inbox.load();
  expect(inbox.data?.map(({ id, isRead }) => [id, isRead])).toEqual([[2, true]]);
  inbox.dispose();

  const sent = new SentMessageProvider(orbel);
  await sent.sendMessage('Hello', 'there');
  // Counted after sending, so that only the later looks are measured. They come after 0, 3 and 15
  // seconds in all, and as the new mail is never listed, none of the three is spared.
  const { length } = orbel.asked('GET_SENT_MESSAGES');
  await vi.advanceTimersByTimeAsync(60_000);
  expect(orbel.asked('GET_SENT_MESSAGES').length - length).toBe(3);
  sent.dispose();
});

it('finds a sent mail again whose words end in a space, or were escaped by the back-end', async () => {
  vi.spyOn(MainNavigator, 'showToast').mockReturnValue(undefined);
  // `It&#39;s me ` and `It's me ` must count as the same words. The mail is then found at the
  // first look, which leaves one request instead of three.
  const mail = { id: 1, subject: 'Hello ', body: 'It&#39;s me ', date: Math.round(Date.now() / 1_000) };
  const orbel = new ScriptedOrbel({ add_user_message: {}, user_messages: { messages: [mail] } });
  const sent = new SentMessageProvider(orbel);
  await sent.sendMessage('Hello ', "It's me ");
  await vi.advanceTimersByTimeAsync(60_000);
  expect(orbel.asked('GET_SENT_MESSAGES')).toHaveLength(1);
  sent.dispose();
});

it('shows no code where the back-end escapes a subject', () => {
  // React would show the characters `&amp;` as they are, so the subject has to be unescaped while
  // it is read.
  const [message] = readMessages({ messages: [{ id: 1, subject: 'Bet &amp; win' }] });
  expect(message?.subject).toBe('Bet & win');
});
