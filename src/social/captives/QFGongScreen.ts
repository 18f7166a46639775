/*
 * Lists the captives page by page as cards, together with their count. The list is read from the
 * proxy whenever the view is refreshed, and the rows of a page are built when the cards ask for
 * them. The page last asked for is kept in the proxy, outside the screen.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { FeiziRender } from '#palace/common/FeiziRender'
import { as_row } from '#palace/state/records'
import { view } from '#ui/base/view'
import { QFGongRender } from './QFGongRender'
import skin from './QFGongScreen.skin.xml'

const plunder = () => retrv('LueDuoProxy')

/** Where the captives live until they stay or go home. */
export class QFGongScreen extends view(skin) {
  static override readonly music = 'music2'
  static override readonly oz_support = () => [
    ...FeiziRender.TABLES,
    'api.QIUFENGKOUCHU',
    `data.${OZ_NETS.CS_QFG_DATA}`,
  ]

  override init_view(): void {
    this.cards.paged.list.renderer = QFGongRender
    this.oz_evter(this.back_b, 'touchTap', () =>
      Tools.scene_change('LDMainScreen', { net: [{ t: OZ_NETS.CS_LUEDUO_MINE, type: 1 }] }),
    )
    this.fresh_cview()
    this.cards.paged.turn_to(plunder().qfg_page)
  }

  override fresh_cview(): void {
    const { qfg_list } = plunder()
    const size = OZ_COMMON.PAGE_NUM
    this.count_t.text = Tools.format(Lang.ld120, qfg_list.length)
    const rows = (page: number) => {
      plunder().qfg_page = page
      // Pages count from 1: with a size of 8, page 2 takes the indexes 8 to 15.
      return qfg_list
        .slice((page - 1) * size, page * size)
        .map((who) => ({ ...as_row(who), qufu: who.qufu, qfz_max: who.qfz_max }))
    }
    // An empty list would have 0 pages by the division, so it becomes 1.
    this.cards.set_data({ count: Math.ceil(qfg_list.length / size) || 1, rows }, Lang.qfg01)
  }
}
