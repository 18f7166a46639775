/*
 * Fits the common invite row to fishing, telling whether a candidate is already busy, what request
 * invites them and which rod they would bring.
 */
import { retrv } from '#core/facade/proxies'
import type { Candidate } from '#core/names/messages/team'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { InviteRender } from '../common/InviteRender'
import { FISHING } from '../state/fishing/rules'

/** Somebody whom she can ask to her pond. */
export class FishYQRender extends InviteRender {
  static override readonly S_NAME = 'FishYQRender'

  protected readonly room = retrv('TeamFishProxy')
  protected readonly label = Lang.room_ask
  protected readonly busy = Lang.teamfish102[1]

  protected is_busy({ fishing }: Candidate): boolean {
    return !!fishing
  }

  protected ask({ user_id }: Candidate) {
    return { t: OZ_NETS.CS_ZDDY_INVITE, to_id: user_id, act_id: FISHING }
  }

  protected brings({ fish_equip_id }: Candidate) {
    // A candidate without a rod id is looked up as 0; when no row is found the result is empty and
    // carries no line. The colour index is one above the quality, so quality 3 uses colour 4.
    const rod = ApiTool.getAPINode('FISHEQUIP', { id: fish_equip_id ?? 0 })
    return rod ? { line: Tools.setStrColor(Lang.teamfish018, [rod.name], [Tools.cal_item_cor(rod.quality + 1)]) } : {}
  }
}
