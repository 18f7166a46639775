/*
 * Draws a row of the guild log and builds the request for one fight's details from its id and the
 * war selected in UnionProxy at that moment.
 */
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import type { Fight } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { GuildLogRender } from '#pvp/common/GuildLogRender'

/** A battle in an event of guilds. */
export class UnionPVPLogRender extends GuildLogRender {
  static override readonly S_NAME = 'UnionPVPLogRender'

  protected ask = ({ id }: Fight): Request => ({
    t: OZ_NETS.CS_UNIONPVP_ZBXQ,
    id,
    act_id: retrv('UnionProxy').pvp_act_id,
  })
}
