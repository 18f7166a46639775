import { retrv } from '#core/facade/proxies'
import type { YearReview } from '#core/names/messages/festival'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Group } from '#engine/display/Group'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { view } from '#ui/base/view'
import { SuitFigure } from '#wardrobe/common/SuitFigure'
import { type Page, pages_of } from './pages'
import skin from './ZNQReviewBook.skin.xml'
import type { ZNQReviewLayer } from './ZNQReviewLayer'

const WIDTH = 592
const HEIGHT = 900
/** Of the stage: its width, and what the bars above and below the book take. */
const STAGE = 720
const ABOVE = 112
const BELOW = 150
/** ms in which a page folds away, and the next one opens. */
const FOLD = 260
/** A finger that has moved this far turns the page. */
const FAR = 40

interface Leaf {
  group: Group
  /** The cover has none. */
  layer?: ZNQReviewLayer
}

/** The book of her year. */
export class ZNQReviewBook extends view(skin)<YearReview> {
  static override readonly S_NAME = 'ZNQReviewBook'
  static override readonly oz_support = () => [
    'api.SYSFZINFO',
    ...SuitFigure.NEEDS,
    'api.ZNQREVIEWCONFIG',
    'api.GUARD',
    'api.HJAWAKE',
    'api.HJMAIN',
    'api.ZHANFAMAIN',
    'api.URGENTMAIN',
  ]

  override screen_all = true

  private pages: Page[] = []
  /** 0: the cover. */
  private page = 0
  private turning = false
  private front!: Leaf
  private finger: number | undefined

  override init_view(): void {
    this.pages = pages_of(this.adata, retrv('ZNQ3Proxy').isRookie)
    this.front = { group: this.cover_g }
    this.title_t.text = Lang.znqxd012[2]
    this.cover_t.text = Tools.format(Lang.thirdYear_reviewP0, Lang.thirdYear_reviewP01)
    this.oz_fit((height) => this.lay_out(height - ABOVE - BELOW))
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change('ZNQMainScreen'))
    this.oz_evter(this.open_b, 'touchTap', () => this.next_click(1))
    this.oz_evter(this.prev_b, 'touchTap', () => this.next_click(-1))
    this.oz_evter(this.next_b, 'touchTap', () => this.next_click(1))
    this.oz_evter(this.book_g, 'touchBegin', this.touch_begin)
    this.oz_evter(this.book_g, 'touchEnd', this.touch_end)
    this.oz_evter(this.book_g, 'touchReleaseOutside', this.touch_end)
  }

  private lay_out(room: number): void {
    const scale = Math.min(room / HEIGHT, (STAGE - 32) / WIDTH)
    this.book_g.scaleX = this.book_g.scaleY = scale
    this.book_g.x = (STAGE - WIDTH * scale) / 2
    this.book_g.y = ABOVE + (room - HEIGHT * scale) / 2
  }

  /** Turns to the next page, or back; never to the cover, nor away from the last page. */
  private next_click(by: 1 | -1): void {
    const page = this.page + by
    const content = this.pages[page - 1]
    if (this.turning || !content || this.page === this.pages.length) return
    this.turning = true
    this.page = page
    const next =
      this.front.group === this.first_g
        ? { group: this.second_g, layer: this.second_ui }
        : { group: this.first_g, layer: this.first_ui }
    next.layer.load_component(content)
    // The book is bound at its left: a page folds towards it, and comes back from there.
    const edge = by > 0 ? 0 : WIDTH
    next.group.scaleX = 0
    next.group.x = WIDTH - edge
    next.group.visible = true
    this.oz_tween(this.front.group).to({ scaleX: 0, x: edge }, FOLD, 'in')
    this.oz_tween(next.group)
      .wait(FOLD)
      .to({ scaleX: 1, x: 0 }, FOLD, 'out')
      .call(() => this.turned(next))
  }

  private turned(next: Leaf): void {
    this.front.group.visible = false
    this.front.layer?.clear_children()
    this.front = next
    this.turning = false
    const last = this.pages.length
    this.page_g.visible = this.page < last
    this.prev_b.visible = this.page > 1
    this.page_t.text = Tools.format(Lang.thirdYear_reviewP_no, this.page, last)
    next.layer?.start_play_effect()
  }

  private touch_begin({ stageX }: TouchEvent): void {
    this.finger = stageX
  }

  private touch_end({ stageX }: TouchEvent): void {
    const by = stageX - (this.finger ?? stageX)
    this.finger = undefined
    if (Math.abs(by) >= FAR) this.next_click(by < 0 ? 1 : -1)
  }
}
