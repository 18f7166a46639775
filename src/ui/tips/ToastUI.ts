import { clock } from '#engine/clock'
import { widget } from '#ui/base/view'
import skin from './ToastUI.skin.xml'

const DEPTH = 24
const RISE = 180
const STAY = 1600
/** It makes room for the next one after this time. */
const SHORT = 700
const FADE = 200

/** Says one thing and goes. One at a time: those that come meanwhile wait in the same place, unless they say the same. */
export class ToastUI extends widget(skin)<{ text?: string }> {
  private risen = 0
  private timer = 0

  override pre_init(): void {
    const { text } = this.adata
    this.text_t.text = text
    const [first] = this.others
    if (!text || this.others.some(({ adata }) => adata.text === text)) this.remove_self()
    else if (!first) this.rise()
    else {
      this.visible = false
      first.leave_in(SHORT - clock.now() + first.risen)
    }
  }

  private get others(): ToastUI[] {
    return (this.parent?.children ?? []).filter((other) => other instanceof ToastUI && other !== this) as ToastUI[]
  }

  private rise(): void {
    this.visible = true
    this.risen = clock.now()
    const place = this.verticalCenter || 0
    this.oz_tween(this)
      .set({ alpha: 0, verticalCenter: place + DEPTH })
      .to({ alpha: 1, verticalCenter: place }, RISE, 'out')
    this.leave_in(this.others.length ? SHORT : STAY)
  }

  private leave_in(ms: number): void {
    this.oz_remove_time(this.timer)
    this.timer = this.oz_time(this.leave, this, ms)
  }

  private leave(): void {
    this.oz_tween(this).to({ alpha: 0 }, FADE).call(this.make_room, this)
  }

  private make_room(): void {
    const [next] = this.others
    this.remove_self()
    next?.rise()
  }
}
