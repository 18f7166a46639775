/** How guardian beasts are won and raised. View, red dot and server share it. */
import { type Cost, or_untold } from '#core/growth/cost'
import { by_exp, by_exp_segments, type Curve, type Feed, type Feeding } from '#core/growth/curve'
import { by_segments, by_steps, type Ladder, NO_LADDER, unlocked_by } from '#core/growth/ladder'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import type { GuardEquipRecord, GuardRecord } from './records'

type Beast = Row<'GUARD'>

/** What GUARDEXP lists: things for levels, for colours and for clothes. */
enum food {
  levels = 1,
  colours = 2,
  clothes = 5,
}

/** From this talent on beasts have clothes, equipment and weapon forms in place of colours. */
export const ARMED = 6

export const COLOURS = [1, 2, 3] as const
export type Colour = (typeof COLOURS)[number]

export const beast_row = (id: unknown): Beast | undefined => ApiTool.getAPINode('GUARD', { id: Number(id) })

const feeds_in = (rows: readonly Row<'GUARDEXP'>[] | undefined): Feed[] =>
  (rows ?? []).map(({ equip, exp }) => ({ id: equip, exp }))

/** A row tells the experience with which its level is complete. */
function levels_of({ id, level_exp_ratio }: Beast): Curve {
  const rows = ApiTool.getAPI('GUARDLEVEL')
  return by_exp(rows.slice(0, -1), (row) => [row.level + 1, (row[`exp${id}`] ?? row.exp) * level_exp_ratio])
}

export const beast_levels = (beast: Beast, exp: number): Feeding => ({
  curve: levels_of(beast),
  feeds: feeds_in(ApiTool.getAPINodes('GUARDEXP', { type: food.levels })),
  exp,
  exact: 'always',
})

/** Star 1 comes with the beast. */
export function beast_stars({ unlock_cost, star_cost }: Beast): Ladder {
  const prices = [unlock_cost, ...String(star_cost).split('@')]
  return by_steps(OZ_COMMON.HP_LEVEL, (star) => prices[star])
}

export function beast_talent_stars({ Talent: talent, Talent2 }: Beast): Ladder {
  const rows = ApiTool.getAPINodes('GUARDTFSTAR', { talent, Talent2 })
  return rows ? by_steps(rows.length - 1, (star) => rows.find((row) => row.star === star)?.cost) : NO_LADDER
}

/** What colours a beast; nothing for one that keeps its own. */
export function dyes_for(guardian_id: number): Feed[] {
  return feeds_in(ApiTool.getAPINodes('GUARDEXP', { type: food.colours, guardian_id }))
}

/** A colour is filled up to level 1, which has to be activated. */
export const beast_colour = (beast: GuardRecord, type: Colour): Feeding => ({
  curve: by_exp_segments(ApiTool.getAPINodes('GUARD_COLOR', { type }) ?? []),
  feeds: dyes_for(beast.id),
  exp: beast[`color_exp${type}`],
  exact: 'always',
})

/** Clothes are fed with what belongs to their place. */
export const feeds_of_cloth = (id: number): Feed[] =>
  feeds_in(ApiTool.getAPINodes('GUARDEXP', { type: food.clothes, guardian_cloth_type: Math.floor(id / 1000) }))

export const cloth_levels = ({ id, quality }: Row<'GUARDCLOTH'>, exp: number): Feeding => ({
  curve: by_exp_segments(ApiTool.getAPINodes('GUARDCLOTHLV', { quality }) ?? []),
  feeds: feeds_of_cloth(id),
  exp,
  exact: 'always',
})

/** A piece of equipment is raised as far as its beast can carry it. */
export function equip_levels(equip_id: number, beast: Beast): Ladder {
  const ladder = by_segments(ApiTool.getAPINodes('BEAST_EQUIP_LVL', { guardian_equip_id: equip_id }) ?? [])
  return { ...ladder, top: Math.min(ladder.top, beast.guardian_equip_level) }
}

/** What an exchange takes, once. */
export const exchange_price = ({ cost }: Row<'BEAST_EQUIP_EXCHANGE'>): Cost => awards.get_award(cost, '#', '|')

/** A row tells the price of leaving its advance. */
export function equip_advances(equip_id: number): Ladder {
  const rows = ApiTool.getAPINodes('BEAST_EQUIP_ADVANCE', { guardian_equip_id: equip_id }) ?? []
  return by_steps(rows.at(-1)?.advance ?? 0, (now) => rows.find(({ advance }) => advance === now)?.equip_cost)
}

/** The line on which a piece of equipment rises by levels, or by advances. */
export function piece_line({ beast_id, equip_id }: GuardEquipRecord, key: 'level' | 'advance'): Ladder {
  const beast = beast_row(beast_id)
  if (key === 'advance') return equip_advances(equip_id)
  return beast ? equip_levels(equip_id, beast) : NO_LADDER
}

export function form_levels(huanhua_id: number): Ladder {
  const form = ApiTool.getAPINode('GUARDIAN_HUANHUA', { id: huanhua_id })
  if (!form) return NO_LADDER
  return unlocked_by(form.unlock_cost, by_segments(ApiTool.getAPINodes('GUARDIAN_HUANHUA_LEVEL', { huanhua_id }) ?? []))
}

/** Another look of a form is unlocked once. */
export const form_look = (id: number): Ladder =>
  by_steps(1, () => ApiTool.getAPINode('DUARDIANYIHUA', { id })?.unlock_cost)

/** Each level and each advance of a secret skill costs the same. Only the server knows where they end. */
export const skill_levels = ({ cost }: Row<'GUARDIAN_SKILL'>): Ladder => by_steps(Infinity, () => or_untold(cost))
export const skill_advances = ({ advance_cost }: Row<'GUARDIAN_SKILL'>): Ladder =>
  by_steps(Infinity, () => or_untold(advance_cost))
