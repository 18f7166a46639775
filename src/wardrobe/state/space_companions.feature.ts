/*
 * Makes beasts, unreal heroes and hallows one part of `ClothesProxy`, built from `Beasts` and
 * `Hallows`, and routes their replies to it. The `home` entry asks for `CS_SPACEBEAST_MAIN`, whose
 * reply goes to `space_beast_main`; the other replies each have a method of their own. A change of
 * item 9252, 9253 or 9254 runs `check_spacebeast_red`.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Beasts } from './Beasts'
import { Hallows } from './Hallows'

declare module './ClothesProxy' {
  // Only the type is widened here; the instances come from `state`, so a class added to one must
  // be added to the other.
  interface ClothesProxy extends Beasts, Hallows {}
}

const wardrobe = () => retrv('ClothesProxy')

export const feature: Feature = {
  later: true,
  state: { ClothesProxy: () => join({}, new Beasts(), new Hallows()) },
  command: {
    [OZ_NETS.SC_SPACEBEAST_MAIN]: (reply) => wardrobe().space_beast_main(reply),
    [OZ_NETS.SC_SPACEBEAST_JF]: (reply) => wardrobe().space_beast_jfeng(reply),
    [OZ_NETS.SC_SPACEBEAST_LVUP]: (reply) => wardrobe().space_beast_lvup(reply),
    [OZ_NETS.SC_SPACEBEAST_SX]: (reply) => wardrobe().space_beast_sx(reply),
    [OZ_NETS.SC_SPACEBEAST_TFSX]: (reply) => wardrobe().space_beast_tfsx(reply),
    [OZ_NETS.SC_SPACEBEAST_HL]: (reply) => wardrobe().space_beast_hlin(reply),
    [OZ_NETS.SC_SPACEBEAST_ZZ]: (reply) => wardrobe().space_beast_zz(reply),
    [OZ_NETS.SC_SPACEBEAST_RESET]: (reply) => wardrobe().space_beast_reset(reply),
    // Unreal heroes have no class of their own in this feature: the two joined classes must
    // provide these methods too.
    [OZ_NETS.SC_SPACEHERO_JF]: (reply) => wardrobe().space_hero_jfeng(reply),
    [OZ_NETS.SC_SPACEHERO_LVUP]: (reply) => wardrobe().space_hero_lvup(reply),
    [OZ_NETS.SC_SPACEHERO_SX]: (reply) => wardrobe().space_hero_sx(reply),
    [OZ_NETS.SC_SPACEHERO_ZZ]: (reply) => wardrobe().space_hero_zz(reply),
    // The hallows' replies, under the name `shengqi`; the last two concern their looks.
    [OZ_NETS.SC_SPACE_SHENGQI_JF]: (reply) => wardrobe().space_shengqi_jfeng(reply),
    [OZ_NETS.SC_SPACE_SHENGQI_SJ]: (reply) => wardrobe().space_shengqi_lvup(reply),
    [OZ_NETS.SC_SPACE_SHENGQI_JLIN]: (reply) => wardrobe().space_shengqi_jlin(reply),
    [OZ_NETS.SC_SPACE_SHENGQI_XXJS]: (reply) => wardrobe().space_shengqi_xxjs(reply),
    [OZ_NETS.SC_SPACE_SHENGQI_USEXX]: (reply) => wardrobe().space_shengqi_usexx(reply),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_SPACEBEAST_MAIN }], module: MODULE_NAME.space }],
  things: [{ ids: [9252, 9253, 9254], changed: () => retrv('ClothesProxy').check_spacebeast_red() }],
}
