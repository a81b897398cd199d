// Serves the client's own files, all of one version: the page stands in here, and its files bear their content's
// hash in their names. What the back-end answers is never kept.
const VERSION = '__VERSION__';
const PAGE = __PAGE__;
const FILES = __FILES__;

self.addEventListener('install', (event) => {
  event.waitUntil(caches.open(VERSION).then((cache) => cache.addAll(FILES)));
});

self.addEventListener('activate', (event) => {
  const older = async () => {
    for (const name of await caches.keys()) if (name !== VERSION) await caches.delete(name);
  };
  event.waitUntil(older().then(() => self.clients.claim()));
});

// The page asks for it as it starts, when nothing can be lost yet.
self.addEventListener('message', (event) => {
  if (event.data === 'takeOver') self.skipWaiting();
});

self.addEventListener('fetch', (event) => {
  const { request } = event;
  const { origin, pathname } = new URL(request.url);
  if (request.method !== 'GET' || origin !== self.location.origin) return;
  // A frame's page comes from the back-end.
  if (request.destination === 'document') {
    event.respondWith(new Response(PAGE, { headers: { 'content-type': 'text/html; charset=utf-8' } }));
  } else if (FILES.includes(pathname)) {
    event.respondWith(caches.match(request).then((file) => file ?? fetch(request)));
  }
});
