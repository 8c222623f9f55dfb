import { copy } from '@/phone/drafts'

/** Whether a field is still as it was in `before`, a copy of the form. */
export const hasStayed = <T extends object>(form: T, before: T, field: keyof T) =>
  JSON.stringify(form[field]) === JSON.stringify(before[field])

/**
 * Fills in what comes late. What has changed since `before` stays. That copy is kept up to date: a later answer can replace
 * this one.
 */
export function fillIn<T extends object>(form: T, before: T, given: Partial<T>) {
  for (const field of Object.keys(given) as (keyof T)[])
    if (hasStayed(form, before, field)) form[field] = before[field] = given[field]!
}

/**
 * Fills in a form from its photo, which a service is reading; `photo` names the field of this photo. The answer may come
 * long after the form could be used again: what has changed by then stays, and once another photo is there, it is dropped.
 *
 *   fillFrom(form, 'permitPhotoId', baiduDiscern(file, 'transport_certificate'), (form, permit) => …)
 */
export async function fillFrom<T extends object, Read>(
  form: T,
  photo: keyof T & string,
  answer: Promise<Read>,
  take: (form: T, read: Read) => void,
) {
  const before = copy(form)
  const read = await answer
  if (!hasStayed(form, before, photo)) return
  // besides filling in, it can take back what a photo of somebody else has filled in
  const filled = { ...form }
  take(filled, read)
  fillIn(form, before, filled)
}
