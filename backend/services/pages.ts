import { noteTemplates } from '../../src/records/freight/deliveryNote'
import { notePage } from '../pages/deliveryNotes'
import { expressPage } from '../pages/express'
import { paperPage } from '../pages/papersToSign'
import { livePage, recordedPage } from '../pages/players'
import { facePage, signingPage } from '../pages/signing'
import type { Request, Service } from '../service'
import { signingPath } from '../world/bills'
import type { World } from '../world/world'

/**
 * The pages that the app shows in a frame, by path: those of the back-end, and small ones that stand in for other
 * services. Posts to their addresses arrive here, too.
 */
const pages: Record<string, (request: Request, world: World) => string> = {
  '/h5/kd100/index.html': expressPage,
  '/h5/html-pdf/index.html': paperPage,
  '/h5/video/live.html': livePage,
  '/h5/video/recorded.html': recordedPage,
  [signingPath]: signingPage,
  '/pages/face/index': facePage,
  ...Object.fromEntries(noteTemplates.map(({ page }) => [`/h5/transferOrder/${page}`, notePage])),
}

export const serverPages: Service = (request, world) => {
  const page = pages[request.path]
  return page && { type: 'text/html; charset=utf-8', body: page(request, world) }
}
