import { keyed } from '#core/keyed'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { UNCHOSEN } from '#core/tools/packs'

export const LANTERNS = 230
export const SHOW_TABLES = ['LANTERNSHOWCOST', 'LANTERNSHOWAWARD'] as const
/** So many prizes hang on a tree. */
export const PRIZES = 10

/** How she stands with the lanterns of one kind. */
export interface Tree {
  /** Ids of the prizes that she has. */
  won: number[]
  /** Lanterns that she has bought or claimed. */
  got: number
  /** Which of the alternatives the great prize is. */
  chose: number
}

export const new_tree = (): Tree => ({ won: [], got: 0, chose: UNCHOSEN })
export const trees = () => keyed<Tree>()

export const terms_of = (type: number): Row<'LANTERNSHOWCOST'> | undefined =>
  ApiTool.getAPINode('LANTERNSHOWCOST', { act_id: LANTERNS, type })

export const prizes_of = (type: number): readonly Row<'LANTERNSHOWAWARD'>[] =>
  ApiTool.getAPINodes('LANTERNSHOWAWARD', { act_id: LANTERNS, type }) ?? []

const alternatives = ({ award }: Row<'LANTERNSHOWAWARD'>): string[] => award.split('|')
export const has_choice = (row: Row<'LANTERNSHOWAWARD'>): boolean => alternatives(row).length > 1

/** The award text of a prize; nothing before she has chosen one of several. */
export const prize_of = (row: Row<'LANTERNSHOWAWARD'>, chose: number): string | undefined =>
  alternatives(row)[has_choice(row) ? chose : 0]

export const lantern_of = ({ cost }: Row<'LANTERNSHOWCOST'>) => awards.get_cost(cost)

/** Of lanterns that come with payments: how many she has earned, and can claim now. */
export function earned_of(terms: Row<'LANTERNSHOWCOST'>, paid: number, got: number) {
  const price = Number(terms.recharge)
  const earned = price ? Math.min(terms.limit_num, Math.floor(paid / price)) : 0
  return { earned, ready: Math.max(0, earned - got) }
}
