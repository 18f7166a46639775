/** What the clothes of guardian beasts ask for before they can be unlocked. */
import { meets } from '#core/battle/power/sources/guardian_effects'
import { type Cost, item } from '#core/growth/cost'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { texts } from '#core/tools/texts'
import type { GuardClothRecord, GuardRecord } from './records'

type Cloth = Row<'GUARDCLOTH'>

/** Clothes that no beast has to earn are made of fragments: their condition is "kind#type#id#number". */
export function cloth_price({ guardian_need, unlock_need }: Cloth): Cost {
  const [, , id = 0, num] = unlock_need.split('#')
  return guardian_need ? [] : [item(id, Number(num))]
}

/** Has the beast that these clothes name done what they ask for? */
export function check_guardz_open(
  { guardian_need, unlock_need }: Cloth,
  beasts: readonly GuardRecord[],
  clothes: readonly GuardClothRecord[],
): boolean {
  const needed = beasts.find(({ id }) => id === guardian_need)
  return !guardian_need || (!!needed && meets(needed, unlock_need, clothes))
}

/** What they ask for, in words. */
export function guardz2txt({ guardian_need, unlock_need }: Pick<Cloth, 'guardian_need' | 'unlock_need'>): string {
  const name = ApiTool.getAPINode('GUARD', { id: guardian_need })?.name ?? ''
  const needs = unlock_need.split('|').map((condition) => {
    const [kind = '', ...numbers] = condition.split('#')
    return texts.format(Lang.guard_conditions[kind] ?? '', numbers.at(-1) ?? '')
  })
  return `${name}${needs.join('、')}`
}
