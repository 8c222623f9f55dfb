/*
 * Photos of papers fill in their forms. What a photo can't read stays, unless it names another person or vehicle: then
 * what the photos of the former one have filled in goes.
 */

/** Whether a photo names somebody else than the photos before it and the form do. */
export const namesAnother = <T extends object>(form: T, ofPhotos: Partial<T>, read: Partial<T>, name: keyof T) =>
  !!read[name] && !!ofPhotos[name] && read[name] !== ofPhotos[name] && read[name] !== form[name]

/** Takes back what photos have filled in. What the user has changed since stays. */
export function takeBack<T extends object>(form: T, ofPhotos: Partial<T>, blank: T, fields = Object.keys(ofPhotos)) {
  for (const field of fields as (keyof T)[]) if (form[field] === ofPhotos[field]) form[field] = blank[field]
}
