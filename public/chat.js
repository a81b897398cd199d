// Some help chats are nothing but a script. It runs in this page, in a frame without an origin: there it finds nothing
// that belongs to the player or the client. For services that can't live without storage, the page has a host of its own.
const { host, script } = document.documentElement.dataset;
const tell = (type, more) => parent.postMessage({ ...more, type }, '*');

/** Some networks and blockers only swallow what they don't let through. */
const PATIENCE_MS = 25_000;

/**
 * Loads the script of a service. Its address comes from the build, not from the message: on a host of its own, anybody
 * could frame this page, and name another script.
 */
const load = (service, id) =>
  new Promise((resolve, reject) => {
    const src = script.replace('{service}', service).replace('{id}', encodeURIComponent(id));
    document.head.append(
      Object.assign(document.createElement('script'), { id: 'ze-snippet', src, onload: resolve, onerror: reject }),
    );
    setTimeout(reject, PATIENCE_MS);
  });

const read = (text) => {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
};

/** Each service opens its messenger, and tells the client when the player has closed it. */
const SERVICES = {
  async intercom({ id, language, user }) {
    const settings = { app_id: id, hide_default_launcher: true, language_override: language };
    if (user.id) settings.user_id = user.id;
    if (user.email) settings.email = user.email;
    if (user.name) settings.name = user.name;
    window.intercomSettings = settings;
    await load('intercom', id);
    window.Intercom('boot', settings);
    window.Intercom('onHide', () => tell('closed'));
    window.Intercom('show');
  },

  async zendesk({ id, language }) {
    await load('zendesk', id);
    window.zE('messenger:set', 'locale', language);
    window.zE('messenger:on', 'close', () => tell('closed'));
    window.zE('messenger', 'open');
  },

  async freshDesk({ id, token, server, language, user }) {
    await load('freshDesk', id);
    const { id: externalId, name: firstName, email } = user;
    window.fcWidget.init({ token, host: server, locale: language, externalId, firstName, email, open: true });
    window.fcWidget.on('widget:closed', () => tell('closed'));
  },

  async zohoSalesIQ({ id, language, user }) {
    const ready = () => {
      const { salesiq } = window.$zoho;
      salesiq.language(language);
      if (user.name) salesiq.visitor.name(user.name);
      if (user.email) salesiq.visitor.email(user.email);
      salesiq.floatwindow.close(() => tell('closed'));
      salesiq.floatwindow.visible('show');
    };
    window.$zoho = { salesiq: { widgetcode: id, values: {}, ready } };
    await load('zohoSalesIQ', id);
  },

  /** An assistant that talks about bets. Messages in JSON are wishes: the client carries them out. */
  async assistant({ id: websiteToken, server: baseUrl, language, context }) {
    window.hoorySettings = {
      hideMessageBubble: true,
      locale: 'en',
      showPopoutButton: false,
      forceManualLinkManagement: false,
      useBrowserLanguage: false,
    };
    addEventListener('hoory:ready', () => {
      const { $hoory } = window;
      $hoory.setCustomAttributes({ __assistant: { context } });
      $hoory.setLocale(language);
      $hoory.toggle('open');
    });
    addEventListener('hoory:on-message', ({ detail }) => {
      const content = read(detail?.content);
      if (content) tell('message', { content });
    });
    addEventListener('message', ({ data }) => {
      const [, event] = /^chatwoot-widget:(.*)/s.exec(data) ?? [];
      if (read(event)?.event === 'closeWindow') tell('closed');
    });
    await load('assistant', websiteToken);
    window.hoorySDK.run({ websiteToken, baseUrl });
  },
};

let isOpen = false;
function hear({ source, data }) {
  const open = source === parent && !isOpen && data?.type === 'open' && SERVICES[data.service];
  if (!open) return;
  isOpen = true;
  open(data).catch(() => tell('failed'));
}

// With the client's own origin a script could read every token: nothing is loaded there.
if (parent !== window && (self.origin === 'null' || self.origin === host)) {
  addEventListener('message', hear);
  tell('ready');
}
