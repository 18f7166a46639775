import { SuitFigure, type SuitShow } from '#wardrobe/common/SuitFigure'
import { kind_of, weapon_look } from '#wardrobe/state/weapon_rules'
import type { Rival } from '../state/rivals'

export const SUIT_NEEDS = [...SuitFigure.NEEDS, 'api.SPACEWEAPON']

/** The suit of space that an opponent wears, if she does, and what she holds. */
export function rival_suit({ suit_id, space_weapon }: Rival): SuitShow | undefined {
  if (!suit_id) return undefined
  const weapon = space_weapon && kind_of(space_weapon.weapon_id)
  return { suit_id, dyes: {}, ...(weapon && { weapon: weapon_look(weapon) }) }
}
