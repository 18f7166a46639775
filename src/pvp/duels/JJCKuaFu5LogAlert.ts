/*
 * Shows the battles of the duel season in a single tab of a FightLogAlert, with JJCKuaFu5LogRender
 * for the rows. The list is read from the proxy whenever the tabs are built.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { FightLogAlert } from '#ui/fights/FightLogAlert'
import { JJCKuaFu5LogRender } from './JJCKuaFu5LogRender'

export class JJCKuaFu5LogAlert extends FightLogAlert {
  static override readonly S_NAME = 'JJCKuaFu5LogAlert'
  static override readonly oz_support = () => [`data.${OZ_NETS.CS_KFJJC5_BATTLEZB}`]

  protected readonly title = Lang.jjc32
  protected override readonly renderer = JJCKuaFu5LogRender
  protected tabs = () => [{ list: retrv('JingJiProxy').duels.fights }]
}
