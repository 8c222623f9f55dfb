/* One user shares a record with another: the phone sends a link, and the app that starts from it opens the record. */

export const canShare = () => 'share' in navigator

/** Lets the user choose who gets the link. Tells whether it was sent. */
export const share = (title: string, kind: string, id: string) =>
  navigator.share({ title, url: `${location.origin}${location.pathname}?${new URLSearchParams({ [kind]: id })}` }).then(
    () => true,
    () => false,
  )

/** The id in the link that has started the app. It counts once: after a reload the user stays where they were. */
export function sharedId(kind: string) {
  const id = new URLSearchParams(location.search).get(kind)
  if (id) history.replaceState(history.state, '', location.pathname)
  return id
}
