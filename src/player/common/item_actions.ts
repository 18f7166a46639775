/*
 * Turns an item picked in the bag into the deed of its button. The lookup by tab kind gives a
 * function of the table row and the number held, which answers with a closure, or with undefined
 * where the item gets no button. Deciding and doing are thus apart: views open and requests are
 * prepared when the closure runs, not while the button is being set up.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import { item_category, itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { BagTab } from '../state/bag_tabs'

type Item = Row<'EQUIP'>
type Deed = (() => void) | undefined

/** Items that another feature counts when they are used. */
const STYLES: Record<number, 'wgmj' | 'jjc'> = {
  [OZ_ITEM.wgmj]: 'wgmj',
  [OZ_ITEM.jjcpoint]: 'jjc',
  [OZ_ITEM.nhjjcpoint]: 'jjc',
}

/**
 * Kinds count from 1 while the labels count from 0, so kind 2 takes entry 1 of fightbuff07. A
 * running addition of the same kind ends it with a hint, before the question with its request is
 * put.
 */
function take_potion({ id, name, Description }: Item, kind: number): void {
  if (retrv('HeroProxy').addition_stuff.some(({ type }) => type === kind)) Tools.float(Lang.fightbuff04)
  else
    Tools.ask_first(
      kind === 1 ? Tools.format(Lang.fightbuff06, Description) : `【${name}】${Description}`,
      { t: OZ_NETS.CS_YAO_USE, item_id: id },
      { setqueding: Lang.fightbuff07[kind - 1] ?? Lang.znq00018, setquxiao: Lang.fightbuff08 },
    )
}

/**
 * The first match wins. An item with rows in ITEMAWARDS opens as a pack even if it also has
 * Vitality, and one without any match gets no button.
 */
function use(item: Item, has: number): Deed {
  const { id, Vitality } = item
  const style = Vitality > 0 ? 'use' : STYLES[id]
  const potion = Tools.yao2type(id)
  if (ApiTool.getAPINode('ITEMAWARDS', { item: id })) return () => Tools.show_libao(id, has)
  if (find_proxy('TeamFishProxy')?.tells_story(id)) return () => find_proxy('TeamFishProxy')?.use_story(id)
  if (style) return () => Tools.pop_view('PackUseItemView', { item_id: id, has, style })
  if (potion) return () => take_potion(item, potion)
  return id === OZ_ITEM.hxzhu || id === OZ_ITEM.blhz ? () => Tools.pop_view('HuaXingSelectAlert', id) : undefined
}

/**
 * A second component leads to the alert that works from the recipe's id; a recipe of one component
 * needs the piece and the number held.
 */
function join({ id }: Item, has: number): Deed {
  const recipe = ApiTool.getAPINode('EQUIPCRAFT', { Component1: id })
  if (recipe?.Component2) return () => Tools.pop_view('EquipHechengAlert', recipe.id)
  return recipe ? () => Tools.pop_view('SuipianHechengPop', { suipian_id: id, has }) : undefined
}

/** What the button of each tab does with an item of which she has so many; nothing where it has no button. */
export const ITEM_ACTIONS: Record<BagTab['kind'], (item: Item, has: number) => Deed> = {
  use,
  equipment:
    ({ id }) =>
    () =>
      Tools.pop_view('EquipInfoPop', { item_id: id }),
  souls: ({ id, Category }) =>
    Category === item_category.lyhp || Category === item_category.guardhp
      ? undefined
      : () => find_proxy('FubenProxy')?.set_sd_tar_info(id),
  materials:
    ({ id }) =>
    () =>
      Tools.pop_view('GetWayView', { type: itemtype.ITEM, id }),
  fragments: join,
}
