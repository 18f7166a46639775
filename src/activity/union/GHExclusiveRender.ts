/*
 * Turns a task of the union's welfare into what a claimable row needs: its standing, prizes, text
 * and the request that claims it. The standing is worked out from the welfare data in the shared
 * event proxy, and its present count also fills the text beside the number required.
 */
import { AppConfig } from '#core/config/AppConfig'
import { channel } from '#core/config/channel'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_TAG } from '#core/names/tags'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import { union_standing } from '../state/union/UnionWelfare'

/** On these channels everybody belongs to the union. */
export const is_union_channel = (): boolean =>
  AppConfig.OZTag === OZ_TAG.PF_WX_GAME || channel.Is_WXG2 || channel.Is_QQG2

/** A task of the union's welfare. */
export class GHExclusiveRender extends ClaimRender<Row<'ACTGUILDTASK'>> {
  static override readonly S_NAME = 'GHExclusiveRender'

  protected override look(task: Row<'ACTGUILDTASK'>): Claimable {
    const { actgh_d } = retrv('Acty2Proxy')
    const standing = union_standing(task, actgh_d, actgh_d.lq)
    // On the union channels, or once she is bound to the union, the claim goes out with flag 0,
    // otherwise with 1.
    const known = is_union_channel() || retrv('GameProxy').is_bind_wxUnion
    return {
      ...standing,
      award: awards.get_award(task.award, '#', '|'),
      text: Tools.format(task.text, standing.now, task.num),
      claim: { t: OZ_NETS.CS_GHACTY_LQ, act_id: task.id, flag: known ? 0 : 1 },
      too_early: Lang.acty_ty010,
    }
  }
}
