/*
 * Draws a battle of the duel season by the DUELS rules, and asks for its details with the battle's
 * id and the season's act number.
 */
import type { Request } from '#core/names/messages'
import type { Fight } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { DuelLogRender } from '../common/DuelLogRender'
import { DUELS } from '../state/ladder_rules'

export class JJCKuaFu5LogRender extends DuelLogRender {
  static override readonly S_NAME = 'JJCKuaFu5LogRender'

  protected readonly rules = DUELS
  protected ask = ({ id }: Fight): Request => ({ t: OZ_NETS.CS_KFJJC5_XIANGQING, id, act_id: DUELS.arena })
}
