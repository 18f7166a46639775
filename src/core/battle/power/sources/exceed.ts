import { ApiTool } from '#core/tables/ApiTool'
import { mainAttr } from '../../attr/display'
import type { AttrObject } from '../../attr/keys'
import { get_hero } from '../../lookup'
import type { GrownHero } from '../records'
import { add_to, entries, suffixed, sum_of } from './rules'

type Exceeded = Pick<GrownHero, 'mid' | 'level' | 'exceed_level'>

/** The share of its own growth that a hero gains with each exceed level. */
const SHARE = 0.01

export const GROWING = [...mainAttr, 'AttactSpeed'] as const

/** What each level adds to an attribute of that kind of hero. */
export const growth_of = (mid: number, key: (typeof GROWING)[number]): number =>
  Number(String(get_hero(mid)?.[key]).split('|')[1]) || 0

/** What each level adds besides, since the hero has exceeded. */
export const get_hero_cycz = ({ mid, exceed_level = 0 }: Exceeded): AttrObject =>
  Object.fromEntries(mainAttr.map((key) => [key, growth_of(mid, key) * exceed_level * SHARE]))

/** What all its levels have added. */
export function get_lv_add(hero: Exceeded): AttrObject {
  const more = get_hero_cycz(hero)
  return Object.fromEntries(
    mainAttr.map((key) => [key, (growth_of(hero.mid, key) + (more[key] ?? 0)) * (hero.level - 1)]),
  )
}

/** The faster growth, and the effects of the stages that it has reached. */
export function exceed_add(hero: Exceeded): AttrObject | undefined {
  const { level, exceed_level } = hero
  if (!exceed_level) return undefined
  const reached = ApiTool.getAPI('HLCYBUFF').filter(({ level_advance }) => level_advance <= exceed_level)
  return add_to(
    sum_of(reached, ({ att1 }) => suffixed(entries(att1))),
    get_hero_cycz(hero),
    level - 1,
  )
}
