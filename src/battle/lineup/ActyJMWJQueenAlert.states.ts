/*
 * Openings of the lineup popup for four teams, which differ in cost, tip and member.
 */
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'
import type { Challenge } from '../state/challenges'

/**
 * The inner `param` is the popup's own opening, the outer one belongs to `member`.
 */
const before = (param: Challenge, who = 'm1') => member('ActyJMWJQueenAlert', { who, param: { param } })
const cost = { type: itemtype.ITEM, id: 901, num: 1 }

/**
 * `free: 2` shows the free tries in place of the price.
 */
export const states: States = {
  boss: before({ team_id: lingyao_team.nianshou, id: 1, cost, tip_tf: '首领每回合都会变强，伤害越高，奖励越多' }),
  preview: before({ team_id: lingyao_team.ghDungoen, id: 1 }),
  assisted: before({ team_id: lingyao_team.kfjjcpve, id: 1, cost: { ...cost, free: 2 } }, 'top1'),
  side_story: before({ team_id: lingyao_team.fwp, id: 1 }),
}
