import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { KeptAnswer, type LoadStatus } from '@/core/orbel/kept_answer';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { Subscription } from '@/core/orbel/subscription';
import { MainNavigator } from '@/navigation/main_navigator';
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
  private readonly answer: KeptAnswer<readonly MessageModel[]>;
  private readonly deleting = new Set<number>();

  constructor(
    protected readonly orbel: Orbel,
    request: OrbelRequest,
  ) {
    super();
    this.answer = this.own(new KeptAnswer(orbel, request, readMessages));
    this.own(this.answer.addListener(() => this.notifyListeners()));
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
    const answer = await askOrbel(this.orbel, deleteUserMessage(id));
    this.deleting.delete(id);
    if (answer.error) return showError('MESSAGE.DELETE.ERROR.TITLE', answer, 'MESSAGE.DELETE.ERROR.TEXT');
    this.answer.correct((messages) => messages.filter((message) => message.id !== id));
  }

  protected replace(changed: MessageModel): void {
    this.answer.correct((messages) =>
      messages.map((message) => (message.id === changed.id ? changed : message)),
    );
  }
}

const showError = (title: string, { errorText }: CustomOrbelAnswer, otherwise = '') =>
  MainNavigator.showAlert(tr(title), {
    subTitle: errorText || (otherwise && tr(otherwise)),
    style: 'destructive',
  });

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
    const answer = await askOrbel(this.orbel, addMessage(subject, body));
    if (answer.error) {
      void showError('MESSAGES.SEND_ERROR.TITLE', answer);
      return false;
    }
    void this.getMessages();
    MainNavigator.showToast(tr('MESSAGES.SEND_SUCCESS.TITLE'), { type: 'success' });
    return true;
  };
}

locator.register(InboxMessagesProvider, () => new InboxMessagesProvider(OrbelSocket), { ofPlayer: true });
locator.register(SentMessageProvider, () => new SentMessageProvider(OrbelSocket), { ofPlayer: true });
