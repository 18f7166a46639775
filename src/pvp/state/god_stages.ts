/** Stages of an event whose boss and guards rise in level each time they are beaten. For client and server alike. */
import { cal_point_add } from '#core/battle/attr/points'
import { ApiTool } from '#core/tables/ApiTool'
import type { Rows } from '#core/tables/rows/Rows'
import { type AwardEntry, awards } from '#core/tools/awards'

type StageRow = Rows['ACTYSWJGSTAGE']

/** How a player stands with one of them. */
export interface GodStage {
  step_id: number
  /** What they have left, the boss first. */
  blood: readonly number[]
  /** Until then they gather their strength, and nobody can fight them. */
  revive_time: number
}

const HIGHEST_STEP = 50
/** Who was beaten comes back so many seconds later, stronger. */
const RECOVERY = 600

export const stage_row = (act_id: number, stage: number): StageRow | undefined =>
  ApiTool.getAPINode('ACTYSWJGSTAGE', { act_id, stage })
export const stages_of = (act_id: number): readonly StageRow[] => ApiTool.getAPINodes('ACTYSWJGSTAGE', { act_id }) ?? []

/** How strong each of them is, the boss first. */
export const powers = (row: StageRow | undefined, step: number): number[] =>
  String(row?.point ?? '')
    .split('#')
    .map((power) => Number(power) * step)

/** The life that each has while it is unhurt. */
export function stage_lives(act_id: number, stage: number, step: number): number[] {
  const apis = ApiTool.getAPINodes('ACTNIANPOINTADD', { act_id }) ?? []
  return powers(stage_row(act_id, stage), step).map((zl) => Math.round(cal_point_add({ apis, zl }).HP ?? 0))
}

export const first_step = (act_id: number, stage: number): GodStage => ({
  step_id: 1,
  blood: stage_lives(act_id, stage, 1),
  revive_time: 0,
})

export const is_recovering = ({ revive_time }: GodStage, now: number): boolean => revive_time > now
export const is_cleared = ({ step_id, blood }: GodStage): boolean =>
  step_id >= HIGHEST_STEP && blood.every((life) => !life)
/** While they recover, it is still the level that she has beaten. */
export const shown_step = (stage: GodStage, now: number): number => stage.step_id - Number(is_recovering(stage, now))

/** After a battle that has left them these lives; nobody has more than before it. */
export function after_stage(
  act_id: number,
  id: number,
  stage: GodStage,
  left: readonly unknown[],
  now: number,
): { stage: GodStage; beaten: boolean; fallen: number } {
  const blood = stage.blood.map((life, place) => {
    const rest = Number(left[place])
    return rest >= 0 ? Math.min(life, Math.round(rest)) : life
  })
  const fallen = blood.filter((life, place) => place > 0 && !life && stage.blood[place]).length
  const beaten = blood.every((life) => !life)
  if (!beaten || stage.step_id >= HIGHEST_STEP) return { stage: { ...stage, blood }, beaten, fallen }
  const step_id = stage.step_id + 1
  return {
    stage: { step_id, blood: stage_lives(act_id, id, step_id), revive_time: now + RECOVERY },
    beaten,
    fallen,
  }
}

export interface StagePrize {
  points: number
  award: readonly AwardEntry[]
}

const part = (list: number | string, place: number): number => Number(String(list).split('#')[place]) || 0

/** What every battle brings, what the boss does and what each guard does, at that level. */
export function stage_prizes(row: StageRow, step: number): Record<'battle' | 'boss' | 'guard', StagePrize> {
  const things = awards.get_award(row.equip_drop1)
  const grown = (place: number): StagePrize => ({
    points: part(row.jiange_point1, place) + part(row.jiange_point2, place) * (step - 1),
    award: things
      .slice(place, place + 1)
      .map((award) => ({ ...award, num: award.num + part(row.equip_drop2, place) * (step - 1) })),
  })
  return {
    battle: { points: row.jiange_point3, award: awards.get_award(row.equip_drop3) },
    boss: grown(0),
    guard: grown(1),
  }
}
