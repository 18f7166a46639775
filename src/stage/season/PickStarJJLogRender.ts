/*
 * Builds two requests from a logged fight, both tied to TOWER_SEASON: one by the fight's id, the
 * other for the details of its opponent.
 */
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import type { Fight } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { ArenaLogRender } from '#pvp/common/ArenaLogRender'
import { TOWER_SEASON } from '../state/season_rules'

export class PickStarJJLogRender extends ArenaLogRender {
  static override readonly S_NAME = 'PickStarJJLogRender'

  protected ask = ({ id }: Fight): Request => ({ t: OZ_NETS.CS_TOWER_JJ_ZBXQ, id, act_id: TOWER_SEASON })

  protected override head = (fight: Fight) => (): void => {
    const { info, rank, type } = fight
    if (!info) return
    // cur_enemy is set before the request goes out, because PickStarDetailAlert reads it while it
    // is being built.
    retrv('PickStarProxy').cur_enemy = { ...info, fuchou: false, rank, type }
    Tools.cs_data({ t: OZ_NETS.CS_TOWER_JJ_INFO, to_id: this.other_id(fight), act_id: TOWER_SEASON })
  }
}
