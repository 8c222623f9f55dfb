/*
 * Leads a signer through a document, with the progress kept in the query and the missing
 * signatures kept in the record's `toSign`. `signingPage` picks the footer from both: a link to
 * the next step, a face check, the button to sign, or the final state. The button posts to the
 * same address, where `sign` takes the signer off the list. When the list of a plan runs out, the
 * plan gets its signed document.
 */
import type { Request } from '../service'
import { billUrl, type SignedKind, signingUrl } from '../world/bills'
import type { World } from '../world/world'
import { bill, sheet, sheetStyle } from './bill'
import { escape, page } from './page'

/*
 * The pages of the signing service. The user reads the document and signs it on the next page; drivers show their face
 * before. The pages post the same messages to the app as those of the real service.
 */

/** The companies and people whose signature is missing. */
function missingSigners(kind: SignedKind, id: string, { plans, queuePlaces }: World): string[] {
  // Returns the record's own array, not a copy, because `sign` removes names from it in place. An
  // unknown id gives a fresh empty array, so nobody counts as missing.
  const record = kind === 'plan' ? plans.find(plan => plan.id === id) : queuePlaces.find(place => place.id === id)
  return record?.toSign ?? []
}

function sign(kind: SignedKind, id: string, by: string, world: World) {
  const left = missingSigners(kind, id, world)
  // Without this check, a name that isn't in the list would have index -1, and `splice(-1, 1)`
  // would remove the last signer instead. So a repeated POST changes nothing in the list.
  if (left.includes(by)) left.splice(left.indexOf(by), 1)
  // This stays false for a queue place and while a signature is missing. With two signers, the
  // first POST leaves one name and no document; the second empties the list and sets it.
  const plan = kind === 'plan' && !left.length && world.plans.find(plan => plan.id === id)
  if (plan)
    plan.documents = [{ fileUrl: billUrl('plan', id), eqbSignFlowId: `F${id}`, eqbSignLinkUrl: signingUrl('plan', id) }]
}

const style = `${sheetStyle}
body { min-height: 100vh; display: flex; flex-direction: column }
footer { display: grid; gap: 12px; margin-top: auto; padding-top: 16px; text-align: center }
a { padding: 11px; border-radius: 22px; background: #2360f0; color: #fff; text-decoration: none }
`

export function signingPage({ method, query }: Request, world: World) {
  // Every kind other than "plan" is treated as a queue place.
  const kind = query.get('kind') === 'plan' ? 'plan' : 'queue'
  const [id, by, step] = ['id', 'by', 'step'].map(name => query.get(name) ?? '')
  // Signing comes first, since the footer below is chosen from the names that are still missing.
  if (method === 'POST') sign(kind, id, by, world)
  const { title, rows } = bill(kind, id, world)
  const next = new URLSearchParams({ kind, id, by, step: '2' })
  // The order of the cases matters: a signer who is done sees no further step, whatever the query
  // says. A driver still to sign gets the link first, with `step=2` the face check, and with
  // `face=1` as well the button to sign. Other signers skip the face check. The script can append
  // `&face=1` to the address because the page already has a query by then.
  const end = !missingSigners(kind, id, world).includes(by)
    ? by && '已签署'
    : !step
      ? `<a href="?${escape(String(next))}">下一步</a>`
      : by === 'driver' && !query.get('face')
        ? '签署前需要验证本人身份<button id="face">人脸验证</button>'
        : '<button id="sign">确认签署</button>'
  return page(
    title,
    style,
    `${sheet(title, rows)}<footer>${end}</footer>
<script>
const on = (id, act) => document.getElementById(id)?.addEventListener('click', act)
on('face', () => {
  const asked = new URLSearchParams({ bizToken: 'of the signer', redirectUrl: location.href + '&face=1' })
  parent.postMessage([{ url: '/reservationQueue/pages/OpenMiniProgram/index?' + asked }], '*')
})
on('sign', async () => {
  await fetch(location.href, { method: 'POST' })
  parent.postMessage([{ result: 'success' }], '*')
})
</script>`,
  )
}

/** Stands in for the program that checks a face. */
export const facePage = () =>
  page(
    '人脸验证',
    `body { display: grid; place-content: center; gap: 16px; min-height: 100vh; text-align: center }
i { width: 180px; height: 180px; margin: auto; border: 3px solid #2360f0; border-radius: 50% }`,
    `<i></i>请正对屏幕<button value="1">开始验证</button><button value="">取消</button>
<script>
addEventListener('click', ({ target }) => {
  if (target.matches('button')) parent.postMessage({ scene: 1038, faceResult: !!target.value }, '*')
})
</script>`,
  )
