/*
 * Provides the chat pages that the client frames and the scripts that open them. The pages share
 * `chatPage` and differ in the script given to it, which sets how they answer and which messages
 * they exchange with the window around them. Help conversations are the only ones remembered, in a
 * map by token that lasts as long as the process. The assistant instead builds its offer from the
 * world's open markets on each request.
 */
import { randomUUID } from 'node:crypto';
import { chatPage } from '../content/chat_page';
import { EDITION, merge } from '../core/documents';
import { Body } from '../core/http';
import type { Sandbox } from '../core/sandbox';

/**
 * Opening lines by the name of the page in the chat's address. A name not listed here starts with
 * an empty chat.
 */
const FIRST_LINES: Record<string, readonly string[]> = {
  commonChat: ['Ana: Who is watching tonight?'],
  messenger: ['Ana: Hi!'],
  eventChat: ['Ana: What a match!', 'Tom: The next goal decides it.'],
};

/** The script of a messenger, with the few commands that the client uses. */
const MESSENGER = `
  let close;
  const add = (tag, more) => document.body.append(Object.assign(document.createElement(tag), more));
  window.Intercom = (command, value) => {
    if (command === 'onHide') close = value;
    if (command !== 'show') return;
    const { name = 'guest' } = window.intercomSettings;
    add('h1', { textContent: 'Hello ' + name });
    add('button', { textContent: 'Leave the chat', onclick: () => close() });
  };`;

/** The assistant's script: it opens the chat in a frame, and tells by events what goes on there. */
const ASSISTANT = `
  const frame = document.createElement('iframe');
  frame.style = 'width: 100%; height: 100%; border: 0';
  const dispatch = (name, detail) => dispatchEvent(new CustomEvent('hoory:' + name, { detail }));
  addEventListener('message', ({ data, source }) => {
    if (source !== frame.contentWindow) return;
    const { event, content } = JSON.parse(data.replace('chatwoot-widget:', ''));
    if (event === 'loaded') dispatch('ready');
    if (event === 'on-message') dispatch(event, { content });
  });
  window.$hoory = {
    setCustomAttributes: (attributes) => frame.contentWindow.postMessage(attributes, '*'),
    setLocale() {},
    toggle: () => { frame.hidden = false; },
  };
  window.hoorySDK = {
    run({ websiteToken, baseUrl }) {
      frame.hidden = true;
      frame.src = baseUrl + '/widget?website_token=' + websiteToken;
      document.body.append(frame);
    },
  };`;

/**
 * The partner's chats, all pages of other origins: help, which knows its visitors by a token of its own, players among
 * themselves, about a game or anything else, and an assistant that puts bets on the slip. Games have their chats from
 * the start; the floating button shows once `main_fab_button` in the partner's configuration is enabled.
 */
export function enter(sandbox: Sandbox): void {
  const { documents, hosts, routes, server, world } = sandbox;
  merge(documents.edition, { main_fab_button: { social_engine_chat: { enabled: true } } });
  // The page's name is written into its script, so each one answers only to its own start message:
  // `messenger` waits for `social-iframe-messengerInit`. Without a token, or when reading only,
  // the form is hidden. The last line announces the page after its handler is in place.
  hosts.set('chat', ([, page]) =>
    chatPage(
      `onmessage = ({ data: { type, data } }) => {
        if (type !== 'social-iframe-${page}Init') return;
        if (data.readOnly || !data.authToken) form.hidden = true;
        say(!data.authToken ? 'Nobody knows who you are.' : data.readOnly ? 'You can read along.' : 'You are in.');
      };
      send = () => setTimeout(() => say('Ana: So do I!'), 400);
      const tell = (message) => parent.postMessage(message, '*');
      if ('${page}' === 'commonChat') {
        offer('Write to Ana', () => tell({ name: 'messenger', frameData: { chatId: 'ana' } }));
      }
      tell({ type: 'social-iframe-initiated' });`,
      FIRST_LINES[page ?? ''] ?? [],
    ),
  );
  routes.set('assistant', () => {
    // The same test picks the game and then the market, so a game found here has an open market
    // for the next line to find.
    const game = [...world.games.values()].find(({ markets }) => markets.some(({ open }) => open));
    const market = game?.markets.find(({ open }) => open);
    const data = {
      event_id: market?.events[0]?.id,
      game_id: game?.data.id,
      market_id: market?.data.id,
      region_id: game?.competition.region.data.id,
    };
    // The client receives this as text inside a chat message, so it is JSON within JSON. Below it
    // is stringified once more to become a string literal in the page's script.
    const wish = JSON.stringify({ action: 'betslip', data });
    // `send` has two lives. At first it declines, and after a context with the right site id and
    // an `orbel_url` arrives it is replaced by one that confirms. That one posts two messages, the
    // readable sentence and then the betslip action.
    return chatPage(
      `const tell = (event) => parent.postMessage('chatwoot-widget:' + JSON.stringify(event), '*');
      send = () => say('I don’t know whose matches I may offer.');
      onmessage = ({ data: { __assistant } }) => {
        const { site_id, orbel_url } = __assistant.context;
        if (site_id !== ${EDITION.siteId} || !orbel_url) return;
        say(${JSON.stringify(`Shall I put ${game?.data.team1_name} on your slip?`)});
        send = () => {
          say('It is on your slip.');
          for (const content of ['It is on your slip.', ${JSON.stringify(wish)}]) tell({ event: 'on-message', content });
        };
      };
      offer('Leave the chat', () => tell({ event: 'closeWindow' }));
      tell({ event: 'loaded' });`,
      [],
    );
  });

  // Services that are nothing but a script: `liveChat: { intercom: { appId: '1' } }` in the settings, and the assistant.
  routes.set(
    'chat_scripts',
    ([name]) => new Body(name === 'assistant.js' ? ASSISTANT : MESSENGER, 'text/javascript'),
  );

  // The widget's address needs the frames' origin, so it joins the settings only when the server
  // listens. The assistant's script appends `/widget` to this base, which leads to the route
  // below.
  server.once('listening', () => {
    const baseUrl = `${sandbox.framesOrigin}/chat`;
    merge(documents.settings, { app: { liveChat: { enabled: true, hoory: { baseUrl, token: 'sandbox' } } } });
  });

  // Lines of the help conversations by token. Only what visitors write is added, so the page's own
  // answers are missing when a conversation is opened again.
  const talks = new Map<string, string[]>();
  routes.set('chat', ([page, talk = ''], request) => {
    const { search, searchParams } = new URL(`http://chat${request.url}`);
    if (page === 'said') {
      // The whole query is the text, without a name: `?Hi%20there` becomes `Hi there` once the
      // question mark is cut off. A line for an unknown token is dropped, and the answer is the
      // same.
      talks.get(talk)?.push(decodeURIComponent(search.slice(1)));
      return {};
    }
    if (page !== 'widget') return undefined;
    const known = searchParams.get('conversation') ?? '';
    // Only a token already in the map continues a conversation. Any other value is replaced by a
    // new one, which the page reports in its `loaded` message so that the client can come back
    // with it.
    const token = talks.has(known) ? known : randomUUID();
    // The greeting is a new array for each conversation. Sharing one would mix the visitors'
    // lines, since `said` pushes into it.
    const lines = talks.get(token) ?? ['Hello! What can we help you with?'];
    // Stored before the page is returned, because the page's first `said` request needs the token
    // to be there.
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
