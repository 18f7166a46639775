/*
 * Shows two logs of the palaces season side by side, both drawn by JJCKuaFuLogRender. Unlike the
 * logs of the other seasons, each tab brings the request that fetches its list.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { FightLogAlert } from '#ui/fights/FightLogAlert'
import { members_needed } from '../common/GuildLogRender'
import { JJCKuaFuLogRender } from './JJCKuaFuLogRender'

/** Battles for the palaces: her own, and those of her guild. */
export class JJCKuaFuLogAlert extends FightLogAlert {
  static override readonly S_NAME = 'JJCKuaFuLogAlert'
  static override readonly oz_support = members_needed

  protected readonly title = Lang.nwsjjc01
  protected override readonly renderer = JJCKuaFuLogRender

  protected tabs() {
    const { kfjjc_log, kfjjc_union_log } = retrv('JingJiProxy')
    // The order of the labels matters: the first names her own battles, the second those of her
    // guild.
    const [own, guild] = Lang.nwsjjc02
    return [
      { txt: own, list: kfjjc_log, ask: { t: OZ_NETS.CS_KFJJC_LOG } },
      { txt: guild, list: kfjjc_union_log, ask: { t: OZ_NETS.CS_KFJJC_UNION_LOG } },
    ]
  }
}
