/*
 * Base for popups that list players; `dress` sets the empty text before `refreshSkin`, so the
 * refresh already finds it.
 */
import { popup } from '#ui/base/view'
import skin from './FriendListAlert.skin.xml'

/** Players in pages. */
export abstract class FriendListAlert<P> extends popup(skin)<P> {
  static override readonly oz_support = () => ['api.QINMI']

  protected dress(title: string, empty: string): void {
    this.alert_title_t.text = title
    this.paged.empty = empty
    this.paged.refreshSkin()
  }
}
