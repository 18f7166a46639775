/*
 * Lets her choose how many of each dish to cook and sends them all in one message. The numbers
 * live in chosen; the rows hold only copies and callbacks. Every change goes through choose, which
 * stores the number and has fresh_cview rebuild the rows, the count of pots and the state of the
 * button.
 */
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { dish_of, ingredient_of, type Recipe, recipes } from '../state/feast/rules'
import skin from './ZXSYCookAlert.skin.xml'
import { type Order, ZXSYCookRender } from './ZXSYCookRender'

const feast = () => retrv('ActyZXSYProxy')

/** Fills her idle pots, with several dishes at once if she likes. */
export class ZXSYCookAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.ZXSYCOOK']

  /** By recipe. */
  private readonly chosen = keyed<number>()

  override init_view_by_type(): void {
    this.list.renderer = ZXSYCookRender
    this.oz_evter(this.cook_b, 'touchTap', this.cook)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.list.data = recipes().map((recipe) => this.order(recipe))
    const { total } = this
    const { empty_pot } = feast()
    this.pots_t.text = Tools.format(Lang.feast_pots, total, empty_pot)
    this.pots_t.textColor = total > empty_pot ? colors.red : colors.softInk
    // Dimmed with nothing chosen, or with more dishes than empty pots.
    this.cook_b.dimmed = !total || total > empty_pot
  }

  private get total(): number {
    return Object.values(this.chosen).reduce((sum, num) => sum + num, 0)
  }

  private order(recipe: Recipe): Order {
    const dish = dish_of(recipe)
    // The row shows the need for at least one portion: at 3 a portion, both 0 and 1 chosen show 3,
    // and 2 show 6.
    const cost = ingredient_of(recipe)
    const num = this.chosen[recipe.id] ?? 0
    return {
      picture: `zxsy${dish.id}_png`,
      name: `${Tools.get_item_name(itemtype.ITEM, dish.id)}（${Lang.p0038}${Tools.get_item_num(dish.id)}）`,
      time: Tools.format(Lang.zxsy040, Tools.format_second(recipe.time, { full: 1 })),
      cost: `${Tools.get_item_name(itemtype.ITEM, cost.id)} ${Tools.get_item_num(cost.id)}/${cost.num * Math.max(1, num)}`,
      num,
      less: () => this.choose(recipe, num - 1),
      more: () => this.more(recipe, num),
    }
  }

  /**
   * Looks at this recipe alone; the sum of all is compared in fresh_cview. Pots are checked before
   * ingredients: with 2 chosen at 3 a portion, one more needs 9 in the bag.
   */
  private more(recipe: Recipe, num: number): void {
    const cost = ingredient_of(recipe)
    if (num >= feast().empty_pot) Tools.float(Lang.zxsy044)
    else if (Tools.get_item_num(cost.id) < cost.num * (num + 1)) Tools.float(Lang.zxsy042)
    else this.choose(recipe, num + 1)
  }

  private choose({ id }: Recipe, num: number): void {
    // One less than 0 stays 0.
    this.chosen[id] = Math.max(0, num)
    this.fresh_cview()
  }

  private cook(): void {
    // Recipes set back to 0 stay in chosen and are left out here. Both strings come from the same
    // list, so their places match: 2 of recipe 5 and 1 of recipe 8 give '5|8' and '2|1'.
    const wanted = Object.entries(this.chosen).filter(([, num]) => num > 0)
    if (!wanted.length) return
    const [ids, nums] = [0, 1].map((part) => wanted.map((entry) => entry[part]).join('|'))
    Tools.cs_data({ t: OZ_NETS.CS_ZXSY_COOK, act_id: feast().act_id, cook_id: ids ?? '', num: nums ?? '' })
  }
}
