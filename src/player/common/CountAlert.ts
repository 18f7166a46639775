import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import type { AwardEntry } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { ListEvent } from '#engine/kit/ListEvent'
import { type Action, act } from '#ui/base/act'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { GeneralRender } from '#ui/cells/GeneralRender'
import { write_line } from '#ui/text/write_line'
import { describe } from '#ui/tips/describe'
import { tell_lack } from '#ui/trade/words'
import skin from './CountAlert.skin.xml'
import { CountSumUI } from './CountSumUI'

/** What a pop-up asks "how many?" about. */
export interface CountQuestion {
  title: string
  button: string
  thing: { type: number; id: Cell }
  /** Below 1 there is nothing to choose, and the button says why. */
  most: number
  /** She may ask for one all the same: the server says why not. */
  judge?: 'server'
  /** What it says then, where the thing is not what she lacks. */
  none?: string | undefined
  /** The count that it opens with; 1 otherwise. */
  start?: number
  /** Things between which she chooses, the asked one among them. */
  choice?: readonly { type: number; id: Cell }[]
  /** A second button that takes all that she has of each of them. */
  all?: { label: string; ask: Action }
}

/** What a count comes to: things paid or gained under a short caption, and a line about it. */
export interface CountOutcome {
  caption: string
  sums: readonly AwardEntry[]
  note?: string
}

/** Edge of the things between which she chooses. */
const CHOICE = 96

/** Asks how many of something. It stays open until the answer to its request closes it. */
export abstract class CountAlert<P> extends popup(skin)<P> {
  private count = 1
  private most = 0

  protected abstract question(): CountQuestion
  protected abstract outcome(count: number): CountOutcome
  /** The count is a whole number from 1 to the most. */
  protected abstract send(count: number): void

  /** She has chosen another thing: the question is asked anew. */
  protected choose_thing?(place: number): void

  override init_view_by_type(): void {
    const { count_et, count_s } = this
    this.choice.renderer = GeneralRender
    this.oz_evter(this.choice, 'itemTap', ({ itemIndex }: ListEvent<unknown>) => {
      this.choose_thing?.(itemIndex)
      this.ask()
    })
    this.oz_evter(this.less_b, 'touchTap', () => this.choose(this.count - 1))
    this.oz_evter(this.more_b, 'touchTap', () => this.choose(this.count + 1))
    this.oz_evter(this.most_b, 'touchTap', () => this.choose(this.most))
    this.oz_evter(count_s, 'change', () => this.choose(count_s.value))
    this.oz_evter(count_et, 'focusOut', () => this.choose(Number(count_et.text)))
    this.oz_evter(this.all_b, 'touchTap', () => act(this.question().all?.ask))
    this.ask()
  }

  override btn_click(event: TouchEvent): void {
    if (event.currentTarget !== this.ok_b) {
      super.btn_click(event)
      return
    }
    // She may tap while the field is still being typed in.
    this.choose(Number(this.count_et.text))
    if (this.count) this.send(this.count)
    else this.tell_none()
  }

  /** By default she has none of the thing, or may take no more. */
  private tell_none(): void {
    const { thing, none } = this.question()
    const { type, id } = thing
    if (none) Tools.float(none)
    else if (Tools.get_item_num(id, type)) Tools.float(Lang.p0017)
    else tell_lack({ type, id: Number(id), num: 1 })
  }

  protected ask(): void {
    const { title, button, thing, most, start = 1, choice = [], all } = this.question()
    this.alert_title_t.text = title
    this.ok_b.label = button
    this.thing.data = { ...thing, num: 0 }
    this.name_t.text = Tools.get_item_name(thing.type, thing.id)
    write_line(this.desc_t, describe(thing.type, thing.id))
    this.has_t.text = `${Lang.p0123}${amount_text(Tools.get_item_num(thing.id, thing.type))}`
    this.choice.present = choice.length > 0
    this.choice.data = choice.map(({ type, id }) => ({ type, id, num: Tools.get_item_num(id, type), chicun: CHOICE }))
    this.choice.selectedIndex = choice.findIndex(({ id }) => id === thing.id)
    this.all_b.present = !!all
    this.all_b.label = all?.label ?? ''
    this.count = start
    this.limit(most)
  }

  protected limit(most: number): void {
    const { judge } = this.question()
    this.most = Math.max(judge ? 1 : 0, Math.floor(most) || 0)
    this.count_s.max = this.most
    for (const button of [this.less_b, this.more_b, this.most_b]) button.enabled = this.most > 0
    this.ok_b.dimmed = !(most >= 1)
    this.choose(this.count)
  }

  private choose(count: number): void {
    this.count = Math.min(this.most, Math.max(1, Math.floor(count) || 1))
    this.count_et.text = this.count
    this.count_s.value = this.count
    this.tell_outcome()
  }

  /** Also when only that has changed, since she may be typing a count. */
  protected tell_outcome(): void {
    const { caption, sums, note } = this.outcome(Math.max(1, this.count))
    this.sum_t.text = caption
    this.sums_g.removeChildren()
    for (const sum of sums) this.sums_g.addChild(new CountSumUI(sum))
    this.note_t.text = note ?? Tools.format(Lang.count_most, amount_text(this.most))
  }
}
