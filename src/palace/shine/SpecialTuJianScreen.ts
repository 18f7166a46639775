/*
 * Shows the portraits that can be unlocked, one large and all of them as tiles. The chosen place
 * decides which row is drawn and which one the button unlocks; a tap on a tile moves it and
 * redraws. The unlocking itself is left to a confirming popup, which carries the request.
 */
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { write_upright } from '#ui/text/upright'
import { ChuanChengRender } from '../common/ChuanChengRender'
import { portrait_state } from '../state/special_portraits'
import skin from './SpecialTuJianScreen.skin.xml'

/** Consorts of the third kind have the best frame. */
const PLAIN = 3

/** The portraits that the game's own consorts keep for those who know them. */
export class SpecialTuJianScreen extends view(skin)<void> {
  static override readonly oz_support = () => ['api.SYSFZINFO', 'api.LIHUI', 'api.LIHUIRES']

  /**
   * An index into `rows`, not an id, so it holds as long as the filtered table keeps its order.
   */
  private place = 0

  /**
   * Leaves out consorts without an unlocking cost, and filters the table anew whenever it is read.
   */
  private get rows(): Row<'SYSFZINFO'>[] {
    return ApiTool.getAPI('SYSFZINFO').filter(({ unlock_lihui_cost }) => unlock_lihui_cost)
  }

  override init_view(): void {
    this.list.renderer = ChuanChengRender
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => Tools.scene_change('YXDianScreen'))
    this.oz_evter(this.ok_b, 'touchTap', () => this.unlock())
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { rows, place } = this
    const row = rows[place]
    if (!row) return
    const state = portrait_state(row)
    this.figure_p.source = Tools.get_zn_res(row.unlock_lihui_id, 'lh')
    this.figure_p.alpha = state === 'open' ? 1 : 0.7
    write_upright(this.name_t, row.feizi_name)
    this.kind_t.text = Tools.get_wh_name(row.wenhua)
    this.state_t.text = Tools.format(Lang.special_states[state], row.feizi_name)
    this.ok_b.present = state !== 'open'
    // A closed portrait dims the button but does not take it away, so the tap still reaches
    // unlock.
    this.ok_b.dimmed = state === 'closed'
    // All tiles are built anew at each redraw, since the mark of the chosen one moves. A consort
    // of type 3 gets quality 3 + 3 = 6.
    this.list.data = rows.map((each, index) => ({
      quality: PLAIN + each.type,
      name: each.feizi_name,
      picture: Tools.get_zn_res(each.unlock_lihui_id, 'tx'),
      missing: portrait_state(each) !== 'open',
      tishi: portrait_state(each) === 'ready',
      chosen: index === place,
      open: () => {
        this.place = index
        this.fresh_cview()
      },
    }))
  }

  /** Where it is closed to her the server says so. */
  private unlock(): void {
    const row = this.rows[this.place]
    if (!row) return
    const { id, feizi_name, unlock_lihui_cost } = row
    Tools.pop_view('XYSJAlert', {
      title: Lang.special_portraits,
      param: Tools.format(Lang.special_ask, feizi_name),
      item: Tools.get_award(unlock_lihui_cost),
      request: { t: OZ_NETS.CS_SPECIALTJ_JF, id },
    })
  }
}
