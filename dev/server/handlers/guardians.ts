/** The guardian beasts that a player owns, with all that they wear and carry. */
import {
  type GuardClothRecord,
  type GuardEquipRecord,
  type GuardRecord,
  new_guardian,
  type WeaponFormRecord,
} from '#stage/state/guardians/records'
import { starting } from '../accounts'
import { profile } from '../profile'
import { corner, type Player } from '../World'

interface Menagerie {
  beasts: GuardRecord[]
  clothes: GuardClothRecord[]
  forms: WeaponFormRecord[]
  equipment: GuardEquipRecord[]
}

/** With whom a role begins. She has raised them as she has grown, and the last one assists her. */
const OWNED = { fresh: [], played: [1], veteran: [2, 1, 3], top: [1, 2, 3, 4, 6, 7, 9, 10] }
const HIGHEST = 60

function raised(player: Player, ids: readonly number[]): GuardRecord[] {
  const { user_lv } = profile(player)
  return ids.map((id, place) => ({
    ...new_guardian(id),
    level: Math.min(HIGHEST - 10, Math.ceil(user_lv / 2)),
    star: 1 + Math.floor(user_lv / 30),
    is_assist: Number(place === ids.length - 1),
  }))
}

export const guardians = corner('guardians', (player): Menagerie => {
  const ids = starting<readonly number[]>(player, OWNED)
  return { beasts: raised(player, ids), clothes: [], forms: [], equipment: [] }
})

/** As combat data name them. */
export function guardian_side(player: Player) {
  const { beasts, clothes, forms, equipment } = guardians(player)
  return {
    guard_info: beasts,
    beast_cloth_info: clothes,
    beastHuanhuaData: forms,
    beast_eqiup_infos: equipment,
  }
}
