import { in_stock, item, shortage, silver } from '#core/growth/cost'
import { type Feeding, gain, give_back, is_known, type Portion, progress, stacks, useful } from '#core/growth/curve'
import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { widget } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { FeedRender } from './FeedRender'
import skin from './FeedUI.skin.xml'
import { type ShortTexts, tell_short } from './short'

export interface Meal extends Feeding, Pick<ShortTexts, 'silver'> {
  request: (chosen: readonly Portion[]) => Request
  /** Silver a point of experience. */
  price: number
  /** What would carry beyond the cap costs no silver. */
  waste_is_free?: boolean
  /** The highest level for now, by default the top. */
  cap?: number
  /** When the slider is pulled back, smaller items that are too many go back as well. */
  gives_back?: boolean
  /** Of the button. */
  label?: string
  /** Said at the cap, and when she owns no feed. */
  full?: string
  none?: string
  /** The question about waste, with its amount in {0}. */
  waste?: string
  /** Is told the level that her choice would reach. */
  previewed?: (level: number) => void
}

/** From here on silver has word units. */
const SHORT = 1e5

/** Is it the same thing, which has not been fed meanwhile? */
const same = (meal: Meal, before?: Meal): boolean =>
  meal.exp === before?.exp && JSON.stringify(meal.request([])) === JSON.stringify(before.request([]))

/** The player chooses what to feed to a curve. Another thing begins with nothing chosen. */
export class FeedUI extends widget(skin) {
  private meal: Meal | undefined
  /** One for each feed that she owns. */
  private chosen: readonly Portion[] = []
  private selected: number | undefined

  override pre_init(): void {
    this.item_list.renderer = FeedRender
    this.slider.set_res({ max: 0 }, this.choose, this)
    this.oz_evter(this.item_list, 'change', () => {
      this.selected = this.chosen[this.item_list.selectedIndex]?.id
      this.fresh_cview()
    })
    this.oz_evter(this.ok_b, 'touchTap', () => this.meal && this.feed(this.meal))
    this.oz_mediator(new ItemNumMediator(this))
  }

  set_data(meal: Meal): void {
    if (!same(meal, this.meal)) this.chosen = []
    this.meal = meal
    this.when_ready(() => this.fresh_cview())
  }

  /** Keeps the choice as far as she still owns it. */
  fresh_cview(): void {
    const count = (id: number): number => this.chosen.find((portion) => portion.id === id)?.num ?? 0
    this.chosen = stacks(this.meal?.feeds ?? [])
      .filter(({ num }) => num > 0)
      .map((stack) => ({ ...stack, num: Math.min(stack.num, count(stack.id)) }))
    const portion = this.portion ?? this.chosen[0]
    this.selected = portion?.id
    this.slider.set_range(portion ? { max: in_stock(item(portion.id, 0)), value: portion.num } : { max: 0 })
  }

  private get portion(): Portion | undefined {
    return this.chosen.find(({ id }) => id === this.selected)
  }

  private choose(wanted: number): void {
    const { meal, portion } = this
    if (!meal) return
    if (portion && wanted !== portion.num) {
      const num = Math.min(wanted, useful(this.chosen, portion, room(meal)))
      this.chosen = this.chosen.map((each) => (each === portion ? { ...each, num } : each))
      if (num < wanted) {
        if (meal.gives_back) this.chosen = give_back(this.chosen, this.waste(meal))
        Tools.float(meal.full ?? Lang.scfy020)
        this.slider.value = num
      }
    }
    this.draw(meal)
  }

  private waste(meal: Meal): number {
    return Math.max(0, gain(this.chosen) - room(meal))
  }

  private silver(meal: Meal): number {
    return meal.price * (gain(this.chosen) - (meal.waste_is_free ? this.waste(meal) : 0))
  }

  private draw(meal: Meal): void {
    const { curve, exp, cap } = meal
    const { chosen, portion } = this
    const added = gain(chosen)
    const { level, has, span } = progress(curve, exp + added, cap)
    meal.previewed?.(level)
    const rises = level > progress(curve, exp, cap).level
    const known = is_known(curve)
    this.lv_t.text = known ? `${level}${Lang.ji}` : ''
    this.lv_t.textColor = rises ? colors.green : colors.ink
    this.exp_bar.slideDuration = 0
    this.exp_bar.max = span
    this.exp_bar.value = has
    this.exp_bar.text = amount_text(has) + (known ? ` / ${amount_text(span)}` : '')
    this.add_t.text = added ? Tools.format(Lang.growth_gain, added) : ''
    this.feed_g.visible = !!portion && room(meal) > 0
    const why = room(meal) > 0 ? (meal.none ?? Lang.growth_no_feed) : (meal.full ?? Lang.scfy020)
    this.none_t.text = this.feed_g.visible ? '' : why
    if (!portion) return
    this.item_list.data = chosen
    this.item_list.selectedItem = portion
    const { type, id } = item(portion.id, 0)
    this.name_t.text = Tools.get_item_name(type, id) + Tools.format(Lang.scfy010, portion.exp)
    const price = this.silver(meal)
    this.silver_t.text = amount_text(price, SHORT)
    this.silver_t.textColor = shortage([silver(price)]) ? colors.red : colors.ink
    this.ok_b.label = meal.label ?? Lang.fz037
  }

  private feed(meal: Meal): void {
    const chosen = this.chosen.filter(({ num }) => num > 0)
    const waste = this.waste(meal)
    if (!chosen.length) Tools.float(Lang.h0233)
    if (!chosen.length || tell_short([silver(this.silver(meal))], meal)) return
    const request = meal.request(chosen)
    const param = Tools.format(meal.waste ?? Lang.growth_waste, waste)
    if (waste) Tools.ask_first(param, request, { danger: true })
    else Tools.cs_data(request)
  }
}

/** The experience that is missing to the cap. */
const room = ({ curve, exp, cap = curve.top }: Meal): number => Math.max(0, curve.total(cap) - exp)
