import type { Request } from '@playwright/test'
import { type App, expect, type mobiles, option, pick, says, tap, test } from '../app'

/** A form in which a choice fills in or empties other fields. */
export interface ChoiceForm {
  /** The choice and its form: "the supplier of a fuel order". */
  title: string
  role: keyof typeof mobiles
  screen: [path: string, given?: object]
  /** Gives the first entry what the sample world leaves out, and takes from the other one what it is to lack. */
  prepare?: (world: App['world']) => unknown
  /** Fills in the form before the first choice. */
  fill?: (app: App) => Promise<unknown>
  /** Chooses the first entry (0) or the other one (1). */
  choose: (app: App, entry: number) => Promise<unknown>
  /** What the user changes beside the first choice, before the slip. */
  change?: (app: App) => Promise<unknown>
  /** Fills in what the form can't be sent without after the other choice. */
  complete?: (app: App) => Promise<unknown>
  /** Sends the form, and gives what goes out. */
  send: (app: App) => Promise<object>
  /** What is sent after a first choice, after another one that lacks much, and after a slip back to the first. */
  first: Record<string, unknown>
  other: Record<string, unknown>
  slip: Record<string, unknown>
}

/** Chooses an entry of the drawer or sheet behind a row. */
export async function take(app: App, label: string, name: string) {
  await pick(app, label).tap()
  await option(app, name).last().tap()
}

/** The fields of a call, whether it was sent as a form or as JSON. */
function fieldsOf(request: Request) {
  if (request.headers()['content-type'].includes('json')) return request.postDataJSON() as object
  const parts = request
    .postDataBuffer()!
    .toString()
    .matchAll(/name="([^"]+)"\r\n\r\n(.*?)\r\n--/gs)
  return Object.fromEntries([...parts].map(([, name, value]) => [name, value]))
}

/** Sends the form by this button. The call is refused, so that the world stays as it is. */
export const sends = (button: string, call: string) => async (app: App) => {
  app.expect('CallFailed')
  await app.page.route(call, route => route.fulfill({ json: { code: '500', desc: '稍后再试' } }), { times: 1 })
  const sent = app.page.waitForRequest(call)
  await tap(app, button)
  const fields = fieldsOf(await sent)
  await says(app, '稍后再试')
  return fields
}

/** A test for each form: what it sends after a first choice, another one, and a slip. */
export function testChoices(forms: ChoiceForm[]) {
  for (const { title, role, screen, ...form } of forms)
    test(`${title}: what a first choice, another one and a slip send`, async ({ app }) => {
      form.prepare?.(app.world)
      await app.login(role)
      for (const [steps, left] of [
        [['0'], form.first],
        [['0', '1'], form.other],
        [['0', 'change', '1', '0'], form.slip],
      ] as const) {
        await app.open(...screen)
        await app.settled()
        await form.fill?.(app)
        for (const step of steps) {
          await (step === 'change' ? form.change?.(app) : form.choose(app, Number(step)))
          await app.settled()
        }
        if (left === form.other) await form.complete?.(app)
        expect(await form.send(app)).toMatchObject(left)
      }
    })
}
