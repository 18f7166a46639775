import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { FightLogAlert, type FightLogTab } from '#ui/fights/FightLogAlert'
import { UnionPVPLogRender } from './UnionPVPLogRender'

const union = () => retrv('UnionProxy')

/** Her battles against members of other guilds, and those of her own guild. */
export class UnionPVPLogAlert extends FightLogAlert {
  static override readonly S_NAME: string = 'UnionPVPLogAlert'
  static override readonly oz_support = () => [`data.${OZ_NETS.CS_UNIONPVP_ZB}`]
  static override get oz_params() {
    return { [OZ_NETS.CS_UNIONPVP_ZB]: { act_id: union().pvp_act_id } }
  }

  private readonly act = union().pvp_act_id
  protected readonly title = Tools.format(Lang.uniontrail146, Lang.uniontrail160[this.act])
  protected override readonly renderer = UnionPVPLogRender

  protected tabs(): FightLogTab[] {
    const { own, guild } = union().war_fights(this.act)
    const [hers, theirs] = Lang.nwsjjc02
    return [
      { txt: hers, list: own },
      { txt: theirs, list: guild },
    ]
  }
}
