/*
 * Opens packs, heirloom items and doubling items. Each handler checks the ask and takes the price
 * before it gives anything, so a refusal costs nothing. What a pack holds comes from ITEMAWARDS
 * through unpack, unless an opener is registered for the item. Heirloom items draw from the same
 * table, but there num is read as a level and not as an amount.
 */
import { chance } from '#core/chance'
import { item, silver } from '#core/growth/cost'
import type { Told } from '#core/names/messages'
import type { Row } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { heirloom_use, item_doubling, pack_opening } from '#player/state/bag/outcomes'
import { highest_factor } from '#player/state/doubling'
import type { Handlers, Visit } from '../define'
import { draw } from '../draws'
import { give, multiplied, take } from '../give'
import { heirlooms } from '../heirlooms'
import { profile } from '../profile'
import { rows } from '../rows'
import { bag } from './bag'
import { heroes } from './heroes'

type Content = Row<'ITEMAWARDS'>

/** What a pack gives of its rows. Those of an inheritance item are its levels. */
enum Pack {
  all = 1,
  chosen = 2,
  drawn = 3,
  heirloom = 4,
}

/** By item, for packs whose contents do not go into the bag: opens so many. */
export const openers = new Map<number, (visit: Visit, count: number) => Told<'SC_PACK_LIBAO_USE'>>()

/** Packs that are opened at once. */
const MOST = 10_000

const contents_of = (id: unknown): Content[] => rows('ITEMAWARDS').filter((row) => row.item === Number(id))
const drawn = (contents: Content[], times: number): Content[] =>
  draw(
    contents.map((row) => ({ ...row, rate: row.seed })),
    times,
  )
const thing = ({ a_type, a_id, num }: Content, times = 1): AwardEntry => ({ type: a_type, id: a_id, num: num * times })

/** What so many packs hold. Nothing when her choice does not fit them. */
function unpack(contents: Content[], count: number, choice = ''): AwardEntry[] {
  // The first row decides for the whole pack. An item without rows has no kind and ends in an
  // empty list.
  const kind = contents[0]?.type
  if (kind === Pack.all) return contents.map((row) => thing(row, count))
  if (kind === Pack.drawn) return drawn(contents, count).map((row) => thing(row))
  // Places in the choice follow the order of the rows: "1|0|2" takes one of the first and two of
  // the third. A missing place counts as 0.
  const counts = contents.map((_, place) => Number(choice.split('|')[place] ?? 0))
  // The parts must add up to the packs opened. "2|-1" adds up to 1 and is still refused for its
  // negative part, as "0.5|0.5" is for its fractions.
  const fits =
    counts.every((each) => Number.isInteger(each) && each >= 0) && counts.reduce((a, b) => a + b, 0) === count
  return kind === Pack.chosen && fits
    ? contents.map((row, place) => thing(row, counts[place])).filter(({ num }) => num)
    : []
}

export const handlers: Handlers = {
  CS_PACK_LIBAO_USE({ item_id, num = 1, choice }, visit) {
    const id = Number(item_id)
    const count = Number(num)
    const level = rows('EQUIP').find((row) => row.id === id)?.LevelRequirement ?? 0
    if (profile(visit.player).user_lv < level) return { state: pack_opening.low_level }
    const opener = openers.get(id)
    // An opener takes over before MOST is looked at and before the packs are taken, so neither has
    // happened when it runs.
    if (opener) return opener(visit, count)
    const things = count <= MOST ? unpack(contents_of(id), count, choice) : []
    // The contents are worked out first, so a choice that does not fit leaves the packs in the
    // bag.
    if (!things.length || !take(visit, item(id), count)) return { state: pack_opening.short }
    const given = give(visit, awards.costhb(things))
    return { state: pack_opening.done, item_id: id, res_num: bag(visit.player)[id] ?? 0, awards: given }
  },

  /** Every level but a new best one becomes silver. */
  CS_PACK_CHUANCHENG_USE({ item_id, num }, visit) {
    const row = rows('CHUANCHENG').find(({ equip_id }) => equip_id === Number(item_id))
    const count = Number(num)
    if (!row || count > MOST) return { state: heirloom_use.bad }
    if (!take(visit, item(item_id), count)) return { state: heirloom_use.short }
    const heir_arr = drawn(contents_of(item_id), count).map((level) => level.num)
    const own = heirlooms(visit.player)
    const best = Math.max(...heir_arr)
    const kept = own.find(({ hl_id }) => hl_id === row.id)
    // With level 3 kept and 2, 5 and 4 drawn, the sum starts at -5 and ends at 6, which is paid in
    // silver. Had 5 been kept already, all 11 would be paid.
    const spare = heir_arr.reduce((sum, level) => sum + level, best > (kept?.level ?? 0) ? -best : 0)
    if (kept) kept.level = Math.max(kept.level, best)
    else own.push({ hl_id: row.id, level: best })
    if (spare) give(visit, [silver(spare * row.coin)], 'add')
    return { state: heirloom_use.done, item_id: row.equip_id, num: count, heir_arr }
  },

  CS_ITEM_DOUBLE({ id }, visit) {
    const row = rows('EQUIP_DOUBLE').find((each) => each.id === Number(id))
    const conditions = rows('EQUIP_DOUBLE_COND')
    if (!row) return { state: item_doubling.bad }
    if (!heroes(visit.player).some(({ mid }) => mid === conditions[0]?.hero_id)) return { state: item_doubling.no_hero }
    if (profile(visit.player).user_vip < row.vip) return { state: item_doubling.low_vip }
    if (!take(visit, row.cost)) return { state: item_doubling.short }
    const most = highest_factor(conditions)
    // The lower of two throws counts, which makes high rates rarer: throws of 3 and 1 give a rate
    // of 2.
    const rate = 1 + Math.min(chance.below(most), chance.below(most))
    give(visit, multiplied(row.award, rate), 'wait')
    return { state: item_doubling.done, id: row.id, rate }
  },
}
