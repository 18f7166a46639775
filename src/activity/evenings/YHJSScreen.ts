/*
 * Shows a lamp for each evening, the points gathered and the boxes they open. init_view does the
 * wiring once and ends with fresh_cview, which reads ActyProxy anew and sets lamps, points and
 * boxes together. A lamp is given nothing but its day; YHJSUI finds out by itself whether it is
 * lit.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { router } from '#core/system/router'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { draw_head } from '../common/head'
import { DAYS } from '../state/evenings/rules'
import skin from './YHJSScreen.skin.xml'
import { YHJSUI } from './YHJSUI'

/** She makes the lamps. */
const MAKER = 307

/** Seven evenings with the maker of lamps. */
export class YHJSScreen extends view(skin) {
  static override readonly oz_support = () => ['api.hy_cig', 'api.AVGJUQING']

  override screen_all = true

  override init_view(): void {
    // Comes before fresh_cview hands over the rows, so that they are drawn with this class from
    // the start.
    this.evenings.renderer = YHJSUI
    this.figure_p.source = Tools.get_mn_res(MAKER, 'lh')
    this.oz_evter(this.back_b, 'touchTap', () => router.check_screen('ActyScreen'))
    this.oz_evter(this.figure_p, 'touchTap', () => Tools.pop_view('HeroInfoView', { hero: MAKER }))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'huyao' }))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { evenings, huyao_jindu, huyao_box } = retrv('ActyProxy')
    draw_head(this, evenings)
    // Days count from 1, because YHJSUI compares them with the current evening and sends them to
    // the server.
    this.evenings.data = Array.from({ length: DAYS }, (_, index) => ({ day: index + 1 }))
    this.points_t.text = `${Lang.bhhd048}${huyao_jindu}/100`
    // In this table jindu is the number of points that a box needs, while huyao_jindu is what she
    // has. A box is done once its id is in huyao_box.
    this.boxes.set_data(
      huyao_jindu,
      ApiTool.getAPI('ACTHUYAOAWARD').map(({ id, jindu, awards }) => ({
        need: jindu,
        award: awards,
        done: huyao_box.includes(id),
        claim: { t: OZ_NETS.CS_HUYAO_BOX_AWARD, type: id },
      })),
    )
  }
}
