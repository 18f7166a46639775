/*
 * Ties crafting, custom suits and the pools to the rest of the game. It joins their three classes
 * into ClothesProxy, sends each answer of the server to the method that takes it in, and tells
 * what is loaded for the home screen, which items renew the red dot of the custom suits, and where
 * places and ways lead. The two pools have separate messages, and so separate methods.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { get_way } from '#core/names/items'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { in_place, to_scene } from '#core/tools/places'
import { Crafting } from './Crafting'
import { CustomSuits } from './CustomSuits'
import { Pools } from './Pools'

declare module './ClothesProxy' {
  // These are the classes that are joined into the state below. One named here but not joined
  // there would compile, and its methods would be missing at run time.
  interface ClothesProxy extends Crafting, CustomSuits, Pools {}
}

/**
 * Looked up for each answer and not when the module loads, because the proxy's state comes from
 * the features themselves.
 */
const wardrobe = () => retrv('ClothesProxy')

export const feature: Feature = {
  state: { ClothesProxy: () => join({}, new Crafting(), new CustomSuits(), new Pools()) },
  command: {
    [OZ_NETS.SC_CLOTH_ZHIZUO]: (reply) => wardrobe().set_zhizuo_clothes(reply),
    [OZ_NETS.SC_PICK_MAIN]: (reply) => wardrobe().pick_main(reply),
    [OZ_NETS.SC_PICK_MAIN_CUSTOM]: (reply) => wardrobe().pick_main_custom(reply),
    [OZ_NETS.SC_CLOTH_PICK_BUY]: (reply) => wardrobe().pick_buy(reply),
    [OZ_NETS.SC_CLOTH_PICK_BUY_CUSTOM]: (reply) => wardrobe().pick_buy_custom(reply),
    [OZ_NETS.SC_CLOTH_PICK_XYUAN]: (reply) => wardrobe().pick_xyuan(reply),
    [OZ_NETS.SC_CLOTH_PICK_XYUAN_CUSTOM]: (reply) => wardrobe().pick_xyuan_custom(reply),
    [OZ_NETS.SC_PICK_DH]: (reply) => wardrobe().pick_dh(reply),
    [OZ_NETS.SC_PICK_DH_CUSTOM]: (reply) => wardrobe().pick_dh_custom(reply),
    [OZ_NETS.SC_CLOTH_PRESHOW]: (reply) => wardrobe().init_preshow(reply),
    // Each of the three lines of a suit has its own answer, while a reset has one for the whole
    // suit.
    [OZ_NETS.SC_CLOTH_CUSTOM_LEVELUP]: (reply) => wardrobe().cloth_custom_level(reply),
    [OZ_NETS.SC_CLOTH_CUSTOM_REFINEUP]: (reply) => wardrobe().cloth_custom_refine(reply),
    [OZ_NETS.SC_CLOTH_CUSTOM_HXUP]: (reply) => wardrobe().cloth_custom_hx(reply),
    [OZ_NETS.SC_CLOTH_CUSTOM_RESET]: (reply) => wardrobe().cloth_custom_reset(reply),
    [OZ_NETS.SC_CLOTH_CUSTOM_USE]: (reply) => wardrobe().cloth_custom_use(reply),
  },
  home: [
    {
      asks: [{ t: OZ_NETS.CS_PICK_MAIN_CUSTOM }],
      tables: ['pick_cig', 'CLOTHINS', 'CUSTOMADVANCE', 'CLOTH_HX_LEVEL', 'CLOTH_SUIT_CONFIG'],
    },
  ],
  once: { [OZ_NETS.CS_CLOTH_PRESHOW]: 'never', [OZ_NETS.CS_PICK_MAIN]: 'never' },
  things: [
    { ids: [OZ_ITEM.xyjin, OZ_ITEM.yztp, OZ_ITEM.hyjs], changed: () => retrv('ClothesProxy').check_clothcustom_red() },
  ],
  places: {
    [scene_type.pickcloth]: to_scene('PickScreen', MODULE_NAME.ncgopen),
    [scene_type.pickcloth_dz]: {
      module: MODULE_NAME.ncgopen,
      // The same screen as for pickcloth, but entered with an argument, so the place is written
      // out.
      enter: () => fronts.scene_change('PickScreen', 'dingzhi'),
    },
    [scene_type.zhizuo]: to_scene('FuZhuangZhiZuoScreen', MODULE_NAME.ncgopen),
  },
  ways: {
    [get_way.cloth]: in_place(scene_type.pickcloth),
    [get_way.ncg]: in_place(scene_type.pickcloth),
    [get_way.ncgdz]: in_place(scene_type.zhizuo),
  },
}
