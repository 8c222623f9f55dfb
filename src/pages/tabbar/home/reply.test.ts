/*
 * Settles the calls behind `useReply` by hand, so that answers can arrive in another order than
 * they were asked for.
 */
import { expect, test } from 'vitest'
import { useReply } from './reply'

test('the last answer counts, whatever comes late, and a failure changes nothing', async () => {
  const asked: { resolve(value: string): void; reject(failure: Error): void }[] = []
  const reply = useReply(() => new Promise<string>((resolve, reject) => asked.push({ resolve, reject })))

  const [first, second] = [reply.read(), reply.read()]
  asked[1].resolve('new')
  await second
  asked[0].resolve('old')
  await first
  expect(reply.value).toBe('new')

  // A failed read rejects for its caller too, yet the former value stays.
  const third = reply.read()
  asked[2].reject(new Error('lost'))
  await expect(third).rejects.toThrow('lost')
  expect(reply).toMatchObject({ value: 'new', failed: true })

  // `forget` moves the turn on, so this answer is dropped on arrival.
  const fourth = reply.read()
  reply.forget()
  asked[3].resolve("a former user's")
  await fourth
  expect(reply).toMatchObject({ value: undefined, failed: false })
})
