import { ApiTool } from '../tables/ApiTool'
import type { Cell } from '../tables/rows/cells'
import { levels } from '../tools/levels'

/** A blessing of the blood-line events: of one hero, or of all under 0. */
export interface Boon {
  type: Cell
  lv: number
  hero?: Cell
}

export interface Choice {
  hero_id: number
  type: number
}

/** The value of a boon at a level, in the unit of its text. */
export function boon_value({ type, lv }: Boon, act_id: Cell): { value: number; text: string } | undefined {
  const row = levels.get_api(ApiTool.getAPINodes('ACTNIANBUFF', { type, act_id }) ?? [], lv, 'min_value')
  if (!row) return undefined
  const missing = Math.max(0, row.max_value - lv)
  const value = (row.add_sum || row.add_sum1) - missing * (row.add || row.add1)
  return { value: row.add_sum > 0 && row.add > 0 ? value / 100 : value, text: row.text1 }
}

export const FULL_BOON = 100

export const general_name = (type: Cell): string =>
  ApiTool.getAPINode('ACTNIANBUFFHERO', { act_id: 0, type })?.name ?? ''

/** Some events name their boons themselves, the others go by the general names. */
export const boon_name = (type: Cell, act_id: Cell): string =>
  ApiTool.getAPINode('ACTNIANBUFFHERO', { act_id, type })?.name ?? general_name(type)

/** The boons that can still grow with these heroes; when all are full the general one. */
export function boon_choices(act_id: Cell, midarr: readonly Cell[], boons: readonly Boon[]): Choice[] {
  const rows = ApiTool.getAPINodes('ACTNIANBUFFHERO', { act_id }) ?? []
  const heroes = new Set(midarr.map(Number))
  const full = (type: number, hero: number): boolean =>
    boons.some((boon) => Number(boon.type) === type && Number(boon.hero) === hero && boon.lv >= FULL_BOON)
  const choices = rows.flatMap(({ type, hero }) =>
    String(hero)
      .split('#')
      .map((mid) => ({ hero_id: Number(mid), type }))
      .filter((choice) => (!choice.hero_id || heroes.has(choice.hero_id)) && !full(type, choice.hero_id)),
  )
  return choices.length || !rows[0] ? choices : [{ hero_id: 0, type: rows[0].type }]
}

const OFFERED = 3

/** Kinds of boons that she may choose from between battles, in the order of `shuffle`; `known` are their levels by kind. */
export function boons_offered(
  act_id: Cell,
  midarr: readonly Cell[],
  known: Readonly<Record<string, number>>,
  shuffle: (kinds: readonly number[]) => number[],
): number[] {
  const chosen = Object.entries(known).map(([type, lv]) => ({ type, lv, hero: 0 }))
  return shuffle(boon_choices(act_id, midarr, chosen).map(({ type }) => type)).slice(0, OFFERED)
}
