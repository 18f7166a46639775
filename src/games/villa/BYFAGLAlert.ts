/*
 * Lists the slots for kept furnishings, one row per slot. Each refresh builds the rows anew from
 * the villa's state and gives them all the layout that the popup was opened with, so a row can
 * offer to keep it.
 */
import { retrv } from '#core/facade/proxies'
import { popup } from '#ui/base/view'
import { PLANS } from '../state/villa/rules'
import skin from './BYFAGLAlert.skin.xml'
import { BYFARender, type Plan } from './BYFARender'

/** Furnishings that she keeps. `layout` is what she has before her now. */
export class BYFAGLAlert extends popup(skin)<{ layout: string }> {
  override init_view_by_type(): void {
    this.list.renderer = BYFARender
    this.fresh_cview()
  }

  /**
   * Slots count from 1, and one without a plan becomes the empty string that a row takes for
   * "nothing kept".
   */
  override fresh_cview(): void {
    const { by_fangan } = retrv('BieYuanProxy')
    this.list.data = Array.from({ length: PLANS }, (_, place): Plan => {
      const index = place + 1
      return { index, data: by_fangan[index] ?? '', now: this.adata.layout }
    })
  }
}
