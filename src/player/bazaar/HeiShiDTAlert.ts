/*
 * Lists failed deals on two tabs and lets her clear the list of the open tab in one go. The chosen
 * tab decides the records, the wording and the note, all of which are read again at each redraw.
 * The list is filled before the page is turned, so that another tab begins at its first page.
 */
import { retrv } from '#core/facade/proxies'
import type { FailedDeal } from '#core/names/messages/player'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { VerticalLayout } from '#engine/kit/layouts/VerticalLayout'
import { popup } from '#ui/base/view'
import { type Line, LineRender } from '#ui/text/LineRender'
import skin from './HeiShiDTAlert.skin.xml'

/** Deals over children that came to nothing: hers, and those that she was offered. */
export class HeiShiDTAlert extends popup(skin) {
  static override readonly oz_support = () => [`data.${OZ_NETS.CS_XYD_INFO}`]

  override init_view_by_type(): void {
    const { list } = this.paged
    const data = Lang.hzs138.map((txt: string, type: number) => ({ txt, type }))
    list.layout = Object.assign(new VerticalLayout(), { gap: 0, horizontalAlign: 'justify' })
    list.renderer = LineRender
    this.tab_ui.set_list({ data }, () => {
      this.fresh_cview()
      this.paged.turn_to(1)
    })
    this.oz_evter(this.all_b, 'touchTap', () => {
      // An empty list sends nothing; otherwise del_all clears the records of this tab's type.
      if (this.deals.length) Tools.cs_data({ t: OZ_NETS.CS_XYD_INFO_DEAL, type: this.tab + 1, del_all: 1 })
    })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { tab, deals, paged } = this
    paged.empty = Lang.hzs141[tab]
    paged.refreshSkin()
    paged.set_data(deals.map((deal) => this.line_of(deal)))
    this.all_g.visible = deals.length > 0
    this.note_t.text = Lang.hzs142[tab]
  }

  private get tab(): number {
    return Math.max(0, this.tab_ui.selectedIndex)
  }

  private get deals(): readonly FailedDeal[] {
    // Tabs count from 0 and the records from 1, so tab 0 reads the records under 1. A kind without
    // records gives an empty list.
    return retrv('HeiShiProxy').xyd_fail_info[this.tab + 1] ?? []
  }

  private line_of({ time, name, other, price }: FailedDeal): Line {
    // The wording depends on whether the record names another party.
    const text = Lang[other ? 'market_failed_to' : 'market_failed'][this.tab]
    return {
      time: `${Tools.format_time(time)}　${Tools.format(Lang.market_price, price)}`,
      text: [{ text: Tools.format(text, name, other) }],
    }
  }
}
