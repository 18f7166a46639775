import { get_talent } from '#core/battle/lookup'
import type { Cost } from '#core/growth/cost'
import { reach } from '#core/growth/ladder'
import type { Num } from '#core/names/messages/fields'
import { talent_cap } from '#hero/state/gear/wearing'
import type { Track } from '#hero/state/gear/worn_lines'
import { ARMED_TALENT, weapon_kind, weapon_ladder } from '#spirit/state/weapon_lines'
import type { Handlers, Visit } from '../define'
import { pay, stock, take } from '../give'
import { menagerie, spirit_of } from '../spirits'
import type { Player } from '../World'

const weapon_of = (player: Player, id: Num) => menagerie(player).weapons.find((weapon) => weapon.id === Number(id))

const paid = ([first]: Cost) => ({ cost_item_id: first?.id ?? 0, cost_item_num: first?.num ?? 0 })

function take_off(player: Player, id: Num): void {
  const weapon = weapon_of(player, id)
  const wearer = weapon && spirit_of(player, weapon.mid)
  if (wearer) wearer.elf_weapon_id = 0
  if (weapon) weapon.mid = 0
}

interface States {
  done: number
  short: number
  silver?: number
  capped?: number
}

/** One step, or as far as her things go. State 0 is an unknown weapon, 1 one at its top. */
const raise = (visit: Visit, id: Num, track: Track, { done, short, silver = short, capped }: States, all = false) => {
  const weapon = weapon_of(visit.player, id)
  if (!weapon) return { state: 0 }
  const ladder = weapon_ladder(weapon.id, track)
  const from = weapon[track]
  if (from >= ladder.top) return { state: 1 }
  if (track === 'talent_star' && from >= talent_cap(weapon)) return { state: capped }
  const target = Math.max(from + 1, all ? reach(ladder, from, {}, stock(visit)).level : 0)
  const cost = ladder.cost(from, target)
  const refusal = pay(visit, cost, { short, too_poor: silver })
  if (refusal) return refusal
  weapon[track] = target
  return { state: done, value: target, ...paid(cost) }
}

export const handlers: Handlers = {
  CS_YAOQI_HC: ({ elf_weapon_id }, visit) => {
    const id = Number(elf_weapon_id)
    const kind = weapon_kind(Number(elf_weapon_id))
    if (!kind || weapon_of(visit.player, id)) return { state: 0 }
    if (!take(visit, kind.unlock_cost)) return { state: 1 }
    menagerie(visit.player).weapons.push({ id, star: 1, level: 1, talent_star: 0, mid: 0 })
    return { state: 2, elf_weapon_id: id }
  },

  CS_YAOQI_USE: ({ elf_weapon_id, user_elf_id }, { player }) => {
    const weapon = weapon_of(player, elf_weapon_id)
    const spirit = spirit_of(player, user_elf_id)
    if (!spirit) return { state: 0 }
    if (!weapon) return { state: 1 }
    if (get_talent(spirit.mid) < ARMED_TALENT) return { state: 2 }
    for (const id of [spirit.elf_weapon_id, weapon.id]) take_off(player, id)
    spirit.elf_weapon_id = weapon.id
    weapon.mid = spirit.id
    return { state: 3, user_elf_id: spirit.id, elf_weapon_id: weapon.id }
  },

  CS_YAOQI_UNUSE({ elf_weapon_id }, { player }) {
    const weapon = weapon_of(player, elf_weapon_id)
    if (!weapon) return { state: 0 }
    if (!weapon.mid) return { state: 1 }
    take_off(player, weapon.id)
    return { state: 2, elf_weapon_id: weapon.id }
  },

  CS_YAOQI_SJ({ elf_weapon_id }, visit) {
    const { value, ...told } = { value: undefined, ...raise(visit, elf_weapon_id, 'level', { short: 2, done: 3 }) }
    return { ...told, jiqi_id: Number(elf_weapon_id), newLevel: value }
  },
  CS_YAOQI_YJSJ({ elf_weapon_id }, visit) {
    const { value, ...told } = {
      value: undefined,
      ...raise(visit, elf_weapon_id, 'level', { short: 2, done: 3 }, true),
    }
    return { ...told, elf_weapon_id: Number(elf_weapon_id), newLevel: value }
  },
  CS_YAOQI_SX({ elf_weapon_id }, visit) {
    const { value, ...told } = { value: undefined, ...raise(visit, elf_weapon_id, 'star', { short: 2, done: 3 }) }
    return { ...told, elf_weapon_id: Number(elf_weapon_id), newStar: value }
  },
  CS_YAOQI_TFSX({ elf_weapon_id }, visit) {
    const states = { capped: 2, short: 3, silver: 4, done: 5 }
    const { value, ...told } = { value: undefined, ...raise(visit, elf_weapon_id, 'talent_star', states) }
    return { ...told, elf_weapon_id: Number(elf_weapon_id), newStar: value }
  },
}
