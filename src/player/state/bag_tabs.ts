import { item_category, item_spian_dcategory, item_xhao_dcategory } from '#core/names/items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { gems } from '#core/tools/gems'
import { get_item_num } from '#core/tools/owned'

type Item = Row<'EQUIP'>

export interface BagTab {
  kind: 'use' | 'equipment' | 'souls' | 'materials' | 'fragments'
  /** Joined by "|". */
  categories: string
  /** The text that says that there is nothing. */
  empty: 'p0084' | 'p0085' | 'p0086' | 'p0087' | 'p0088'
  /** Where an item stands: the first number that differs decides, the lower first. */
  place(item: Item): number[]
  /** Shown in place of what she has of the categories, also those that she lacks. */
  items?: readonly number[]
  /** Of these, what she has had already and gets only once. */
  had?: readonly number[]
}

const { chuancheng, zdbxiang, sjbaixng } = item_xhao_dcategory
const { baoyuspian, teshuspian, yuqispian, csjnspin } = item_spian_dcategory
/** Consumables that follow the potions. */
const FOREMOST = [9085, 9086]

/** Fragments that show when they are enough. */
export const is_precious_fragment = ({ Category, DebrisCategory }: Item): boolean =>
  Category === item_category.zhbsp && [baoyuspian, teshuspian, yuqispian].includes(DebrisCategory)

function place_of_consumable({ id, Category, DebrisCategory, Quality }: Item): number[] {
  if (Category !== item_category.xhp) return [5, id]
  if (gems.yao2type(id)) return [0, -Quality, id]
  if (FOREMOST.includes(id)) return [1]
  if (DebrisCategory === chuancheng) return [2, -Quality, id]
  if (DebrisCategory === zdbxiang) return [3, -Quality, id]
  return [DebrisCategory === sjbaixng ? 4 : 5, id]
}

/** Things of an event. Of the chests those come first that she has. */
function place_in_event(item: Item): number[] {
  const [group = 0, ...rest] = place_of_consumable(item)
  if (group > 3) return [group, item.id]
  return group === 3 ? [group, Number(!get_item_num(item.id)), ...rest] : [group, ...rest]
}

function talent({ id, Category }: Item): number {
  if (Category === item_category.shchp) return ApiTool.getAPINode('HERO', { equip_id: id })?.Talent ?? 1
  if (Category === item_category.lyhp) return ApiTool.getAPINode('ELF', { equip_id: id })?.Talent ?? 1
  return (Category === item_category.guardhp && Number(ApiTool.getAPINode('GUARD', { debris: id })?.Talent)) || 1
}

function place_of_fragment(item: Item): number[] {
  const { id, DebrisCategory, Quality } = item
  if (DebrisCategory === csjnspin) return [0, -id]
  return is_precious_fragment(item) ? [1, -DebrisCategory, -Quality, id] : [2, id]
}

export const BAG_TABS: readonly BagTab[] = [
  { kind: 'use', categories: '5|11|12|17|19|54|60|67|70|71', empty: 'p0084', place: place_of_consumable },
  {
    kind: 'equipment',
    categories: '1|2|3|69',
    empty: 'p0085',
    place: ({ id, Category, Quality }) => (Category === item_category.ldzb ? [0, -Quality] : [1, id]),
  },
  {
    kind: 'souls',
    categories: '4|18|39|53|66',
    empty: 'p0086',
    place: (item) => [item.Category, -talent(item), item.id],
  },
  { kind: 'materials', categories: '9|10|15|31', empty: 'p0087', place: () => [] },
  { kind: 'fragments', categories: '6', empty: 'p0088', place: place_of_fragment },
]

interface EventItems {
  /** All that the event has brought into the game, whether she has it or not. */
  items: readonly number[]
  /** What she has had already and gets only once. */
  had: readonly number[]
  /** First what she has, then what she has had, then the rest; otherwise by kind. */
  owned_first: boolean
}

export const event_tab = ({ items, had, owned_first }: EventItems): BagTab => ({
  kind: 'use',
  categories: '',
  empty: 'p0084',
  place: owned_first
    ? ({ id }) => [get_item_num(id) ? 0 : had.includes(id) ? 1 : 2, items.indexOf(id)]
    : place_in_event,
  items,
  had,
})

/** The items in the order of their tab. */
export function in_order(items: readonly Item[], { place }: BagTab): Item[] {
  const compare = (a: number[], b: number[]) => a.reduce((order, value, index) => order || value - (b[index] ?? 0), 0)
  const placed = items.map((item) => ({ item, at: place(item) }))
  return placed.sort((a, b) => compare(a.at, b.at)).map(({ item }) => item)
}
