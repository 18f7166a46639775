import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import type { Fight } from '#core/names/messages/arena'
import type { WarFight } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { ArenaLogRender } from '#pvp/common/ArenaLogRender'

/** A battle of hers, or of another member, whose name stands beside it. */
export class UnionPVPLogRender extends ArenaLogRender {
  static override readonly S_NAME = 'UnionPVPLogRender'

  protected ask = ({ id }: Fight): Request => ({
    t: OZ_NETS.CS_UNIONPVP_ZBXQ,
    id,
    act_id: retrv('UnionProxy').pvp_act_id,
  })

  protected override note(fight: WarFight): string {
    return [fight.mate, super.note(fight)].filter(Boolean).join(' · ')
  }
}
