/*
 * Adds the weapons to the wardrobe's state and wires them to the server. Three objects are joined
 * into what `ClothesProxy` contributes; replies go to its methods, the home entry asks for the
 * weapons, and a timer drives `auto_cb`.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { WeaponLists } from './WeaponLists'
import { Weapons } from './Weapons'
import { WeaponTrade } from './WeaponTrade'

/**
 * Tells the type checker what `join` adds while the game runs. A class that is joined below has to
 * be named here as well, or its methods are unknown to callers of the proxy.
 */
declare module './ClothesProxy' {
  interface ClothesProxy extends Weapons, WeaponLists, WeaponTrade {}
}

/**
 * Looked up at each call, not once on import, when the state may not have been built yet.
 */
const wardrobe = () => retrv('ClothesProxy')

export const feature: Feature = {
  later: true,
  state: { ClothesProxy: () => join({}, new Weapons(), new WeaponLists(), new WeaponTrade()) },
  command: {
    [OZ_NETS.SC_SPACEWEAPON_MAIN]: (reply) => wardrobe().space_weapon_main(reply),
    [OZ_NETS.SC_SPACEWEAPON_DZAO]: (reply) => wardrobe().space_weapon_dzao(reply),
    [OZ_NETS.SC_SPACEWEAPON_SPEED]: (reply) => wardrobe().space_weapon_accelerate(reply),
    [OZ_NETS.SC_SPACEWEAPON_GET]: (reply) => wardrobe().space_weapon_get(reply),
    [OZ_NETS.SC_SPACEWEAPON_IDENTIFY]: (reply) => wardrobe().space_weapon_identify(reply),
    [OZ_NETS.SC_SPACEWEAPON_FUMO]: (reply) => wardrobe().space_weapon_fumo(reply),
    [OZ_NETS.SC_SPACEWEAPON_GM]: (reply) => wardrobe().space_weapon_gm(reply),
    // Linking and unlinking are separate requests, but one method takes both replies.
    [OZ_NETS.SC_SPACEWEAPON_GMX]: (reply) => wardrobe().space_weapon_gm(reply),
    [OZ_NETS.SC_SPACEWEAPON_DECOMPOSE]: (reply) => wardrobe().space_weapon_decompose(reply),
    [OZ_NETS.SC_WQJY_SX]: (reply) => wardrobe().wqjy_shaixuan(reply),
    [OZ_NETS.SC_WQJY_WD]: (reply) => wardrobe().wqjy_mine(reply),
    [OZ_NETS.SC_WQJY_CS]: (reply) => wardrobe().wqjy_chushou(reply),
    [OZ_NETS.SC_WQJY_BUY]: (reply) => wardrobe().wqjy_buy(reply),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_SPACEWEAPON_MAIN }], module: MODULE_NAME.space }],
  timers: {
    [auto_type.space_weapon]: () => wardrobe().auto_cb(),
  },
}
