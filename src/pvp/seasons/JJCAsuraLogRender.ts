/*
 * Draws one battle of the asura log and works out who won from her side.
 */
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import type { Fight } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { ArenaLogRender } from '../common/ArenaLogRender'
import { arena_act } from '../state/arena_acts'

const ATTACKER_WON = 1

export class JJCAsuraLogRender extends ArenaLogRender {
  static override readonly S_NAME = 'JJCAsuraLogRender'

  protected ask = ({ id }: Fight): Request => ({
    t: OZ_NETS.CS_ASURA_PVPZBXQ,
    id,
    act_id: retrv('Acty2Proxy').check_acty_by_type(arena_act.asura),
  })

  /**
   * The sl of a fight speaks for the attacker, so it is turned round when she defended: sl 1 with
   * defended true gives true !== true, a defeat for her.
   */
  protected override has_won = ({ sl }: Fight, defended: boolean): boolean => (sl === ATTACKER_WON) !== defended
}
