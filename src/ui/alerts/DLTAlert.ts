/*
 * Shows an event's picture with its texts, figures and buttons, placed as the poster's data says.
 * Parts without a given look stay as the skin has them. A tap on the OK button can lead on to the
 * event; any other closing sends a notice when the view is removed. What separates the two is a
 * flag that is set before closing.
 */
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { animations } from '#engine/motion/animations'
import { popup } from '#ui/base/view'
import skin from './DLTAlert.skin.xml'
import type { PosterParam } from './PosterParam'

/** People on a poster are as large as this; their feet lie behind what is written below. */
const ROLE = 0.72

/**
 * The poster of an event. When it closes without leading there, the next greeting may come. A subclass may say itself what
 * its poster shows.
 */
export class DLTAlert<P = PosterParam | undefined> extends popup(skin)<P> {
  /**
   * Read in `on_remove`, when the event that closed the view is no longer known.
   */
  private jump = false

  /**
   * Read again at each use, so a subclass that overrides it should give the same poster each time.
   */
  protected get poster(): PosterParam {
    return this.adata ?? {}
  }

  override init_view_by_type(): void {
    const { bg = '', title = '', ok_d, close_d, role, dg_param, pages, ...looks } = this.poster
    this.bg_p.source = bg
    this.slip_t.text = title
    this.slip_g.visible = !!title
    this.lay(this.g_g, looks.dlt_pos)
    this.lay(this.title_p, looks.title_d)
    this.lay(this.tdi_p, looks.tdi_d)
    this.lay(this.ok_b, ok_d)
    this.ok_b.visible = !!ok_d
    // Without an OK button a tap on the scene closes the poster.
    if (!ok_d) this.oz_evter(this.scene_g, 'touchTap', this.close_self)
    this.lay(this.close_b, close_d)
    this.lay(this.time_t, looks.time_d)
    this.lay(this.desc_t, looks.desc_d)
    if (pages) this.show_pages(pages)
    if (role) this.show_role(role)
    if (dg_param)
      this.add(this.g_g.addChild(Object.assign(new Group(), dg_param.parent)), dg_param.name, dg_param.param)
  }

  override btn_click(event: TouchEvent): void {
    const { success, dlt_param } = this.poster
    // Needs both a callback and an `act_id` that is not zero or empty; otherwise OK is treated
    // like any other button. It is set before `close_self`, because the removal reads it.
    this.jump = event.currentTarget === this.ok_b && !!success && !!dlt_param?.act_id
    if (!this.jump) {
      super.btn_click(event)
      return
    }
    this.close_self()
    success?.(dlt_param?.act_id)
  }

  override on_remove(): void {
    if (!this.jump) Tools.notice(OZ_NOTICE.CHECK_MAIN_ALERT)
  }

  private show_pages(pages: NonNullable<PosterParam['pages']>): void {
    const turn = () => {
      const { bg = '', text = '', mid } = pages[this.tab_ui.selectedIndex] ?? {}
      this.bg_p.source = bg
      this.desc_t.text = text
      // The figure of the page before is taken away, or they would pile up at each turn.
      this.role_g.removeChildren()
      if (mid) this.show_role({ mid })
    }
    this.tab_ui.present = true
    this.tab_ui.set_list({ data: pages.map(({ txt }, type) => ({ txt, type })) }, turn)
    // Called once by hand, so the first page is there before a tab is tapped.
    turn()
  }

  private show_role({ mid, pos }: NonNullable<PosterParam['role']>): void {
    // The animation has the name of the picture resource without its ending.
    this.add(this.role_g, Tools.get_mn_res(mid, 'lh').replace('_png', ''), pos)
  }

  private lay(part: DisplayNode, look?: object): void {
    if (look) Object.assign(part, look)
  }

  private add(group: DisplayNode, name: string, look?: object): void {
    const figure = animations.make(name)?.play('idle', -1)
    if (!figure) return
    // Taps go through the figure to what lies behind it.
    figure.touchEnabled = false
    // `look` comes last, so a poster can set another scale than `ROLE`.
    group.addChild(Object.assign(figure, { scaleX: ROLE, scaleY: ROLE }, look))
  }
}
