/*
 * Lists the marks and asks the server for the one that is tapped. `fresh_cview` builds the rows
 * from the table and from the total and the present mark in `HeroProxy`, so a refresh after a
 * change redraws locks and choice together.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { JZTYSelRender, type Mark } from './JZTYSelRender'
import skin from './JZTYSelView.skin.xml'

/** She chooses the mark that her heroes leave on the fallen. */
export class JZTYSelView extends popup(skin) {
  static override readonly oz_support = () => ['api.HERORAPTTY']

  override init_view_by_type(): void {
    this.qp_list.renderer = JZTYSelRender
    this.oz_evter(this.qp_list, 'itemTap', ({ item }: ListEvent<Mark>) => item && this.choose(item))
    // The list must be filled before the chosen mark can be searched for in its data.
    this.fresh_cview()
    const chosen = this.qp_list.data.findIndex((mark) => (mark as Mark).select)
    // Without a chosen mark `findIndex` gives -1, and the list then starts at 0.
    this.qp_list.onceShown(() => this.qp_list.scrollTo(Math.max(0, chosen)))
  }

  override fresh_cview(): void {
    const { rapt_total, teyin } = retrv('HeroProxy')
    // A total equal to the level already opens the mark.
    const marks = ApiTool.getAPI('HERORAPTTY').map(
      (row): Mark => ({ ...row, lock: rapt_total < row.level, select: row.id === teyin }),
    )
    this.total_t.text = Tools.format(Lang.lamp_total, rapt_total)
    // Open marks come first, and within both groups the lower id leads. `map` has made a new
    // array, so the sort leaves the table's order alone.
    this.qp_list.data = marks.sort((a, b) => Number(a.lock) - Number(b.lock) || a.id - b.id)
  }

  private choose({ id, lock, select }: Mark): void {
    if (lock) Tools.float(Lang.scfy043)
    else if (select) Tools.float(Lang.scfy042)
    else Tools.cs_data({ t: OZ_NETS.CS_510_TY, teyin_id: id })
  }
}
