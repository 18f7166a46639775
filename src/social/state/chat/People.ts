import { find_proxy, retrv } from '#core/facade/proxies'
import { type Id, Main } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'

/** A mark that another player has left, until that time. */
interface Mark {
  user_id: Id
  time?: number
}

/** What the chat knows of a player. */
interface ChatCommonInfo {
  user_id?: Id
  user_name?: string
  user_ser?: Id
  /** Avatar and frame. */
  user_avatar?: unknown
  user_vip?: number
  user_lv?: number
  /** Her VIP level as the game server has told it. */
  vip?: number
  /** Known once her card has been opened. */
  zhanli?: number
  dress?: readonly (Id | { cloth_id: Id })[]
  union_name?: string
  user_city_name?: string
  /** Muted until then. */
  ban_time?: number
  /** Plundered by that player. */
  attack_by?: Mark
  /** Chat-server seconds: of two records the newer one counts. */
  time?: number
  [more: string]: unknown
}

const SERVICE = Number(OZ_COMMON.ZSKF_UID)
export const MOST_PARTNERS = 100
const MOST_WAITING = 20
/** Who has been above this rank of the temple and is no longer has closed her palace. */
const OPEN_RANK = 8

/** Who is spoken to. */
export class People {
  /** Partners of private chats, in their order on the strip. */
  pri_list: string[] = []
  pri_list_completed = false
  /** 1: she takes private words from friends only. */
  stranger = 0

  readonly #known = new Map<string, ChatCommonInfo>()
  /** Each tries again when records come, and tells whether it is done. */
  #waiting: (() => boolean)[] = []

  get_common_info(user_id: Id | undefined): ChatCommonInfo | undefined {
    if (Number(user_id) === Main.USER_ID) return this.#own()
    if (Number(user_id) === SERVICE) return service()
    const known = this.#known.get(String(user_id))
    if (known?.attack_by && !(Number(known.attack_by.time) > retrv('ChatProxy').s_time)) known.attack_by = undefined
    return known
  }

  /** Adds records to what is known. An older one changes nothing. */
  set common_info(records: readonly ChatCommonInfo[]) {
    for (const record of records) {
      const key = String(record.user_id)
      const known = this.#known.get(key)
      const time = Number(record.time ?? retrv('ChatProxy').s_time)
      if (!known || record.time === undefined || time >= Number(known.time))
        this.#known.set(key, { ...known, ...record, time })
    }
    this.#waiting = this.#waiting.filter((done) => !done())
  }

  /** Adds to the record of a player who is known. */
  amend(user_id: Id, fields: ChatCommonInfo): void {
    const known = this.#known.get(String(user_id))
    if (known) Object.assign(known, fields)
  }

  /** Gives the players' VIP levels as the game server knows them, which may have to be asked first. */
  ask_vips(ids: readonly number[], then: (vips: number[]) => void): void {
    const vip_of = (id: number) =>
      id === Main.USER_ID ? retrv('GameProxy').user_vip : this.#known.get(String(id))?.vip
    const unknown = (): number[] => ids.filter((id) => vip_of(id) === undefined)
    const done = (): boolean => {
      if (unknown().length) return false
      then(ids.map((id) => Number(vip_of(id))))
      return true
    }
    if (done()) return
    this.#waiting = [...this.#waiting, done].slice(-MOST_WAITING)
    fronts.cs_data({ t: OZ_NETS.CS_USER_CHAT, other_id: unknown().join('|') })
  }

  /** Puts a partner on the strip, first or last. Does nobody know her yet? */
  add_pri(partner: Id, first = false): boolean {
    const id = String(partner)
    if (!this.pri_list.includes(id))
      this.pri_list = first
        ? [id, ...this.pri_list].slice(0, MOST_PARTNERS)
        : [...this.pri_list, id].slice(-MOST_PARTNERS)
    return !this.get_common_info(id)
  }

  #own(): ChatCommonInfo {
    const player = retrv('GameProxy')
    const { user_name, user_avatar, user_txkuang, user_qpao, user_vip, user_lv } = player
    const secluded = Number(find_proxy('TempleProxy')?.user_xlv_max) > OPEN_RANK && player.user_xlv <= OPEN_RANK
    return {
      is_biguo: secluded ? 1 : find_proxy('LueDuoProxy')?.is_gtou ? 2 : 0,
      user_id: Main.USER_ID ?? 0,
      user_ser: Main.SER_ID,
      user_name,
      user_avatar: [user_avatar, user_txkuang],
      user_qpao,
      user_vip,
      user_lv,
      user_title: player.user_title,
      roseheart_time: player.roseheart_time,
      noble_id: player.user_vipframe,
      grade_id: player.user_grade_id,
      opposite_name: find_proxy('TongPaoProxy')?.tp_info?.other?.name ?? '',
    }
  }
}

const service = (): ChatCommonInfo => ({
  user_id: SERVICE,
  user_ser: Main.SER_ID,
  user_name: Lang.service_name,
  user_avatar: [SERVICE, '3400'],
  user_vip: 0,
  user_lv: 100,
  user_qpao: SERVICE,
  user_title: SERVICE,
})
