/*
 * Lists the servers in the activity's `serverList` through the shared alert for zones.
 * `Acty139RankAlert` opens it when there is more than one.
 */
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { ZoneAlert } from '#ui/ranks/ZoneAlert'
import { line_of } from '../state/blood/lines'

/** The servers whose players are ranked together. */
export class Acty178Server extends ZoneAlert<{ act_id: Id }> {
  static override readonly S_NAME = 'Acty178Server'

  protected override readonly label = Lang.xx011
  /**
   * A function, so the list is read when it is asked for and not as the alert is made.
   */
  protected servers = () => line_of(this.adata.act_id).acty_of(this.adata.act_id).serverList
}
