/*
 * Keeps the whole app on the phone, so that it starts without a connection and each screen opens at once. The build
 * fills in the address of the parcel. A newer worker takes over when the app has been closed.
 */
const parcel = 'PARCEL'
const types = { html: 'text/html; charset=utf-8', js: 'text/javascript', css: 'text/css' }

async function unpack() {
  const reply = await fetch(parcel)
  if (!reply.ok) throw new Error(`${reply.status} for ${parcel}`)
  const cache = await caches.open(parcel)
  const keep = ([path, text]) =>
    cache.put(path, new Response(text, { headers: { 'content-type': types[path.split('.').pop()] } }))
  await Promise.all(Object.entries(await reply.json()).map(keep))
}

async function takeOver() {
  const former = (await caches.keys()).filter(name => name !== parcel)
  await Promise.all(former.map(name => caches.delete(name)))
  await clients.claim()
}

async function answer(request, path) {
  const cache = await caches.open(parcel)
  const kept = await cache.match(path)
  if (kept) return kept
  const reply = await fetch(request)
  if (reply.status === 200 && request.destination === 'image') await cache.put(path, reply.clone())
  return reply
}

addEventListener('install', event => event.waitUntil(unpack()))
addEventListener('activate', event => event.waitUntil(takeOver()))
addEventListener('fetch', event => {
  const { request } = event
  const { origin, pathname } = new URL(request.url)
  if (origin !== location.origin || request.method !== 'GET') return
  // pages in a frame and the check for a newer version go to the server
  if (pathname === '/' && request.destination === 'document') event.respondWith(answer(request, '/index.html'))
  else if (pathname.startsWith('/assets/') || (pathname.startsWith('/static/') && request.destination === 'image'))
    event.respondWith(answer(request, pathname))
})
