import { WebTool } from '#core/chat/WebTool'
import { find_proxy, retrv } from '#core/facade/proxies'
import { type Id, Main } from '#core/Main'
import { WEB_CHAT } from '#core/names/chat'
import { itemtype } from '#core/names/items'
import type { Told } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { give_back } from '#core/net/throttle'
import { type AutoTimerRecord, timers } from '#core/system/timers'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { store } from '#core/tools/store'
import { texts } from '#core/tools/texts'
import { state_changed } from '#core/views/changed'
import { clock as engine } from '#engine/clock'
import { DUEL_PRIZES } from '#social/state/duels'
import { BOND_AVATARS, FATES, LOOKS, look_row, type OwnedLook, prize_end, SEALED, TITLE_TERM, WOUNDED } from '../looks'

/** Something that may end: `end` in server seconds, 0 for never. */
type Timed = { end: number }
type Avatar = Timed & { avatar_id: number }
type Title = Timed & { title_id: number; is_can: number }
type Frame = Timed & { noble_id?: number; grade_id?: number }

const numbers = (list: unknown): number[] => (Array.isArray(list) ? list.map(Number) : [])
const records = (list: unknown): Record<string, unknown>[] => (Array.isArray(list) ? list : [])

/** States of a bond avatar that is not hers: it can still be received, and it is over. */
const WAITS = 0
const OVER = 3
const TITLES = LOOKS.findIndex(({ item }) => item === itemtype.TITLE)
/** ms in which several cuts of a fate are told to others as one. */
const TELL_AFTER = 1000
/** Ranks above this one can be sealed. */
const SEALING_RANK = 8

/** When a thing of that id ends that she gets now. `had_until`: she has had it before. */
function end_of(id: number, had_until?: number): number {
  const limit = Number(look_row(id)?.limit_time)
  const now = server_clock.s_time
  if (!limit) return 0
  if (!Object.values(DUEL_PRIZES).includes(id)) return now + limit
  return prize_end(limit, retrv('UnionProxy').tx_limit_time || now, now, had_until)
}

const has_companion = (): boolean => !!find_proxy('TongPaoProxy')?.tp_info?.other?.name

const is_sealed = (): boolean =>
  Number(find_proxy('TempleProxy')?.user_xlv_max) > SEALING_RANK && retrv('GameProxy').user_xlv <= SEALING_RANK

const bond_over = (): void =>
  fronts.float(
    texts.format(
      Lang.sli17,
      BOND_AVATARS.map((id) => look_row(id)?.name),
    ),
  )

/** Who else shows what she wears, by its place in LOOKS. */
const SHOWN_BY: { readonly [kind: number]: () => void } = {
  1: () => fronts.fresh_view(undefined, 'TopInfo'),
  4: () => fronts.notice(OZ_NOTICE.FRESH_VIP),
  5: () => fronts.notice(OZ_NOTICE.USER_LV_CHANGE),
}

/** Avatars, frames, bubbles, titles and scenes: what the player owns and what she shows. */
export class Looks {
  /** Her own avatar while a fate covers it. */
  user_avatar0: Id = ''
  /** When that fate ends by itself, in server seconds; 0 when none does. */
  avatime_over = 0
  user_txkuang = 0
  user_qpao = 0
  user_title = 0
  user_vipframe = 9001
  user_grade_id = 11_001

  ex_avatar: Avatar[] = []
  ex_title: Title[] = []
  ex_noble: Frame[] = []
  ex_grade: Frame[] = []
  ex_txkuang: number[] = []
  ex_qpao: number[] = []
  /** Bond avatars that she may still receive > when they end. */
  can_receive_avatar: Record<number, number> = {}

  #avatar: Id = '1'
  #telling = false
  /** The server has told what she owns. */
  #known = false
  /** She has been told of what she has lost, in this login. */
  #told = false

  get user_avatar(): Id {
    return this.#avatar
  }

  /** A fate covers what she has chosen, and stays until its time is over. Nothing covers her wounds. */
  set user_avatar(next: Id) {
    const worn = this.#avatar
    if (String(next) === String(worn) || (worn === WOUNDED && next === SEALED)) return
    const covered = FATES.includes(worn)
    if (FATES.includes(next)) {
      if (!covered) this.user_avatar0 = worn
      this.#avatar = next
    } else if (covered && server_clock.s_time < this.avatime_over && !is_sealed()) this.user_avatar0 = next
    else {
      this.#avatar = next
      this.user_avatar0 = ''
    }
    state_changed()
    fronts.fresh_view(undefined, 'TopInfo')
    fronts.fresh_view('tx', 'MyInfoView')
  }

  /** Everything that she owns. */
  onGetAvatar(reply: Told<'SC_TOUXIANG_INFO'>): void {
    if (!Array.isArray(reply.ex_avatar)) return
    const limited = records(reply.limit_avatar).map(({ avatar_id, expire_time, state }) => ({
      avatar_id: Number(avatar_id),
      end: Number(expire_time) || 0,
      state: BOND_AVATARS.includes(Number(avatar_id)) ? Number(state ?? 1) : undefined,
    }))
    const waiting = limited.filter(({ state }) => state === WAITS)
    const owned = limited.filter(
      ({ state }) => state === undefined || (state !== WAITS && state !== OVER && has_companion()),
    )
    this.can_receive_avatar = Object.fromEntries(waiting.map(({ avatar_id, end }) => [avatar_id, end]))
    this.ex_avatar = [
      ...numbers(reply.ex_avatar).map((avatar_id) => ({ avatar_id, end: 0 })),
      ...owned.map(({ avatar_id, end }) => ({ avatar_id, end })),
    ]
    this.ex_title = records(reply.title_info).map(({ title_id, is_can, time }) => ({
      title_id: Number(title_id),
      is_can: Number(is_can),
      end: Number(look_row(title_id)?.limit_time) ? Number(time) + TITLE_TERM : 0,
    }))
    this.ex_noble = records(reply.noble_frame_info).map((frame) => ({ ...frame, end: Number(frame.end_time) || 0 }))
    this.ex_grade = records(reply.grade_frame_info).map((frame) => ({ ...frame, end: Number(frame.end_time) || 0 }))
    this.ex_txkuang = numbers(reply.head_frame)
    this.ex_qpao = numbers(reply.chat_bubble)
    retrv('GameProxy').ex_scene = numbers(reply.scene)
    retrv('GameProxy').space_scene = numbers(reply.space_scene)
    this.#await_ends()
    this.#await_fate()
    if (this.#known) return
    this.#known = true
    // The home screen may have asked too early what she has lost.
    fronts.notice(OZ_NOTICE.CHECK_MAIN_ALERT)
  }

  /** She has got one more, of that itemtype. A title that she still has begins anew only once it has ended. */
  addAvatar(kind: number, id: number): void {
    const row = look_row(id)
    if (!row) return
    const had = this.ex_avatar.find(({ avatar_id }) => avatar_id === id)
    const end = this.can_receive_avatar[id] || end_of(id, had?.end)
    if (kind === itemtype.TXK && !this.ex_txkuang.includes(id)) this.ex_txkuang.push(id)
    if (kind === itemtype.QPK && !this.ex_qpao.includes(id)) this.ex_qpao.push(id)
    if (kind === itemtype.HICON)
      this.ex_avatar = [...this.ex_avatar.filter(({ avatar_id }) => avatar_id !== id), { avatar_id: id, end }]
    if (kind === itemtype.TITLE && !this.#owns(TITLES, id))
      this.ex_title = [...this.ex_title.filter(({ title_id }) => title_id !== id), { title_id: id, is_can: 0, end }]
    this.#await_ends()
    if (row.hero_att) find_proxy('HeroProxy')?.addzl?.()
  }

  /** Something has ended: whoever wears it shows what everybody has. */
  auto_cb({ type, id }: AutoTimerRecord): void {
    if (type === auto_type.mermaid) {
      retrv('GameProxy').mermaid_red_point()
      fronts.notice(OZ_NOTICE.FINISH_MERMAID)
      state_changed()
    }
    if (type === auto_type.avatar) this.#end_fate()
    const kind = LOOKS.find(({ ends }) => ends?.timer === type)
    if (!kind?.ends) return
    const { list, worn, plain, ends } = kind
    const left = (this[list] as Record<string, unknown>[]).filter((entry) => Number(entry[ends.id]) !== Number(id))
    const was_worn = Number(this[worn]) === Number(id)
    Object.assign(this, { [list]: left }, was_worn && { [worn]: plain })
    if (BOND_AVATARS.includes(Number(id))) bond_over()
    else if (was_worn || type === auto_type.limit_avatar)
      fronts.float(texts.format(Lang[ends.text], look_row(id)?.name))
    this.#show()
  }

  change_qipao = answer<'SC_CHANGE_QIPAO'>({
    [plain_outcome.refused]: ({ type }) => fronts.float(texts.format(Lang.tx048, Lang.znq00003?.[type])),
    [plain_outcome.done]: [
      'tx049',
      ({ type, unify_id }) => {
        const worn = type && LOOKS[type]?.worn
        if (!worn) return
        Object.assign(this, { [worn]: unify_id })
        SHOWN_BY[type]?.()
        this.#show()
      },
    ],
  })

  change_touxiang = answer<'SC_CHANGE_TOUXIANG'>({
    [plain_outcome.refused]: () => fronts.float(texts.format(Lang.tx048, Lang.znq00003[0])),
    [plain_outcome.done]: [
      'tx049',
      (_, { request: { avatar_id } }) => {
        if (!avatar_id) return
        this.user_avatar = avatar_id
        this.#show()
      },
    ],
  })

  /** A fate begins, for so many seconds; its number counts from 1. */
  set_avatar({ time, type }: { time: number; type: Id }): void {
    const fate = FATES[Number(type) - 1]
    if (!fate) return
    this.avatime_over = server_clock.s_time + time
    this.user_avatar = fate as Id
    this.#await_fate()
  }

  /** It is over so many seconds earlier; others are told once for all cuts of a second. */
  avatar_time_cd({ avatar, reduce_time }: { avatar: number; reduce_time: number }): void {
    if (FATES[avatar - 1] !== this.#avatar) return
    this.avatime_over -= Math.trunc(reduce_time)
    this.#await_fate()
    if (this.#telling) return
    this.#telling = true
    engine.after(TELL_AFTER, () => {
      this.#telling = false
      const cd = this.avatime_over
      WebTool.web_chat({ to_id: Main.USER_ID, type: WEB_CHAT.shps_lt, cd, ban_history: true })
    })
  }

  #await_fate(): void {
    if (this.avatime_over) timers.add_auto_r([{ type: auto_type.avatar, time: this.avatime_over }])
  }

  /** The bond of companions is over, and so are its avatars. */
  gepao_limit_avatar(quiet?: boolean): void {
    const left = this.ex_avatar.filter(({ avatar_id }) => !BOND_AVATARS.includes(avatar_id))
    const lost = left.length < this.ex_avatar.length
    this.ex_avatar = left
    if (BOND_AVATARS.includes(Number(this.#avatar))) this.user_avatar = '1'
    if (!lost || quiet) return
    bond_over()
    state_changed()
  }

  /** What she owns of a kind, by its place in LOOKS. What has ended is left out, even before its timer looks. */
  owned_looks(kind: number): OwnedLook[] {
    const { list, ends } = LOOKS[kind] ?? {}
    if (!list) return []
    if (!ends) return (this[list] as number[]).map((id) => ({ id, end: 0 }))
    const entries = this[list] as (Timed & Record<string, unknown>)[]
    return entries
      .filter(({ end }) => !end || end > server_clock.s_time)
      .map((entry) => ({ id: Number(entry[ends.id]), end: entry.end }))
  }

  /** Everything that makes her heroes stronger, of all that she owns or of these. */
  get_avatar_all({ arr }: { arr?: readonly number[] } = {}): { id: number; hero_att: string; elf_att: string }[] {
    return (arr ?? this.owned_for_power.looks).flatMap((id) => {
      const { hero_att, elf_att = '' } = look_row(id) ?? {}
      return hero_att ? [{ id, hero_att, elf_att }] : []
    })
  }

  /** What power is reckoned with: the ids of all that she owns, and of the places where she may live. */
  get owned_for_power(): { looks: number[]; places: number[] } {
    const { ex_scene, space_scene, honour_ids } = retrv('GameProxy')
    const looks = LOOKS.flatMap((_, kind) => this.owned_looks(kind).map(({ id }) => id))
    return { looks: [...looks, ...honour_ids], places: [...ex_scene, ...space_scene] }
  }

  /** Those of them that may end. */
  get add_avatar(): number[] {
    const arr = LOOKS.flatMap(({ ends }, kind) => (ends ? this.owned_looks(kind).map(({ id }) => id) : []))
    return this.get_avatar_all({ arr }).map(({ id }) => id)
  }

  /** Tells her once of what has made her stronger and is gone. Was there anything? */
  async check_tx_change(): Promise<boolean> {
    if (!this.#known) return false
    const key = `txc${Main.USER_ID}`
    const { add_avatar } = this
    const known = (await store.get_ls(key))?.split('|').map(Number) ?? []
    const darr = known.filter((id) => look_row(id)?.hero_att && !add_avatar.includes(id))
    if (!darr.length) await store.set_ls(key, add_avatar.join('|'))
    if (!darr.length || this.#told) return false
    this.#told = true
    fronts.pop_view('XSTXAlert', { key, darr, add_avatar })
    return true
  }

  /** Some became hers by playing on, so the server is asked again. */
  show_tx(): void {
    give_back(OZ_NETS.CS_TOUXIANG_INFO)
    fronts.pop_view('UserTxSelView')
  }

  get_extx(): Avatar[] {
    return this.ex_avatar
  }

  get_txk(): number[] {
    return this.ex_txkuang
  }

  get_qpao(): number[] {
    return this.ex_qpao
  }

  is_has_avatar(id: Id): boolean {
    return this.#owns(0, id)
  }
  is_has_txk(id: Id): boolean {
    return this.#owns(1, id)
  }
  is_has_qpk(id: Id): boolean {
    return this.#owns(2, id)
  }
  is_has_noble(id: Id): boolean {
    return this.#owns(4, id)
  }
  is_has_grade(id: Id): boolean {
    return this.#owns(5, id)
  }
  /** Does she own the avatar, frame, bubble or costume effect, told apart by the itemtype? */
  check_tx_has(kind: number, id: Id): boolean {
    if (kind === itemtype.YCFS) return find_proxy('HeroProxy')?.all_ycfs[id] !== undefined
    return (
      [itemtype.HICON, itemtype.TXK, itemtype.QPK].includes(kind) &&
      this.#owns(
        LOOKS.findIndex(({ item }) => item === kind),
        id,
      )
    )
  }

  #owns(kind: number, id: Id): boolean {
    return this.owned_looks(kind).some((look) => look.id === Number(id))
  }

  #end_fate(): void {
    if (!FATES.includes(this.#avatar)) return
    this.user_avatar = this.user_avatar0 || '1'
    this.avatime_over = 0
    fronts.cs_data({ t: OZ_NETS.CS_CHECK_TOUXIANG })
  }

  #await_ends(): void {
    const due = LOOKS.flatMap(({ ends }, kind) =>
      ends ? this.owned_looks(kind).flatMap(({ id, end: time }) => (time ? [{ type: ends.timer, id, time }] : [])) : [],
    )
    timers.add_auto_r(due)
  }

  #show(): void {
    state_changed()
    fronts.close_pop('UserTxDetail')
  }
}
