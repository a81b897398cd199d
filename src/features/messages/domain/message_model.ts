/*
 * Translates between the socket's messages and the client's: readers turn an answer into
 * MessageModel records, and small builders make the requests. The builders send nothing; they only
 * return the command for a caller to send.
 */
import { asFlag, asInt, type JsonMap } from '@/core/json';
import { readEach } from '@/core/map_parsing';
import type { OrbelRequest } from '@/core/orbel/queries';
import { asHtml, asWords } from '@/core/words';

export interface MessageModel {
  id: number;
  subject: string;
  /** Plain text or foreign HTML. */
  body: string;
  /** Unix seconds. */
  date: number;
  isRead: boolean;
  isDeletable: boolean;
  /** A mail to the player, not a notice of the site. */
  isInternal: boolean;
}

/**
 * Types whose messages aren't internal. The type is compared as a number, so '3' matches as well,
 * while a message without a type counts as internal.
 */
const NOTICES = [3, 4];

export const readMessages = ({ messages }: JsonMap): MessageModel[] =>
  readEach('messages', messages, (map) => ({
    id: asInt(map.id),
    subject: asWords(map.subject),
    body: asHtml(map.body),
    date: asInt(map.date),
    isRead: asFlag(map.checked),
    isDeletable: asFlag(map.is_deletable),
    isInternal: !NOTICES.includes(Number(map.type)),
  }));

/** To players their own mails are never new, though the partner may still have to read them. */
export const readSentMessages = (answer: JsonMap): MessageModel[] =>
  readMessages(answer).map((message) => ({ ...message, isRead: true }));

/**
 * The rid is fixed for each kind of request, so two deletions carry the same one.
 */
const command = (name: string, params: JsonMap, rid: string): OrbelRequest => ({
  command: name,
  params,
  rid,
});

/**
 * Inbox and sent messages use the same command; only the type in the filter and the rid differ.
 */
export const getInboxMessages = () => command('user_messages', { where: { type: 0 } }, 'GET_INBOX_MESSAGES');
export const getSentMessages = () => command('user_messages', { where: { type: 1 } }, 'GET_SENT_MESSAGES');
export const makeUserMessageReaded = (id: number) =>
  command('read_user_message', { message_id: id }, 'READ_MESSAGE');
export const deleteUserMessage = (id: number) =>
  command('delete_user_message', { message_id: id }, 'DELETE_MESSAGE');
export const addMessage = (subject: string, body: string) =>
  command('add_user_message', { subject, body }, 'ADD_MESSAGE');
export const subscribeMessages = () =>
  command('get', { source: 'messages', what: { messages: [] }, subscribe: true }, 'GET_MESSAGES_SUBSCRIBE');
