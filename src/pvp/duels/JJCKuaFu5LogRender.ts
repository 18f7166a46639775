import type { Request } from '#core/names/messages'
import type { Fight } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { ArenaLogRender } from '../common/ArenaLogRender'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu5LogRender extends ArenaLogRender {
  static override readonly S_NAME = 'JJCKuaFu5LogRender'

  protected ask = ({ id }: Fight): Request => ({ t: OZ_NETS.CS_KFJJC5_XIANGQING, id, act_id: arena_act.duels })
}
