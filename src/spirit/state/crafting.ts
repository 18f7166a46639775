/** Skill books are copied from a recipe, with lesser books and other things. */
import { type Cost, in_stock, item, type Owned, sum } from '#core/growth/cost'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'

export type Recipe = Row<'ELF_SKILL_CRAFT'>

/** Of the books that are made: a column of EQUIP. */
export enum book_kind {
  passive = 11,
  special = 12,
}

/** First the recipe itself, last the silver. */
export const recipe_cost = ({ cost }: Recipe): Cost => awards.get_award(cost)

export const recipes_of = (kind: book_kind): Recipe[] =>
  ApiTool.getAPI('ELF_SKILL_CRAFT').filter(
    ({ award }) => ApiTool.getItem(awards.get_cost(award).id)?.DebrisCategory === kind,
  )

/** How often the payer can pay that. */
export const times_for = (cost: Cost, owned: Owned = in_stock): number =>
  Math.min(...sum(cost).map((entry) => Math.floor(owned(entry) / entry.num)))

/** The recipes that her loose pages make up, and the pages that go into each. */
export const bindings = (owned: Owned = in_stock): { recipe: number; pages: Cost; times: number }[] =>
  ApiTool.getAPI('ELF_SKILL_CRAFT').flatMap(({ equip_id }) => {
    const row = ApiTool.getAPINode('EQUIPCRAFT', { id: equip_id })
    const pages = row ? sum([item(row.Component1, row.Component1Count)]) : []
    const times = pages.length ? times_for(pages, owned) : 0
    return times ? [{ recipe: equip_id, pages, times }] : []
  })
