import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { popup } from '#ui/base/view'
import skin from './ZoneAlert.skin.xml'
import { ZoneRender, type ZoneServer } from './ZoneRender'

/** Time to look at the list before it can be left, in ms. */
const WAIT = 1000
const FADE = 2000
/** What is left of the stage's height beside the list. */
const AROUND = 540

/** The servers that play against each other in a season. A subclass says which. */
export abstract class ZoneAlert<P = undefined> extends popup(skin)<P> {
  protected readonly title: string = Lang.zone_title
  protected readonly label: string = Lang.kfjjc006
  private seen = false

  protected abstract servers(): readonly ZoneServer[]

  override init_view_by_type(): void {
    const { ok_b, list, sco } = this
    this.alert_title_t.text = this.title
    list.renderer = ZoneRender
    sco.maxHeight = this.height - AROUND
    ok_b.label = this.label
    this.fresh_cview()
    ok_b.alpha = 0
    this.oz_tween(ok_b)
      .wait(WAIT)
      .to({ alpha: 1 }, FADE)
      .call(() => {
        this.seen = true
      })
  }

  /** They may become known only while she looks. */
  override fresh_cview(): void {
    const servers = this.servers()
    this.count_t.text = servers.length ? Tools.format(Lang.zone_count, servers.length) : Lang.zone_unknown
    this.list.data = servers
  }

  override btn_click(event: TouchEvent): void {
    if (this.seen) super.btn_click(event)
  }
}
