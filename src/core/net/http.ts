/** One exchange with a server. A form is posted; without one the address is read. */
export interface Ask {
  url: string
  form?: string
}

export interface Call {
  abort(): void
}

/** Calls `done` once and later, with the text of the answer or with nothing after an error, unless it is aborted first. */
export type Transport = (ask: Ask, done: (text?: string) => void) => Call

const over_network: Transport = ({ url, form }, done) => {
  const control = new AbortController()
  const headers = { 'Content-Type': 'application/x-www-form-urlencoded' }
  const settle = (text?: string) => control.signal.aborted || done(text)
  const post = { method: 'POST', body: form, headers }
  // biome-ignore lint/style/noRestrictedGlobals: this is the door the rule leads to
  fetch(url, { ...(form === undefined ? {} : post), signal: control.signal })
    .then((response) => (response.ok ? response.text() : undefined))
    .then(settle, () => settle())
  return control
}

/** The door to every server. A test puts its own transport in place. */
export const http = {
  send: over_network,
  /** For good: nothing is asked any more. */
  close(): void {
    http.send = () => ({ abort() {} })
  },
}
