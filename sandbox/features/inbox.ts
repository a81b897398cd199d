/*
 * Holds an inbox and a sent box for each player, in memory, and lets clients list, read, delete
 * and send messages. The boxes are made on first use, with the welcome messages in the inbox. Mail
 * written through `sendMail` goes into the inbox first and is then announced to the player's
 * subscribed clients, which are kept in `watchers`.
 */
import { translated } from '../content/translate_titles';
import type { Player } from '../core/accounts';
import { merge } from '../core/documents';
import type { Client, Json, Push } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';

interface Message extends Json {
  id: number;
  subject: string;
  body: string;
  /**
   * Unix time in seconds.
   */
  date: number;
  /**
   * 1 for read, 0 for unread.
   */
  checked: number;
}

const DAY = 86_400;
const WELCOME: [subject: string, body: string, daysAgo: number, isRead: boolean][] = [
  [
    'Clay week is here',
    '<p>32 matches in seven days, <b>from the first round to the final</b>.</p>',
    0.2,
    false,
  ],
  ['Documents approved', 'Thank you, everything is in order. Your account is verified.', 2, false],
  ['Welcome', 'Good to have you here. Set a limit that suits you before your first bet.', 11, true],
];

/** The mail between a player and the partner. `sendMail` writes to a player. */
export function enter({ orbel, accounts, control, documents }: Sandbox): void {
  merge(documents.settings, {
    accountNavigation: { messages: { order: 1, pages: ['inbox', 'sent', 'new'] } },
  });
  const boxes = new WeakMap<Player, [inbox: Message[], sent: Message[]]>();
  const watchers = new Map<Player, Set<Push>>();
  let nextId = 1;
  // `daysAgo` may be a fraction: 0.2 days puts the date 17,280 seconds back. Ids come from one
  // counter for both boxes of all players, so an id names one message.
  const write = (subject: unknown, body: unknown, daysAgo = 0, isRead = false): Message => ({
    id: nextId++,
    subject: String(subject),
    body: String(body),
    date: Math.round(Date.now() / 1_000 - daysAgo * DAY),
    checked: Number(isRead),
    thread_id: null,
    is_deletable: true,
    type: 1,
  });
  const boxesOf = (player: Player) => {
    // The welcome messages are written anew for each player, with ids and read marks of their own,
    // and their dates count back from this first use.
    const own = boxes.get(player) ?? [WELCOME.map((message) => write(...message)), []];
    boxes.set(player, own);
    return own;
  };
  const ofClient = (client: Client) => boxesOf(accounts.requirePlayer(client));

  // Type 1 asks for the sent box, and anything else gets the inbox. Translation works on copies,
  // so the stored text can still be shown in another language.
  orbel.commands.set('user_messages', ({ where }, client) => ({
    messages: ofClient(client)[(where as Json).type === 1 ? 1 : 0].map((message) => ({
      ...message,
      subject: translated(message.subject, client.language),
      body: translated(message.body, client.language),
    })),
  }));
  orbel.commands.set('read_user_message', ({ message_id }, client) => {
    for (const message of ofClient(client)[0]) if (message.id === message_id) message.checked = 1;
    return {};
  });
  orbel.commands.set('delete_user_message', ({ message_id }, client) => {
    // The request doesn't say which box the message is in, so both are searched. An unknown id
    // changes nothing.
    for (const box of ofClient(client)) {
      const index = box.findIndex(({ id }) => id === message_id);
      if (index >= 0) box.splice(index, 1);
    }
    return {};
  });
  orbel.commands.set('add_user_message', ({ subject, body }, client) => {
    ofClient(client)[1].unshift(write(subject, body));
    return {};
  });
  orbel.sources.set('messages', (_, client) => {
    const player = accounts.requirePlayer(client);
    return client.subscribe((push) => {
      // A player may have several subscriptions open, each with a `push` of its own in the set.
      // Ending one removes only that one.
      const own = watchers.get(player) ?? new Set();
      watchers.set(player, own.add(push));
      return { data: {}, end: () => own.delete(push) };
    });
  });
  control.set('sendMail', ({ username, subject, body }) => {
    const player = accounts.named(username);
    // The message is stored before anyone is told, so a client that asks for its mail on the push
    // finds it there.
    boxesOf(player)[0].unshift(write(subject, body));
    for (const push of watchers.get(player) ?? []) push({ messages: { new: 1 } });
  });
}
