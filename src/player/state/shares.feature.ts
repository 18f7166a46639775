import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import type { Told } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { share_event, share_gift } from './outcomes'

/** Something happened that she may tell others of: a sign hangs over its screens until it is over. */
function begin_share_event({ id, sj_id, shilian_notice }: Told<'SC_WB_SJ_SHARE'>): void {
  if (shilian_notice) retrv('UnionProxy').utl_notice = shilian_notice
  if (!id || !sj_id) return
  const data = retrv('DataProxy')
  data.wbshare_info[id] = sj_id
  data.check_wbshare_info(id)
}

/** She has shared it, or closed it: one that fades is over. */
function end_share_event(): void {
  const data = retrv('DataProxy')
  const id = data.cur_share_info?.id
  if (id === undefined) return
  if (Number(ApiTool.getAPINode('WBSHARESJ', { id })?.fade) === 0) data.wbshare_info[id] = undefined
  data.check_wbshare_info(id)
}

/** Whom she has told of the game may come as her guest: the event of invitations says how far she is. */
function told_others(): void {
  if (!retrv('Acty2Proxy').yqth_info) return
  for (const t of [OZ_NETS.CS_YQTH_MAIN, OZ_NETS.CS_YBNL_MAIN]) fronts.cs_data({ t, skip: true })
}

export const feature: Feature = {
  command: {
    [OZ_NETS.SC_WB_YBNL_LQ]: answer<'SC_WB_YBNL_LQ'>({
      [share_gift.twice]: ['wbshare01', told_others],
      other: told_others,
    }),
    [OZ_NETS.SC_DY_JIBAN]: answer<'SC_DY_JIBAN'>({ [share_gift.twice]: 'wbshare01', [share_gift.done]: null }),
    [OZ_NETS.SC_WB_SJ_SHARE]: begin_share_event,
    [OZ_NETS.SC_WB_SJ_SHARE_LQ]: answer<'SC_WB_SJ_SHARE_LQ'>({
      [share_event.bad]: 'err01',
      [share_event.over]: 'p0014',
      [share_event.twice]: 'wbshare01',
      [share_event.done]: end_share_event,
      [share_event.declined]: end_share_event,
      other: 'p0007',
    }),
  },
}
