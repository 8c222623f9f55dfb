// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { reactive } from 'vue'
import { useDraft } from './drafts'

// Outside a component `useDraft` finds no screen, so it returns just a reactive copy and stores
// nothing. The nested list `roles` shows that the copy is deep, the photo that files pass through.
test('what is typed in a form leaves the record that it was given as it was', () => {
  const photo = new File(['a'], 'a.jpg')
  const team = reactive({ name: '渝北车队', contacts: [{ name: '秦工', roles: ['调度'] }], photo })
  const form = useDraft({ ...team, isNew: false })
  form.contacts[0].name = '冯工'
  form.contacts[0].roles.push('司机')
  form.contacts.push({ name: '唐工', roles: [] })
  expect(team.contacts).toEqual([{ name: '秦工', roles: ['调度'] }])
  expect(form.photo.name).toBe('a.jpg')
})
