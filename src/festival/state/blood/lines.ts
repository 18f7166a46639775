import { type ActyTimeItem, is_running } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { server_clock } from '#core/tools/server_clock'
import { store } from '#core/tools/store'
import { bosses_of, form, form_of, requests_of } from '../bloodboss/rules'
import { type Board, POINTS } from '../bloodgoods/ranks'
import { has_tasks, is_contained } from './acts'

const SINGLE = {
  scene: 'Acty75Screen',
  main: OZ_NETS.CS_ACTY75_MAIN,
  pick: OZ_NETS.CS_ACTY75_PICK,
  drop: OZ_NETS.CS_ACTY75_DROP,
  cloth: OZ_NETS.CS_ACTY75_CLOTH,
  rank: OZ_NETS.CS_ACTY75_RANK,
} as const
/** The lanterns have requests of their own. */
const LANTERN_ACTS = [99, 110, 149]
const LANTERNS = {
  ...SINGLE,
  pick: OZ_NETS.CS_ACTY99_PICK,
  drop: OZ_NETS.CS_ACTY99_DROP,
  rank: OZ_NETS.CS_ACTY99_RANK,
} as const
const CONTAINER = {
  scene: 'Acty139Screen',
  main: OZ_NETS.CS_139_MAIN,
  pick: OZ_NETS.CS_139_PICK,
  drop: OZ_NETS.CS_139_DROP,
  cloth: OZ_NETS.CS_139_CLOTH,
  rank: OZ_NETS.CS_139_RANK_POINT,
} as const

/** Where an activity is shown, and by what it asks. */
export function cs_config(act: Id) {
  if (is_contained(act)) return CONTAINER
  return LANTERN_ACTS.includes(Number(act)) ? LANTERNS : SINGLE
}

/** Claims the award of a day. */
const EARLIEST = 97
export const sign_request = (act: Id) =>
  Number(act) === EARLIEST ? OZ_NETS.CS_ACTY97_SIGN_LQ : OZ_NETS.CS_ACTY99_SIGN_LQ

export function ranking_request(act: Id, { step, boss }: Board): Request {
  const act_id = Number(act)
  if (boss === POINTS) return { t: cs_config(act).rank, act_id, step, boss_id: boss }
  const run = retrv('Acty2Proxy').get_acty(act)
  // One with a record of its own that runs in phases has a ranking of its own for the damage in each.
  if (run && !is_contained(act) && phases_of(run) > 1) return { t: OZ_NETS.CS_ACTY178_RANK, act_id, step }
  // Of a ladder each boss has a ranking, and is named by its row.
  const boss_id = form_of(act) === form.ladder ? (bosses_of(act)[boss - 1]?.id ?? boss) : boss
  return { t: requests_of(act).rank, act_id, step, boss_id }
}

/** Who keeps the activity. An answer belongs to the one that it names, wherever she is by then. */
export const line_of = (act: Id) => retrv(is_contained(act) ? 'Acty139Proxy' : 'Acty75Proxy')

/** Kinds of tasks that need no count of the server's: her VIP level, and her points in the activity. */
const VIP_TASK = 3
const POINT_TASK = 23

/** After any progress: the dots of its tasks, and of its row in the list of activities. */
export function check_dot(act: Id): void {
  const activities = retrv('Acty2Proxy')
  const run = activities.get_acty(act)
  const { point } = line_of(act).acty_of(act)
  if (run && has_tasks(act))
    retrv('Acty146Proxy').count_apart(run.id, { [VIP_TASK]: retrv('GameProxy').user_vip, [POINT_TASK]: point })
  activities.check_act(act)
}

const PHASE = 7 * OZ_COMMON.TIMESTAMP_DAY

export const phases_of = ({ startTime, endTime }: ActyTimeItem): number => Math.ceil((endTime - startTime) / PHASE)

/** When that phase ends. */
export const phase_end = ({ startTime, endTime }: ActyTimeItem, phase: number): number =>
  Math.min(endTime, startTime + phase * PHASE)

/** In which week it is, from 1; the last one stays after its end. */
export const phase_of = (run: ActyTimeItem): number =>
  Math.min(phases_of(run), Math.floor((server_clock.s_time - run.startTime) / PHASE) + 1)

/** The chapter with which an activity begins, or one of its phases, until she has seen it. */
export function due_story(run: ActyTimeItem): { title: string; chapter: number } | undefined {
  const { act_id } = run
  const of_phase = `${act_id}_${phase_of(run)}`
  const key = Lang.acty7532[of_phase] ? of_phase : act_id
  const title = Lang.acty7532[key]
  if (!title || !is_running(run) || !store.check_user_locals(is_contained(act_id) ? `OZ_ACTY${key}` : `OZ_ACTY_${key}`))
    return undefined
  return { title, chapter: key === act_id ? 0 : phase_of(run) }
}
