import { itemtype } from '#core/names/items'
import type { Purse } from './handlers/purse'
import type { Profile } from './profile'

/** A role that a member finds at her first login. */
interface ReadyRole {
  name: string
  profile: Partial<Profile>
  purse: Purse
  /** How many days ago it was created. */
  days: number
}

const up_to = (last: number): number[] => Array.from({ length: last }, (_, place) => place + 1)

/** What waits for her: a friend, a prize, a child, and the events of the day. */
const DOTS = `shouqi_hyou_shenqing risk_jjc_award palace_hzs_0 bbu_duihuan acty_xianshi_sc acty_xianshi_247_task`
const dots = Object.fromEntries(DOTS.split(' ').map((key) => [key, 1]))

const PLAYED: ReadyRole = {
  name: '沈知微',
  profile: {
    user_lv: 36,
    user_vip: 5,
    tg_stage_id: 57,
    tg_jying_stage: 10_022,
    user_sc: [1, 3, 0],
    union_id: 1,
    hbang_log: up_to(21),
    dots,
  },
  purse: {
    [itemtype.YBAO]: 12_860,
    [itemtype.YINBI]: 3_680_000,
    [itemtype.TILI]: 74,
    [itemtype.NWJY]: 860,
    [itemtype.ZIJIN]: 1205,
    [itemtype.XGB]: 150,
  },
  days: 24,
}

const MERGED: ReadyRole = { ...PLAYED, profile: { ...PLAYED.profile, coop_award: 1, coop_award_id: 1 } }

const VETERAN: ReadyRole = {
  name: '云初',
  profile: {
    user_lv: 60,
    user_vip: 12,
    tg_stage_id: 96,
    tg_jying_stage: 10_048,
    user_sc: [2, 7, 0],
    union_id: 1,
    hbang_log: up_to(24),
    dots,
  },
  purse: {
    [itemtype.YBAO]: 318_400,
    [itemtype.YINBI]: 912_000_000,
    [itemtype.TILI]: 2160,
    [itemtype.NWJY]: 5370,
    [itemtype.ZIJIN]: 26_800,
    [itemtype.XGB]: 4200,
  },
  days: 611,
}

/**
 * Who a member is, by the beginning of her id. The id stands in the page's address: http://127.0.0.1:8080/#new1
 *
 * - new...   no role: the start screen creates one
 * - old...   a veteran: everything open, all heroes, rich
 * - gift...  like the others, and the gift for a merged server waits
 * - others   well into the game: level 36, a guild, events running, red dots
 *
 * Another number makes another member of the same kind. What they do is kept in .cache/world.json; delete it to begin anew.
 */
export function ready_role(member_id: string): ReadyRole | undefined {
  if (member_id.startsWith('new')) return undefined
  if (member_id.startsWith('gift')) return MERGED
  return member_id.startsWith('old') ? VETERAN : PLAYED
}
