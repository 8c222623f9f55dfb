// @vitest-environment happy-dom
import { reactive } from 'vue'
import { expect, test } from 'vitest'
import { useBrought } from './brought'

const blank = () => reactive({ name: '', phone: '', bank: '', street: '', contacts: [] as string[] })
const place = { city: '500100', street: '港城路 16 号' }

test('a late answer fills in only what has stayed as it was since it was asked for', async () => {
  const form = blank()
  let answer: (fields: object) => void
  const filled = useBrought(form).ask(() => new Promise(resolve => (answer = resolve)))
  form.phone = '13900000001'
  form.contacts.push('冉启明')
  answer!({ name: '老张车队', phone: '13900000002', contacts: ['谭晓'] })
  await filled
  expect(form).toEqual({ name: '老张车队', phone: '13900000001', bank: '', street: '', contacts: ['冉启明'] })
})

test('a choice takes away what the former one has brought, but nothing that the user has typed', async () => {
  const form = blank()
  form.street = '金山大道 1 号'
  const firm = useBrought(form)
  firm.bring({ phone: '1', bank: '工商银行', contacts: ['a'] })
  form.phone = '2'
  firm.bring({ name: '顺达' })
  expect(form).toEqual({ name: '顺达', phone: '2', bank: '', contacts: [], street: '金山大道 1 号' })
  firm.bring({})
  expect(form.name).toBe('')
})

test('what is asked for a choice leaves alone what the user has typed since, and is dropped after the next one', async () => {
  const form = blank()
  const firm = useBrought(form)
  const answers: ((fields: object) => void)[] = []
  const choose = (name: string) => {
    firm.bring({ name })
    return firm.ask(() => new Promise(resolve => answers.push(resolve)))
  }
  const asked = [choose('顺达'), choose('渝远')]
  form.phone = '2'
  answers[1]({ name: '渝远物流', phone: '1', bank: '建设银行' })
  answers[0]({ name: '顺达物流', street: '金山大道 1 号' })
  await Promise.all(asked)
  expect(form).toMatchObject({ name: '渝远物流', phone: '2', bank: '建设银行', street: '' })
  firm.bring({})
  expect(form).toMatchObject({ name: '', phone: '2', bank: '' })
})

test('a place that a choice has brought goes as a whole, or stays as a whole once the user has moved it', () => {
  const form = reactive({ place: { city: '', street: '' } })
  const firm = useBrought(form)
  firm.bring({ place: { ...place } })
  firm.bring({})
  expect(form.place).toEqual({ city: '', street: '' })
  firm.bring({ place: { ...place } })
  form.place.street = '金山大道 1 号'
  firm.bring({})
  expect(form.place).toEqual({ ...place, street: '金山大道 1 号' })
})
