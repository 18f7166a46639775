import type { Group } from '#engine/display/Group'
import type { Avatar } from '#ui/clothes/Avatar'
import { SUIT_FIGURE, SuitFigure, type SuitShow } from '#wardrobe/common/SuitFigure'
import { kind_of, weapon_look } from '#wardrobe/state/weapon_rules'
import type { Rival } from '../state/rivals'

export const SUIT_NEEDS = [...SuitFigure.NEEDS, 'api.SPACEWEAPON']

/** The suit of space that an opponent wears, if she does, and what she holds. */
export function rival_suit({ suit_id, space_weapon }: Rival): SuitShow | undefined {
  if (!suit_id) return undefined
  const weapon = space_weapon && kind_of(space_weapon.weapon_id)
  return { suit_id, dyes: {}, ...(weapon && { weapon: weapon_look(weapon) }) }
}

/** Whoever wears a suit stands in that place, as tall as the figure in clothes that she takes the place of. */
export function draw_suit(place: Group, figure: Avatar, suit: SuitShow | undefined): void {
  place.visible = !!suit
  figure.visible = !suit
  if (!suit) return
  const suited = place.children.find((child) => child instanceof SuitFigure) ?? place.addChild(new SuitFigure())
  suited.scaleX = suited.scaleY = figure.tall / SUIT_FIGURE
  suited.alpha = figure.alpha
  suited.show(suit)
}
