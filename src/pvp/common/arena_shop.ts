import { shop_type } from '#core/names/player'
import { Tools } from '#core/tools/Tools'
import type { Tool } from '#hero/common/ToolRender'

/** In this order the shops of the arenas stand beside each other. */
export enum arena_shop {
  classic,
  empress,
  palaces,
  asura,
  day_and_night,
  raids,
  duels,
}

/** Leads to one of them. */
export const shop_tool = (shop: arena_shop, name: string): Tool => ({
  to: 'ShopAlert',
  enter: () => Tools.open_shop_direct(shop_type.jji, shop),
  art: 'thing-coin_png',
  name,
})
