import { LJJY_STAGE_ID } from '#core/names/lists'
import type { Row } from '#core/tables/ApiTool'
import { line_of } from '#stage/state/stage_lines'
import { profile } from './profile'
import { rows } from './rows'
import type { Player } from './World'

export const stage_row = (id: number | string): Row<'STAGE'> | undefined =>
  rows('STAGE').find((row) => row.id === Number(id))

export const has_cleared = (player: Player, id: number): boolean => id <= profile(player)[line_of(id).cleared]

/** Are her level and the normal line far enough for it? */
export const is_open = (player: Player, stage?: Row<'STAGE'>): boolean =>
  !!stage && profile(player).user_lv >= stage.UnlockLevel && has_cleared(player, stage.RequireStage)

/** The newest stage of each line: the first, the next when it is open, or else the last one won. */
export function reached_stages(player: Player): { normal_fb_stage: number; jying_fb_stage: number } {
  const { tg_stage_id, tg_jying_stage } = profile(player)
  const after = (won: number): number => won && won + Number(is_open(player, stage_row(won + 1)))
  return { normal_fb_stage: after(tg_stage_id) || 1, jying_fb_stage: after(tg_jying_stage) || LJJY_STAGE_ID + 1 }
}
