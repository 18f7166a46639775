import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import type { States } from '#engine/skin/States'
import { open_content } from '../testing'
import { BuyAlertView } from './BuyAlertView'

const { ITEM } = itemtype

/** Over a scene, as a player sees it. */
const over =
  (make: () => DisplayNode, tables = ''): (() => Promise<DisplayNode>) =>
  async () => {
    await open_content(tables)
    const scene = Object.assign(new Group(), { left: 0, right: 0, top: 0, bottom: 0 })
    scene.addChild(Object.assign(new Picture('scene-garden_jpg'), { left: 0, right: 0, bottom: 0 }))
    scene.addChild(make())
    return scene
  }

export const states: States = {
  buy: over(() => new BuyAlertView({ param: { item: 1001, c_n: 15, res_n: 30, max_n: 30 } })),
  buystamina: over(() => new BuyAlertView({ param: { item: itemtype.TILI, price: 50, res_n: 8, max_n: 10 } })),
  buyenergy: over(() => new BuyAlertView({ param: { item: OZ_ITEM.jingli, price: 100, res_n: 3, max_n: 5 } })),
  buypoor: over(
    () =>
      new BuyAlertView({
        param: {
          ...{ item: 1002, price: 99999999, itemName: '七七四十九日不落之花的种子与泥土', res_n: 0, max_n: 99 },
          ...{ djtishi: '今日已购买 99 次，每日五点重置', week: 1, ccy_type: ITEM, ccy_id: 1003, title: '兑换' },
        },
      }),
  ),
}
