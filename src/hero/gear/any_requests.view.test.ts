/*
 * Sends 500 randomly drawn requests about gems, treasures and gear, valid or not, and checks that
 * the client's state after them equals what a reload brings. Each turn draws a group, builds its
 * requests from the state of that moment and sends one of them. In the end it also checks that no
 * piece of gear is used twice.
 */
import { expect, test } from 'vitest'
import { generator } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { jqeq } from '#core/names/gear'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { load_table } from '#core/tables/load'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { casket } from '#dev/server/gems'
import { bag } from '#dev/server/handlers/bag'
import { JQ_FRONT, ZF_FRONT } from '#hero/common/gear_fronts'

/**
 * These ids are both stocked beforehand and counted in the snapshot, so a cost that client and
 * server book differently shows up as a difference.
 */
const FOR_GEMS = [921, 922, 923, 924, 966, 1032, 1033, 1035, 7705, 7711, 7712, 7713, 9069]
const FOR_GEAR = [7721, 7722, 9917, 10806, 45001, 45002, 45004, 45005, 45201, 45202, 45204, 45205, 49701, 49704]
const THINGS = [...FOR_GEMS, ...FOR_GEAR]

const heroes = () => retrv('HeroProxy')
/**
 * A deep copy, as the live records go on changing and a mere reference would compare the state
 * with itself. Worn gems are sorted because their order carries no meaning here.
 */
const kept = () =>
  structuredClone({
    gems: heroes().gem_info,
    treasures: [heroes().zhenbao_info, heroes().inlay_zhenbao_info],
    gear: [heroes().jq_gear, heroes().zf_gear].map(({ infos, relation }) => ({ infos, relation })),
    worn: heroes().hero_arr.map(({ equip_gem }) => equip_gem.toSorted()),
    things: THINGS.map((id) => get_item_num(id)),
    power: heroes().teamzl,
  })

/**
 * A fixed start for the draws keeps the sequence the same from run to run, so a failure can be
 * repeated.
 */
const next = generator(11)
/**
 * Gives whole numbers from 0 to `most` - 1. For 0 it gives 0, so `any` of an empty list reads
 * place 0 and returns undefined.
 */
const below = (most: number): number => Math.floor(next() * most)
const any = <T>(list: readonly T[]): T | undefined => list[below(list.length)]

/**
 * Ids come from the gems she has now, with 0 if there are none. `other` may equal `id`, so a gem
 * can also be offered as its own cost.
 */
function about_gems(): Request[] {
  const ids = Object.keys(heroes().gem_info).map(Number)
  const id = any(ids) ?? 0
  const other = any(ids) ?? 0
  // One of the first three heroes, so that wearing and replacing often meet on the same hero.
  const mid = heroes().hero_arr[below(3)]?.mid ?? 0
  return [
    { t: OZ_NETS.CS_GEM_LVUP, id, level: below(60) },
    { t: OZ_NETS.CS_GEM_STAR, id, cost: below(2) ? String(other) : '', flag: 1 },
    { t: OZ_NETS.CS_GEM_TF_SX, gem_id: id },
    { t: OZ_NETS.CS_WING_LV, gem_id: id, level: below(32) },
    { t: OZ_NETS.CS_GEM_STAMP_LVUP, gem_id: id, level: below(32) },
    { t: OZ_NETS.CS_GEM_EQUIP, mid, id },
    { t: OZ_NETS.CS_GEM_DOWN, id },
    { t: OZ_NETS.CS_GEM_FJ, id: `${id}|${other}` },
    { t: OZ_NETS.CS_GEM_BORN, gem_id: id },
    { t: OZ_NETS.CS_GEM_YJQH, g_inc_id: id },
    { t: OZ_NETS.CS_GEM_SXL, gem_id: id },
    { t: OZ_NETS.CS_GEM_SXLSAVE, gem_id: id, seat: 1 },
  ]
}

function about_treasures(): Request[] {
  const { gem_info, zhenbao_info, inlay_zhenbao_info } = heroes()
  const gem_id = any(Object.values(gem_info))?.id ?? 0
  const { id = 0, j_id = 0, num = 0 } = any(Object.values(zhenbao_info)) ?? {}
  const inlaid = any(Object.values(inlay_zhenbao_info))
  // The seat ranges from 1 to 5 here, while the next request always asks for seat 1, which makes
  // an already filled seat more likely.
  return [
    { t: OZ_NETS.CS_ZHBAO_XQIAN, gem_id, j_id, j_inc_id: id, seat: 1 + below(5) },
    { t: OZ_NETS.CS_ZHBAO_XQIAN, gem_id, j_id, j_inc_id: id, seat: 1 },
    { t: OZ_NETS.CS_ZHBAO_DOWN, gem_id: inlaid?.gem_id ?? 0, j_id, j_inc_id: id, seat: 1, other: ['', ''] },
    { t: OZ_NETS.CS_GEM_KONG, gem_id },
    { t: OZ_NETS.CS_ZHENBAO_SJIE, j_id, j_inc_id: id, num: below(num) },
    { t: OZ_NETS.CS_ZHENBAO_HC, type: below(10) ? '7' : '1|5' },
    { t: OZ_NETS.CS_ZHENBAO_JL, j_id, j_inc_id: id, bc_num: below(20) },
    { t: OZ_NETS.CS_ZHENBAO_JL, j_id: inlaid?.j_id ?? 0, j_inc_id: inlaid?.id ?? 0, bc_num: 3 },
    { t: OZ_NETS.CS_BAOCHEN_FJ, equip_data: JSON.stringify({ [id]: 1 }) },
    { t: OZ_NETS.CS_ZHENBAO_MIX, j_id: any([50501, 50503, 50601]) ?? 0, num: 1, type: below(2) },
    { t: OZ_NETS.CS_ZHENBAO_FS, j_inc_id: id, j_id },
  ]
}

/**
 * Ids run from 1 to 7 whether owned or not, so requests about lacking pieces occur too. The main
 * piece is 5 or 6, and the few ids and three heroes make pieces collide between wearing and slots.
 */
function about_gear(): Request[] {
  const line = any([JQ_FRONT, ZF_FRONT]) ?? JQ_FRONT
  const id = 1 + below(7)
  const hero = 1 + below(3)
  const main = 5 + below(2)
  // Names the piece in the main's first slot, if any, so that the second filling below can be a
  // replacement; the fallback 1 may name a piece that isn't there.
  const old = line.own().relation[main]?.[0] ?? 1
  const asks: Request[] = []
  asks.push(line.craft(id), line.wear(id, hero, jqeq.zb), line.wear(main, hero, jqeq.gh), line.take_off(id))
  asks.push(line.level(id, 1 + below(70)), line.star(id), line.talent(id), line.open_slot(main))
  asks.push(line.fill_slot(id, main, 0, hero), line.fill_slot(id, main, old, hero))
  return asks
}

test('after any requests about gems, treasures and gear she has what a new login brings', async () => {
  // 2000 of each thing, so that requests seldom fail merely for lack of stock.
  const stock = Object.fromEntries(THINGS.map((id) => [id, 2000]))
  const game = await enter('old1', { prepare: ({ player }) => void Object.assign(bag(player), stock) })
  // Her screens would have fetched the prices.
  for (const table of ['URGENT_RESONATE_UNLOCK', 'ZHANFA_RESONATE_UNLOCK']) void load_table(table)
  for (let turn = 0; turn < 500; turn++) {
    // The inner `any` picks the group and the outer one a single request of it. The rest of the
    // list is dropped, and ids are read anew next turn.
    const ask = any((any([about_gems, about_treasures, about_gear]) ?? about_gems)())
    if (ask) Tools.cs_data(ask)
    // The answer must be taken in before the next draw, which reads the changed records.
    await game.settle()
  }
  // Makes sure that the random run reached an inlaid treasure with refining progress; without it
  // the comparison could pass without covering that case.
  expect(casket(game.visit.player).treasures.some(({ refine_exp, gem_id }) => refine_exp && gem_id)).toBe(true)
  // Taken before the reload, which replaces the state with what the server sends at login.
  const seen = kept()
  await game.reload()
  expect(kept()).toEqual(seen)
  for (const { infos, relation } of seen.gear) {
    // Gathers the pieces in slots and those worn by a hero; an empty array in `flatMap` drops the
    // unworn ones.
    const used = [...Object.values(relation).flat(), ...Object.values(infos).flatMap(({ id, mid }) => (mid ? id : []))]
    // Guards the next check, which would hold trivially for an empty list.
    expect(used.length).toBeGreaterThan(0)
    // A set drops repeats, so equal sizes mean that each piece is either worn once or in one slot,
    // never both.
    expect(new Set(used).size).toBe(used.length)
  }
})
