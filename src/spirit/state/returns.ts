/** What is given back for spirits that are consumed. */
import { get_elf } from '#core/battle/lookup'
import { type Cost, item, sum } from '#core/growth/cost'
import { as_items, feeds_of } from '#core/growth/curve'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { talent_ladder } from '#hero/state/star_lines'
import type { ElfRecord } from './record'

type Raised = Pick<ElfRecord, 'mid' | 'exp' | 'star' | 'talent_star' | 'body_exp'>

/** At once. */
export const MOST_REFINED = 5
/** Of their experience, in tenths. */
const SHARE = 7

/** The pieces that its stars are worth. */
const pieces_of = ({ mid, star }: Raised): Cost => [
  item(get_elf(mid)?.equip_id ?? 0, ApiTool.getAPINode('ELFSTAR', { star })?.star_decompose ?? 0),
]

const body_of = ({ body_exp }: Raised): Cost =>
  as_items(body_exp, feeds_of(OZ_COMMON.ELF_BODY_ITEM, OZ_COMMON.ELF_BODY_EXP), Math.ceil)

/** What went into their levels and talent stars: the items in order, then the currencies. */
function training_of(spirits: readonly Raised[]): Cost {
  const exp = spirits.reduce((total, spirit) => total + Math.trunc(spirit.exp), 0)
  const food = feeds_of(OZ_COMMON.LYAOLH_EXP_ITEM, OZ_COMMON.LYAOLH_EXP_NUM)
  const stars = sum(...spirits.map(({ mid, talent_star }) => talent_ladder(mid, true).cost(0, talent_star)))
  const place = ({ type, id }: { type: number; id: number }): number => (type === itemtype.ITEM ? id : Infinity)
  return [...as_items((exp * SHARE) / 10, food, Math.ceil), ...stars.toSorted((a, b) => place(a) - place(b) || 0)]
}

const present = (things: Cost): Cost => things.filter(({ num }) => num > 0)

/** Each spirit's pieces stand by themselves. */
export const refining_returns = (spirits: readonly Raised[]): Cost =>
  present([...spirits.flatMap((spirit) => [...pieces_of(spirit), ...body_of(spirit)]), ...training_of(spirits)])

/** The new spirit has their pieces in it, but none of their training. */
export const fusing_returns = (spirits: readonly Raised[]): Cost =>
  present([...spirits.flatMap(body_of), ...training_of(spirits)])
