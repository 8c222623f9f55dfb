/* A record that one user shows another: the phone sends a link, and the app starts with what the link names. */

export const canShare = () => 'share' in navigator

/** Lets the user choose who gets the link. Who thinks better of it has sent nothing. */
export const share = (title: string, kind: string, id: string) =>
  navigator.share({ title, url: `${location.origin}${location.pathname}?${new URLSearchParams({ [kind]: id })}` }).then(
    () => true,
    () => false,
  )

/** The id in the link that has started the app. It counts once: a reload goes on from where the user is. */
export function sharedId(kind: string) {
  const id = new URLSearchParams(location.search).get(kind)
  if (id) history.replaceState(history.state, '', location.pathname)
  return id
}
