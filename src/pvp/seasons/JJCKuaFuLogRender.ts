import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import type { Fight } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { ArenaLogRender } from '../common/ArenaLogRender'

/** A battle for a seat in the palaces: her own, or that of somebody in her guild, who is named. */
export class JJCKuaFuLogRender extends ArenaLogRender {
  static override readonly S_NAME = 'JJCKuaFuLogRender'

  protected ask = ({ id }: Fight): Request => ({ t: OZ_NETS.CS_KFJJC_XIANGQING, id })

  protected override note(fight: Fight): string {
    const { user_id, to_id, info } = fight
    const member = info?.user_id === user_id ? to_id : user_id
    const mate = retrv('UnionProxy').union_mlist.find((each) => each.user_id === member)
    return mate?.name ?? super.note(fight)
  }
}
