import type { Bill } from '../services/bills'
import { escape } from './page'

/** A document on a page, and below it the style for it. */
export const sheet = (title: string, rows: Bill['rows']) =>
  `<h1>${escape(title)}</h1>
<dl>${rows.map(([name, value]) => `<dt>${escape(name)}</dt><dd>${escape(value)}</dd>`).join('')}</dl>`

export const sheetStyle = `
body { padding: 16px }
h1 { margin: 0 0 12px; font-size: 20px; text-align: center }
dl { display: grid; grid-template-columns: auto 1fr; gap: 8px 16px; margin: 0; overflow-wrap: anywhere }
dt { color: #666c7d }
dd { margin: 0 }
`
