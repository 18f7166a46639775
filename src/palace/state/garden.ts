/** The buildings of the imperial garden. The server judges by the same rules. */
import type { GardenBuilding } from '#core/names/messages/palace'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { type AwardEntry, awards } from '#core/tools/awards'
import { charm_tier } from '#core/tools/colours'
import { type Kin, lookup } from '#core/tools/lookup'
import { texts } from '#core/tools/texts'
import type { Person } from './records'

export const BUILDINGS = [1, 2, 3, 4] as const
/** One that is not hers yet. */
export const closed = (building: number): GardenBuilding => ({
  building,
  level: 0,
  exp: 0,
  award_num: 0,
  award_time: 0,
})
/** Seconds from one growth to the next, and how many there are in an hour. */
export const GROWTH = 300
const AN_HOUR = 12
const DILIGENCE = 1.5

export const building_row = ({ building: type, level }: Pick<GardenBuilding, 'building' | 'level'>) =>
  ApiTool.getAPINode('YUHUAYUAN', { type, level })

/** Adds what has grown by then. A full building waits for the harvest. */
export function grow(garden: GardenBuilding, now: number): void {
  const row = building_row(garden)
  while (row && garden.award_time && garden.award_time <= now) {
    garden.award_num += row.ratio / AN_HOUR
    garden.award_time = garden.award_num >= row.max_num ? 0 : garden.award_time + GROWTH
  }
}

export const has_room = (garden: GardenBuilding): boolean =>
  garden.award_num < (building_row(garden)?.max_num ?? Number.POSITIVE_INFINITY)

/** From a third of its room on it is worth a visit. */
export function is_ripe(garden: GardenBuilding): boolean {
  const row = building_row(garden)
  return !!row && garden.award_num >= Math.floor(row.max_num / 3)
}

const levels_of = (type: number): readonly Row<'YUHUAYUAN'>[] => ApiTool.getAPINodes('YUHUAYUAN', { type }) ?? []

export function level_at(building: number, exp: number): number {
  const rows = levels_of(building)
  return (rows.find((row) => row.exp > exp) ?? rows.at(-1))?.level ?? 0
}

/** What is missing to its top level. */
export const exp_missing = (building: number, exp: number): number => (levels_of(building).at(-2)?.exp ?? 0) - exp

/** Each building has two blood lines that are at home there. */
const is_at_home = (who: Kin, building: number): boolean => Math.ceil(lookup.get_fz_whq(who) / 2) === building

/** The experience that she brings to a building. */
export function diligence(
  who: Kin & Pick<Person, 'strengthen_level' | 'meili'>,
  building: number,
): { exp: number; favoured: boolean } {
  const level = Math.trunc(who.strengthen_level)
  const exp = ApiTool.getAPINode('SONFLOWER', { level, meili: charm_tier(who.meili) })?.exp ?? 0
  const favoured = is_at_home(who, building)
  return { exp: favoured ? Math.floor(exp * DILIGENCE) : exp, favoured }
}

/** The text that says what she would lose there. */
export function why_too_good({ blood_potential, skill_level }: Pick<Person, 'blood_potential' | 'skill_level'>) {
  if (blood_potential) return 'yhy050'
  return skill_level.some((level) => level > 1) ? 'znskill003' : undefined
}

/** What it costs to call somebody back. */
export const recall_price = (id: number): AwardEntry[] =>
  awards.get_award(ApiTool.getAPINode('YHYUAN', { id })?.repo, '#', '|')

/** Too little of what a building yields, and how to come by it. */
export const lack_text = (flower: number): string =>
  texts.format(Lang.xx017, ApiTool.getItem(flower)?.name ?? '', Lang.yhy000)
