/*
 * Shows two lists of fights for the selected war and asks the server for each by log_ask. The war
 * is fixed when the window is made, so title, lists and requests agree even if another one is
 * selected later.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { members_needed } from '#pvp/common/GuildLogRender'
import { FightLogAlert, type FightLogTab } from '#ui/fights/FightLogAlert'
import { log_ask } from '../state/seasons/asks'
import { war_log } from '../state/seasons/wars'
import { UnionPVPLogRender } from './UnionPVPLogRender'

const union = () => retrv('UnionProxy')

/** Her battles against members of other guilds, and those of her own guild. */
export class UnionPVPLogAlert extends FightLogAlert {
  static override readonly S_NAME: string = 'UnionPVPLogAlert'
  static override readonly oz_support = members_needed
  private readonly act = union().pvp_act_id
  protected readonly title = Tools.format(Lang.uniontrail146, Lang.uniontrail160[this.act])
  protected override readonly renderer = UnionPVPLogRender

  override init_view_by_type(): void {
    super.init_view_by_type()
    // The first tab's list is asked for at once, on opening.
    Tools.cs_data(log_ask(this.act, war_log.own))
  }

  /**
   * Her own fights must stay first: UnionPVP5LogAlert keeps only the first tab.
   */
  protected tabs(): FightLogTab[] {
    const fights = union().war_fights(this.act)
    const [own, guild] = Lang.nwsjjc02
    return [
      { txt: own, list: fights[war_log.own], ask: log_ask(this.act, war_log.own) },
      { txt: guild, list: fights[war_log.guild], ask: log_ask(this.act, war_log.guild) },
    ]
  }
}
