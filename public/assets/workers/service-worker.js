// Answers from the cache what lies there. No page registers it so far.
const cacheName = 'torvane-sw-cache';

addEventListener('install', (event) => event.waitUntil(caches.open(cacheName)));

addEventListener('fetch', (event) => {
  const { request } = event;
  if (request.method !== 'GET') return;
  event.respondWith(caches.match(request).then((kept) => kept ?? fetch(request)));
});
