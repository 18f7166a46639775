import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { stand_in } from '#core/testing'
import type { States } from '#engine/skin/States'
import { open_content } from '#ui/testing'
import { PackUseItemView, type UseParam } from './PackUseItemView'

const asking = (param: UseParam) => async () => {
  await open_content()
  stand_in('PackProxy', { get_item_num: () => param.has })
  return new PackUseItemView(param)
}

const xiaohao = [
  { type: itemtype.YINBI, id: 0, num: 1_250_000 },
  { type: itemtype.ITEM, id: 901, num: 12 },
  { type: itemtype.ITEM, id: 617, num: 3 },
]

export const states: States = {
  stamina: asking({ item_id: OZ_ITEM.kyu, has: 37 }),
  exchange: asking({ item_id: 1048, has: 2, style: 'nsfdh', c_max: 30, xiaohao }),
  none_left: asking({ item_id: 1008, has: 5, style: 'gift', c_max: 0 }),
}
