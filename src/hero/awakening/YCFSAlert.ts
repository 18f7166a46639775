/*
 * Lists the costume effects for one hero to choose from, with the one she wears shown above. Each
 * draw builds the entries afresh from the table and from `all_ycfs`, and YCFSRender handles the
 * taps.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { popup } from '#ui/base/view'
import { form_portrait } from './shown_form'
import skin from './YCFSAlert.skin.xml'
import { YCFSRender } from './YCFSRender'

const COSTUME_EFFECT = 13

/** An awakened hero chooses a costume effect. */
export class YCFSAlert extends popup(skin)<{ mid: number; type: number }> {
  static override readonly oz_support = () => ['api.TXNAME']

  override init_view_by_type(): void {
    const { mid, type } = this.adata
    this.effect_list.renderer = YCFSRender
    this.figure_p.source = form_portrait(mid, type)
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => this.close_self())
    this.draw()
  }

  override fresh_cview(): void {
    this.draw()
  }

  private draw(): void {
    const { mid } = this.adata
    const worn = retrv('HeroProxy').get_hero_by_mid(mid)?.ycfs
    this.worn.visible = !!worn
    if (worn) this.worn.set_ycfs(worn, 2)
    // `all_ycfs` tells two things apart: no entry means not owned, while an entry of 0 means owned
    // but worn by nobody. The wearer may come as text, so '510' becomes 510.
    this.effect_list.data = (ApiTool.getAPINodes('TXNAME', { type: COSTUME_EFFECT }) ?? []).map((row) => ({
      row,
      mid,
      select: row.id === worn,
      wearer: Number(retrv('HeroProxy').all_ycfs[row.id]) || 0,
      lock: retrv('HeroProxy').all_ycfs[row.id] === undefined,
    }))
  }
}
