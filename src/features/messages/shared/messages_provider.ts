import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { act } from '@/core/orbel/act';
import { KeptAnswer, type LoadStatus } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { Subscription } from '@/core/orbel/subscription';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';
import {
  addMessage,
  deleteUserMessage,
  getInboxMessages,
  getSentMessages,
  type MessageModel,
  makeUserMessageReaded,
  readMessages,
  subscribeMessages,
} from '../domain/message_model';

const NONE: readonly MessageModel[] = [];

/** The mails that the player got, or sent. */
class MessageList extends ChangeNotifier {
  protected readonly answer: KeptAnswer<readonly MessageModel[]>;
  private readonly deleting = new Set<number>();

  constructor(
    protected readonly orbel: Orbel,
    request: OrbelRequest,
  ) {
    super();
    this.answer = this.own(new KeptAnswer(orbel, request, readMessages));
    this.handOn(this.answer);
  }

  get messages(): readonly MessageModel[] {
    return this.answer.data ?? NONE;
  }

  get status(): LoadStatus {
    return this.answer.status;
  }

  readonly getMessages = (): Promise<void> => this.answer.load();

  async deleteMessage(id: number): Promise<void> {
    if (this.deleting.has(id)) return;
    this.deleting.add(id);
    const outcome = await act(this.orbel, deleteUserMessage(id), {
      look: () => this.answer.look((messages) => !messages.some((message) => message.id === id)),
    });
    this.deleting.delete(id);
    if (outcome.is !== 'done') return tellOutcome(outcome, { title: tr('MESSAGE.DELETE.ERROR.TITLE') });
    this.answer.correct((messages) => messages.filter((message) => message.id !== id));
  }

  protected replace(changed: MessageModel): void {
    this.answer.correct((messages) =>
      messages.map((message) => (message.id === changed.id ? changed : message)),
    );
  }
}

/** Any news of the back-end leads to a new look: what it says is of no use by itself. */
export class InboxMessagesProvider extends MessageList {
  constructor(orbel: Orbel) {
    super(orbel, getInboxMessages());
    const look = () => void this.getMessages();
    this.own(
      new Subscription(orbel, subscribeMessages(), { onData: look, onUpdate: look, onError: () => {} }),
    );
  }

  get unreadCount(): number {
    return this.messages.filter(({ isRead, isInternal }) => !isRead && isInternal).length;
  }

  readonly open = (message: MessageModel): void => {
    void MainNavigator.push('InboxMessageDetailsPage', { message });
    if (message.isRead) return;
    this.replace({ ...message, isRead: true });
    this.orbel.sinkSendCommand.next(makeUserMessageReaded(message.id));
  };
}

export class SentMessageProvider extends MessageList {
  constructor(orbel: Orbel) {
    super(orbel, getSentMessages());
  }

  /** True once it has arrived: only then may the player's text go. */
  readonly sendMessage = async (subject: string, body: string): Promise<boolean> => {
    // The same text may have gone out before.
    const known = this.answer.data && new Set(this.answer.data.map(({ id }) => id));
    const isNew = (message: MessageModel) =>
      !known?.has(message.id) && message.subject === subject && message.body === body;
    const outcome = await act(this.orbel, addMessage(subject, body), {
      // A mail that isn't there yet may still arrive, and one is enough.
      look: () => this.answer.look((messages) => (known && messages.some(isNew)) || null),
    });
    if (outcome.is !== 'done') {
      void tellOutcome(outcome, { title: tr('MESSAGES.SEND_ERROR.TITLE') });
      return false;
    }
    void this.getMessages();
    MainNavigator.showToast(tr('MESSAGES.SEND_SUCCESS.TITLE'), { type: 'success' });
    return true;
  };
}

locator.register(InboxMessagesProvider, () => new InboxMessagesProvider(OrbelSocket), 'player');
locator.register(SentMessageProvider, () => new SentMessageProvider(OrbelSocket), 'player');
