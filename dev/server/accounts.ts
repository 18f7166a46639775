import { itemtype } from '#core/names/items'
import type { Purse } from './handlers/purse'
import type { Profile } from './profile'
import { corner, type Player } from './World'

/** How far a role had come when her member first logged in. */
const STARTS = ['fresh', 'played', 'veteran', 'top'] as const
type Start = (typeof STARTS)[number]

export const origin = corner('origin', (): { start: Start } => ({ start: 'fresh' }))

/**
 * What a role begins with in a feature's corner: `starting(player, { fresh: 0, veteran: 60, top: 1000 })`.
 * Who is not named begins like the one before her.
 */
export function starting<T>(player: Player, values: { fresh: T } & Partial<Record<Start, T>>): T {
  const passed = STARTS.slice(0, STARTS.indexOf(origin(player).start) + 1)
  return passed.reduce<T>((value, start) => values[start] ?? value, values.fresh)
}

/** A role that a member finds at her first login. */
interface ReadyRole {
  start: Start
  name: string
  profile: Partial<Profile>
  purse: Purse
  /** How many days ago it was created. */
  days: number
}

const up_to = (last: number): number[] => Array.from({ length: last }, (_, place) => place + 1)

/** What waits for her: a friend, a prize, a child, a hero. */
const DOTS = `palace_hzs_0 bbu_duihuan`
const dots = Object.fromEntries(DOTS.split(' ').map((key) => [key, 1]))

const PLAYED: ReadyRole = {
  start: 'played',
  name: '沈知微',
  profile: {
    user_lv: 36,
    user_vip: 5,
    user_xlv: 5,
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
  start: 'veteran',
  name: '云初',
  profile: {
    user_lv: 60,
    user_vip: 12,
    user_xlv: 10,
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
 * Each feature opens its last gate for her and leaves her something to raise: floor 1000 of the tower, a companion,
 * the keepsakes of the heroes who open something, guardians 6, 7, 9 and 10, a spirit of Talent 6 and level 120.
 */
const TOP: ReadyRole = {
  start: 'top',
  name: '凌霄',
  profile: { ...VETERAN.profile, user_lv: 120, user_vip: 14, user_xlv: 18 },
  purse: { ...VETERAN.purse, [itemtype.YBAO]: 2_460_000, [itemtype.ZIJIN]: 188_000, [itemtype.XGB]: 36_000 },
  days: 1280,
}

/** She was away for a month. */
const RETURNED: ReadyRole = { ...PLAYED, profile: { ...PLAYED.profile, was_away: true } }

/**
 * Who a member is, by the beginning of her id. The id stands in the page's address: http://127.0.0.1:8080/#new1
 *
 * - new...   no role: the start screen creates one
 * - old...   a veteran: level 60, all stages, most heroes, rich
 * - top...   has passed every gate: level 120, VIP 14, the temple's last rank, every hero and form, some of every item
 * - act...   a veteran with an event: act222, act222_ending; the phases are those of ./calendar. act249-273_h20 has two,
 *            and comes at 20 o'clock
 * - gift...  like the others, and the gift for a merged server waits
 * - back...  like the others, and comes back after a month
 * - guest... like the others, and has not registered her name
 * - minor... like the others, and is a minor: her time and her purchases are limited
 * - others   well into the game: level 36, a guild, events running, red dots
 *
 * Another number makes another member of the same kind. What they do is kept in .cache/world.json; delete it to begin anew.
 */
export function ready_role(member_id: string): ReadyRole | undefined {
  if (member_id.startsWith('new')) return undefined
  if (member_id.startsWith('gift')) return MERGED
  if (member_id.startsWith('back')) return RETURNED
  if (member_id.startsWith('top')) return TOP
  return /^(old|act)/.test(member_id) ? VETERAN : PLAYED
}
