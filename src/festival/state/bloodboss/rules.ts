/** The bosses of the blood lines: when each can be fought, and how often. */
import type { Id } from '#core/Main'
import { SWAMP_ACTS } from '#core/names/activity'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { times } from '#core/tools/times'
import { CHOICE_ACT, is_contained } from '../blood/acts'

export type Boss = Row<'JMWJTEXT'>

/** How the bosses of an activity follow each other. */
export enum form {
  /** Each opens the next one. */
  ladder,
  /** Each has its hours. */
  timed,
  /** One swamp after another, whose monsters keep their wounds. */
  purify,
}

const LADDER_ACTS = [82, 92]

/** Not every activity has bosses. */
export function form_of(act: Id): form | undefined {
  if (!bosses_of(act).length) return undefined
  if (LADDER_ACTS.includes(Number(act))) return form.ladder
  return SWAMP_ACTS.includes(Number(act)) ? form.purify : form.timed
}

const REQUESTS = {
  [form.ladder]: {
    info: OZ_NETS.CS_JMWJ_MAIN,
    fight: OZ_NETS.CS_JMWJ_FIGHT,
    result: OZ_NETS.CS_JMWJ_FIGHT_CHECK,
    rank: OZ_NETS.CS_ACTY82_RANK,
  },
  [form.timed]: {
    info: OZ_NETS.CS_HXLJ_MAIN,
    fight: OZ_NETS.CS_HXLJ_FIGHT,
    result: OZ_NETS.CS_HXLJ_FIGHT_CHECK,
    rank: OZ_NETS.CS_ACTY89_RANK,
  },
  [form.purify]: {
    info: OZ_NETS.CS_HXJ_FIGHT,
    fight: undefined,
    result: OZ_NETS.CS_HXJ_FIGHT_CHECK,
    rank: OZ_NETS.CS_ACTY94_RANK,
  },
} as const
const CONTAINED = {
  info: OZ_NETS.CS_139_BOSS,
  fight: OZ_NETS.CS_139_FIGHT,
  result: OZ_NETS.CS_139_FIGHTRES,
  rank: OZ_NETS.CS_139_RANK_BOSS,
} as const

export const requests_of = (act: Id) => (is_contained(act) ? CONTAINED : REQUESTS[form_of(act) ?? form.timed])

export const bosses_of = (act: Id): readonly Boss[] => ApiTool.getAPINodes('JMWJTEXT', { act_id: Number(act) }) ?? []

/** The hours at which a part of the day begins. What was fought for before counts no more. */
const PARTS = [7, 23]
const SUN_AND_MOON = [6, 7, 18, 23]

/** The hour of the server's day. */
export const hour_at = (seconds: number): number => Math.floor((seconds - times.get_hour_time(seconds)) / 3600)

const parts_of = (act: Id): readonly number[] => (Number(act) === CHOICE_ACT ? SUN_AND_MOON : PARTS)

/** The night before the first hour belongs to the last part. */
export function part_of(act: Id, hour: number): number {
  const parts = parts_of(act)
  const part = parts.findLastIndex((start) => hour >= start)
  return part < 0 ? parts.length - 1 : part
}

/** At night they sleep. */
export const is_awake = (hour: number): boolean => hour >= 7 && hour < 23

/** The boss of the sun; the other one is the moon's. */
export const SUN_BOSS = 14
const DUSK = 18

/** Of a ladder: the first whom she has not beaten. */
export function next_boss(act: Id, beaten: readonly number[]): Boss | undefined {
  const bosses = bosses_of(act)
  return bosses.find(({ id }) => !beaten.includes(id)) ?? bosses.at(-1)
}

/** Who is fought at that hour, on that day of the run and in that phase. In a ladder that is the first whom she has not beaten. */
export function boss_at(act: Id, at: { hour: number; day: number; phase: number; beaten?: readonly number[] }): number {
  const bosses = bosses_of(act)
  const turn = Number(act) === CHOICE_ACT ? Number(at.hour >= DUSK) : (at.phase || at.day) - 1
  const boss = form_of(act) === form.ladder ? next_boss(act, at.beaten ?? []) : bosses[turn % bosses.length]
  return boss?.id ?? 0
}

/** The one whose bosses come with the tide. */
export const TIDE = 89

/** Challenges in a part of the day, where each boss has its hours. All others can be fought as often as she likes. */
export const TRIES = 3
/** Does her page know that she has no more? Elsewhere the server says how often she may fight. */
export const counts_tries = (act: Id): boolean => [TIDE, CHOICE_ACT].includes(Number(act))
export const has_tries = (act: Id, used: number): boolean => form_of(act) !== form.timed || used < TRIES

export const MONSTERS = 6
/** Behind the last swamp there is none to purify. */
export const LAST_STAGE = 300
