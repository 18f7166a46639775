/** What the clothes of guardian beasts ask for before they can be unlocked. */
import { type Cost, items } from '#core/growth/cost'
import type { Row } from '#core/tables/ApiTool'
import type { GuardClothRecord, GuardRecord } from './records'

/** Kind of a condition > what a beast has of it. */
const REACHED: Readonly<Record<string, (beast: GuardRecord) => number>> = {
  1: ({ level }) => level,
  2: ({ star }) => star,
  3: ({ color_lv1 }) => color_lv1,
  4: ({ color_lv2 }) => color_lv2,
  5: ({ color_lv3 }) => color_lv3,
}
/** The condition that counts the clothes of a beast, of which one always has the first. */
const CLOTHES = '7'

/** Does a beast meet conditions such as "1#10|2#3"? */
export function meets(beast: GuardRecord, conditions: string, clothes: readonly GuardClothRecord[]): boolean {
  return conditions.split('|').every((condition) => {
    const [kind = '', ...numbers] = condition.split('#')
    const owner = Number(numbers[0])
    const reached =
      kind === CLOTHES ? clothes.filter((cloth) => cloth.beast_id === owner).length + 1 : REACHED[kind]?.(beast)
    return Number(numbers.at(-1)) <= (reached ?? 0)
  })
}

/** Clothes that no beast has to earn are made of fragments: their condition is "kind#type#id#number". */
export function cloth_price({ guardian_need, unlock_need }: Row<'GUARDCLOTH'>): Cost {
  const [, , id = 0, num] = unlock_need.split('#')
  return guardian_need ? [] : [items(id, Number(num))]
}
