import type { entries } from '#core/host/entries'
import { REWARDED } from './shares'

/** The game's page, as the platform around it knows it. */
export type Game = Window & { Main?: typeof entries; oz_shell_call?: (name: string, text?: string) => void }

export interface Settings {
  OZTag: string
  OZGameLanguage: string
  /** "phone": the platform is a native shell. */
  OZPLATFORM: string
  /** "ios" or "android". */
  system: string
  /** How purchases end: "paid", "paid late", "paid, game not told", "cancelled" or "failed". */
  purchases: string
}

const FAILED = '支付没有完成，请稍后再试'
/** ms by which a late report follows the word to the game. */
const LATE = 10_000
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
    platform.say('gameLogout')
  },
  payProducts: (platform, product) => platform.open_store(product),
  finishPurchase: (platform, transaction) => platform.unfinished.delete(transaction),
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
  pay: (platform) => platform.end_purchase('hongdou'),
  ptest_pay: (platform, [bill]) => (typeof bill === 'number' ? platform.end_purchase('wbbuy') : platform.collect(bill)),
  oz_call_js(platform, [word, kind]) {
    if (word === 'share' && REWARDED.test(String(kind))) platform.game().Main?.CALL_GAME_MSG(kind, 'reward')
  },
}

/** Plays the distribution platform around the game: a host page, or the native shell of a phone. */
export class Platform {
  /** Who is logged in with the platform. It remembers her when the game's page is loaded anew. */
  account: { id: string; key: string; ltype?: string } | undefined
  /** Survives the web view's own storage. */
  readonly stored = new Map<string, string>()
  /** Transactions of the iOS store that the game has not finished yet. */
  readonly unfinished = new Set<string>()

  constructor(
    readonly game: () => Game,
    readonly settings: () => Settings,
  ) {}

  /** Between the fields of a login, as the builds of that language and that channel want it. */
  get separator(): string {
    const { OZGameLanguage, OZTag } = this.settings()
    return OZGameLanguage === 'zh-tw' || OZTag === 'pf_mtwd' ? '|' : '$'
  }

  /** Tells the game something as the shell. */
  say(name: string, text = ''): void {
    this.game().oz_shell_call?.(name, text)
  }

  /** Tells the game who plays, if anybody does. */
  log_in(): void {
    if (!this.account) return
    const { id, key } = this.account
    if (this.settings().OZPLATFORM === 'phone') this.say('ts_initgame', id + this.separator + key)
    else this.game().Main?.initgame(this.account)
  }

  /** The shell's store is given a bill as a record, or on iOS the bare product. */
  open_store(product: string): void {
    const { purchases } = this.settings()
    if (product.startsWith('{')) void this.collect(product)
    else if (!purchases.startsWith('paid')) this.say('iosPurchaseCallBack', '|||1')
    else {
      const transaction = crypto.randomUUID()
      this.unfinished.add(transaction)
      const report = () => this.report_bought(product, transaction)
      if (purchases === 'paid') report()
      else setTimeout(report, LATE)
    }
  }

  /** Again and again, until the game has finished it. */
  private report_bought(product: string, transaction: string): void {
    if (!this.unfinished.has(transaction)) return
    this.say('iosPurchaseCallBack', `${product}|receipt-${product}|${transaction}`)
    setTimeout(() => this.report_bought(product, transaction), LATE)
  }

  /** Takes the money for an order. The server hears of it first, unless it is paid late. */
  async collect(given: unknown): Promise<void> {
    const bill = typeof given === 'string' ? JSON.parse(given) : given
    const order_id = bill.order_id ?? bill.orderId ?? bill.orderID ?? bill.cpOrderID
    const { purchases } = this.settings()
    const report = () => fetch('/Pay/notify', { method: 'POST', body: new URLSearchParams({ order_id }) })
    if (order_id && purchases === 'paid late') setTimeout(report, LATE)
    else if (order_id && purchases.startsWith('paid')) await report()
    this.end_purchase(order_id ? 'ozfs' : JSON.stringify({ type: 'midas', id: bill.id }))
  }

  /** Tells the game how a purchase has ended; `paid` is the word for a good end. */
  end_purchase(paid: string): void {
    const { OZPLATFORM, purchases } = this.settings()
    const result = { paid, 'paid late': paid, failed: FAILED }[purchases]
    if (!result) return
    if (OZPLATFORM === 'phone') this.say('payCallBack', result)
    else this.game().Main?.CALL_GAME_MSG(result)
  }

  /** The game has called a function: of the host, or as "shell: name" of the shell. */
  called(name: string, args: unknown[]): void {
    const asked = name.replace(/^shell: /, '')
    if (asked !== name) SHELL[asked]?.(this, String(args[0] ?? ''))
    else HOST[name]?.(this, args)
  }
}
