/** Writes a text into a page or picture, with its special characters encoded. */
export const escape = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`)

/** A page of the back-end, as the app shows it in a frame. */
export const page = (title: string, style: string, body: string) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${escape(title)}</title>
<style>
* { box-sizing: border-box }
body { margin: 0; color: #1f222e; font: 15px/22px sans-serif }
button { min-height: 44px; border: 0; border-radius: 22px; background: #2360f0; color: #fff; font: inherit }
${style}
</style>
${body}
</html>`
