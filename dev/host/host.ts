/** The page around the game: logs a player in, pauses, sends messages, shows what the game calls, and answers it. */
import { type Game, Platform, type Settings } from './Platform'

/** Kinds of CALL_GAME_MSG, and callbacks of the shell. */
const KINDS = `chongzhi reward share_wx notice bd txt ziyu oz_idcard oz_idcard_jl fchm cs_recharge fresh_view func
  ts_initgame switch_memberID loginTypeCallBack musicCallBack setAppInfo setUserInfo gameLogout playRealAuthInfo
  play_ad_over productPrice appMsg`

const find = <T extends HTMLElement>(id: string): T => document.getElementById(id) as T
const frame = find<HTMLIFrameElement>('frame')
const game = (): Game => frame.contentWindow as Game

/** Calls `send` with the form's fields and the button that was pressed. */
function on_submit(id: string, send: (fields: Record<string, string>, button: HTMLButtonElement | null) => void): void {
  find<HTMLFormElement>(id).addEventListener('submit', (event) => {
    event.preventDefault()
    send(fields_of(id), event.submitter as HTMLButtonElement | null)
  })
}

/**
 * A field the browser leaves out of the form's data, such as an unchecked box, has no key here;
 * hence the defaults where the handlers take the fields apart.
 */
const fields_of = (id: string): Record<string, string> =>
  Object.fromEntries(new FormData(find<HTMLFormElement>(id))) as Record<string, string>

/**
 * The form is read anew at each question, so another way for purchases to end counts at once,
 * without loading the game again.
 */
const platform = new Platform(game, () => fields_of('build') as Record<string, string> & Settings)

/**
 * Empties the list of calls but leaves `platform.account` alone, so a game loaded anew can be
 * logged in with the same player.
 */
function load_page(fields: Record<string, string>): void {
  find('calls').replaceChildren()
  frame.src = `./game.html?${new URLSearchParams(fields)}`
}

/** A record when the text is one. */
function read(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

function note(text: string, details: string): void {
  const line = document.createElement('li')
  const code = document.createElement('code')
  code.textContent = text
  line.append(code, ` ${details}`)
  find('calls').prepend(line)
}

on_submit('build', load_page)
on_submit('login', ({ id = '', key = '', ltype }) => {
  platform.account = { id, key, ltype }
  platform.log_in()
})
on_submit('message', ({ kind = '', text = '' }, button) => {
  // A button with a value sends as the shell, with the text as it stands; any other as the host,
  // with the text parsed: `12` arrives as a number, `abc` as a string.
  const answer = button?.value ? game().oz_shell_call?.(kind, text) : game().Main?.CALL_GAME_MSG(read(text), kind)
  if (answer !== undefined) note(`answer to ${kind}`, JSON.stringify(answer))
})
for (const button of document.querySelectorAll<HTMLButtonElement>('[data-call]'))
  button.addEventListener('click', () => game().Main?.[button.dataset.call as 'MAIN_SHOW' | 'MAIN_HIDE']())

// Other windows and scripts post messages too, so only named ones from the game's frame count.
// `args` is JSON text: noted as it came, then parsed for the platform. Noting first keeps a call
// in the list even when answering it throws.
window.addEventListener('message', ({ source, data }) => {
  if (source !== frame.contentWindow || !data.name) return
  note(data.name, data.args)
  platform.called(data.name, JSON.parse(data.args))
})
find('kinds').replaceChildren(...KINDS.split(/\s+/).map((kind) => new Option(kind)))
// Comes last, so that the listener is there before the game's first call.
load_page(fields_of('build'))
