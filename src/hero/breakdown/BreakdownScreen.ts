/*
 * Runs a screen on which amounts of owned materials are chosen and sent off in one request. A
 * subclass gives the texts and limits in `kind`, and the rows, the question and the request; this
 * class keeps the choice and the current material. Slider and quick buttons change the choice, the
 * list changes only the current material. `draw` settles what is current and sets the slider, then
 * calls `write` for the list and the foot.
 */
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { BreakdownChoice } from '#hero/state/awakening/breakdown_choice'
import { UNBREAKABLE } from '#hero/state/awakening/breakdown_rules'
import { view } from '#ui/base/view'
import skin from './BreakdownScreen.skin.xml'
import { type Material, XinWuCHunRender } from './XinWuCHunRender'

interface Breakdown {
  title: string
  /** Above the list. */
  hint?: string
  /** The names of all, and of each type. */
  tabs: readonly string[]
  /**
   * Goes with `tabs` one place further on, since tabs[0] names all: types[0] is called tabs[1].
   */
  types: readonly number[]
  /** Those of which a button chooses all. */
  quick: readonly { type: number; txt: string }[]
  /** At once. */
  most: number
  /** The item that it becomes. */
  soul: number
  /** Said when she has nothing, has chosen nothing, and can choose no more. */
  texts: { empty: string; none: string; taken: string }
}

/** The player breaks down what she does not need. Her choice outlasts the tabs, not the screen. */
export abstract class BreakdownScreen<P = void> extends view(skin)<P> {
  protected abstract readonly kind: Breakdown
  /**
   * A subclass sets `kind` only after this initialiser has run, so the limit is 0 here and
   * `init_view` puts a choice with the real one in its place.
   */
  protected choice = new BreakdownChoice(0)

  /**
   * An id and not a place in the list, so that it still means the same material when rows vanish
   * or the tab changes.
   */
  private current: number | undefined

  /** In the order of the list; with 0 those of every type. */
  protected abstract materials(type: number): Material[]
  /** What is asked before these are broken down. */
  protected abstract question(): string | TextRun[] | undefined
  protected abstract request(): Request
  /** Beside the sign in the title bar. */
  protected abstract explain(): void
  protected abstract leave(): void

  override init_view(): void {
    const { kind, list, quick_list } = this
    // Type 0 is put in front for the tab of all: types 2, 3, 4, 5 become 0, 2, 3, 4, 5 and take
    // tabs[0] to tabs[4]. A missing name becomes an empty text.
    const data = [0, ...kind.types].map((type, place) => ({ type, txt: kind.tabs[place] ?? '' }))
    this.choice = new BreakdownChoice(kind.most)
    this.title_ui.btitle = kind.title
    this.hint_t.text = kind.hint ?? ''
    this.title_ui.add_sm_btn('')
    this.title_ui.on_explain = () => this.explain()
    this.empty_ui.set_data({ lang: kind.texts.empty })
    this.tab_ui.set_list({ data, turns: [list] }, this.draw, this)
    list.renderer = XinWuCHunRender
    quick_list.data = kind.quick
    this.slider.set_res({ max: 0 }, this.choose, this)
    this.oz_evter(this.title_ui, 'touchTap', () => this.leave())
    this.oz_evter(list, 'change', this.pick)
    this.oz_evter(quick_list, 'itemTap', () => this.take(kind.quick[quick_list.selectedIndex]?.type ?? 0))
    this.oz_evter(this.quick_b, 'touchTap', () => this.show_quick(!this.quick_g.visible))
    this.oz_evter(this.name_b, 'change', this.draw)
    this.oz_evter(this.clear_b, 'touchTap', this.fresh_cview)
    this.oz_evter(this.ok_b, 'touchTap', this.confirm)
    this.draw()
  }

  readonly by_name = true

  /** Nothing is chosen any more. */
  override fresh_cview(): void {
    // The choice goes before the drawing, which reads its counts for the slider, the rows and the
    // foot. The clear button comes here too.
    this.choice.clear()
    this.draw()
  }

  /**
   * Worked out anew at each reading, so the methods take it once into a local. Materials of which
   * none are left drop out here, whatever `materials` returns.
   */
  private get shown(): Material[] {
    return this.materials(Number(this.tab_ui.type)).filter(({ num }) => num > 0)
  }

  private draw(): void {
    const { shown, current } = this
    // What was current stays so while it is in the list; otherwise the first row takes over, and
    // with an empty list there is none.
    const material = shown.find(({ id }) => id === current) ?? shown[0]
    this.current = material?.id
    this.currentState = shown.length ? '' : 'empty'
    this.empty_ui.visible = !shown.length
    // An unbreakable material can be current, but it gets no count and a slider that ends at 0.
    const breaks = material && !UNBREAKABLE.includes(material.id)
    this.count_t.visible = !!breaks
    this.slider.set_range(breaks ? { max: material.num, value: this.choice.count(material.id) } : { max: 0 })
    this.write()
  }

  /** The list and the foot, as the choice is now. */
  private write(): void {
    // Kept apart from `draw` so that `choose`, which answers the slider, can refresh the rest
    // without setting the slider's range again.
    const { choice, kind, shown, current } = this
    const material = shown.find(({ id }) => id === current)
    const show_name = this.name_b.selected
    this.list.data = shown.map((each) => ({ ...each, use: choice.count(each.id), show_name }))
    // Follows the data, because the place is one in the new rows; with nothing shown it is -1.
    this.list.selectedIndex = shown.findIndex(({ id }) => id === current)
    this.soul.data = { type: itemtype.ITEM, id: kind.soul, num: choice.souls, chicun: 104 }
    this.soul_t.text = Tools.get_item_name(itemtype.ITEM, kind.soul)
    this.chosen_t.text = Tools.format(Lang.xinwu062, choice.total, kind.most)
    this.count_t.text = material ? Tools.format(Lang.scfy002, choice.count(material.id), material.num) : ''
  }

  private pick(): void {
    // The place counts in `shown`, which is also the order in which `write` filled the list, so
    // the two must not be sorted or filtered differently.
    this.current = this.shown[this.list.selectedIndex]?.id
    if (UNBREAKABLE.includes(this.current ?? 0)) Tools.float(Lang.xinwu061)
    this.draw()
  }

  private choose(wanted: number): void {
    const { choice, current, shown } = this
    const material = shown.find(({ id }) => id === current)
    // An amount that is already chosen changes nothing, so a call that only repeats the choice
    // ends here.
    if (!material || wanted === choice.count(material.id)) return
    // When the choice refuses the amount, the slider goes back to what is really chosen, or it
    // would show a number that is not sent.
    if (!choice.set(material, wanted)) {
      Tools.float(Lang.xinwu068)
      this.slider.value = choice.count(material.id)
    }
    this.write()
  }

  private take(type: number): void {
    const { choice, kind } = this
    this.show_quick(false)
    // The caller has already read the type from this index, so clearing it loses nothing.
    this.quick_list.selectedIndex = -1
    // A full choice is told apart from a type that adds nothing: with `most` at 50 and 50 chosen,
    // `choice.take` is not even tried.
    if (choice.total >= kind.most) Tools.float(Lang.xinwu068)
    else if (!choice.take(this.materials(type))) Tools.float(kind.texts.taken)
    this.draw()
  }

  private show_quick(shown: boolean): void {
    this.quick_g.visible = shown
  }

  private confirm(): void {
    // Nothing is asked or sent for an empty choice.
    if (!this.choice.total) {
      Tools.float(this.kind.texts.none)
      return
    }
    const param = this.question()
    // Built before the question is put, so the request holds the choice as it was at the tap. The
    // choice itself is not cleared here; that is left to `fresh_cview`.
    const request = this.request()
    if (param) Tools.ask_first(param, request, { danger: true })
    else Tools.cs_data(request)
  }
}
