/*
 * Draws one battle of the day_and_night log.
 */
import type { Request } from '#core/names/messages'
import type { Fight } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { ArenaLogRender } from '../common/ArenaLogRender'

const SHE_WON = 1

export class JJCKuaFu3LogRender extends ArenaLogRender {
  static override readonly S_NAME = 'JJCKuaFu3LogRender'

  protected ask = ({ id }: Fight): Request => ({ t: OZ_NETS.CS_KFJJC3_PVPZBXQ, id })
  /**
   * Here sl already speaks for her, so unlike in the asura log it does not matter who attacked.
   */
  protected override has_won = ({ sl }: Fight): boolean => sl === SHE_WON
}
