/**
 * The season of day and night as its screens know it, by what the server tells of it. An answer tells only what it is about:
 * all else stays, and what follows from it is reckoned here.
 */
import type { Replies } from '#core/names/messages'
import type { DayNews, SentStage } from '#core/names/messages/arena'
import { day_task } from '../day_rules'
import type { GodStage } from '../god_stages'
import type { Rival } from '../rivals'
import { FIRST_WAVE, told_wave, type WaveRecord } from '../waves'

export interface DaySeason {
  wave: WaveRecord
  /** Fights by day today. */
  pve_num: number
  point: readonly [own: number, guild: number]
  /** Their `state`: 0 or -1 to be beaten, 1 her box is closed, 2 it is empty. */
  rivals: readonly Rival[]
  /** Lists that she has beaten, and those that she has paid for today. */
  step: number
  refresh_num: number
  /** Duels by night. */
  succ: number
  fail: number
  god_point: number
  stages: Readonly<Record<string, GodStage>>
  /** How far she is with the tasks, by what they count, and those that she has claimed. */
  tasks: Readonly<Record<number, number>>
  claimed: readonly number[]
  /** Of the energy for the trials of her gods, today. */
  refills: number
}

export const NOTHING: DaySeason = {
  wave: FIRST_WAVE,
  pve_num: 0,
  point: [0, 0],
  rivals: [],
  step: 0,
  refresh_num: 0,
  succ: 0,
  fail: 0,
  god_point: 0,
  stages: {},
  tasks: {},
  claimed: [],
  refills: 0,
}

/** They are fought in the order of their boxes. */
const in_turn = (rivals: readonly Rival[]): Rival[] => rivals.toSorted((one, other) => one.bx_level - other.bx_level)

const with_task = (season: DaySeason, kind: day_task, num = (season.tasks[kind] ?? 0) + 1): DaySeason => ({
  ...season,
  tasks: { ...season.tasks, [kind]: num },
})

function with_wave(season: DaySeason, { boss_hp = [], ...numbers }: DayNews): DaySeason {
  const told = Object.fromEntries(Object.entries(numbers).filter(([, value]) => value !== null))
  const wave = told_wave(season.wave, boss_hp.length ? { ...told, boss_hp } : told)
  const pve_num = numbers.pve_num ?? season.pve_num
  const refresh_num = numbers.hf_pvp_refresh_num ?? season.refresh_num
  return with_task({ ...season, pve_num, refresh_num, wave }, day_task.rounds, wave.round_num - 1)
}

const with_stage = (season: DaySeason, id: number | string, news: Partial<SentStage>): DaySeason => {
  const { step_id = 1, blood = [], revive_time = 0 } = { ...season.stages[id], ...news }
  const stage = { step_id, blood, revive_time: news.revive_flag === 0 ? 0 : revive_time }
  return { ...season, stages: { ...season.stages, [id]: stage } }
}

/** Her opponents come by themselves. */
export function entered({ rivals }: DaySeason, reply: Replies['SC_KFJJC3_MAIN']): DaySeason {
  const { self_pve, self_pvp, god_data, userStageData = {}, task_data = [], task_award_data = [] } = reply
  const season: DaySeason = {
    ...NOTHING,
    point: [reply.self_point ?? 0, reply.union_point ?? 0],
    rivals,
    step: self_pvp?.step ?? 0,
    succ: self_pvp?.total_success ?? 0,
    fail: self_pvp?.fail_num ?? 0,
    god_point: god_data?.num ?? 0,
    tasks: Object.fromEntries(task_data.map(({ type, num }) => [type, num])),
    claimed: task_award_data,
    refills: reply.buy_num ?? 0,
  }
  return Object.entries(userStageData).reduce(
    (all, [id, stage]) => with_stage(all, id, stage),
    with_wave(season, self_pve ?? {}),
  )
}

/** A battle by day has begun. */
export const begun = (season: DaySeason, { pve_num }: Replies['SC_KFJJC3_PVE']): DaySeason => ({ ...season, pve_num })

/** It is over. */
export function fought(season: DaySeason, reply: Replies['SC_KFJJC3_PVE_JS']): DaySeason {
  const { addPoint = 0, union_point = season.point[1] } = reply
  return { ...with_wave(season, reply), point: [season.point[0] + addPoint, union_point] }
}

/** Quick fights have been fought. */
export const repeated = (season: DaySeason, reply: Replies['SC_KFJJC3_KSTZ']): DaySeason => ({
  ...with_wave({ ...season, pve_num: season.pve_num + reply.num }, reply.update ?? {}),
  point: [reply.self_point ?? season.point[0], reply.union_point ?? season.point[1]],
})

/** Other opponents have come. */
export function renewed(season: DaySeason, reply: Replies['SC_KFJJC3_PVP_SX']): DaySeason {
  const { data, type, step = season.step } = reply
  return { ...season, rivals: in_turn(data), step, refresh_num: season.refresh_num + Number(type > 0) }
}

const with_rival = (season: DaySeason, id: number, state: number): readonly Rival[] =>
  season.rivals.map((rival) => (rival.id === id ? { ...rival, state } : rival))

/** A duel by night is over. */
export const duelled = (season: DaySeason, pvp_id: number, won: boolean): DaySeason =>
  with_task(
    {
      ...season,
      succ: season.succ + Number(won),
      fail: season.fail + Number(!won),
      ...(won && { rivals: with_rival(season, pvp_id, 1) }),
    },
    day_task.duels,
  )

/** She has emptied the box of somebody whom she has beaten. */
export const opened = (season: DaySeason, pvp_id: number): DaySeason => ({
  ...season,
  rivals: with_rival(season, pvp_id, 2),
})

/** There is nobody left whose box she could still win: others are waiting. */
export const are_others_due = ({ rivals }: DaySeason): boolean => rivals.every(({ state }) => state === 2)

/** Her gods have fought the boss of a stage, and may have beaten it. */
export function tried(season: DaySeason, reply: Replies['SC_KFJJC3_PVP2_JS'], beaten: boolean): DaySeason {
  const { stage_id, update = {}, userData } = reply
  const counted = with_task(with_stage(season, stage_id, update), day_task.trials)
  return {
    ...(beaten ? with_task(counted, day_task.gods_beaten) : counted),
    god_point: userData?.num ?? season.god_point,
  }
}

export const claimed = (season: DaySeason, { lq_id }: Replies['SC_KFJJC3_ZYZ']): DaySeason => ({
  ...season,
  claimed: [...season.claimed, ...lq_id],
})
