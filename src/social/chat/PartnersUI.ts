/*
 * Shows the private chat partners as a strip with one of them chosen, by a tap or by two arrows.
 * rebuild() derives the rows from the chat proxy and repairs the choice if it has left the list.
 * choose() sets user_id, reports through on_change and scrolls, but the `chosen` flags in the rows
 * stay as they were until rebuild() runs again.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { widget } from '#ui/base/view'
import { MOST_PARTNERS } from '../state/chat/People'
import { face_of } from '../state/face'
import skin from './PartnersUI.skin.xml'
import { type Partner, PriChatAvatarRender } from './PriChatAvatarRender'

const ENTRY = 104
/** An arrow that is held steps again after so many ms, and then ever sooner. */
const FIRST_PAUSE = 900
const SHORTEST_PAUSE = 60
const SOONER = 0.75

export class PartnersUI extends widget(skin) {
  /** The chosen partner; 0 while there is nobody. */
  user_id = 0
  editing = false
  /** The player has chosen another one. */
  on_change = (): void => {}

  private timer = 0

  override pre_init(): void {
    this.list.renderer = PriChatAvatarRender
    this.most_t.text = Tools.format(Lang.lt015, MOST_PARTNERS)
    this.oz_evter(this.list, 'itemTap', ({ itemIndex }: ListEvent) => this.choose(itemIndex))
    for (const [arrow, by] of [
      [this.left_b, -1],
      [this.right_b, 1],
    ] as const) {
      this.oz_evter(arrow, 'touchBegin', () => this.step(by, FIRST_PAUSE))
      for (const end of ['touchEnd', 'touchReleaseOutside'])
        this.oz_evter(arrow, end, () => this.oz_remove_time(this.timer))
    }
  }

  /** Where the chosen one has left the strip, her neighbour is chosen. One who is not known yet is waited for. */
  rebuild(): void {
    const chat = retrv('ChatProxy')
    const ids = chat.pri_list.map(Number).filter((id) => chat.get_common_info(id))
    // Has to be read before list.data is replaced, because `place` searches the old rows.
    const before = Math.max(0, this.place)
    // If the last of three goes, the old place 2 is cut to 1, the new last one. With no ids the
    // index is -1, which finds nothing and gives 0.
    if (!chat.pri_list.includes(String(this.user_id))) this.user_id = ids[Math.min(before, ids.length - 1)] ?? 0
    this.list.data = ids.map((id) => ({
      ...face_of(chat.get_common_info(id)),
      num: chat.get_unread(`SL${id}`),
      chosen: id === this.user_id,
      clear: this.editing,
    }))
    this.left_b.alpha = this.place > 0 ? 1 : 0.4
    this.right_b.alpha = this.place < ids.length - 1 ? 1 : 0.4
  }

  /** Slides the chosen one into sight. */
  reveal(): void {
    const { scroller } = this
    const left = ENTRY * Math.max(0, this.place)
    // Moves no further than needed. With a width of 400, scrollH 0 and an entry at 416, the target
    // is 416 + 104 - 400 = 120, unless endH is less.
    const scrollH = Math.min(left, scroller.endH, Math.max(scroller.scrollH, left + ENTRY - scroller.width))
    this.oz_remove_tween(scroller)
    this.oz_tween(scroller).to({ scrollH }, 200)
  }

  private get partners(): readonly Partner[] {
    return this.list.data as Partner[]
  }

  private get place(): number {
    return this.partners.findIndex(({ user_id }) => user_id === this.user_id)
  }

  private choose(place: number): void {
    const partner = this.partners[place]
    // A place beyond either end finds no partner, so the arrows stop there without wrapping round.
    if (!partner || partner.chosen) return
    this.user_id = partner.user_id
    this.on_change()
    this.reveal()
  }

  private step(by: number, pause: number): void {
    this.oz_remove_time(this.timer)
    this.choose(this.place + by)
    // The pauses run 900, 675, then about 506 ms, and so on down to 60.
    this.timer = this.oz_time(this.step, this, pause, by, Math.max(SHORTEST_PAUSE, pause * SOONER))
  }
}
