/** Who may be given what, and what it does to her. The gift list and the server both go by this. */

import { type Cost, item } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { fz_zt, hz_zt, scdj } from '#core/names/palace'
import { ApiTool } from '#core/tables/ApiTool'
import { lookup } from '#core/tools/lookup'
import { charm_cost } from '#player/state/charm'
import { BUSY } from './busy'
import { EFFECTS, room_for, xt_scdj, xt_state } from './effects'
import { type ChildRecord, type ConsortRecord, is_child, is_small, type Person } from './records'
import { is_member } from './retreat'

/** GONGDOUITEM has how much of an illness each takes away, and how many minutes of a rest. */
export const MEDICINES: readonly number[] = [78_100, 78_101]
export const REST_ITEMS: readonly number[] = [OZ_ITEM.syd, 2045, 2044, 2043]

const FOR_CONSORTS = [scdj.jxyu, scdj.jtynszhuo, scdj.ecyl, scdj.wqj, scdj.bgz, scdj.bqxnz]
const DAYS: Readonly<Record<number, number>> = { [scdj.wqj]: 3, [scdj.jplj]: 7, [scdj.bqxnz]: 7 }
const MINUTE = 60
const DAY = OZ_COMMON.TIMESTAMP_DAY
/** The line without descent, and the one that only a few lines can take up. */
const NO_LINE = 11
const CHOOSY = 23
const CHOSEN = [1, 3, 23]

const { blhz, hxzhu } = OZ_ITEM
export const raises_charm = (item: Num): boolean => [blhz, hxzhu].includes(Number(item))

const LINES: Readonly<Record<number, { state: string; whq: number; whqc?: number }>> = xt_scdj
export const is_line_item = (item: number): boolean => item in LINES

const value_of = (item_id: number): number => ApiTool.getAPINode('GONGDOUITEM', { item_id })?.value ?? 0

/** What she can be offered now. */
export function gifts_for(who: Person): readonly number[] {
  if (is_member(who)) return [OZ_ITEM.hjqj]
  if (BUSY.ill(who)) return MEDICINES
  if (is_child(who)) return is_small(who) ? [scdj.fymg] : []
  const lines = Object.keys(LINES).map(Number)
  return [...(BUSY.rest(who) ? REST_ITEMS : []), ...FOR_CONSORTS, ...(Number(who.avatar) ? [scdj.jplj] : []), ...lines]
}

/** How many she can take at once. */
export function most_for(who: Person, item: number, now: number): number {
  if (MEDICINES.includes(item)) return Math.max(1, Math.ceil(who.ill_value / value_of(item)))
  if (!REST_ITEMS.includes(item) || is_child(who)) return room_for(who, item)
  return Math.max(0, Math.ceil((who.zyz_time - now) / MINUTE / value_of(item)))
}

function against_line(who: ConsortRecord, item: number) {
  const entry = LINES[item]
  const line = lookup.get_fz_whq({ ...who })
  if (!entry) return undefined
  if (entry.whqc === line) return line === NO_LINE ? 'scdju028' : 'scdju029'
  if (entry.whq === CHOOSY && !CHOSEN.includes(line)) return 'scdju024'
  return xt_state.some((field) => field !== entry.state && who[field]) ? 'scdju025' : undefined
}

/** The text that says why she cannot have even one. */
export function why_no_gift(who: Person, item: number, now: number) {
  if (!gifts_for(who).includes(item)) return 'scdju02'
  if (item === scdj.ecyl && BUSY.rest(who)) return 'scdju031'
  return (!is_child(who) && against_line(who, item)) || (most_for(who, item, now) ? undefined : 'scdju143')
}

type Changes = Partial<ConsortRecord> | Partial<ChildRecord>

/** As a request names it. `item_id2` is the count of the second charm item, where both are given. */
export interface Gift {
  item_id: Num
  num?: Num
  item_id2?: Num
}

function eased(who: Person, points: number): Changes {
  const ill_value = Math.max(0, who.ill_value - points)
  if (ill_value) return { ill_value }
  if (is_child(who)) return { ill_value, zhuangtai: who.res_time ? hz_zt.child : hz_zt.adult }
  return { ill_value, status: fz_zt.well }
}

/** The fields that so many of a gift change. */
export function gift_effect(who: Person, item: number, num: number, now: number): Changes {
  if (MEDICINES.includes(item)) return eased(who, value_of(item) * num)
  if (REST_ITEMS.includes(item) && !is_child(who)) {
    const zyz_time = who.zyz_time - value_of(item) * MINUTE * num
    return zyz_time > now ? { zyz_time } : { zyz_time: 0, status: fz_zt.well }
  }
  const effect = EFFECTS.find((each) => each.item === item)
  if (!effect) return {}
  const held = Number(Reflect.get(who, effect.field)) || 0
  if (effect.kind === 'time') return { [effect.field]: Math.max(now, held) + (DAYS[item] ?? 0) * DAY * num }
  return { [effect.field]: held + effect.each * num, ...(item === scdj.bgz && { is_birth: 1 }) }
}

export const count_of = ({ item_id, num = 1, item_id2 = 0 }: Gift): number =>
  Number(num) + (raises_charm(item_id) ? Number(item_id2) : 0)

/** What a gift takes from the bag, and the fields that it changes. */
export function bestowed(who: Person, gift: Gift, now: number): { cost: Cost; changed: Changes } {
  const id = Number(gift.item_id)
  const num = count_of(gift)
  if (!raises_charm(id)) return { cost: [item(id, num)], changed: gift_effect(who, id, num, now) }
  const cost = charm_cost(who.meili, num)
  return { cost: [item(blhz, cost.blhz), item(hxzhu, cost.hxzhu)], changed: { meili: who.meili + num } }
}
