/** Awards for the days of the anniversary, for nobles and for who has paid. */
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Standing } from '#core/tools/claims'

/** How far she has come. */
export interface PassFeats {
  /** The day of the event. */
  day: number
  vip: number
  paid: number
  claimed: readonly number[]
}

export type PassDay = Row<'ZNQZNXL'> & Omit<Standing, 'way'>

export const pass_days = ({ day, vip, paid, claimed }: PassFeats): PassDay[] =>
  ApiTool.getAPI('ZNQZNXL').map((row) => ({
    ...row,
    reached: row.day <= day && vip >= row.vip && paid >= row.step,
    done: claimed.includes(row.id),
  }))
