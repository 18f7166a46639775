/*
 * Draws one row of the palaces log on the shared guild row, adding only the request for the
 * details of a fight, made from its id.
 */
import type { Request } from '#core/names/messages'
import type { Fight } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { GuildLogRender } from '../common/GuildLogRender'

/** A battle for a seat in the palaces. */
export class JJCKuaFuLogRender extends GuildLogRender {
  static override readonly S_NAME = 'JJCKuaFuLogRender'

  protected ask = ({ id }: Fight): Request => ({ t: OZ_NETS.CS_KFJJC_XIANGQING, id })
}
