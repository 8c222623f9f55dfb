/*
 * Shows a user a document and lets them sign it without leaving the page. A GET returns only a
 * shell, whose script posts its parameters and puts the returned HTML into `main`. The button
 * posts the same parameters with `sign` added, so reading and signing share one path through
 * `paper`, which records a signature before it renders the document.
 */
import { assign } from '../../src/utils/fields'
import { moment } from '../clock'
import type { Request } from '../service'
import { billUrl } from '../world/bills'
import { fileServer } from '../world/files'
import { signature } from '../world/safetyPhotos'
import type { World } from '../world/world'
import { bill, sheet, sheetStyle } from './bill'
import { page } from './page'

/** The content of the page for a document. If the user has asked to sign it, it is signed first. */
function paper(asked: URLSearchParams, world: World) {
  const user = world.people.find(({ userId }) => userId === world.logins.get(asked.get('token') ?? ''))
  if (!user) return '登录已失效，请重新登录'
  // Both the document and the user must match, so nobody gets an entry that belongs to another
  // user.
  const paper = world.papersToSign.find(({ busId, userId }) => busId === asked.get('id') && userId === user.userId)
  if (!paper) return '文件不存在'
  // The status makes signing happen once. The script keeps `sign` in its parameters after the
  // click, and a repeated request leaves the first time and picture as they are.
  if (asked.has('sign') && !paper.status) {
    const picture = signature(`paper${paper.busId}`, user.name ?? '')
    // The picture goes into the world's files under the name that `signUrl` ends in.
    world.files.push(picture)
    assign(paper, {
      status: 1,
      signTime: moment(new Date()),
      signUrl: fileServer + picture.name,
      fileUrl: billUrl('paper', paper.busId),
    })
  }
  // The rows and the footer are read after the signing step, so the answer to the click already
  // shows the signature instead of the button.
  const { title, rows } = bill('paper', paper.busId, world)
  const end = paper.status ? `<img src="${paper.signUrl}" alt="签名">已签字` : '<button>同意并签字</button>'
  return `${sheet(title, rows)}<footer>${end}</footer>`
}

const style = `${sheetStyle}
footer { display: grid; margin-top: 24px; text-align: center }
img { height: 96px; margin: auto }
`

/** The page gets the document and the login behind the "#", which never reaches the server, and posts them. */
export const paperPage = ({ method, body }: Request, world: World) =>
  method === 'POST'
    ? paper(new URLSearchParams(String(body)), world)
    : page(
        '文件签确',
        style,
        `<main></main><script>
const asked = new URLSearchParams(location.hash.split('?')[1])
async function show() {
  const reply = await fetch(location.pathname, { method: 'POST', body: asked })
  document.querySelector('main').innerHTML = await reply.text()
}
addEventListener('click', ({ target }) => {
  if (!target.matches('button')) return
  asked.set('sign', 1)
  show()
})
show()
</script>`,
      )
