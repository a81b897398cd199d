import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { act } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { SavedAnswer } from '@/core/orbel/saved_answer';
import { Subscription } from '@/core/orbel/subscription';
import { now } from '@/core/time/now';
import { asWords } from '@/core/words';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';
import { pause } from '@/values/pause';
import {
  addMessage,
  deleteUserMessage,
  getInboxMessages,
  getSentMessages,
  type MessageModel,
  makeUserMessageReaded,
  readMessages,
  readSentMessages,
  subscribeMessages,
} from '../domain/message_model';

/** By how much the back-end's clock may be behind. */
const CLOCK_S = 5;

/** When a mail that was just sent is looked for, one pause after the other. */
const LOOKS_MS = [0, 3_000, 12_000];

/** The mails that the player got, or sent. */
export class MessageList extends SavedAnswer<readonly MessageModel[]> {
  private readonly deleting = new Set<number>();

  constructor(orbel: Orbel, request: OrbelRequest, read = readMessages) {
    super(orbel, request, read);
  }

  open(message: MessageModel): void {
    void MainNavigator.push('InboxMessageDetailsPage', message);
  }

  async deleteMessage(id: number): Promise<void> {
    if (this.deleting.has(id)) return;
    this.deleting.add(id);
    const withoutIt = (messages: readonly MessageModel[]) => messages.filter((message) => message.id !== id);
    const outcome = await this.carryOut(deleteUserMessage(id), withoutIt, {
      look: () => this.look((messages) => !messages.some((message) => message.id === id)),
      mayBeDone: true,
    });
    this.deleting.delete(id);
    if (outcome.is !== 'done') await tellOutcome(outcome, { title: tr('MESSAGE.DELETE.ERROR.TITLE') });
  }
}

/**
 * The mails to the player. Any news of them has the whole list read anew: what the news says is of no use by itself.
 */
export class InboxMessagesProvider extends MessageList {
  constructor(orbel: Orbel) {
    super(orbel, getInboxMessages());
    this.own(
      new Subscription(orbel, subscribeMessages(), {
        // In a new session the list is asked for anyway.
        onData: () => this.status === 'idle' && void this.load(),
        onLateStart: () => this.growOld(),
        onUpdate: () => this.growOld(),
      }),
    );
    // What the player has read on another device is no news to some back-ends.
    this.own(AppLifecycle.onResume(() => this.growOld()));
  }

  get unreadCount(): number {
    return this.data?.filter(({ isRead, isInternal }) => !isRead && isInternal).length ?? 0;
  }

  override open(message: MessageModel): void {
    super.open(message);
    if (message.isRead) return;
    this.orbel.sinkSendCommand.next(makeUserMessageReaded(message.id));
    this.correct((all) => all.map((one) => (one.id === message.id ? { ...one, isRead: true } : one)));
  }
}

export class SentMessageProvider extends MessageList {
  constructor(orbel: Orbel) {
    super(orbel, getSentMessages(), readSentMessages);
  }

  /** True once the mail has arrived: only then may the player's text go. */
  readonly sendMessage = async (subject: string, body: string): Promise<boolean> => {
    // Earlier mails don't count: the same text may have gone out before.
    const earliest = now() / 1_000 - CLOCK_S;
    const isIt = (message: MessageModel) =>
      message.date >= earliest &&
      message.subject === asWords(subject) &&
      asWords(message.body) === asWords(body);
    const outcome = await act(this.orbel, addMessage(subject, body), {
      // A mail that isn't there yet may still arrive, and one is enough: how it ended stays unknown.
      look: () => this.look((messages) => messages.some(isIt) || null),
    });
    if (outcome.is !== 'done') {
      void tellOutcome(outcome, { title: tr('MESSAGES.SEND_ERROR.TITLE') });
      return false;
    }
    void this.lookFor(isIt);
    MainNavigator.showToast(tr('MESSAGES.SEND_SUCCESS.TITLE'), { type: 'success' });
    return true;
  };

  /** Some back-ends list a mail only some seconds after it was sent. */
  private async lookFor(isIt: (message: MessageModel) => boolean): Promise<void> {
    for (const ms of LOOKS_MS) {
      await pause(ms);
      if (this.isDisposed || (await this.look((messages) => messages.some(isIt)))) return;
    }
  }
}

locator.register(InboxMessagesProvider, () => new InboxMessagesProvider(OrbelSocket), 'player');
locator.register(SentMessageProvider, () => new SentMessageProvider(OrbelSocket), 'player');
