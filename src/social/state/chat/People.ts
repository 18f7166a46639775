import { find_proxy, retrv } from '#core/facade/proxies'
import { type Id, Main } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { on_behalf } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { attempt } from '#engine/attempt'
import { clock } from '#engine/clock'
import { whole, word } from './foreign'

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
  /** Known once her card has been opened. */
  zhanli?: number
  dress?: readonly (Id | { cloth_id: Id })[]
  union_name?: string
  /** What she called herself when she spoke last. */
  said_name?: string
  user_city_name?: string
  /** Muted until then. */
  ban_time?: number
  /** Plundered by that player. */
  attack_by?: Mark | null
  /** Chat-server seconds: of two records the newer one counts. */
  time?: number
  [more: string]: unknown
}

/** In seconds. */
const LONGEST_HEART = 86_400

const SERVICE = Number(OZ_COMMON.ZSKF_UID)
export const MOST_PARTNERS = 100
const MOST_WAITING = 500
/** Unknown players are looked up together, so many at once, and nobody twice within so many seconds. */
const MOST_ASKED = 50
const GATHERING = 20
const PAUSE = 1000
const AGAIN = 5
/** What is known of somebody who speaks is looked up again after so many seconds. */
const STALE = 300
/** So long, in ms, a message waits for the game server's word on whom it names. */
const PATIENCE = 3000
/** Who has been above this rank of the temple and is no longer has closed her palace. */
const OPEN_RANK = 8

/** Who is spoken to. */
export class People {
  /** Partners of private chats, in their order on the strip. */
  pri_list: string[] = []
  pri_list_completed = false
  /** 1: she takes private words from friends only. */
  stranger = 0

  /**
   * What the game server has told of them, and looks that only they themselves tell. Of whom it has told nothing yet there is
   * what she says of herself, without her server.
   */
  readonly #known = new Map<string, ChatCommonInfo>()
  /** Each waits until the server has told who these are, but not for ever. */
  #waiting: { ids: readonly number[]; go_on(): void }[] = []
  /** Who is to be looked up, and since when nobody else has been. */
  readonly #wanted = new Set<number>()
  readonly #asked = new Map<number, number>()
  #timer = 0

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
      const time = record.time ?? retrv('ChatProxy').s_time
      if (!known || record.time === undefined || time >= Number(known.time))
        this.#known.set(key, { ...known, ...record, time })
    }
    const waiting = this.#waiting
    this.#waiting = []
    for (const each of waiting) {
      if (this.#strangers(each.ids).length) this.#waiting.push(each)
      else attempt(each.go_on)
    }
  }

  /** Adds to the record of a player who is known. */
  amend(user_id: Id, fields: ChatCommonInfo): void {
    const known = this.#known.get(String(user_id))
    if (known) Object.assign(known, fields)
  }

  /**
   * What her own client says of her name and looks: they are shown as long as the game server tells nothing else. Nothing is
   * read that gives anybody a right, a number or a prize. Who calls herself by another name than before is looked up again.
   */
  claim(user_id: Id, info: unknown): void {
    if (!user_id || !Array.isArray(info)) return
    const [name, faces, , , , bubble, title, heart, companion, , noble_id, grade_id] = info
    const roseheart_time = Math.min(whole(heart), retrv('ChatProxy').s_time + LONGEST_HEART)
    const said_name = word(name)
    const looks = { roseheart_time, opposite_name: word(companion), noble_id, grade_id, said_name }
    const known = this.get_common_info(user_id)
    if (known) {
      const renamed = said_name && said_name !== (known.said_name || known.user_name)
      this.amend(user_id, looks)
      if (renamed && known.user_ser !== undefined && Number(user_id) !== Main.USER_ID) this.look_up([Number(user_id)])
    } else if (said_name)
      this.#known.set(String(user_id), {
        user_id,
        user_name: said_name,
        user_avatar: [faces].flat().slice(0, 2).map(whole),
        user_qpao: whole(bubble),
        user_title: whole(title),
        ...looks,
        time: 0,
      })
  }

  /**
   * Goes on as soon as the game server has told who they all are. Of whom it says nothing, only what she says of herself is
   * known.
   */
  meet(ids: readonly number[], then: () => void): void {
    this.#look_at(ids)
    if (!this.#strangers(ids).length) {
      then()
      return
    }
    const meeting = { ids, go_on: on_behalf(then) }
    this.#waiting = [...this.#waiting, meeting].slice(-MOST_WAITING)
    clock.after(PATIENCE, () => {
      if (!this.#waiting.includes(meeting)) return
      this.#waiting = this.#waiting.filter((each) => each !== meeting)
      meeting.go_on()
    })
  }

  /** The same for somebody's words: they wait only for a name. */
  hear(user_id: number, then: () => void): void {
    if (user_id && !this.get_common_info(user_id)) {
      this.meet([user_id], then)
      return
    }
    this.#look_at([user_id])
    then()
  }

  /** Has the game server told who they are, and lately? If not, it is asked. */
  #look_at(ids: readonly number[]): void {
    const now = retrv('ChatProxy').s_time
    const stale = ids.filter((id) => Number(this.#known.get(String(id))?.time) < now - STALE)
    this.look_up([...new Set([...this.#strangers(ids), ...stale])])
  }

  /** For a list that can be shown before its names are known. Are they? */
  meet_all(ids: readonly number[]): boolean {
    const strangers = this.#strangers(ids)
    this.look_up([...new Set(strangers)])
    return !strangers.length
  }

  /** Asks the game server who they are by now. */
  look_up(ids: readonly number[]): void {
    for (const id of ids) this.#wanted.add(id)
    if (this.#wanted.size && !this.#timer) this.#timer = clock.after(GATHERING, this.#ask, this)
  }

  #strangers(ids: readonly number[]): number[] {
    return ids.filter((id) => id && this.get_common_info(id)?.user_ser === undefined)
  }

  #ask(): void {
    const now = clock.now() / 1000
    const due = [...this.#wanted].filter((id) => !(Number(this.#asked.get(id)) > now - AGAIN)).slice(0, MOST_ASKED)
    if (this.#asked.size > MOST_WAITING) this.#asked.clear()
    for (const id of due) {
      this.#wanted.delete(id)
      this.#asked.set(id, now)
    }
    if (due.length) fronts.cs_data({ t: OZ_NETS.CS_USER_CHAT, other_id: due.join('|'), skip: true })
    this.#timer = this.#wanted.size ? clock.after(PAUSE, this.#ask, this) : 0
  }

  /** Puts a partner on the strip, first or last. Does nobody know her yet? Whoever finds no room there has nothing unread. */
  add_pri(partner: Id, first = false): boolean {
    const id = String(partner)
    if (!this.pri_list.includes(id)) {
      const all = first ? [id, ...this.pri_list] : [...this.pri_list, id]
      this.pri_list = first ? all.slice(0, MOST_PARTNERS) : all.slice(-MOST_PARTNERS)
      for (const gone of all) if (!this.pri_list.includes(gone)) retrv('ChatProxy').set_unread(`SL${gone}`, true)
    }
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
