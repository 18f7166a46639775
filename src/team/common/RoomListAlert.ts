import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { PlayerRowRender } from '#social/common/PlayerRowRender'
import { act } from '#ui/base/act'
import { popup } from '#ui/base/view'
import skin from './RoomListAlert.skin.xml'

/** How the list is asked for again. */
interface Fresh {
  ask: () => Request
  /** Seconds between two times. */
  rest: number
  /** The button shows how many of them are left. */
  shown?: boolean
}

/** Rooms that she may join. A subclass says what the list holds. */
export abstract class RoomListAlert<T extends { time: number }, P = undefined> extends popup(skin)<P> {
  protected abstract readonly title: string
  protected abstract readonly empty: string
  protected abstract readonly rooms: readonly T[]
  protected abstract readonly renderer: new () => PlayerRowRender<T>
  protected readonly per_page: number = 0
  protected readonly fresh: Fresh | undefined = undefined
  /** Narrows the list down. */
  protected readonly filter: (() => void) | undefined = undefined

  private asked_at = 0

  override init_view_by_type(): void {
    const { paged } = this
    this.alert_title_t.text = this.title
    paged.empty = this.empty
    paged.refreshSkin()
    paged.per_page = this.per_page
    paged.list.renderer = this.renderer
    this.filter_b.present = !!this.filter
    this.head_g.present = !!this.fresh
    if (!this.fresh) paged.top = 0
    this.oz_evter(this.filter_b, 'touchTap', () => this.filter?.())
    this.oz_evter(this.fresh_b, 'touchTap', this.fresh_click)
    this.fresh_cview()
  }

  /** "list": another list has come, which is shown from the top. */
  override fresh_cview(body?: 'list'): void {
    this.paged.set_data(this.rooms.toSorted((a, b) => b.time - a.time))
    if (body) this.paged.turn_to(1)
  }

  private fresh_click(): void {
    const { fresh } = this
    if (!fresh) return
    if (Tools.s_time < this.asked_at + fresh.rest) {
      Tools.float(Lang.zdtz032)
      return
    }
    this.asked_at = Tools.s_time
    act(fresh.ask())
    if (!fresh.shown) return
    this.fresh_b.dimmed = true
    this.rest_t.set_data({
      until: this.asked_at + fresh.rest,
      over: '',
      done: () => {
        this.fresh_b.dimmed = false
      },
    })
  }
}
