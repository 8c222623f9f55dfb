// @vitest-environment happy-dom
import { reactive } from 'vue'
import { expect, test } from 'vitest'
import { assign } from '@/utils/fields'
import { useBrought } from './brought'

const blank = {
  firm: '',
  name: '',
  terms: '',
  contact: '',
  phone: '',
  bank: '',
  place: { city: '', street: '' },
  remark: '',
  lines: [] as { key: number; tank: string }[],
}
type Form = typeof blank

/** What the firms have: B lacks a phone and a bank, and C all but its name. */
const firms: Record<string, Partial<Form>> = {
  A: { contact: '周敏', phone: '1', bank: '工商银行' },
  B: { contact: '冯工' },
  C: {},
}

/** The user does one step after the other: takes a firm, types over its name ("-渝") or fills in fields. */
function formAfter(stored: Partial<Form>, steps: (string | Partial<Form>)[]) {
  // The clone gives each case its own `place` and `lines`. `stored` is laid in before `useBrought`
  // sees the form, so its firm counts as chosen before the first step.
  const form = reactive({ ...structuredClone(blank), ...stored })
  const firm = useBrought(form)
  for (const step of steps) {
    if (typeof step === 'object') assign(form, step)
    else if (step.startsWith('-')) firm.take({ firm: '' }, { name: step.slice(1) })
    else {
      const { contact, phone, bank } = firms[step]
      // Each group is taken or left as a whole. For B, `contact` has a value, so a typed phone is
      // cleared with it, while the group of the bank has none and leaves a typed bank alone at the
      // first choice.
      firm.take({ firm: step }, { name: step, terms: `of ${step}` }, { contact, phone }, { bank })
    }
  }
  return form
}

const typed = { contact: '李文静', phone: '9', bank: '建设银行' }
const stored = { firm: 'A', name: 'A', ...typed }
const remark = { remark: '急' }
// Only the fields named last in a row are compared. Just the choice before the present one can
// come back: after A, B and C, A is taken afresh. But `-渝` and `-渝州` share the key `firm: ''` and
// count as one choice, so A still comes back after both.
test.each<[string, Partial<Form>, (string | Partial<Form>)[], Partial<Form>]>([
  ['the first choice replaces what it has any of', {}, [typed, 'B'], { contact: '冯工', phone: '', bank: '建设银行' }],
  ['and leaves what was typed where it has nothing', {}, [typed, 'C'], { ...typed, terms: 'of C' }],
  ['another choice replaces all', {}, ['A', typed, 'C'], { contact: '', phone: '', bank: '' }],
  ['a stored one counts as chosen before', stored, ['C'], { contact: '', phone: '', bank: '' }],
  ['also after its name was typed over', stored, ['-渝', 'C'], { contact: '', phone: '', bank: '' }],
  ['the same one changes nothing', {}, ['A', typed, 'A'], { ...typed, terms: 'of A' }],
  ['a slip is undone', {}, ['A', typed, 'B', 'A'], { ...typed, firm: 'A', name: 'A', terms: 'of A' }],
  ['and so is a slip back', {}, ['A', 'B', { phone: '9' }, 'A', 'B'], { contact: '冯工', phone: '9' }],
  ['a stored choice comes back as it was', stored, ['B', 'A'], { ...stored, terms: '' }],
  ['but not after another change', {}, ['A', typed, 'B', remark, 'A'], { ...firms.A, ...remark }],
  ['nor if the name was typed over since', {}, ['A', 'B', remark, '-渝', 'A'], { ...firms.A, ...remark }],
  ['nor after two choices', {}, ['A', typed, 'B', 'C', 'A'], firms.A],
  [
    'typing over the name takes along what it has brought',
    {},
    ['A', { phone: '9' }, '-渝'],
    { contact: '', phone: '9' },
  ],
  ['but nothing stored', stored, ['-渝', '-渝州'], { ...typed, firm: '', name: '渝州' }],
  ['a name that was typed over by mistake comes back', {}, ['A', typed, '-渝', '-渝州', 'A'], typed],
])('%s', (_, stored, steps, left) => expect(formAfter(stored, steps)).toMatchObject(left))

test('what comes late leaves alone a group that was changed since, and comes back only with its choice', async () => {
  const form = reactive(structuredClone(blank))
  const firm = useBrought(form)
  const answers: ((groups: Partial<Form>[]) => void)[] = []
  // The result of `take` tells whether to ask for the firm's data. `ask` has to call the loader at
  // once, as `answers` is read before anything is awaited: 0 is for A, 1 for B.
  const choose = (name: string) =>
    firm.take({ firm: name }) && firm.ask({ firm: name }, () => new Promise(resolve => answers.push(resolve)))
  const asked = [choose('A'), choose('B')]
  // Typed after B was chosen, so B's group with phone 2 is dropped whole, contact included, and
  // only its bank lands. A's answer comes last, and must not touch the form of B.
  form.phone = '9'
  answers[1]([{ contact: '冯工', phone: '2' }, { bank: '工商银行' }])
  answers[0]([{ bank: '农业银行' }, { place: { city: '重庆', street: '' } }])
  await Promise.all(asked)
  expect(form).toEqual({ ...blank, firm: 'B', phone: '9', bank: '工商银行' })
})

test('a slip is undone with all that has come meanwhile, for the choice or by itself', async () => {
  const form = reactive(structuredClone(blank))
  const firm = useBrought(form)
  firm.take({ firm: 'A' })
  form.phone = '9'
  let answer: (groups: Partial<Form>[]) => void
  const asked = firm.ask({ firm: 'A' }, () => new Promise(resolve => (answer = resolve)))
  firm.take({ firm: 'B' })
  // Comes while B is chosen, so it goes to the state kept for A: there the typed 9 stands against
  // the 1, and the empty bank is filled.
  answer!([{ phone: '1' }, { bank: '工商银行' }])
  await asked
  firm.settle(form => (form.terms ||= '月结'))
  expect(form).toMatchObject({ phone: '9', bank: '', terms: '月结' })
  // False, as A comes back complete and needn't be asked for again.
  expect(firm.take({ firm: 'A' })).toBe(false)
  expect(form).toMatchObject({ phone: '9', bank: '工商银行', terms: '月结' })
})

test('a slip also brings back what has changed by itself, in the same lines', () => {
  const form = reactive({ ...structuredClone(blank), lines: [{ key: 1, tank: '一号' }] })
  const [line] = form.lines
  const station = useBrought(form)
  station.take({ firm: 'B' })
  // What `adapt` changes goes and comes with the current choice, while what `settle` changes stays
  // through a switch. Neither counts as typing, which would keep the former choice from coming
  // back.
  station.adapt(() => (line.tank = ''))
  station.take({ firm: '' })
  station.take({ firm: 'B' })
  expect(line.tank).toBe('')
  station.take({ firm: 'A' })
  station.adapt(() => (line.tank = '二号'))
  station.take({ firm: 'B' })
  // The values must be written back into the same object, or whoever holds `line` would lose touch
  // with the form.
  expect([form.lines[0] === line, line.tank]).toEqual([true, ''])
})

test('typing on in a line is a change for its form', () => {
  const form = reactive({ ...structuredClone(blank), lines: [{ key: 1, tank: '一号', seal: '' }] })
  const [whole, part] = [useBrought(form), useBrought(form.lines[0], form)]
  whole.take({ firm: 'A' })
  part.take({ tank: '' }, { seal: '9' })
  whole.take({ firm: 'B' })
  // The key `tank: ''` is the same as before, yet the new seal counts as a change to the whole
  // form. Otherwise A would come back with the seal 9 that it had when B was chosen.
  part.take({ tank: '' }, { seal: '99' })
  whole.take({ firm: 'A' })
  expect(form.lines[0].seal).toBe('99')
})

test('what changes by itself in a form is no change for its lines either', () => {
  const form = reactive({ ...structuredClone(blank), lines: [{ key: 1, tank: '', seal: '' }] })
  const [line] = form.lines
  const [whole, part] = [useBrought(form), useBrought(line, form)]
  part.take({ tank: '一号' })
  line.seal = '9'
  part.take({ tank: '二号' }, { seal: '' })
  // If this counted as a change, the next `take` would treat 一号 as a new choice and leave the seal
  // empty instead of bringing back the 9.
  whole.settle(form => (form.terms = '月结'))
  part.take({ tank: '一号' })
  expect(form).toMatchObject({ terms: '月结', lines: [{ tank: '一号', seal: '9' }] })
})
