/*
 * Turns the shop rows of an activity, from one shelf or from both, into wares that can be shown
 * and bought.
 */
import { table_act } from '#activity/state/reruns'
import type { Id } from '#core/Main'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Goods } from '#core/tools/wares'

/** What her money buys, and what the event's own things do. */
export enum shelf {
  money = 1,
  things = 2,
}

export type BloodWare = Goods & { id: number; cost: string }

/**
 * When `step_num` holds several parts between bars, the last is the price: '20|15' costs 15.
 */
const ware_of = ({ id, award, number, step_type, step_id, step_num }: Row<'BLOODSHOP'>): BloodWare => ({
  id,
  award,
  cost: `${step_type}#${step_id}#${String(step_num).split('|').at(-1)}`,
  limit: number,
  order: id,
})

export const blood_wares = (act: Id, type?: shelf): BloodWare[] =>
  (ApiTool.getAPINodes('BLOODSHOP', { act_id: table_act(act), ...(type && { type }) }) ?? []).map(ware_of)
