import type { entries } from '#core/host/entries'

/** The game's page, as the platform around it knows it. */
export type Game = Window & { Main?: typeof entries; oz_shell_call?: (name: string, text?: string) => void }

export interface Settings {
  OZTag: string
  /** "phone": the platform is a native shell. */
  OZPLATFORM: string
  /** "ios" or "android". */
  system: string
  /** How purchases end: "paid", "cancelled" or "failed". */
  purchases: string
}

const FAILED = '支付没有完成，请稍后再试'
const IMEI = '860000000000001'
const OAID = 'oaid-1'

/** What the shell does when the game calls it, by the names of both sides. */
const SHELL: Record<string, (platform: Platform, argument: string) => void> = {
  /** The game listens now. */
  initgame(platform) {
    platform.say('setAppInfo', platform.settings().OZTag === 'dev' ? '427&1&registration-1' : '{"version":427}')
    platform.say('setUserInfo', JSON.stringify({ OAID }))
    platform.say('deviceInfo', `${IMEI}$${OAID}`)
    platform.log_in()
  },
  getMid: (platform) => platform.log_in(),
  signOut(platform) {
    platform.account = undefined
    platform.say('ts_initgame', '$')
  },
  payProducts: (platform, product) => platform.settle(product),
  buildAD: (platform, id) => platform.say('play_ad_over', `reward|${id}`),
  setLocalStorage(platform, entry) {
    const [key = '', ...value] = entry.split('|')
    platform.stored.set(key, value.join('|'))
  },
  getLocalStorage: (platform, key) => platform.say('localStorageCallback', platform.stored.get(key) ?? ''),
}

/** The same for the host of a web page. */
const HOST: Record<string, (platform: Platform, args: unknown[]) => void> = {
  getmidbyoid: (platform) => platform.log_in(),
  re_login: (platform) => platform.log_in(),
  pay: (platform) => platform.settle(),
  ptest_pay: (platform) => platform.settle(),
  oz_call_js(platform, [word, kind]) {
    if (word === 'share') platform.game().Main?.CALL_GAME_MSG(kind, 'reward')
  },
}

/** Plays the distribution platform around the game: a host page, or the native shell of a phone. */
export class Platform {
  /** Who is logged in with the platform. It remembers her when the game's page is loaded anew. */
  account: { id: string; key: string; ltype?: string } | undefined
  /** Survives the web view's own storage. */
  readonly stored = new Map<string, string>()

  constructor(
    readonly game: () => Game,
    readonly settings: () => Settings,
  ) {}

  /** Tells the game something as the shell. */
  say(name: string, text = ''): void {
    this.game().oz_shell_call?.(name, text)
  }

  /** Tells the game who plays, if anybody does. */
  log_in(): void {
    if (!this.account) return
    const { id, key } = this.account
    if (this.settings().OZPLATFORM === 'phone') this.say('ts_initgame', `${id}$${key}`)
    else this.game().Main?.initgame(this.account)
  }

  /** A purchase has ended. */
  settle(product = ''): void {
    const { OZPLATFORM, system, purchases } = this.settings()
    if (OZPLATFORM === 'phone' && system === 'ios')
      this.say('iosPurchaseCallBack', purchases === 'paid' ? `${product}|receipt-1|order-1` : '|||1')
    else if (purchases !== 'cancelled') {
      const result = purchases === 'paid' ? 'ozfs' : FAILED
      if (OZPLATFORM === 'phone') this.say('payCallBack', result)
      else this.game().Main?.CALL_GAME_MSG(result)
    }
  }

  /** The game has called a function: of the host, or as "shell: name" of the shell. */
  called(name: string, args: unknown[]): void {
    const asked = name.replace(/^shell: /, '')
    if (asked !== name) SHELL[asked]?.(this, String(args[0] ?? ''))
    else HOST[name]?.(this, args)
  }
}
