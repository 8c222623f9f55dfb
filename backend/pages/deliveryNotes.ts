/*
 * Serves a form that shows a waybill and lets its user edit one remark. The path picks the
 * template, the token picks the user, and the waybill must then be among those listed for that
 * user. A POST stores the remark before the page is built, so the answer already shows the new
 * text and the button reads 已保存.
 */
import { noteTemplates } from '../../src/records/freight/deliveryNote'
import { Call } from '../call'
import { waybillsOf } from '../operations/waybills'
import type { Request } from '../service'
import type { World } from '../world/world'
import { bill, sheet, sheetStyle } from './bill'
import { escape, page } from './page'

const style = `${sheetStyle}
form { display: grid; gap: 12px; margin-top: 16px }
textarea { min-height: 88px; padding: 8px; border: 1px solid #d8dbe2; border-radius: 8px; font: inherit }
`

/** A template of the delivery note, filled in for a waybill. Its saved values are stored with the waybill. */
export function notePage({ method, path, query, body }: Request, world: World) {
  // The path must end in the page name of one of the templates. For any other path `template` is
  // undefined, and reading its name throws.
  const template = noteTemplates.find(({ page }) => path.endsWith(`/${page}`))!
  const token = query.get('token') ?? ''
  const user = world.people.find(({ userId }) => userId === world.logins.get(token))
  // Searching only this user's list gives a waybill outside it the same message as an unknown id.
  const waybill = user && waybillsOf(new Call(world, token, user)).find(({ id }) => id === query.get('id'))
  if (!waybill) return page(template.name, style, user ? '运单不存在' : '登录已失效，请重新登录')
  if (method === 'POST')
    waybill.note = { type: template.type, remark: new URLSearchParams(String(body)).get('remark') ?? '' }
  // The remark has its own text area below, so its row would show it twice.
  const rows = bill('waybill', waybill.id, world).rows.filter(([name]) => name !== '备注')
  return page(
    template.name,
    style,
    `${sheet(template.name, rows)}
<form method="post"><textarea name="remark" aria-label="备注" placeholder="备注">${escape(waybill.note?.remark ?? '')}</textarea>
<button>${method === 'POST' ? '已保存' : '保存'}</button><button type="button" onclick="print()">打印</button></form>`,
  )
}
