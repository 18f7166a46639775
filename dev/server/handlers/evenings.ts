import {
  DAYS,
  EVENINGS,
  type EveningCounts,
  evening_awards,
  evening_box,
  evening_points,
  evening_standing,
  evening_task,
} from '#activity/state/evenings/rules'
import { acty_type } from '#core/names/activity'
import { acty_jindu } from '#core/names/player'
import { type Held, per_run, type Run, run_of } from '../calendar'
import { claim } from '../claims'
import { deeds } from '../deeds'
import type { Handlers, Visit } from '../define'
import { thing_text } from '../give'
import { household } from '../household'
import { profile } from '../profile'
import { rows } from '../rows'
import { best_place } from './classic_arenas'
import { heroes } from './heroes'
import { wardrobe } from './wardrobe'

export const runs: Run[] = [
  {
    act_id: EVENINGS,
    name: '七夜灯',
    text: '灯匠扎一盏灯，七夜方成',
    kind: acty_type.xianshi,
    banner: 8,
    days: DAYS,
    level: 10,
  },
]

const kept = per_run('evenings', () => ({ claimed: [] as number[], boxes: [] as number[] }))
const run_now = (visit: Visit): Held | undefined => run_of(visit, EVENINGS * 100)

/** How many reach each level. */
function at_least(levels: readonly number[]): Record<number, number> {
  const counts: Record<number, number> = {}
  for (const level of levels) for (let each = 1; each <= level; each++) counts[each] = (counts[each] ?? 0) + 1
  return counts
}

function counts_of({ player }: Visit, run: Held): EveningCounts {
  const { user_lv, tg_stage_id, tg_jying_stage } = profile(player)
  const own = heroes(player)
  const clothes: Record<number, number> = {}
  for (const { cloth_id } of wardrobe(player).clothes) {
    const level = rows('CLOTH').find(({ id }) => id === cloth_id)?.level ?? 0
    clothes[level] = (clothes[level] ?? 0) + 1
  }
  return {
    [acty_jindu.level]: user_lv,
    [acty_jindu.stage1]: tg_stage_id,
    [acty_jindu.stage2]: tg_jying_stage,
    [acty_jindu.quality]: at_least(own.map(({ quality }) => Number(quality))),
    [acty_jindu.star]: at_least(own.map(({ star }) => Number(star))),
    [acty_jindu.paiming]: best_place(player),
    [acty_jindu.challenge]: deeds(player, 'jjc', run.start),
    [acty_jindu.hz]: deeds(player, 'birth', run.start),
    [acty_jindu.mn]: household(player).consorts.length,
    [acty_jindu.heart]: clothes,
    [acty_jindu.nichang]: deeds(player, 'ncg_pick', run.start),
  }
}

export const handlers: Handlers = {
  CS_HUYAO_MAIN(_, visit) {
    const run = run_now(visit)
    if (!run) return {}
    return { res: Math.max(0, run.end - visit.now), lq: kept(run).claimed, jindu_lq: kept(run).boxes }
  },

  CS_HUYAO_JINDU(_, visit) {
    const run = run_now(visit)
    return run ? { state: 1, data: counts_of(visit, run) } : { state: 0 }
  },

  CS_HUYAO_DAY_DATA({ kaiqi }, visit) {
    const run = run_now(visit)
    const day = Number(kaiqi)
    return run?.running && day >= 1 && day <= run.day ? { state: 1, kaiqi: day } : { state: 0 }
  },

  CS_HUYAO_DAY_AWARD({ act_id }, visit) {
    const run = run_now(visit)
    const task = rows('ACTHUYAOTASK').find(({ id }) => id === Number(act_id))
    const day = Number(rows('ACTHUYAO').find(({ id }) => id === task?.type)?.kaiqi)
    if (!run?.running || !task || !(day <= run.day)) return { state: evening_task.bad }
    const { claimed } = kept(run)
    const award = evening_awards(task).map(thing_text).join('|')
    const ladder = [{ ...evening_standing(task, counts_of(visit, run), claimed), id: task.id, award }]
    const { outcome } = claim(visit, ladder, claimed, task.id)
    return { state: evening_task[outcome], act_id: task.id }
  },

  CS_HUYAO_BOX_AWARD({ type }, visit) {
    const run = run_now(visit)
    if (!run?.running) return { state: evening_box.over }
    const { claimed, boxes } = kept(run)
    const now = evening_points(claimed)
    const ladder = rows('ACTHUYAOAWARD').map(({ id, jindu, awards }) => ({ id, award: awards, now, need: jindu }))
    const { outcome } = claim(visit, ladder, boxes, type)
    return { state: evening_box[outcome], type: Number(type) }
  },
}
