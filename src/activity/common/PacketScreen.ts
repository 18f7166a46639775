import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { period } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import type { ListItem } from '#engine/kit/ListItem'
import { type Action, act } from '#ui/base/act'
import { view } from '#ui/base/view'
import skin from './PacketScreen.skin.xml'
import { why_act_closed } from './times'

/** Seconds between two refreshes. */
const PAUSE = 10
/** From one packet to the next. */
const LINE = 144

export interface PacketScene<T> {
  title: string
  heading: string
  /** Whose days are shown. */
  act: number
  packets: readonly T[]
  /** In the foot: how many she may still open. */
  count: string
  /** Asks for the packets again. */
  ask: Request
  /** Sends one of her own. */
  send?: { label: string; action: Action } | undefined
}

/** Red packets that everybody may open. A subclass says which. */
export abstract class PacketScreen<T> extends view(skin)<void> {
  private refreshed = 0

  protected abstract readonly renderer: new () => ListItem<T>
  protected abstract scene(): PacketScene<T>

  override init_view(): void {
    this.list.renderer = this.renderer
    this.oz_evter(this.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.oz_evter(this.fresh_b, 'touchTap', this.refresh)
    this.oz_evter(this.send_b, 'touchTap', this.send)
    this.fresh_cview()
  }

  /** Given the place of a packet, it scrolls there. */
  override fresh_cview(place?: number): void {
    const { title, heading, act: act_id, packets, count, send } = this.scene()
    const run = retrv('Acty2Proxy').get_acty(act_id)
    this.title_t.text = title
    this.heading_t.text = heading
    this.days_t.text = run ? Lang.acty_ty002 + period(run) : ''
    this.count_t.text = count
    this.send_b.present = !!send
    this.send_b.label = send?.label ?? ''
    this.send_b.dimmed = !!why_act_closed(act_id)
    this.list.data = packets
    this.none_g.visible = !packets.length
    if (place) this.sco.scrollV = place * LINE
  }

  private send(): void {
    const { act: act_id, send } = this.scene()
    const closed = why_act_closed(act_id)
    if (closed) Tools.float(closed)
    else act(send?.action)
  }

  private refresh(): void {
    if (Tools.s_time < this.refreshed + PAUSE) {
      Tools.float(Lang.acty_hb001)
      return
    }
    this.refreshed = Tools.s_time
    Tools.cs_data({ ...this.scene().ask, skip: true })
  }
}
