/*
 * Puts the bonds of beasts and heroes into the form that a page of stages takes. Whether a bond is
 * reached is decided by the power sources from her records; here it only becomes a text, a hint
 * and a place of 0 or 1.
 */
import { beast_bonds, get_beast_hl, hero_bonds } from '#core/battle/power/sources/space'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import type { Stage } from '#ui/growth/StagesUI'

/** Reached bonds stand at 0, the others at 1: they go by more than one number. */
const at = (reached: boolean): number => Number(!reached)

/** "1#20|3#1" in words. */
const told = (effect: Cell): string =>
  String(effect)
    .split('|')
    .map((entry) => {
      // For the example above, kind 1 is filled with 20 and kind 3 with 1, each into its own
      // pattern.
      const [kind = '', value] = entry.split('#')
      return Tools.format(Lang.beast_bond_effects[kind], value)
    })
    .join('，')

/**
 * The type counts from 1 and the lists in Lang from 0, hence type - 1. Bonds are numbered by their
 * place, so the first is 1.
 */
const beast_bonds_of = (type: 1 | 2): Stage[] =>
  beast_bonds(get_beast_hl(retrv('ClothesProxy').space_beast), type).map(({ needs, effect, reached }, place) => {
    const named = needs.map(([id, need]) =>
      Tools.format(Lang.beast_bond_needs[type - 1], Tools.get_beast_name(id), need),
    )
    const hint = Tools.format(Lang.beast_bond_names[type - 1], place + 1)
    return { at: at(reached), text: `${named.join('、')}：\n${told(effect)}`, hint }
  })

/** What the levels and the talent stars of all beasts open. */
export const all_beast_bonds = (): Stage[] => [...beast_bonds_of(1), ...beast_bonds_of(2)]

export const all_hero_bonds = (): Stage[] =>
  hero_bonds(retrv('ClothesProxy').space_hero).map(({ need, percent, reached }) => ({
    at: at(reached),
    text: Tools.format(Lang.hero_bond_effect, percent),
    hint: Tools.format(Lang.hero_bond_need, need),
  }))
