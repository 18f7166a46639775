import type { Row } from '#core/tables/ApiTool'
import { is_elite } from '#stage/state/stage_lines'

/** How she may try to catch the spirit that she has met: the types of ELFPROCESS. */
export enum way {
  sneak = 1,
  fight = 2,
  pay = 3,
  contract = 4,
  shining_contract = 5,
}

/** `OZ_MARK.IN_GUIDE` while she is shown how to catch. */
export const CATCHING_GUIDE = 20

interface Progress {
  tg_stage_id: number
  tg_jying_stage: number
}

/** Has she cleared the stage that opens a target? */
export const has_reached = ({ stageid }: Row<'ELFPROCESSCOST'>, { tg_stage_id, tg_jying_stage }: Progress): boolean =>
  (is_elite(stageid) ? tg_jying_stage : tg_stage_id) >= stageid

/** The blood line, or else the hero, that a target asks for beside its stage. */
export function kin_of({ xt }: Row<'ELFPROCESSCOST'>): { line: number; hero: number } | undefined {
  const [line = 0, hero = 0] = String(xt).split('|').map(Number)
  return xt ? { line, hero } : undefined
}
