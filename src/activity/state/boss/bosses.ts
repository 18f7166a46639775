import type { Id } from '#core/Main'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import type { Standing } from '#core/tools/claims'

/** The events in which everybody fights one boss. */
export const BOSS_ACTS: readonly number[] = [155, 156, 183, 187, 193]

/** What is counted for achievements. */
export enum feat {
  damage = 1,
  fights = 2,
}

/** Of a challenge item, in zijin. */
export const TRY_PRICE = 50

/** For these the tries come from treasures, and are not sold. */
export const FROM_TREASURES: readonly number[] = [183, 187]

const RULES: Readonly<Record<string, string>> = { 155: 'JinJingguardian', 156: 'Phoenixguardian' }
export const rules_of = (act: Id): string => RULES[act] ?? `challenge${act}`

export const boss_of = (act: Id): Row<'JMWJTEXT'> | undefined => ApiTool.getAPINode('JMWJTEXT', { act_id: Number(act) })

/** The item that a challenge takes, where it takes one; today's free ones come first. */
export function ticket_of(act: Id): number {
  const row = ApiTool.getAPINode('JMWJEQUIP', { act_id: Number(act) })
  return row ? awards.get_cost(row.cost).id : 0
}

/** How many of them she may buy a day. */
export const tries_limit = (act: Id, vip: number): number =>
  ApiTool.getAPINode('BLOODVIP', { act_id: Number(act), vip })?.guardian_buy_num ?? 0

/** How she stands with a boss. */
interface BossFeats {
  actboss_total_damage: number
  actboss_total_num: number
  actboss_award_lq: readonly number[]
}

export type Achievement = Row<'ACTBOSSACHIEVEMENT'> & Standing

export const achievements_of = (act: Id, type: feat, feats: BossFeats): Achievement[] =>
  (ApiTool.getAPINodes('ACTBOSSACHIEVEMENT', { act_id: Number(act), type }) ?? []).map((row) => ({
    ...row,
    now: type === feat.damage ? feats.actboss_total_damage : feats.actboss_total_num,
    need: row.num,
    done: feats.actboss_award_lq.includes(row.id),
  }))
