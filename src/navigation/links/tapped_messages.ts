import { asMap } from '@/core/json';
import { pageStack } from '../page_stack';

/** The player has tapped a message of the device, with the client open or coming up. */
async function follow({ data }: MessageEvent): Promise<void> {
  const { message } = asMap(data);
  if (!message) return;
  await pageStack.mounted;
  await (await import('./open_message')).openMessage(message);
}

export const followTappedMessages = (): void => navigator.serviceWorker?.addEventListener('message', follow);
