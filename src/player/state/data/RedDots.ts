import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { NetLoader } from '#core/net/NetLoader'
import { succeeded } from '#core/net/order'
import { fronts, type RedDotUpdate } from '#core/tools/fronts'
import { open } from '#core/tools/open'
import { state_changed } from '#core/views/changed'
import { clock } from '#engine/clock'

/** Keys that are known from the start: their first 0 is no news. */
const KNOWN = `shouqi_qdao shouqi_gcgf bbu_duihuan risk_gzjian_shenqing risk_gzjian_guanxi jiazu_jzjx risk_jjc_award
  risk_jjc_zhanbao xuxiu_ybao xuxiu_ybi palace_cxg palace_cjg palace_yhy palace_hzs palace_nsf`

const PUSH = 1000

/**
 * What waits for the player. A key is words joined by "_", from the general to the particular; a general key is lit
 * while one below it is. Keys that nobody has set yet are unknown, which is not the same as 0.
 */
export class RedDots {
  readonly tishi_data = new Map<string, number>(KNOWN.split(/\s+/).map((key) => [key, 0]))
  /** Words whose dots count only while their module is open. */
  readonly key2fun: Readonly<Record<string, string>> = {
    equip: MODULE_NAME.zbei,
    star: MODULE_NAME.sctpo,
    risk: MODULE_NAME.risk,
    jjc: MODULE_NAME.jjchang,
    tm: MODULE_NAME.tmiao,
    gzjian: MODULE_NAME.gzjian,
    jiazu: MODULE_NAME.jzu,
    jfsi: MODULE_NAME.jfsi,
    cjg: MODULE_NAME.csge,
    yhy: MODULE_NAME.yhy1,
    cxg: MODULE_NAME.cxgong,
    xyc: MODULE_NAME.xychi,
    main: MODULE_NAME.task,
    day: MODULE_NAME.rcrwu,
  }
  /** Updates that the server still has to hear of. */
  readonly msg_que = new Map<string, RedDotUpdate>()
  djs_id = 0
  /** The server's last flags, whole. */
  init_ts_d: object = {}

  readonly #lit = new Set<string>()
  /** Updates whose push has failed. */
  readonly #unheard = new Map<string, RedDotUpdate>()
  #repaint = 0

  /** Lights a dot (`ret` above 0), clears it (0) or only makes its key known (-1). */
  fresh_tishi(update: RedDotUpdate): void {
    const { key, ret, up } = update
    if (!Number.isFinite(ret)) return
    const before = this.tishi_data.get(key)
    if (ret === before || (ret === -1 && before !== undefined)) return
    this.set_tishi(key, ret)
    if (before === undefined && ret === 0) return
    if (up) this.add_msg(key, update)
    if (update.now) fronts.notice(OZ_NOTICE.NEW_XIAOHONGDIAN, undefined, update.screen)
    else this.#repaint ||= clock.after(0, this.#tell, this)
  }

  /** Clears the key and all below it. */
  clear_tishi(key: string): void {
    for (const lit of [...this.#lit])
      if (lit === key || lit.startsWith(`${key}_`)) this.fresh_tishi({ key: lit, ret: 0 })
  }

  /** 1 while the dot is lit, on the key or below it; nothing for a key that was never set. Closed modules do not count. */
  get_tishi(key: string, only_open = true): number | undefined {
    const below = `${key}_`
    const counts = (lit: string): boolean =>
      (lit === key || lit.startsWith(below)) && (!only_open || this.#is_open(lit))
    for (const lit of this.#lit) if (counts(lit)) return 1
    return this.tishi_data.has(key) ? 0 : undefined
  }

  set_tishi(key: string, value: number): void {
    this.tishi_data.set(key, value)
    if (value > 0) this.#lit.add(key)
    else this.#lit.delete(key)
  }

  /** The server will hear of the update within a second; of several of one key, of the last. */
  add_msg(key: string, update: RedDotUpdate): void {
    this.msg_que.set(key, update)
  }

  init_tishi(): void {
    this.set_djs()
  }

  set_djs(): void {
    this.djs_id ||= clock.every(PUSH, this.#push, this)
  }

  #is_open(key: string): boolean {
    return key.split('_').every((word) => {
      const module = this.key2fun[word]
      return !module || open.check_fun_open(module, false)
    })
  }

  /** However many dots have changed, the views repaint once. */
  #tell(): void {
    this.#repaint = 0
    fronts.notice(OZ_NOTICE.XIAOHONGDIAN)
    state_changed()
  }

  #push(): void {
    if (this.msg_que.delete(OZ_NOTICE.NEW_XIAOHONGDIAN)) fronts.notice(OZ_NOTICE.NEW_XIAOHONGDIAN)
    if (!this.msg_que.size) return
    const unheard = [...this.#unheard].filter(([key, { ret }]) => this.tishi_data.get(key) === ret)
    const updates = [...new Map([...unheard, ...this.msg_que])]
    this.#unheard.clear()
    this.msg_que.clear()
    const join = (field: (update: RedDotUpdate) => unknown): string =>
      updates.map(([, update]) => field(update)).join('|')
    const param = {
      t: OZ_NETS.CS_PUSH_TISHI,
      msg: updates.map(([key]) => key).join('|'),
      type: join(({ ret }) => ret),
      expire: join(({ expire }) => expire ?? ''),
      unasked: true,
    }
    NetLoader.GET_OZ_LOADER({ type: 'net', param, cb: (reply) => succeeded(reply) || this.#put_back(updates) })
  }

  /** They go with the next update, unless outdated. */
  #put_back(updates: readonly [string, RedDotUpdate][]): void {
    for (const [key, update] of updates) this.#unheard.set(key, update)
  }
}
