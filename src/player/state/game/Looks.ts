import { find_proxy, retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/system/answer'
import { type AutoTimerRecord, timers } from '#core/system/timers'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { clock } from '#core/tools/clock'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { DUEL_PRIZES } from '#social/state/duels'

/** Something that may end: `end` in server seconds, 0 for never. */
type Timed = { end: number }
type Avatar = Timed & { avatar_id: number }
type Title = Timed & { title_id: number; is_can: number }
type Frame = Timed & { noble_id?: number; grade_id?: number }

const numbers = (list: unknown): number[] => (Array.isArray(list) ? list.map(Number) : [])
const records = (list: unknown): Record<string, unknown>[] => (Array.isArray(list) ? list : [])

/** When a thing of that id ends. It begins now; the prize of a hand game, with that game. */
const end_of = (id: number): number => {
  const limit = Number(ApiTool.getAPINode('TXNAME', { id })?.limit_time)
  const duel = Object.values(DUEL_PRIZES).includes(id) && retrv('UnionProxy').tx_limit_time
  return limit ? (duel || clock.s_time) + limit : 0
}

/** What ends, by the kind of its timer: where it is kept, what is worn instead, and what the player reads. */
const ENDINGS = {
  [auto_type.limit_avatar]: { list: 'ex_avatar', id: 'avatar_id', worn: 'user_avatar', instead: 1, text: 'sli18' },
  [auto_type.dynamic_title]: { list: 'ex_title', id: 'title_id', worn: 'user_title', instead: 0, text: 'kfjjc016' },
  [auto_type.noble_frame]: {
    list: 'ex_noble',
    id: 'noble_id',
    worn: 'user_vipframe',
    instead: 9001,
    text: 'kfjjc0161',
  },
  [auto_type.grade_frame]: {
    list: 'ex_grade',
    id: 'grade_id',
    worn: 'user_grade_id',
    instead: 11_001,
    text: 'kfjjc0162',
  },
} as const
const ends = (kind: number): kind is keyof typeof ENDINGS => kind in ENDINGS

/** Worn things by the kind of CS_CHANGE_QIPAO, and who shows them. */
const WORN = {
  1: { field: 'user_txkuang', tell: () => fronts.fresh_view(undefined, 'TopInfo') },
  2: { field: 'user_qpao', tell: () => {} },
  3: { field: 'user_title', tell: () => {} },
  4: { field: 'user_vipframe', tell: () => fronts.notice(OZ_NOTICE.FRESH_VIP) },
  5: { field: 'user_grade_id', tell: () => fronts.notice(OZ_NOTICE.USER_LV_CHANGE) },
} as const

/** Avatars, frames, bubbles, titles and scenes: what the player owns and what she shows. */
export class Looks {
  user_avatar: Id = '1'
  /** Her own avatar while a special one covers it. */
  user_avatar0: Id = ''
  user_txkuang = 0
  user_qpao = 0
  user_title = 0
  user_vipframe = 9001
  user_grade_id = 11_001
  /** Home scene, and the one behind the space clothes. */
  user_scene = 1
  user_space_scene = 1

  ex_avatar: Avatar[] = []
  ex_title: Title[] = []
  ex_noble: Frame[] = []
  ex_grade: Frame[] = []
  ex_txkuang: number[] = []
  ex_qpao: number[] = []
  ex_scene: number[] = []
  space_scene: number[] = []

  /** Everything that she owns. */
  onGetAvatar(reply: Partial<Replies['SC_TOUXIANG_INFO']>): void {
    if (!Array.isArray(reply.ex_avatar)) return
    const limited = records(reply.limit_avatar).filter(({ state }) => Number(state) !== 3)
    this.ex_avatar = [
      ...numbers(reply.ex_avatar).map((avatar_id) => ({ avatar_id, end: 0 })),
      ...limited.map(({ avatar_id, expire_time }) => ({ avatar_id: Number(avatar_id), end: Number(expire_time) || 0 })),
    ]
    this.ex_title = records(reply.title_info).map(({ title_id, is_can, time }) => {
      const limit = Number(ApiTool.getAPINode('TXNAME', { id: Number(title_id) })?.limit_time) || 0
      return { title_id: Number(title_id), is_can: Number(is_can), end: limit && Number(time) + limit }
    })
    this.ex_noble = records(reply.noble_frame_info).map((frame) => ({ ...frame, end: Number(frame.end_time) || 0 }))
    this.ex_grade = records(reply.grade_frame_info).map((frame) => ({ ...frame, end: Number(frame.end_time) || 0 }))
    Object.assign(this, { ex_txkuang: numbers(reply.head_frame), ex_qpao: numbers(reply.chat_bubble) })
    Object.assign(this, { ex_scene: numbers(reply.scene), space_scene: numbers(reply.space_scene) })
    for (const kind of Object.keys(ENDINGS)) this.#await_ends(Number(kind) as keyof typeof ENDINGS)
  }

  /** She has got one more, of that itemtype. Of what she has for a time already, the later end counts. */
  addAvatar(kind: number, id: number): void {
    const row = ApiTool.getAPINode('TXNAME', { id })
    if (!row) return
    const end = end_of(id)
    if (kind === itemtype.TXK && !this.ex_txkuang.includes(id)) this.ex_txkuang.push(id)
    if (kind === itemtype.QPK && !this.ex_qpao.includes(id)) this.ex_qpao.push(id)
    if (kind === itemtype.HICON) {
      this.ex_avatar = [...this.ex_avatar.filter(({ avatar_id }) => avatar_id !== id), { avatar_id: id, end }]
      this.#await_ends(auto_type.limit_avatar)
    }
    if (kind === itemtype.TITLE && !this.ex_title.some(({ title_id }) => title_id === id)) {
      this.ex_title.push({ title_id: id, is_can: 0, end })
      this.#await_ends(auto_type.dynamic_title)
    }
    if (row.hero_att) find_proxy('HeroProxy')?.addzl?.()
  }

  /** Something has ended: whoever wears it shows what everybody has. */
  auto_cb({ type, id }: AutoTimerRecord): void {
    if (type === auto_type.mermaid) {
      retrv('GameProxy').mermaid_red_point()
      fronts.notice(OZ_NOTICE.FINISH_MERMAID)
    }
    if (!ends(type)) return
    const { list, id: field, worn, instead, text } = ENDINGS[type]
    const left = (this[list] as Record<string, unknown>[]).filter((entry) => Number(entry[field]) !== Number(id))
    Object.assign(this, { [list]: left })
    if (Number(this[worn]) === Number(id)) {
      Object.assign(this, { [worn]: instead })
      fronts.float(texts.format(Lang[text], ApiTool.getAPINode('TXNAME', { id })?.name))
    }
    this.#show()
  }

  change_qipao = answer<'SC_CHANGE_QIPAO'>({
    0: ({ type }) => fronts.float(texts.format(Lang.tx048, Lang.znq00003?.[type])),
    1: [
      'tx049',
      ({ type, unify_id }) => {
        const worn = WORN[type as keyof typeof WORN]
        if (!worn) return
        this[worn.field] = Number(unify_id)
        worn.tell()
        this.#show()
      },
    ],
  })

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
    return this.ex_avatar.some(({ avatar_id }) => avatar_id === Number(id))
  }
  is_has_txk(id: Id): boolean {
    return this.ex_txkuang.includes(Number(id))
  }
  is_has_qpk(id: Id): boolean {
    return this.ex_qpao.includes(Number(id))
  }
  is_has_noble(id: Id): boolean {
    return this.ex_noble.some(({ noble_id }) => Number(noble_id) === Number(id))
  }
  is_has_grade(id: Id): boolean {
    return this.ex_grade.some(({ grade_id }) => Number(grade_id) === Number(id))
  }
  /** Does she own the avatar, frame or bubble, told apart by the itemtype? */
  check_tx_has(kind: number, id: Id): boolean {
    if (kind === itemtype.HICON) return this.is_has_avatar(id)
    return kind === itemtype.TXK ? this.is_has_txk(id) : kind === itemtype.QPK && this.is_has_qpk(id)
  }

  #await_ends(type: keyof typeof ENDINGS): void {
    const { list, id } = ENDINGS[type]
    const timed = (this[list] as (Timed & Record<string, unknown>)[]).filter(({ end }) => end > 0)
    timers.add_auto_r(timed.map((entry) => ({ type, id: Number(entry[id]), time: entry.end })))
  }

  #show(): void {
    fronts.fresh_view(undefined, 'UserTxSelView')
    fronts.close_pop('UserTxDetail')
  }
}
