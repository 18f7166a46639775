/*
 * Lists the tower's awards in two tabs, her own and the server's, each headed by its current
 * points. The rows come from ActyProxy and are drawn by Acty54AwardRender.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import { build_award } from '../state/building/rules'
import { Acty54AwardRender } from './Acty54AwardRender'

/** Awards for the points that the tower has got. */
export class Acty54Screen extends ClaimListAlert<Row<'ACTBUILD'>> {
  static override readonly S_NAME = 'Acty54Screen'
  /**
   * Besides the table it needs the data of CS_PAY_DATA.
   */
  static override readonly oz_support = () => ['api.ACTBUILD', `data.${OZ_NETS.CS_PAY_DATA}`]

  protected readonly title = Lang.build_awards
  protected override readonly renderer = Acty54AwardRender

  /**
   * Points and rows are read at each call, so a new call shows the current numbers. Tab names go
   * by position: own first, then server.
   */
  protected tabs(): ClaimTab<Row<'ACTBUILD'>>[] {
    const points = retrv('ActyProxy')
    const [own, server] = Lang.build_award_tabs
    return [
      { txt: own, note: Tools.format(Lang.build_points, points.myPoint), rows: points.awards_of(build_award.own) },
      {
        txt: server,
        note: Tools.format(Lang.build_server, points.serverPoint),
        rows: points.awards_of(build_award.server),
      },
    ]
  }
}
