import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { SentMessageProvider } from './messages_provider';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('does not bring a deleted message back when a refresh is refused', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const orbel = new ScriptedOrbel({ delete_user_message: {} });
  const provider = new SentMessageProvider(orbel);
  void provider.load();
  orbel.answer('GET_SENT_MESSAGES', { messages: [{ id: 1 }, { id: 2 }] });
  await vi.advanceTimersByTimeAsync(0);
  await provider.deleteMessage(1);

  void provider.load();
  orbel.answer('GET_SENT_MESSAGES', {}, 3);
  await vi.advanceTimersByTimeAsync(0);
  expect(provider.data?.map(({ id }) => id)).toEqual([2]);
  provider.dispose();
});
