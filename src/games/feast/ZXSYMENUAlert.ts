/*
 * Lists the recipes, with the name of the dish, the time it takes and its cost, and a button that
 * leads to the ways to ingredients.
 */
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'
import { dish_of, type Recipe, recipes } from '../state/feast/rules'

/** A dish, what it takes, and the way to that. */
const entry_of = (recipe: Recipe) => {
  // Name and picture go by the item id of the dish and not by the id of the recipe: dish 7 has the
  // picture zxsy7_png.
  const { id } = dish_of(recipe)
  return {
    text: Tools.get_item_name(itemtype.ITEM, id),
    note: Tools.format(Lang.zxsy040, Tools.format_second(recipe.time, { full: 1 })),
    icon: `zxsy${id}_png`,
    award: recipe.cost,
    // There is nothing to claim here; the cost of the recipe stands in the place of an award.
    claim: () => {},
    done: false,
    label: Lang.feast_food,
    way: () => Tools.pop_view('ZXSYGetFoodAlert'),
  }
}

/** What can be cooked. */
export class ZXSYMENUAlert extends ClaimListAlert {
  static override readonly S_NAME = 'ZXSYMENUAlert'
  static override readonly oz_support = () => ['api.ZXSYCOOK']

  protected readonly title = Lang.zxsy001

  protected tabs(): ClaimTab[] {
    return [{ rows: recipes().map(entry_of) }]
  }
}
