// @vitest-environment happy-dom
import { reactive } from 'vue'
import { expect, test } from 'vitest'
import type { Driver } from '@/records/fleet/driver'
import { joinPapers, newPapers, readBack, readFront, takeRead } from '@/records/fleet/driverPapers'
import { assign } from '@/utils/fields'
import { fillFrom, useBrought, useBroughtInLines } from './brought'

const blank = { firm: '', phone: '', bank: '', place: { city: '', street: '' }, photos: [] as string[] }
type Form = typeof blank
const goesWithFirm = ['phone', 'bank', 'place', 'photos'] as const

/** What the firms have: B lacks most. */
const firms: Record<string, Partial<Form>> = {
  A: { phone: '1', bank: '工商银行', place: { city: '重庆', street: '港城路 16 号' }, photos: ['a'] },
  B: { phone: '2', bank: '', photos: [] },
}

/** A form in which the user does one step after the other: takes a firm, types over it ('') or fills in fields. */
function formAfter(stored: Partial<Form>, steps: (string | Partial<Form>)[]) {
  const form = reactive({ ...structuredClone(blank), ...stored })
  const firm = useBrought(form, () => form.firm, goesWithFirm)
  for (const step of steps) {
    if (typeof step === 'object') assign(form, step)
    else {
      form.firm = step
      if (step) firm.bring(structuredClone(firms[step]))
    }
  }
  return form
}

const typed = { phone: '9', bank: '建设银行' }
test.each<[string, Partial<Form>, (string | Partial<Form>)[], Partial<Form>]>([
  ['the first choice leaves what was typed where it has nothing', {}, [typed, 'B'], { phone: '2', bank: '建设银行' }],
  ['another choice replaces all, also where it has nothing', {}, ['A', typed, 'B'], { phone: '2', bank: '' }],
  ['and takes a photo and a place away', {}, ['A', 'B'], { photos: [], place: blank.place }],
  ['the former choice brings back what was typed with it', {}, ['A', typed, 'B', 'A'], { ...firms.A, ...typed }],
  ['the same one, taken once more, changes nothing', {}, ['A', typed, 'A'], typed],
  [
    'typing over it takes only away what it has brought',
    {},
    [{ bank: '' }, 'A', { phone: '9' }, ''],
    { phone: '9', bank: '' },
  ],
  ['the next choice replaces that, too', {}, ['A', typed, '', 'B'], { phone: '2', bank: '' }],
  ['but nothing that was typed after it', {}, ['A', '', typed, 'B'], { phone: '2', bank: '建设银行' }],
  ['a stored choice, taken once more, changes nothing', { firm: 'A', ...typed }, ['A'], typed],
  ['another one replaces what was stored beside it', { firm: 'A', ...typed }, ['B'], { phone: '2', bank: '' }],
  ['typing over it leaves that', { firm: 'A', ...typed }, [''], typed],
  ['and it comes back with that', { firm: 'A', ...typed }, ['B', 'A'], typed],
])('%s', (_, stored, steps, left) => expect(formAfter(stored, steps)).toMatchObject(left))

test('a place that was moved after the choice stays as a whole when its firm is typed over', () => {
  const place = { city: '重庆', street: '金山大道 1 号' }
  expect(formAfter({}, ['A', { place }, '']).place).toEqual(place)
  expect(formAfter({}, ['A', '']).place).toEqual(blank.place)
})

test('what comes late leaves alone what the user has typed since, and is dropped after the next choice', async () => {
  const form = reactive(structuredClone(blank))
  const firm = useBrought(form, () => form.firm, goesWithFirm)
  const answers: ((fields: Partial<Form>) => void)[] = []
  const choose = (name: string) => {
    form.firm = name
    firm.bring({ phone: name })
    return firm.ask(() => new Promise(resolve => answers.push(resolve)))
  }
  const asked = [choose('A'), choose('B')]
  form.bank = '建设银行'
  answers[1]({ phone: '2', bank: '工商银行', photos: ['b'] })
  answers[0]({ photos: ['a'], place: { city: '重庆', street: '' } })
  await Promise.all(asked)
  expect(form).toEqual({ ...blank, firm: 'B', phone: '2', bank: '建设银行', photos: ['b'] })
  form.firm = ''
  expect(form).toEqual({ ...blank, bank: '建设银行' })
})

const number = '500112198003120015'
const read = { name: '张建国', idcardNo: number, driverLicenseNo: number }
const former = { name: '刘德明', idcardNo: '1' }
const other = { idcardNo: '2', idcardFrontPhotoId: 'his' }
type Papers = ReturnType<typeof newPapers>
test.each<[string, (papers: Papers) => unknown, Partial<Papers>]>([
  ['fills in the form', () => {}, read],
  ['leaves what was typed meanwhile', papers => (papers.name = '张建军'), { ...read, name: '张建军' }],
  ['is dropped after another photo', papers => (papers.idcardFrontPhotoId = 'new'), former],
  ['is dropped after another driver', papers => joinPapers(papers, other as Driver), other],
  [
    'takes back only what photos have filled in before it',
    papers => takeRead(papers, readBack({ start_date: '20160520' })),
    { ...read, effectiveStartDate: '2016-05-20', driverLicenseType: '' },
  ],
])('what a slow service reads on a photo %s', async (_, goOn, left) => {
  const papers = reactive({ ...newPapers(), idcardFrontPhotoId: 'front' })
  takeRead(papers, { ...former, effectiveStartDate: '2010-01-01', driverLicenseType: '2951010' })
  const card = Promise.resolve({ name: '张建国', num: number })
  const filled = fillFrom(papers, 'idcardFrontPhotoId', card, (papers, card) => takeRead(papers, readFront(card)))
  goOn(papers)
  await filled
  expect(papers).toMatchObject(left)
})

test.each([
  ['another choice empties the lines', false, ['', '']],
  ['what is chosen from a list stays until it comes', true, ['一号', '']],
])('%s, and the former one gives back what they held, also after a line was taken out', (_, stays, left) => {
  const form = reactive({
    station: 'A',
    lines: ['一号', '二号', '三号'].map((tank, key) => ({ key, tank, tonnes: key })),
  })
  const lines = () => form.lines
  useBroughtInLines(lines, () => form.station, ['tank'], stays)
  const tanks = () => lines().map(({ tank }) => tank)
  form.station = 'B'
  form.lines.splice(1, 2, { key: 3, tank: '', tonnes: 3 })
  expect(tanks()).toEqual(left)
  form.lines[0].tank = '四号'
  form.station = 'A'
  expect(tanks()).toEqual(['一号', ''])
  form.station = 'B'
  expect(form.lines).toMatchObject([{ tank: '四号', tonnes: 0 }, { tonnes: 3 }])
})
