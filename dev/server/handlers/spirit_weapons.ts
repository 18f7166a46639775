/*
 * Makes the weapons of spirits, puts them on and off, and raises their level, stars and talent. A
 * worn weapon is recorded on both sides: the weapon's mid holds the spirit's id and the spirit's
 * elf_weapon_id holds the weapon's, with 0 for none. Both must change together, which is why
 * wearing and removing share take_off. The raising handlers differ in track, reach and the field
 * names of their answers, and leave the work to raise_weapon.
 */
import { get_talent } from '#core/battle/lookup'
import { reach } from '#core/growth/ladder'
import type { Num } from '#core/names/messages/fields'
import { talent_cap } from '#hero/state/gear/wearing'
import type { Track } from '#hero/state/gear/worn_lines'
import {
  spirit_weapon_growth,
  spirit_weapon_making,
  spirit_weapon_removal,
  spirit_weapon_talent,
  spirit_weapon_wearing,
} from '#spirit/state/outcomes'
import { ARMED_TALENT, weapon_kind, weapon_ladder } from '#spirit/state/weapon_lines'
import type { Handlers, Visit } from '../define'
import { spent_one, stock, take } from '../give'
import { type Raising, raise } from '../raise'
import { menagerie, spirit_of } from '../spirits'
import type { Player } from '../World'

const weapon_of = (player: Player, id: Num) => menagerie(player).weapons.find((weapon) => weapon.id === Number(id))

/**
 * Clears both ends of the link. An id that matches no weapon changes nothing, so callers may pass
 * the 0 of a spirit without one.
 */
function take_off(player: Player, id: Num): void {
  const weapon = weapon_of(player, id)
  const wearer = weapon && spirit_of(player, weapon.mid)
  if (wearer) wearer.elf_weapon_id = 0
  if (weapon) weapon.mid = 0
}

/** One step, or as far as her things go. */
function raise_weapon<State extends number>(
  visit: Visit,
  id: Num,
  track: Track,
  said: Raising<State> & { readonly bad: State },
  all = false,
) {
  const weapon = weapon_of(visit.player, id)
  // This answer has an empty cost because the callers hand cost on to spent_one in every case.
  if (!weapon) return { state: said.bad, cost: [] }
  const ladder = weapon_ladder(weapon.id, track)
  const next = weapon[track] + 1
  // Where her stock does not reach even one step, the target is still the next one: at level 5 it
  // is 6, and raise gets a step that it can refuse.
  const target = all ? Math.max(next, reach(ladder, weapon[track], {}, stock(visit)).level) : next
  // Only talent has a limit beside its ladder, and it is worked out from the weapon itself.
  const cap = track === 'talent_star' ? talent_cap(weapon) : undefined
  return raise(visit, { piece: weapon, track, ladder, cap }, said, target)
}

export const handlers: Handlers = {
  CS_YAOQI_HC: ({ elf_weapon_id }, visit) => {
    const id = Number(elf_weapon_id)
    const kind = weapon_kind(Number(elf_weapon_id))
    // She can have one weapon of each kind, since the kind's number is also the weapon's id and
    // weapon_of finds by it.
    if (!kind || weapon_of(visit.player, id)) return { state: spirit_weapon_making.bad }
    if (!take(visit, kind.unlock_cost)) return { state: spirit_weapon_making.short }
    menagerie(visit.player).weapons.push({ id, star: 1, level: 1, talent_star: 0, mid: 0 })
    return { state: spirit_weapon_making.done, elf_weapon_id: id }
  },

  CS_YAOQI_USE: ({ elf_weapon_id, user_elf_id }, { player }) => {
    const weapon = weapon_of(player, elf_weapon_id)
    const spirit = spirit_of(player, user_elf_id)
    if (!spirit) return { state: spirit_weapon_wearing.bad }
    if (!weapon) return { state: spirit_weapon_wearing.no_weapon }
    if (get_talent(spirit.mid) < ARMED_TALENT) return { state: spirit_weapon_wearing.unfit }
    // Frees both sides first. If spirit 1 wears weapon 7 and spirit 2 wears weapon 8, giving 8 to
    // spirit 1 leaves weapon 7 unworn and spirit 2 bare. Without this an old link would point at a
    // pair that no longer exists.
    for (const id of [spirit.elf_weapon_id, weapon.id]) take_off(player, id)
    spirit.elf_weapon_id = weapon.id
    weapon.mid = spirit.id
    return { state: spirit_weapon_wearing.done, user_elf_id: spirit.id, elf_weapon_id: weapon.id }
  },

  CS_YAOQI_UNUSE({ elf_weapon_id }, { player }) {
    const weapon = weapon_of(player, elf_weapon_id)
    if (!weapon) return { state: spirit_weapon_removal.bad }
    if (!weapon.mid) return { state: spirit_weapon_removal.unworn }
    take_off(player, weapon.id)
    return { state: spirit_weapon_removal.done, elf_weapon_id: weapon.id }
  },

  CS_YAOQI_SJ({ elf_weapon_id }, visit) {
    const { state, level, cost } = raise_weapon(visit, elf_weapon_id, 'level', spirit_weapon_growth)
    // The id goes back as jiqi_id here, while the other three name it elf_weapon_id.
    return { state, jiqi_id: Number(elf_weapon_id), newLevel: level, ...spent_one(cost) }
  },
  CS_YAOQI_YJSJ({ elf_weapon_id }, visit) {
    const { state, level, cost } = raise_weapon(visit, elf_weapon_id, 'level', spirit_weapon_growth, true)
    return { state, elf_weapon_id: Number(elf_weapon_id), newLevel: level, ...spent_one(cost) }
  },
  CS_YAOQI_SX({ elf_weapon_id }, visit) {
    const { state, level, cost } = raise_weapon(visit, elf_weapon_id, 'star', spirit_weapon_growth)
    return { state, elf_weapon_id: Number(elf_weapon_id), newStar: level, ...spent_one(cost) }
  },
  CS_YAOQI_TFSX({ elf_weapon_id }, visit) {
    const { state, level, cost } = raise_weapon(visit, elf_weapon_id, 'talent_star', spirit_weapon_talent)
    return { state, elf_weapon_id: Number(elf_weapon_id), newStar: level, ...spent_one(cost) }
  },
}
