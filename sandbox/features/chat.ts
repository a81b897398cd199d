import { randomUUID } from 'node:crypto';
import type { AddressInfo } from 'node:net';
import { chatPage } from '../content/chat_page';
import { merge } from '../core/documents';
import type { Sandbox } from '../core/sandbox';

/** The partner's help chat: a page of another origin, which knows its visitors by a token of its own. */
export function enter({ documents, routes, server }: Sandbox): void {
  server.once('listening', () => {
    const baseUrl = `http://127.0.0.1:${(server.address() as AddressInfo).port}/chat`;
    merge(documents.settings, { app: { liveChat: { enabled: true, hoory: { baseUrl, token: 'sandbox' } } } });
  });

  const talks = new Map<string, string[]>();
  routes.set('chat', ([page, talk = ''], request) => {
    const { search, searchParams } = new URL(`http://chat${request.url}`);
    if (page === 'said') {
      talks.get(talk)?.push(decodeURIComponent(search.slice(1)));
      return {};
    }
    if (page !== 'widget') return undefined;
    const known = searchParams.get('conversation') ?? '';
    const token = talks.has(known) ? known : randomUUID();
    const lines = talks.get(token) ?? ['Hello! What can we help you with?'];
    talks.set(token, lines);
    return chatPage(
      `const answer = send;
      send = (text) => {
        answer(text);
        fetch('/chat/said/${token}?' + encodeURIComponent(text));
      };
      parent.postMessage('chatwoot-widget:' + JSON.stringify({ event: 'loaded', config: { authToken: '${token}' } }), '*');`,
      lines,
    );
  });
}
