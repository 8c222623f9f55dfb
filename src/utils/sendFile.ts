const patience = 60_000

/** Posts a file. It fails when nothing has been sent for a minute, not when a weak signal makes it slow. */
export function sendFile(url: string, token: string, fields: Record<string, string | File>) {
  const body = new FormData()
  for (const [name, value] of Object.entries(fields)) body.append(name, value)
  return new Promise<Pick<Response, 'status' | 'text'>>((resolve, reject) => {
    const call = new XMLHttpRequest()
    let timer: ReturnType<typeof setTimeout> | undefined
    const wait = () => {
      clearTimeout(timer)
      timer = setTimeout(() => call.abort(), patience)
    }
    call.upload.onprogress = call.onprogress = wait
    call.onload = () => resolve({ status: call.status, text: async () => call.responseText })
    call.onerror = call.onabort = () => reject(new Error('the file did not get through'))
    call.onloadend = () => clearTimeout(timer)
    call.open('POST', url)
    call.setRequestHeader('authorization', token)
    call.send(body)
    wait()
  })
}
