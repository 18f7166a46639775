/** What an activity of the blood lines gives for coming, paying, drawing and reading. Views, red dots and server share it. */
import { table_act } from '#activity/state/reruns'
import type { Id } from '#core/Main'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Standing } from '#core/tools/claims'

/** How far she has come in an activity. */
export interface Feats {
  readonly act_id: number
  point: number
  /** From 1; 0 where there are none. */
  phase: number
  /** Points that open chapters. */
  hhPoint: number
  /** Chapters whose award she has. */
  boxes_id: readonly number[]
  /** The day of the run, what she has paid in it, and awards of its days that she has. */
  sign_day: number
  sign_pay: number
  sign_lq: readonly number[]
  /** By hero: how often she was drawn; and all draws. */
  heroNum: Readonly<Record<number, number>>
  total_pick_num: readonly number[]
  heroLq: readonly number[]
  chengjiu_ylq: readonly number[]
  /** Days on which she came, and their awards that she has. */
  dayNum: number
  lxdl_lq: readonly number[]
}

type With<T> = T & Omit<Standing, 'way'>

/** Of a festival: its chapters open with what her play brings, one after another. */
export const FESTIVALS = [71, 72]
export const is_festival = (act: Id): boolean => FESTIVALS.includes(Number(act))

export type Chapter = With<Row<'ACTAVGAWARD'>> & {
  /** An earlier one has to be read first. */
  barred: boolean
}

/** Chapter 0 is told when she comes. */
export const chapters_of = ({ act_id, phase, hhPoint, boxes_id }: Feats): Chapter[] =>
  (ApiTool.getAPINodes('ACTAVGAWARD', { act_id }) ?? []).map((row, place, rows) => {
    const before = rows[place - 1]
    const barred = is_festival(act_id) && !!before && !boxes_id.includes(before.chapter)
    const reached = is_festival(act_id) ? hhPoint >= row.unlock_value : phase >= row.chapter
    return { ...row, barred, reached: reached && !barred, done: boxes_id.includes(row.chapter) }
  })

/** Those that the page of the story lists. */
export const listed_chapters = (feats: Feats): Chapter[] => chapters_of(feats).filter(({ chapter }) => chapter > 0)

export type SignDay = With<Row<'ACTY97SIGN'>>

/** Each day has an award for everybody, or for nobles and for who has paid so much. */
export function sign_days({ act_id, sign_day, sign_pay, sign_lq }: Feats, vip: number): SignDay[] {
  const table = act_id === 78 ? 'ACTY78SIGN' : 'ACTY97SIGN'
  const rows = ApiTool.getAPINodes(table, { act_id: table_act(act_id) }) ?? []
  return rows.map((row) => ({
    type: 0,
    ...row,
    reached: row.day <= sign_day && vip >= row.vip && sign_pay >= row.step,
    done: sign_lq.includes(row.id),
  }))
}

export type HeroFeat = With<Row<'ACTY154CHENGJIU'>>

/** For heroes drawn, or all draws. */
export const hero_feats = ({ act_id, heroNum, total_pick_num, heroLq }: Feats): HeroFeat[] =>
  (ApiTool.getAPINodes('ACTY154CHENGJIU', { act_id: table_act(act_id) }) ?? []).map((row) => ({
    ...row,
    now: row.hero_id ? (heroNum[row.hero_id] ?? 0) : total_pick_num.reduce((sum, draws) => sum + draws, 0),
    need: row.num,
    done: heroLq.includes(row.id),
  }))

type PointFeat = With<Row<'ACTY82CHENGJIU'>>

export const point_feats = ({ act_id, point, chengjiu_ylq }: Feats): PointFeat[] =>
  (ApiTool.getAPINodes('ACTY82CHENGJIU', { act_id: table_act(act_id) }) ?? []).map((row) => ({
    ...row,
    now: point,
    need: row.achievement,
    done: chengjiu_ylq.includes(row.id),
  }))

export type StreakDay = With<Row<'NEWBLOODBOSSDAILY'>>

/** The award of a day opens at an hour of its own. */
export const streak_days = ({ act_id, dayNum, lxdl_lq }: Feats, hour: number): StreakDay[] =>
  (ApiTool.getAPINodes('NEWBLOODBOSSDAILY', { act_id: table_act(act_id) }) ?? []).map((row) => ({
    ...row,
    reached: row.day < dayNum || (row.day === dayNum && row.type <= hour),
    done: lxdl_lq.includes(row.id),
  }))
