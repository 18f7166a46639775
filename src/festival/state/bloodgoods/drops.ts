/** What her play brings in a festival of the blood lines, at most, a day. */
import type { Id } from '#core/Main'
import { ApiTool } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'

/** It opens chapters, and is a coin of the festival's shop. */
export const POINT_ITEM = 90_110
/** It has tables of its own. */
const FIRST_SIGHT = 72

export function drop_limits(act: Id, vip: number): AwardEntry[] {
  const act_id = Number(act)
  if (act_id !== FIRST_SIGHT) return awards.get_award(ApiTool.getAPINode('HHDROP', { vip, act_id })?.award)
  const { drop1 = '', drop2 = '' } = ApiTool.getAPINode('FESTIVALDROP', { vip, act_id }) ?? {}
  return awards.costhb([drop1, drop2].flatMap((text) => awards.get_award(text, '#', '|')))
}

/** How many tokens she may buy a day. */
export function draw_limit(act: Id, vip: number): number | undefined {
  if (Number(act) === FIRST_SIGHT) return ApiTool.getAPINode('FESTIVALVIP', { vip })?.moon_num
  return ApiTool.getAPINodes('HHPICK', { vip })?.[0]?.num
}

/** How many deeds of a day bring something; a festival with tables of its own sets no limit. */
export const deed_limit = (act: Id, vip: number): number | undefined =>
  Number(act) === FIRST_SIGHT ? undefined : ApiTool.getAPINodes('HHPICK', { vip })?.[1]?.num
