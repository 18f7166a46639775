/** Rankings of the blood lines: by points, and by damage to their bosses. */
import { table_act } from '#activity/state/reruns'
import type { Id } from '#core/Main'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { bosses_of, form, form_of } from '../bloodboss/rules'
import { is_festival } from './feats'

/** `boss`: its place among the bosses, from 1; 0 for the points. */
export interface Board {
  step: number
  boss: number
}

export const POINTS = 0

/** A row that names no phase, or no boss, is for each of them. */
const is_for = (told: number, wanted: number): boolean => !told || told === wanted

export function tiers_of(act: Id, { step, boss }: Board): readonly Row<'BLOODRANK' | 'ACTY82RANK' | 'HHRANK'>[] {
  const act_id = table_act(act)
  if (boss !== POINTS) {
    const all = ApiTool.getAPINodes('ACTY82RANK', { act_id }) ?? []
    return all.filter((tier) => is_for(tier.step, step) && is_for(tier.type, boss))
  }
  if (is_festival(act)) return ApiTool.getAPINodes('HHRANK', { act_id }) ?? []
  return (ApiTool.getAPINodes('BLOODRANK', { act_id }) ?? []).filter((tier) => is_for(tier.step, step))
}

/** Bosses that are ranked apart. Elsewhere all damage counts together. */
export const ranked_bosses = (act: Id): number =>
  form_of(act) === undefined ? 0 : form_of(act) === form.ladder ? bosses_of(act).length : 1

/** Points without which nobody is placed. */
export const entry_points = (act: Id, board: Board): number => {
  const [tier] = tiers_of(act, board)
  return tier && 'energy_requirement' in tier ? tier.energy_requirement : 0
}
