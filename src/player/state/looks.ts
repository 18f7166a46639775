import { itemtype } from '#core/names/items'
import { auto_type } from '#core/names/timers'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { players } from '#core/tools/players'

/** Something that she owns, until `end` in server seconds; 0 is for good. */
export interface OwnedLook {
  id: number
  end: number
}

interface LookKind {
  /** First type of TXNAME. */
  readonly type: number
  readonly item: itemtype
  /** Fields of GameProxy: what she owns, and what she wears. */
  readonly list: 'ex_avatar' | 'ex_txkuang' | 'ex_qpao' | 'ex_title' | 'ex_noble' | 'ex_grade'
  readonly worn: 'user_avatar' | 'user_txkuang' | 'user_qpao' | 'user_title' | 'user_vipframe' | 'user_grade_id'
  /** What she wears when she has chosen nothing. */
  readonly plain: number
  /** Of those that may end: the field of their id, the timer, and what she reads then. */
  readonly ends?: {
    readonly id: 'avatar_id' | 'title_id' | 'noble_id' | 'grade_id'
    readonly timer: auto_type
    readonly text: 'sli18' | 'kfjjc016' | 'kfjjc0161' | 'kfjjc0162'
  }
}

/** All that a player shows herself with. The places are those of the tabs, and the kinds of CS_CHANGE_QIPAO. */
export const LOOKS: readonly LookKind[] = [
  {
    type: 1,
    item: itemtype.HICON,
    list: 'ex_avatar',
    worn: 'user_avatar',
    plain: 1,
    ends: { id: 'avatar_id', timer: auto_type.limit_avatar, text: 'sli18' },
  },
  { type: 3, item: itemtype.TXK, list: 'ex_txkuang', worn: 'user_txkuang', plain: 0 },
  { type: 4, item: itemtype.QPK, list: 'ex_qpao', worn: 'user_qpao', plain: 0 },
  {
    type: 7,
    item: itemtype.TITLE,
    list: 'ex_title',
    worn: 'user_title',
    plain: 0,
    ends: { id: 'title_id', timer: auto_type.dynamic_title, text: 'kfjjc016' },
  },
  {
    type: 9,
    item: itemtype.NOBLE_FRAME,
    list: 'ex_noble',
    worn: 'user_vipframe',
    plain: 9001,
    ends: { id: 'noble_id', timer: auto_type.noble_frame, text: 'kfjjc0161' },
  },
  {
    type: 11,
    item: itemtype.GRADE_FRAME,
    list: 'ex_grade',
    worn: 'user_grade_id',
    plain: 11_001,
    ends: { id: 'grade_id', timer: auto_type.grade_frame, text: 'kfjjc0162' },
  },
]

/** The place of a look's kind in LOOKS, by its type in TXNAME; -1 for what is none of them. */
export const kind_of = (type: number): number => LOOKS.findIndex((kind) => kind.type === players.get_tx_type(type))

export const look_row = (id: unknown): Row<'TXNAME'> | undefined => ApiTool.getAPINode('TXNAME', { id: Number(id) })

/** The pair that companions wear, for as long as their bond lasts. */
export const BOND_AVATARS: readonly number[] = [2059, 2060]

/** Avatars that a fate lays over her own, in the order of their numbers, which begin at 1. */
export const FATES: readonly unknown[] = ['ztou', 'shps', 'gtou']
export const [, WOUNDED, SEALED] = FATES

/**
 * When the prize of a hand game ends, which `began` with that game: what is left of its time is added to that until which she
 * has it already.
 */
export function prize_end(limit: number, began: number, now: number, had_until = 0): number {
  return Math.max(had_until, now) + Math.max(0, began + limit - now)
}

/** Timed titles end so long after the time that the server tells. */
export const TITLE_TERM = 2_592_000

/** Heals the wounded avatar: the price of each hour that has begun, in zijin. */
const HOUR_PRICE = 10
export const healing_price = (seconds: number): number => Math.ceil(Math.max(0, seconds) / 3600) * HOUR_PRICE

/** `type` of SCENE: the places behind the space clothes. */
export const SPACE = 1
