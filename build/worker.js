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
  const former = (await caches.keys()).filter(name => ![parcel, 'pictures'].includes(name))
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

/**
 * Keeps the server's pictures, if their host lets the app read them: others are only shown. They outlive a release, and
 * the former version of a picture stands in for one that can't be loaded.
 */
async function picture(request) {
  const cache = await caches.open('pictures')
  const kept = await cache.match(request.url)
  if (kept) return kept
  try {
    const reply = await fetch(request.url, { mode: 'cors' })
    if (reply.status === 200) {
      await cache.delete(request.url, { ignoreSearch: true })
      await cache.put(request.url, reply.clone())
    }
    return reply
  } catch {
    return (await cache.match(request.url, { ignoreSearch: true })) ?? fetch(request)
  }
}

addEventListener('install', event => event.waitUntil(unpack()))
addEventListener('activate', event => event.waitUntil(takeOver()))
addEventListener('fetch', event => {
  const { request } = event
  if (request.method !== 'GET') return
  const { origin, pathname, searchParams } = new URL(request.url)
  const isImage = request.destination === 'image'
  // where the phone's storage is full or broken, the network answers
  const respond = reply => event.respondWith(reply.catch(() => fetch(request)))
  // the addresses of src/utils/images.ts, on whichever host
  if (isImage && pathname.startsWith('/upload/app/') && searchParams.has('t')) respond(picture(request))
  else if (origin !== location.origin) return
  // pages in a frame and the check for a newer version go to the server
  else if (pathname === '/' && request.destination === 'document') respond(answer(request, '/index.html'))
  else if (pathname.startsWith('/assets/') || (pathname.startsWith('/static/') && isImage))
    respond(answer(request, pathname))
})
