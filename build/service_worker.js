// Serves the client's own files, all of one version: the page stands in this script, and its files
// bear their content's hash in their names. Answers of the back-end are never kept, but for pictures
// that the page itself puts aside.
const VERSION = '__VERSION__';
const PAGE = __PAGE__;
const FILES = __FILES__;
const CODE = /^\/assets\/.+\.(js|css)$/;
/** Where games and payments end. In a moment without network, a blank page would stay in their place. */
const WAY_BACK = '<!doctype html><meta charset="utf-8" /><title>…</title><script src="/return.js"></script>';

/** Undefined when the browser has thrown a kept file away, or fails to read it: the host has all files. */
const find = (request, where) => caches.match(request, where).catch(() => undefined);

// The page comes with the headers that its host sends, which say what it may do and who may frame it. They are put
// on a new answer: the kept one would hold up a newer version for as long as it is read.
const page = async () => {
  const kept = await find('/', { cacheName: VERSION });
  return kept && new Response(PAGE, { headers: kept.headers });
};

async function keepPage(cache) {
  const answer = await fetch('/', { cache: 'no-store', mode: 'same-origin' });
  // The headers of an error, or of a page that a hotel's network puts in between, aren't the client's.
  if (!answer.ok || !(await answer.text()).includes('name="version"')) {
    throw new Error(`no client there: status ${answer.status}`);
  }
  const headers = new Headers(answer.headers);
  // These headers describe how the body travelled.
  for (const name of ['content-encoding', 'content-length', 'vary']) headers.delete(name);
  await cache.put('/', new Response('', { headers }));
}

/** Between two tries for the same file, in ms. */
const PAUSES = [1_000, 5_000];
/** More downloads at once would take the line from the page. */
const AT_ONCE = 3;

async function fetchFile(file, cache) {
  const answer = await fetch(file, { cache });
  // Many hosts answer with their page for a file that isn't there yet. That page would stay in
  // the file's place for good.
  const isPage = answer.headers.get('content-type')?.includes('html');
  if (!answer.ok || isPage) throw new Error(`${file} is missing`);
  return answer;
}

async function keepFile(cache, file, [pause, ...more] = PAUSES, from = 'default') {
  try {
    await cache.put(file, await fetchFile(file, from));
  } catch (error) {
    if (!pause) throw error;
    await new Promise((resolve) => setTimeout(resolve, pause));
    // The browser can have kept the bad answer, too: the host itself is asked.
    await keepFile(cache, file, more, 'reload');
  }
}

/** The page asks for a file anew that it can't read: where that is kept, the new one takes its place. */
async function renewFile(request) {
  const answer = await fetchFile(request, 'reload');
  for (const name of await caches.keys()) {
    const cache = await caches.open(name);
    if (await cache.match(request)) await cache.put(request, answer.clone());
  }
  return answer;
}

async function keepAll(cache) {
  const files = FILES.values();
  const keepNext = async () => {
    for (const file of files) await keepFile(cache, file);
  };
  await Promise.all(Array.from({ length: AT_ONCE }, keepNext));
  // The page is kept last: where it is there, no file is missing.
  await keepPage(cache);
}

self.addEventListener('install', (event) => {
  event.waitUntil(caches.open(VERSION).then(keepAll));
});

/**
 * The address under which a version's cache notes an open page of that version. Variables wouldn't do: a
 * worker forgets them when it rests.
 */
const noteOf = ({ id }) => `/pages/${id}`;

async function notePage(page, version) {
  if (!(await caches.has(version))) return;
  const cache = await caches.open(version);
  await cache.put(noteOf(page), new Response());
}

/** The pages of this host that stand in a tab, and not in a frame. */
async function findPages() {
  const windows = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  return windows.filter(({ frameType }) => frameType !== 'nested');
}

/**
 * Deletes the files of versions that no page uses. Open pages go on with the files of their version, also those
 * that sleep, and the host may no longer have these files.
 */
async function dropUnused() {
  const pages = await findPages();
  const versions = (await caches.keys()).filter((name) => !name.startsWith('pictures'));
  const used = new Set([VERSION]);
  for (const page of pages) {
    const own = [];
    for (const version of versions) {
      if (await caches.match(noteOf(page), { cacheName: version })) own.push(version);
    }
    // This page hasn't said yet of which version it is.
    if (!own.length) return;
    for (const version of own) used.add(version);
  }
  for (const version of versions) if (!used.has(version)) await caches.delete(version);
}

self.addEventListener('activate', (event) => {
  event.waitUntil(dropUnused().then(() => self.clients.claim()));
});

/**
 * A partner who moves has the old host lead everybody on to the new one. The kept page would hold players back for
 * good: without it, the next start asks the host.
 */
async function followMove() {
  const { type } = await fetch('/', { cache: 'no-store', redirect: 'manual' });
  if (type === 'opaqueredirect') await (await caches.open(VERSION)).delete('/');
}

const keepHeaders = async () => {
  try {
    const cache = await caches.open(VERSION);
    const isWhole = await cache.match('/');
    await (isWhole ? keepPage(cache) : keepAll(cache));
  } catch (error) {
    // The kept headers stay in force. Without a network, or where the host leads elsewhere, there is no answer at all.
    if (error instanceof TypeError) await followMove().catch(() => {});
  }
};

self.addEventListener('message', (event) => {
  const { data, source } = event;
  // The page sends this when the older worker is at rest.
  if (data === 'takeOver') event.waitUntil(self.skipWaiting());
  // The page sends this once, when the line is quiet: a header that its host had wrong is put
  // right with the next start.
  else if (data === 'readHeaders') event.waitUntil(keepHeaders());
  else if (data.version) event.waitUntil(notePage(source, data.version));
});

const picture = async (request) => {
  try {
    return await fetch(request);
  } catch (error) {
    const kept = await caches.match(request);
    if (kept) return kept;
    throw error;
  }
};

/** Weak phones are busy with the game. */
const ANSWER_MS = 2_000;

/** Whether a page of the client takes this for the end of something that it shows in a frame. */
const isHeard = (page, end) =>
  new Promise((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = ({ data }) => resolve(data);
    setTimeout(resolve, ANSWER_MS, false);
    page.postMessage({ type: 'return', ...end }, [port2]);
  });

/**
 * Games and payments lead back here, by the whole window or by their frame. The client still stands around them: it hears
 * of that, and an answer without content leaves everything as it is. In a game's frame, a page would leave an entry in the
 * browser's history, and a step back to that does nothing.
 */
async function leadBack({ destination, url }) {
  const isWindow = destination === 'document';
  const { search, searchParams } = new URL(url);
  const pages = await findPages();
  // Browsers don't tell in which page a frame lies. With two of them open, the wrong one could take it for its own.
  const page = isWindow
    ? pages.find(({ visibilityState }) => visibilityState === 'visible')
    : searchParams.has('game') && pages.length === 1 && pages[0];
  if (page && (await isHeard(page, { query: search, isWindow }))) return new Response(null, { status: 204 });
  // Some payment services lead back by POST, which many hosts refuse for files.
  return new Response(WAY_BACK, { headers: { 'content-type': 'text/html; charset=utf-8' } });
}

self.addEventListener('fetch', (event) => {
  const { request } = event;
  const { origin, pathname } = new URL(request.url);
  if (request.destination === 'image' && !FILES.includes(pathname)) {
    event.respondWith(picture(request));
    return;
  }
  if (origin !== self.location.origin) return;
  if (pathname === '/return.html') {
    event.respondWith(leadBack(request));
    return;
  }
  if (request.method !== 'GET') return;
  if (request.destination === 'document') {
    // At other addresses of this host the back-end may have pages of its own. A page in a
    // frame has another `destination`.
    event.respondWith(
      pathname === '/' ? page().then((kept) => kept ?? fetch(request)) : fetch(request).catch(page),
    );
  } else if (FILES.includes(pathname) || CODE.test(pathname)) {
    const kept = () => find(request).then((file) => file ?? fetch(request));
    // What a page loads has a `destination`: however a browser reloads it, that comes from what is kept.
    const isAsked = request.cache === 'reload' && !request.destination;
    event.respondWith(isAsked ? renewFile(request).catch(kept) : kept());
  }
});

// Messages of the back-end. While nobody looks at the client, each message is shown by itself, so that none is
// missed. To a player who looks at it, the newest is shown in the place of the one before.
self.addEventListener('push', (event) => {
  let message = {};
  try {
    message = event.data.json() ?? {};
  } catch {
    // A message that can't be read is shown without words: browsers want something shown for each.
  }
  const { title = '', body = '' } = message.notification ?? {};
  const show = async () => {
    // Phones keep pages for days that nobody looks at.
    const pages = await self.clients.matchAll({ type: 'window' });
    const isSeen = pages.some(({ visibilityState }) => visibilityState === 'visible');
    const place = isSeen ? { tag: 'message' } : {};
    const data = message.data ?? {};
    return self.registration.showNotification(title, { body, data, icon: '/icons/icon.svg', ...place });
  };
  event.waitUntil(show());
});

/** An open page of the client. Other pages of the host, like the partner's terms, say nothing of a version. */
async function findClient() {
  for (const page of await self.clients.matchAll({ type: 'window' })) {
    if (await find(noteOf(page))) return page;
  }
}

// A tap on a message leads back to the client, and there to what the message names.
self.addEventListener('notificationclick', (event) => {
  const { notification } = event;
  notification.close();
  const goBack = async () => {
    const page = await findClient();
    if (!page) {
      const search = notification.data
        ? `?message=${encodeURIComponent(JSON.stringify(notification.data))}`
        : '';
      return self.clients.openWindow(`/${search}`);
    }
    page.postMessage({ message: notification.data });
    return page.focus();
  };
  event.waitUntil(goBack());
});
