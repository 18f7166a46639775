/**
 * Leads her on where the game cannot: a new page is loaded, or she reads what is wrong, above a button. `WAYS` says for each reason
 * which of these she gets, and `recover` does it.
 *
 * The build writes this into the page itself, so that it also works where no other script comes; it imports nothing. A browser that
 * cannot read it shows the words that the page has for that.
 *
 * Only from here the page is loaded anew, whatever for. By itself that happens once in ten minutes at most, so that no faults,
 * however they meet, make it load for ever. Without a line she keeps the page that she has.
 */
import type { entries } from '#core/host/entries'
import type { Fault } from '#core/host/recover'

/** In simplified and in traditional script. */
const WORDS = {
  line: ['游戏还没有载入，请检查网络后再试。', '遊戲還沒有載入，請檢查網路後再試。'],
  browser: ['这个浏览器打不开游戏，请更新系统或浏览器后再试。', '這個瀏覽器打不開遊戲，請更新系統或瀏覽器後再試。'],
  picture: ['游戏画面显示不出来，请稍后再试，或更新浏览器。', '遊戲畫面顯示不出來，請稍後再試，或更新瀏覽器。'],
  wait: ['正在载入，请稍候……', '正在載入，請稍候……'],
}
const BUTTON = ['重试', '重試']

interface Way {
  /**
   * When the page is loaded anew: "seldom", by itself and not again for ten minutes; "newer", likewise, but only where there is one
   * of another version; "always", since she has asked for it.
   */
  anew: 'seldom' | 'newer' | 'always'
  /** What she reads where no new page is loaded, or where that was in vain. Without words she goes on with the page that she has. */
  words?: keyof typeof WORDS
}

/** What the game tells, and what the page finds by itself. */
type Reason = Fault | 'old' | 'missing' | 'unread'

const WAYS: Record<Reason, Way> = {
  /** A cache may have kept this page from the last version. */
  old: { anew: 'newer' },
  gone: { anew: 'newer' },
  /** The game's script or its settings have not come, or not whole. */
  missing: { anew: 'seldom', words: 'line' },
  /** The script has come, but does not run. */
  unread: { anew: 'seldom', words: 'browser' },
  blank: { anew: 'seldom', words: 'picture' },
  asked: { anew: 'always', words: 'line' },
  vain: { anew: 'always' },
}

/** In ms: when she reads that the game is still loading, when that it has failed, and what "seldom" means. */
const SOON = 3000
const PATIENCE = 30_000
const SELDOM = 600_000

/** When the page was loaded anew stands at the end of its address, which no cache knows. */
const MARK = /[?&]anew=(\d+)$/
/** In ms since 1970. It is read before the host's scripts run, which may hide what they have read in the address. */
const LOADED_ANEW = Number(MARK.exec(location.search)?.[1] ?? 0)

/** What the page has for the game and its host. */
interface Page {
  OZ_VERSION?: string
  OZGameLanguage?: string
  /** The first thing that the game makes. */
  Main?: typeof entries
  oz_recover: typeof recover
  /** A host may have its own. */
  oz_logout?: () => void
}

const page = window as unknown as Page
const game = document.getElementById('game') as HTMLElement
const trouble = document.getElementById('trouble') as HTMLElement
const text = trouble.firstElementChild as HTMLElement
const button = trouble.lastElementChild as HTMLButtonElement
const script = document.querySelector('script[type=module]') as HTMLScriptElement
/** Only the built game has them in a file. */
const settings = document.querySelector<HTMLScriptElement>('script[src="channel.js"]')
/** The page of another version names another script, or other tables. */
const VERSION = [script.getAttribute('src') ?? '', page.OZ_VERSION ?? '']
/** Of the script and the settings at least one has not come. */
let is_lost = false
let touched = false
/** The next page is on its way: several faults need only one. */
let leaving = false

function tell(words: Way['words']): void {
  if (!words) return
  const language = page.OZGameLanguage === 'zh-tw' ? 1 : 0
  text.textContent = WORDS[words][language] ?? ''
  button.textContent = BUTTON[language] ?? ''
  button.hidden = words === 'wait'
  trouble.hidden = false
}

/** What has been said already stays, for instance that it cannot draw. */
function tell_if_still_loading(words: 'wait' | 'line'): void {
  const told = !trouble.hidden && !button.hidden
  if (!document.querySelector('#game.drawn') && !told) tell(words)
}

/** The game goes on no more, and cannot be seen: the next page may be another member's. */
function end_game(): void {
  page.Main?.end()
  const empty = game.cloneNode() as HTMLElement
  empty.classList.remove('drawn')
  game.replaceWith(empty)
}

const is_this_version = (html: string): boolean => VERSION.every((name) => html.includes(name))

/** Fetches it past what the browser has kept, which may be old or cut short. */
const renew = async (address: string): Promise<string> => (await fetch(address, { cache: 'reload' })).text()

/** This page stays until the server has answered: without a line the next one would be empty. */
async function load_anew(reason: Reason): Promise<void> {
  const { anew, words } = WAYS[reason]
  const by_itself = anew !== 'always'
  const address = location.pathname + location.search.replace(MARK, '')
  const marked = `${address}${address.includes('?') ? '&' : '?'}anew=${Date.now()}`
  const answer = await fetch(marked)
  if (!answer.ok) throw new Error(`${marked}: ${answer.status}`)
  const html = await answer.text()
  // By itself it goes nowhere else: not to the page of a hotel, nor to an address without the mark.
  const is_game = html.includes('id="game"') && !answer.redirected
  if (by_itself && !is_game) {
    tell(words)
    return
  }
  if (anew === 'newer' && is_this_version(html)) return
  await Promise.all((page.Main ? [address] : [address, script.src]).map(renew))
  const disturbs = reason === 'old' && touched
  // A page on its way may have been broken off: her tap asks for it again.
  if (by_itself && (leaving || disturbs)) return
  leaving = true
  location.replace(marked + location.hash)
}

function recover(reason: Reason): void {
  const { anew, words } = WAYS[reason]
  const by_itself = anew !== 'always'
  if (by_itself && Date.now() < LOADED_ANEW + SELDOM) {
    tell(words)
    return
  }
  if (reason === 'asked') end_game()
  if (words) {
    tell('wait')
    setTimeout(tell_if_still_loading, PATIENCE, 'line')
  }
  load_anew(reason).catch(() => words && tell('line'))
}

/** The build ends the script with what it exports: one that was cut short says nothing about the browser. */
async function why_silent(): Promise<'missing' | 'unread'> {
  if (is_lost) return 'missing'
  const code = await fetch(script.src).then(
    (answer) => answer.text(),
    () => '',
  )
  return /export *\{[^{}]*\};?\s*$/.test(code) ? 'unread' : 'missing'
}

// A browser that has come to this line can read it: the page's words for others stay hidden.
document.documentElement.className = 'readable'
page.oz_recover = recover
page.oz_logout ??= () => recover('asked')
button.onclick = () => recover('asked')
for (const file of [script, settings])
  file?.addEventListener('error', () => {
    is_lost = true
  })
addEventListener('pointerdown', () => {
  touched = true
})
addEventListener('load', async () => {
  if (page.Main && !is_lost) return
  // Without its settings the game would ask another server for another member.
  end_game()
  recover(await why_silent())
})
setTimeout(tell_if_still_loading, SOON, 'wait')
setTimeout(tell_if_still_loading, PATIENCE, 'line')
recover('old')
