import type { Request } from '../service'
import type { World } from '../world/world'
import { escape, page } from './page'

/* The tracking of a parcel with paper receipts, as on the page of the express company. */

const style = `
body { padding: 16px; background: #f8f8f8; color: #1f222e }
h1 { margin: 0 0 4px; font-size: 18px }
ol { margin: 16px 0; padding: 16px 16px 16px 32px; border-radius: 8px; background: #fff }
li + li { margin-top: 16px; color: #656a78 }
time { display: block; font-size: 14px }
`

const way = ['快件已签收，感谢使用', '快件正在派送途中', '快件已到达目的地营业点', '快件已从转运中心发出', '快件已揽收']

function parcel(id: string, world: World) {
  const receipt = world.waybills.find(({ receipt }) => receipt?.id === id)?.receipt
  const [, sent, received] = receipt?.steps ?? []
  if (!sent) return '<p>暂无物流信息</p>'
  const steps = way.slice(received ? 0 : 1).map(text => `<li>${text}</li>`)
  return `<h1>${escape(sent.expressCompanyName ?? '')}</h1>${escape(sent.expressCode ?? '')}
<ol>${steps.join('')}<li><time>${escape(sent.expressTime ?? '')}</time>寄件人已下单</li></ol>`
}

/**
 * The page gets the receipt's id behind the "#", which isn't sent to the server. So it posts the id to get the rest.
 */
export const expressPage = ({ method, body }: Request, world: World) =>
  method === 'POST'
    ? parcel(body.toString(), world)
    : page(
        '快递跟踪',
        style,
        `<main></main><script>
const body = new URLSearchParams(location.hash.split('?')[1]).get('id')
fetch(location.pathname, { method: 'POST', body })
  .then(reply => reply.text())
  .then(html => (document.querySelector('main').innerHTML = html))
</script>`,
      )
