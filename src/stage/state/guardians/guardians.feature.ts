/*
 * Joins six classes into the one TempleProxy and tells it of whatever concerns guardian beasts. A
 * server reply is looked up by its number under `command` and handed to one method of the joined
 * object, so the six classes work on one shared state. Changes of two items in the bag take
 * another path: they make the proxy check its red dots again.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { OZ_NETS } from '#core/names/nets'
import { Colours } from './Colours'
import { Dots } from './Dots'
import { Guardians } from './Guardians'
import { Marks } from './Marks'
import { Possessions } from './Possessions'
import { WeaponForms } from './WeaponForms'

/**
 * This merges types only. The objects themselves are joined under `state` below, and both lists
 * have to name the same classes: one that stands only here would compile, but its methods would be
 * missing at run time.
 */
declare module '../temple/TempleProxy' {
  interface TempleProxy extends Colours, Dots, Guardians, Marks, Possessions, WeaponForms {}
}

/**
 * The proxy is looked up whenever a reply or an item change arrives, not while this module loads.
 */
const temple = () => retrv('TempleProxy')

/** What clothes are made of, and what their weapon's forms are raised with. */
const CLOTH_FRAGMENT = 49_302
/**
 * Unlike the fragments, which lead to `check_zb_red`, feathers lead to `check_hh_red`.
 */
const FORM_FEATHER = 49_705

export const feature: Feature = {
  state: {
    // The instances are made when this function is called, not on import.
    TempleProxy: () =>
      join({}, new Colours(), new Dots(), new Guardians(), new Marks(), new Possessions(), new WeaponForms()),
  },
  things: [
    { ids: [CLOTH_FRAGMENT], changed: () => temple().check_zb_red() },
    { ids: [FORM_FEATHER], changed: () => temple().check_hh_red() },
  ],
  command: {
    [OZ_NETS.SC_GUARD_JS]: (reply) => temple().guard_js(reply),
    [OZ_NETS.SC_GUARD_SJ]: (reply) => temple().guard_sj(reply),
    [OZ_NETS.SC_GUARD_SX]: (reply) => temple().guard_sx(reply),
    [OZ_NETS.SC_GUARD_TFSX]: (reply) => temple().guard_tfsx(reply),
    [OZ_NETS.SC_GUARD_LVCZ]: (reply) => temple().guard_lvcz(reply),
    [OZ_NETS.SC_GUARD_USE]: (reply) => temple().guard_use(reply),
    [OZ_NETS.SC_GUARD_CR_SJ]: (reply) => temple().guard_color_sj(reply),
    [OZ_NETS.SC_GUARD_CR_JH]: (reply) => temple().guard_color_jh(reply),
    [OZ_NETS.SC_GUARD_CR_XX]: (reply) => temple().guard_color_xx(reply),
    [OZ_NETS.SC_GUARD_SJUE_SJ]: (reply) => temple().sjue_sj(reply),
    [OZ_NETS.SC_GUARD_SJUE_CZ]: (reply) => temple().sjue_cs(reply),
    [OZ_NETS.SC_GUARD_SJUE_TP]: (reply) => temple().sjue_tp(reply),
    [OZ_NETS.SC_GUARD_ZB_JS]: (reply) => temple().guard_zb_js(reply),
    [OZ_NETS.SC_GUARD_ZB_SJ]: (reply) => temple().guard_zb_sj(reply),
    [OZ_NETS.SC_GUARD_ZB_USE]: (reply) => temple().guard_zb_use(reply),
    [OZ_NETS.SC_GUARD_EQUIP_UNLOCK]: (reply) => temple().beast_eq_unlock(reply),
    [OZ_NETS.SC_GUARD_EQUIP_LVUP]: (reply) => temple().beast_eq_lvup(reply),
    [OZ_NETS.SC_GUARD_EQUIP_RESET]: (reply) => temple().beast_eq_reset(reply),
    [OZ_NETS.SC_GUARD_EQUIP_ADVANCE]: (reply) => temple().beast_eq_advance(reply),
    [OZ_NETS.SC_GUARD_EQUIP_ADVANCE_RESET]: (reply) => temple().beast_eq_advance_reset(reply),
    [OZ_NETS.SC_GUARD_EQUIP_DH]: (reply) => temple().beast_duihuan(reply),
    [OZ_NETS.SC_GUARD_WEAPON_HH_LOCK]: (reply) => temple().weapon_unlock(reply),
    [OZ_NETS.SC_GUARD_WEAPON_HH_UPGRADE]: (reply) => temple().weapon_upgrade(reply),
    [OZ_NETS.SC_GUARD_WEAPON_HH_USING]: (reply) => temple().weapon_use(reply),
    [OZ_NETS.SC_GUARD_WEAPON_YH_LOCK]: (reply) => temple().guard_yh_jfeng(reply),
    [OZ_NETS.SC_GUARD_WEAPON_YH_USING]: (reply) => temple().guard_yh_use(reply),
  },
}
