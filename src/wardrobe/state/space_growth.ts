/** How the clothes of space, the skills of their suits, wings and feathers are raised. View, red dot and server share it. */
import { or_untold, type Price } from '#core/growth/cost'
import { by_segments, type Ladder, unlocked_by } from '#core/growth/ladder'
import { limits } from '#core/limits'
import type { Id } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { by_current_row, by_next_row } from './ladders'

/** The highest level of a cloth of space. */
const TOP = 1200

/** Of a cloth of space, or of a wing by the id of its item. The first level is what it takes to win it. */
export const cloth_levels = (id: number): Ladder =>
  is_wing(id)
    ? by_segments(ApiTool.getAPINodes('CLOTHSPACELEVEL', { cloth_type: WINGS[id].type }) ?? [])
    : by_segments(ApiTool.getAPINodes('CLOTHSPACELEVEL', { cloth_id: id }) ?? [], { top: TOP })

/** What a skill of a suit is called: "1001_2" is the second of suit 1001. */
interface SuitSkill {
  skill_id: string
  slot: number
  /** Whose presence opens it; 0 for the suit's own. */
  mid: number
}

export const slot_in = (skill_id: string): number => Number(skill_id.split('_')[1])

/** The suit's own skills, and those that a hero opens. */
export function skills_of({ skill_id, skill_id2 }: Pick<Row<'CLOTH_SUIT_CONFIG'>, 'skill_id' | 'skill_id2'>) {
  const own = String(skill_id).split('|')
  return [...own, ...String(skill_id2).split('|')].filter(Boolean).map((entry): SuitSkill => {
    const [id = '', mid = 0] = entry.split('#')
    return { skill_id: id, slot: slot_in(id), mid: Number(mid) }
  })
}

/** The levels of the open skills of a suit. */
export function open_skills(suit_id: Id, levels: Record<string, number> = {}, has: (mid: number) => unknown) {
  const suit = ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id })
  const open = suit ? skills_of(suit).filter(({ mid }) => !mid || has(mid)) : []
  return Object.fromEntries(open.map(({ skill_id }) => [skill_id, levels[skill_id] ?? 1]))
}

export const skill_rows = (skill_id: string) => ApiTool.getAPINodes('CLOTHSPACESKILL', { skill_id }) ?? []
export const skill_levels = (skill_id: string): Ladder => by_segments(skill_rows(skill_id))

/** Only suits of this quality have skills that advance. */
export const ADVANCING = 3

export function advance_rows(suit_id: Id, skill_id: string) {
  const talent = ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id })?.talent ?? 0
  return ApiTool.getAPINodes('CLOTHSPACEADVANCE', { skill_type: slot_in(skill_id), talent }) ?? []
}
export const skill_advances = (suit_id: Id, skill_id: string): Ladder =>
  by_next_row(advance_rows(suit_id, skill_id), ({ advance, cost }) => [advance, or_untold(cost)])

/** The wings by the id of their item: their kind, the rows of their looks, and their red dot. */
export const WINGS = {
  [OZ_ITEM.spacewing]: { type: OZ_COMMON.SWING, looks: 2, field: 'space_wing', dot: 'cloth_space_wing' },
  [OZ_ITEM.teamwing]: { type: OZ_COMMON.TEAM_SWING, looks: 4, field: 'team_wing', dot: 'cloth_space_teamwing' },
} as const
export type WingId = keyof typeof WINGS
export const WING_IDS = [OZ_ITEM.spacewing, OZ_ITEM.teamwing] as const
export const is_wing = (id: Id): id is WingId => Number(id) in WINGS

export const wing_looks = (id: WingId): readonly Row<'CLOTHSPACESKILL'>[] =>
  ApiTool.getAPINodes('CLOTHSPACESKILL', { type: WINGS[id].looks }) ?? []
/** The look at a level; a wing that she lacks shows its first. */
export const look_at = (id: WingId, level: number): Row<'CLOTHSPACESKILL'> | undefined =>
  wing_looks(id).findLast((row) => row.level <= Math.max(1, level))

/** The co-op wing has colours of its own. */
export const wing_picture = (id: WingId, look: number): string =>
  `${id === OZ_ITEM.teamwing ? 'pairwings' : 'wings'}-${look}_png`

/** The keepsake that the co-op wing follows: from which of its levels on the wing passes which of its own. */
export const WING_KEEPSAKE = 567

/** What holds a wing at a level until the keepsake has grown. */
export const wing_gate = (id: WingId, keepsake: number) =>
  id === OZ_ITEM.teamwing ? limits.wing_gates.find((gate) => keepsake < gate.keepsake) : undefined

export interface Feathers {
  level: number
  advance: number
}

/** The two kinds of feathers by the field of their record. */
export const FEATHERS = { shengyu: 'SPACESHENGYU', zdshengyu: 'ZDSPACESHENGYU' } as const
export type FeatherKind = keyof typeof FEATHERS

const grade_price = ({ advance, equip_cost }: Row<'SPACESHENGYUADVANCE'>): readonly [number, Price] => [
  advance,
  equip_cost,
]

export const feather_grades = (kind: FeatherKind) => ApiTool.getAPI(`${FEATHERS[kind]}ADVANCE`) ?? []
export const feather_lines = {
  level: (kind: FeatherKind): Ladder =>
    unlocked_by(
      ApiTool.getAPINode(FEATHERS[kind], { id: 1 })?.unlock,
      by_segments(ApiTool.getAPI(`${FEATHERS[kind]}LEVEL`) ?? []),
    ),
  /** A grade of the holy feathers is paid by the row that she leaves, one of the co-op feathers by that she reaches. */
  advance: (kind: FeatherKind): Ladder =>
    (kind === 'shengyu' ? by_current_row : by_next_row)(feather_grades(kind), grade_price),
}

const GRADES_A_LOOK = 5
/** The wings that feathers of a grade spread behind her. */
export const feather_look = (advance: number): number => Math.ceil(advance / GRADES_A_LOOK)

/** The co-op feathers share the texts of the holy ones, under their own name. */
export const feather_text = (kind: FeatherKind, text: string): string =>
  kind === 'zdshengyu' ? text.replace(Lang.shengyu16, Lang.shengyu17) : text
