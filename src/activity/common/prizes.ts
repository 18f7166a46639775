/*
 * Finds the name and the picture of a prize. Fragments are traced through their EQUIP row and its
 * FragID to the figure that they make up, and anything else falls back to its own item name or
 * picture.
 */
import { item_category, itemtype } from '#core/names/items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { AwardEntry } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'

/** Somebody's fragments; undefined for anything else. */
function fragments({ type, id }: AwardEntry, category: item_category): Row<'EQUIP'> | undefined {
  // Ids are looked up in EQUIP for the item type alone; a prize of another type with the same id
  // must not pass for fragments.
  const item = type === itemtype.ITEM ? ApiTool.getAPINode('EQUIP', { id }) : undefined
  return item?.Category === category ? item : undefined
}

/**
 * A prize that is not a hero's fragments is looked up under id 0.
 */
export const hero_of = (prize: AwardEntry) =>
  ApiTool.getAPINode('HERO', { id: fragments(prize, item_category.shchp)?.FragID ?? 0 })

export const guard_of = (prize: AwardEntry) =>
  ApiTool.getAPINode('GUARD', { id: fragments(prize, item_category.guardhp)?.FragID ?? 0 })

/** Fragments stand for their hero, spirit or guardian beast. */
export function figure_of(prize: AwardEntry): string {
  // A hero goes first, then a guard, then a spirit. A guard with id 3 gives guard3_png.
  const hero = hero_of(prize)
  const guard = guard_of(prize)
  const spirit = fragments(prize, item_category.lyhp)
  if (hero) return Tools.get_mn_res(hero.id, 'lh')
  if (guard) return `guard${guard.id}_png`
  return spirit ? Tools.get_elf_res(spirit.FragID, 'lh') : Tools.get_item_res(prize.type, prize.id)
}

/**
 * Spirit fragments have no lookup of their own here, so they go by their item name.
 */
export const name_of = (prize: AwardEntry): string =>
  hero_of(prize)?.hero_name ?? guard_of(prize)?.name ?? Tools.get_item_name(prize.type, prize.id)
