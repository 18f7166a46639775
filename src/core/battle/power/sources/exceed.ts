import { ApiTool, type Row } from '#core/tables/ApiTool'
import { mainAttr } from '../../attr/display'
import type { AttrObject } from '../../attr/keys'
import { get_hero } from '../../lookup'
import type { GrownHero } from '../records'
import { add_to, mixed, sum_of } from './rules'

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

/** The stages that a hero has reached. Each may strengthen it, strengthen all who fight, and do something in battle. */
export const exceed_stages = (exceed_level: number): Row<'HLCYBUFF'>[] =>
  exceed_level > 0 ? ApiTool.getAPI('HLCYBUFF').filter(({ level_advance }) => level_advance <= exceed_level) : []

/** The faster growth, and what its stages add to the hero itself. */
export function exceed_add(hero: Exceeded): AttrObject | undefined {
  const { level, exceed_level } = hero
  if (!exceed_level) return undefined
  return add_to(
    sum_of(exceed_stages(exceed_level), ({ att1 }) => mixed(att1)),
    get_hero_cycz(hero),
    level - 1,
  )
}

/** What the stages of a fighting hero add to all heroes. */
export const shared_exceed_add = (exceed_level: number): AttrObject =>
  sum_of(exceed_stages(exceed_level), ({ att }) => mixed(att))
