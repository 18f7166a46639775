import { popup } from '#ui/base/view'
import { type RankDoor, RankDoorRender } from './RankDoorRender'
import skin from './RankDoorsAlert.skin.xml'

/** Leads to several rankings. A subclass says which; each FRESH_VIEW asks for them again, with the body that came. */
export abstract class RankDoorsAlert<P = undefined, Reply = unknown> extends popup(skin)<P> {
  protected abstract readonly title: string

  protected abstract doors(): readonly RankDoor[]

  /** Keeps what a reply tells of her places. */
  protected take?(reply: Reply): void

  override init_view_by_type(): void {
    this.alert_title_t.text = this.title
    this.list.renderer = RankDoorRender
    this.fresh_cview()
  }

  override fresh_cview(reply?: Reply): void {
    if (reply) this.take?.(reply)
    this.list.data = this.doors()
  }
}
