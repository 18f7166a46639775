/*
 * Shows the showcases on tabs, using two panels that take turns: the hidden one is filled and
 * faded in over the other. The field shown holds the showcase on view and is_turning bars a new
 * change until the fade ends.
 */
import { retrv } from '#core/facade/proxies'
import { popup } from '#ui/base/view'
import skin from './XSHLView.skin.xml'

const FADE = 800
/** Its height, and what is left free around it on a low stage. */
const TALLEST = 1100
const AROUND = 60

/** The showcases of luxury packs. */
export class XSHLView extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.LIIMIT_XSHL', 'api.LIBAO', 'api.CLOTH', 'api.RECHARGE']

  private shown = 0
  private is_turning = false

  override init_view_by_type(): void {
    const activities = retrv('Acty2Proxy')
    activities.xshl_first = 1
    activities.init_showcases()
    const showcases = activities.showcases()
    // Opens on the first showcase with a gift; when there is none, findIndex gives -1 and the line
    // below makes it 0.
    const pick = showcases.findIndex(({ id }) => activities.has_gift(id))
    this.shown = Math.max(0, pick)
    this.oz_fit((height) => {
      this.body_g.height = Math.min(TALLEST, height - AROUND)
    })
    this.tab_ui.set_list(
      { data: showcases.map(({ libao_name }, type) => ({ type, txt: libao_name })) },
      this.turn,
      this,
    )
    this.tab_ui.selectedIndex = this.shown
    this.show_in(this.first)
    for (const { id } of showcases) activities.check_acty_by_id({ id })
  }

  override fresh_cview(): void {
    this.current.fresh_pop()
  }

  /**
   * During a fade both panels are visible, so this gives the first one whichever way the fade
   * goes.
   */
  private get current() {
    return this.first.visible ? this.first : this.second
  }

  private show_in(panel: typeof this.first): void {
    const showcase = retrv('Acty2Proxy').showcases()[this.shown]
    if (showcase) panel.set_data(String(showcase.id))
  }

  /** One panel fades into the other; until then she cannot turn on. */
  private turn(): void {
    // The tab has already moved when this runs, so it is put back to the showcase that is fading
    // in.
    if (this.is_turning) this.tab_ui.selectedIndex = this.shown
    if (this.is_turning || this.shown === this.tab_ui.selectedIndex) return
    // Has to be set before show_in(), which reads it to pick the showcase.
    this.shown = this.tab_ui.selectedIndex
    this.is_turning = true
    // Read before either visible flag changes, since those flags tell which panel is on view.
    const [from, to] = this.first.visible ? [this.first, this.second] : [this.second, this.first]
    this.show_in(to)
    to.visible = true
    to.alpha = 0
    this.oz_tween(from).to({ alpha: 0 }, FADE)
    this.oz_tween(to)
      .to({ alpha: 1 }, FADE)
      .call(() => {
        from.visible = false
        this.is_turning = false
      })
  }
}
