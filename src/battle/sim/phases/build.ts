import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import type { Camp, RoleRecord, TeamMap } from '#core/battle/record'
import { add_jj } from '../hit/barrier'
import { at } from '../hooks'
import { set_wave_rule } from '../modes/rules'
import type { Entrance } from '../orders'
import { phase } from '../road'
import { enter, init_hero } from '../roles/build'
import { hero_arr, removeSlot, sideOf, signOf } from '../roles/table'
import type { Battle, Role } from '../state'

/** Where the members of a full team of six stand. */
const SIX = [1, 4, 2, 3, 6, 5]
const SPIRITED: readonly unknown[] = [role_type.yao, role_type.zhuzhan]

/** Position keys to field slots. A member without a slot of its own changes places with one that took its key's slot. */
function slotsOf(b: Battle, records: [key: string, record: RoleRecord][]): number[] {
  const six =
    records.length > 5 && b.mode < battle_mode.zudui && !records.some(([, { roletype }]) => SPIRITED.includes(roletype))
  const taken = new Map<number, number>()
  return records.map(([key, { pos_id }]) => {
    const place = Math.abs(Number(key))
    const slot = (six ? SIX[place - 1] : place) ?? place
    if (pos_id !== undefined) taken.set(pos_id, slot)
    return pos_id ?? taken.get(slot) ?? slot
  })
}

/** The members get their ids in the order of their keys, except where the record numbers them itself. */
export function placeTeam(b: Battle, set: TeamMap, camp: Camp): Role[] {
  const records = Object.entries(set)
  const slots = slotsOf(b, records)
  return records.flatMap(([, { hero_id, ...record }], place) => {
    const own = b.mode === battle_mode.swjg && hero_id !== undefined ? { hero_id } : {}
    return init_hero(b, { ...record, ...own, pos_id: slots[place] ?? place + 1 }, signOf(camp)) ?? []
  })
}

function build(b: Battle): undefined {
  for (const id of b.order.filter((other) => other < 0 || b.basic_wave)) removeSlot(b, id)
  b.show?.push({ kind: 'wave', wave: b.wave_num, wave_max: b.wave_max, basic: b.basic_wave })
  for (const info of Object.values(b.zdinfo)) {
    info.spaceweapon = Object.values(info.spaceWeaponData ?? {})[b.wave_num - 1] ?? null
  }
  for (const camp of newSides(b)) {
    b.next_id[camp] = 1
    placeTeam(b, b.sets[camp], camp)
  }
  if (!b.basic_wave) return undefined
  at(b, 'side.build')
  for (const camp of newSides(b)) addSpirit(b, camp, 'init')
  return undefined
}
phase('build', build)

const newSides = (b: Battle): Camp[] => (b.basic_wave ? [1, 2] : [2])

const BEHIND = 7

/** Where its predecessor fell, else the first slot that nobody has. */
function spiritSlot(b: Battle, camp: Camp): number {
  const dead = Object.values(b.side[camp].die_info).map(({ record }) => record)
  const living = hero_arr(b).flatMap(({ hero_id, hero_info }) => (sideOf(hero_id) === camp ? [hero_info] : []))
  const free = [1, 2, 3, 4, 5, 6].find((slot) => ![...living, ...dead].some(({ pos_id }) => pos_id === slot))
  return dead.find(({ roletype }) => roletype === role_type.yao)?.pos_id ?? free ?? BEHIND
}

/** The side's next spirit takes the field; the others wait in reserve. */
export function addSpirit(b: Battle, camp: Camp, entrance: Entrance): Role | undefined {
  const spirit = b.yao[camp].shift()
  if (!spirit) return undefined
  const own = { roletype: role_type.yao, hero_id: b.next_id[camp] * signOf(camp), pos_id: spiritSlot(b, camp) }
  return init_hero(b, { ...spirit, ...own }, signOf(camp), entrance)
}

function set(b: Battle): undefined {
  set_wave_rule(b)
  for (const role of hero_arr(b)) if (b.basic_wave || role.hero_id < 0) enter(b, role, 'init')
  if (b.basic_wave) for (const camp of [1, 2] as const) at(b, 'side.set', camp)
  at(b, 'wave.set')
  for (const seq of b.jj_buff) {
    const buff = b.buffs.find((other) => other.seq === seq)
    if (buff) add_jj(b, buff)
  }
  b.jj_buff = []
  return undefined
}
phase('set', set)
