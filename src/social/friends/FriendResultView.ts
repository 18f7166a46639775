/*
 * Lists the players in `list3` of FriendProxy in a pager as tall as its rows need, up to a limit.
 */
import { retrv } from '#core/facade/proxies'
import { popup } from '#ui/base/view'
import { FriendTuijianRender } from '../common/FriendTuijianRender'
import skin from './FriendResultView.skin.xml'

const ROW = 140
/** More are reached by scrolling. */
const MOST_ROWS = 4.5

/** The players whom a search has found. */
export class FriendResultView extends popup(skin) {
  static override readonly oz_support = () => ['api.QINMI']

  override init_view_by_type(): void {
    this.paged.list.renderer = FriendTuijianRender
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { list3 } = retrv('FriendProxy')
    // Three players give 420, ten give 630: the half row at the edge shows that there is more
    // below.
    this.paged.height = ROW * Math.min(list3.length, MOST_ROWS)
    this.paged.set_data(list3)
  }
}
