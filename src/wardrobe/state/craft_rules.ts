import { item, type Price, sum } from '#core/growth/cost'
import { ApiTool, type Row } from '#core/tables/ApiTool'

export type Recipe = Row<'CLOTHZHIZUO'>

/** What somebody has reached. */
export interface Maker {
  level: number
  vip: number
  /** By the ids of the table: does she have the hero, and how many stars has the hero's keepsake? */
  has_hero(id: number): boolean
  keepsake_stars(id: number): number
}

export enum demand {
  none = 0,
  level = 1,
  vip = 2,
  hero = 3,
  keepsake = 4,
}

interface Demand {
  kind: demand
  value: number
  stars: number
}

/** A recipe asks for them all: "1|16#3|136". */
export const demands_of = ({ require }: Recipe): Demand[] =>
  String(require)
    .split('#')
    .map((text) => {
      const [kind = 0, value = 0, stars = 0] = text.split('|').map(Number)
      return { kind, value, stars }
    })

const MET: Record<demand, (maker: Maker, asked: Demand) => boolean> = {
  [demand.none]: () => true,
  [demand.level]: ({ level }, { value }) => level >= value,
  [demand.vip]: ({ vip }, { value }) => vip >= value,
  [demand.hero]: (maker, { value }) => maker.has_hero(value),
  [demand.keepsake]: (maker, { value, stars }) => maker.has_hero(value) && maker.keepsake_stars(value) >= stars,
}

export const may_make = (recipe: Recipe, maker: Maker): boolean =>
  demands_of(recipe).every((asked) => MET[asked.kind]?.(maker, asked))

/** The first free place ends the list. */
export function materials_of({ cailiao1, num1, cailiao2, num2, cailiao3, num3 }: Recipe): Price {
  const all = [item(cailiao1, num1), item(cailiao2, num2), item(cailiao3, num3)]
  const end = all.findIndex(({ id }) => !id)
  return sum(end < 0 ? all : all.slice(0, end))
}

export const recipe_of = (cloth_id: number): Recipe | undefined => ApiTool.getAPINode('CLOTHZHIZUO', { cloth_id })
