/*
 * Reads the screen paths out of the route table's source and makes tests for each top folder: by
 * role and manner of reply, without parameters, with long words, and with two letter sizes on a
 * narrow phone. All of them go through `openEach`, which stacks screens over the home tab and
 * hands each one to the test's `look` while it is on top. Console errors need no check here, since
 * the `app` fixture fails on them.
 */
import { readFileSync } from 'node:fs'
import { manners } from '../backend/manners'
import { type App, expect, mobiles, test } from './app'
import { cutTexts } from './cutTexts'
import { given } from './given'

/* Every screen opens for every role and writes no error to the console. */

const listed = readFileSync('src/routeTable.ts', 'utf8').matchAll(/^ {2}'((\w+)\/[\w/]+)'/gm)
/** Closes by itself without anything to show; its own tests open it. */
const leaves = 'reservationQueue/pages/line_up/index'
/**
 * The pattern needs the table's layout, two spaces and a quoted path at the start of the line; an
 * entry written otherwise gets no test.
 */
const folders: Record<string, Set<string>> = {}
for (const [, path, folder] of listed) if (path !== leaves) (folders[folder] ??= new Set()).add(path)
/** The number of screens opened over each other: a browser keeps fifty steps of history. */
const most = 45

/** Opens screens over each other, then checks and closes them one by one. */
async function openEach(
  app: App,
  screens: Set<string>,
  given: Record<string, object>,
  look: (path: string) => Promise<void>,
  letters = 100,
) {
  test.setTimeout(60_000 + screens.size * 1000)
  // Takes stacks from the end of the list: 100 screens are opened as 56 to 100, then 11 to 55,
  // then 1 to 10.
  for (let left = [...screens]; left.length; left = left.slice(0, -most)) {
    const open = left.slice(-most)
    await app.openAll(open.map(path => [path, given[path]]))
    // Each `openAll` loads the page anew and drops added styles, so this is repeated for every
    // stack.
    await app.page.addStyleTag({ content: `body { text-size-adjust: ${letters}% !important }` })
    // The last path lies on top, so the reversed order fits the order of closing.
    for (const path of open.reverse()) {
      await expect(app.screen.locator('main > *').first(), path).toBeAttached()
      await app.settled()
      await look(path)
      await app.close()
    }
  }
}

/** What a screen may say about a record that is missing or not for this role. */
const honest = ['数据不存在或已被删除', '客户信息已不存在!', '暂无权限']

for (const [folder, screens] of Object.entries(folders))
  for (const role of Object.keys(mobiles) as (keyof typeof mobiles)[])
    for (const manner of manners)
      test(`all screens of ${folder} open for a ${role}, with replies in the manner "${manner}"`, async ({ app }) => {
        // Set before the login, so that the home tab's replies come in this manner too.
        app.world.manner = manner
        await app.login(role)
        const fine = manner === 'nothing' ? [...honest, '服务器繁忙，请稍后再试'] : honest
        await openEach(app, screens, given, async path => {
          const { told, text } = await app.page.evaluate(() => ({
            told: [...document.querySelectorAll('[role=alert]')].map(alert => alert.textContent),
            text: document.querySelector<HTMLElement>('.frame:not([inert])')!.innerText,
          }))
          // The path stands in both lists only so that a failure names its screen.
          expect([path, ...told.filter(text => !fine.includes(text))]).toEqual([path])
          expect(text, path).not.toMatch(/undefined|null|NaN|Invalid|\[object/)
        })
      })

for (const [folder, screens] of Object.entries(folders))
  test(`no screen of ${folder} is blank when it opens without its parameters`, async ({ app }) => {
    // Errors from missing parameters are accepted here; only an empty screen fails.
    app.expect('TypeError')
    app.expect('404')
    await app.login('carrier')
    await openEach(app, screens, {}, async path => {
      await expect(app.screen, path).toHaveText(/./)
    })
  })

/** The role that sees most of each folder. */
const readers = { pages: 'siteShipper', pageA: 'carrier', reservationQueue: 'carrier', platform: 'platform' } as const

for (const [folder, screens] of Object.entries(folders))
  test(`no screen of ${folder} scrolls sideways or cuts a name, however long a word is`, async ({ app }) => {
    app.world.manner = 'long'
    await app.page.setViewportSize({ width: 320, height: 640 })
    await app.login(readers[folder as keyof typeof readers] ?? 'carrier')
    // Collected over all screens, so that one run reports every fault and not just the first.
    const wide: string[] = []
    await openEach(app, screens, given, async path => {
      const excess = await app.screen.locator('main').evaluate(box => box.scrollWidth - box.clientWidth)
      // One pixel is let through: a content width of 321 in a box of 320 passes, 322 is reported.
      if (excess > 1) wide.push(`${path}: ${excess}`)
      const cut = await app.page.evaluate(cutTexts)
      wide.push(...cut.filter(fault => fault.startsWith('beside')).map(fault => `${path}: ${fault}`))
    })
    expect(wide).toEqual([])
  })

for (const [folder, screens] of Object.entries(folders))
  for (const letters of [100, 130])
    test(`a small phone with letters at ${letters} % cuts no text in ${folder}`, async ({ app }) => {
      await app.page.setViewportSize({ width: 320, height: 640 })
      await app.login(readers[folder as keyof typeof readers] ?? 'carrier')
      const faults: string[] = []
      const look = async (path: string) => {
        faults.push(...(await app.page.evaluate(cutTexts)).map(fault => `${path}: ${fault}`))
      }
      await openEach(app, screens, given, look, letters)
      expect(faults).toEqual([])
    })
