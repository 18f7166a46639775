import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import type { Camp, RoleRecord, TeamMap } from '#core/battle/record'
import { add_jj } from '../hit/barrier'
import { at } from '../hooks'
import { set_wave_rule } from '../modes/rules'
import { phase } from '../road'
import { enter, init_hero } from '../roles/build'
import { hero_arr, removeSlot, signOf } from '../roles/table'
import type { Battle } from '../state'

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
function placeTeam(b: Battle, set: TeamMap, camp: Camp): void {
  const records = Object.entries(set)
  const slots = slotsOf(b, records)
  records.forEach(([, { hero_id, ...record }], place) => {
    const own = b.mode === battle_mode.swjg && hero_id !== undefined ? { hero_id } : {}
    init_hero(b, { ...record, ...own, pos_id: slots[place] ?? place + 1 }, signOf(camp))
  })
}

function build(b: Battle): undefined {
  for (const id of b.order.filter((other) => other < 0 || b.basic_wave)) removeSlot(b, id)
  b.next_id[2] = 1
  if (b.basic_wave) {
    b.next_id[1] = 1
    at(b, 'side.build')
    for (const camp of [1, 2] as const) {
      b.yao[camp] = b.yao[camp].map((record): RoleRecord => ({ ...record, roletype: role_type.yao }))
    }
    placeTeam(b, b.sets[1], 1)
    addSpirit(b, 1)
  }
  placeTeam(b, b.sets[2], 2)
  if (b.basic_wave) addSpirit(b, 2)
  return undefined
}
phase('build', build)

/** The side's next spirit takes the field; the others wait in reserve. */
export function addSpirit(b: Battle, camp: Camp): ReturnType<typeof init_hero> {
  const spirit = b.yao[camp].shift()
  return spirit && init_hero(b, { ...spirit, hero_id: b.next_id[camp] * signOf(camp) }, signOf(camp))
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
