/*
 * Leads through a short run of pictures with texts, one page at a time, and opens JJCKuaFuXZAlert
 * after the last. Both buttons go through turn, which keeps the current page and redraws
 * everything.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './JJCKuaFuGuideAlert.skin.xml'

/** The buttons come after she has had time to look. */
const FADE = 2000
/**
 * Their order must match that of Lang.palace_guide, as one page number picks from both.
 */
const PICTURES = [
  'banner-palace_png?time:day',
  'banner-treasury_png',
  'banner-hall_png',
  'banner-palace_png?time:night',
]

/** On her first visit in a season it explains how palaces are won; then she sees against whom. */
export class JJCKuaFuGuideAlert extends popup(skin) {
  override eject = 0

  private page = 0

  override init_view_by_type(): void {
    this.oz_evter(this.left_b, 'touchTap', () => this.turn(this.page - 1))
    this.oz_evter(this.right_b, 'touchTap', () => this.turn(this.page + 1))
    this.turn(0)
  }

  private turn(page: number): void {
    // With four pictures, going on from page 3 asks for page 4, which ends the guide.
    if (page >= PICTURES.length) {
      this.close_self()
      Tools.pop_view('JJCKuaFuXZAlert')
      return
    }
    const [head = '', text = ''] = Lang.palace_guide[page]
    this.page = page
    this.page_p.source = PICTURES[page] ?? ''
    this.head_t.text = head
    this.text_t.text = text
    this.count_t.text = `${page + 1}/${PICTURES.length}`
    this.left_b.visible = page > 0
    this.right_b.label = page < PICTURES.length - 1 ? Lang.kfjjc002 : Lang.kfjjc003
    this.show_buttons()
  }

  private show_buttons(): void {
    for (const button of [this.left_b, this.right_b]) {
      // A fade still running from the last page would otherwise go on beside the new one.
      this.oz_remove_tween(button)
      button.alpha = 0
      button.touchEnabled = false
      this.oz_tween(button)
        .to({ alpha: 1 }, FADE)
        .call(() => {
          button.touchEnabled = true
        })
    }
  }
}
