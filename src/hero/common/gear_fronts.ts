/** How the two lines of worn gear differ on the screen. */

import type { AttrObject } from '#core/battle/attr/keys'
import { get_zf_add } from '#core/battle/power/sources/gear'
import { get_jq_add } from '#core/battle/power/sources/worn_gear'
import { retrv } from '#core/facade/proxies'
import { jqeq } from '#core/names/gear'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { WornGear } from '#hero/state/gear/WornGear'
import { JQ, type WornLine, ZF } from '#hero/state/gear/worn_lines'

/**
 * A function and not a constant, so Lang is read at each call and not when the module loads. The
 * entries that are lists are picked from by place, so their order is part of their meaning.
 */
const jq_texts = () => ({
  /** By mode: of the piece's pop-up, and of the list. */
  titles: [Lang.jq01, Lang.jq02, Lang.jq04],
  list_titles: [Lang.jq07, Lang.jq02, Lang.jq06],
  /** Of the pieces that she owns, and of the others. */
  tabs: Lang.jq05,
  hints: [Lang.jq10, Lang.jq09],
  empty: Lang.jq28,
  in_use: Lang.jq20,
  take_off: Lang.jq21,
  level_short: Lang.jq24,
  level_top: Lang.ly011,
  level_all: Lang.worn_level_all,
  level_preview: Lang.jq13,
  star_short: Lang.jq25,
  talent_short: Lang.jq40,
  talent_capped: Lang.jq42,
  resonance: Lang.jq59,
  tiers: Lang.jq60,
  tier: Lang.jq62,
  tier_need: Lang.jq63,
  chooser: Lang.jq61,
  no_choice: Lang.jq64,
  slot_price: Lang.jq71,
})

/**
 * Typed by jq_texts: a key added to one set must be added to the other, or the type check fails.
 */
const zf_texts: typeof jq_texts = () => ({
  titles: [Lang.zf01, Lang.zf02, Lang.zf04],
  list_titles: [Lang.zf07, Lang.zf02, Lang.zf06],
  tabs: Lang.zf05,
  hints: [Lang.zf10, Lang.zf09],
  empty: Lang.zf28,
  in_use: Lang.zf20,
  take_off: Lang.zf21,
  level_short: Lang.zf24,
  level_top: Lang.zf26,
  level_all: Lang.zf29,
  level_preview: Lang.zf13,
  star_short: Lang.zf25,
  talent_short: Lang.zf57,
  talent_capped: Lang.zf56,
  resonance: Lang.zf159,
  tiers: Lang.zf160,
  tier: Lang.zf162,
  tier_need: Lang.zf163,
  chooser: Lang.zf161,
  no_choice: Lang.zf164,
  slot_price: Lang.zf171,
})

/**
 * All that a view needs to serve either line without asking which one it has: texts, tables, view
 * names and ready requests. Each method from craft to fill_slot just builds a message, and sending
 * it is left to the caller.
 */
export interface GearFront extends WornLine {
  own(): WornGear
  texts: typeof jq_texts
  explanation: string
  /** What its pop-ups load. */
  needs: readonly string[]
  adds(id: number, level: number, talent_star?: number): AttrObject
  /**
   * The names are literal unions, so a view that is renamed has to be renamed here too before the
   * code compiles.
   */
  views: {
    worn: 'JQPYScreen' | 'ZFXQScreen'
    list: 'JQEquipScreen' | 'ZFEquipScreen'
    /** Of a piece of the list, and of the slot chooser. */
    preview: 'JQXQScreen' | 'ZFPYScreen'
    slot_preview: 'JQXQScreen' | 'ZFXQYLScreen'
  }
  /**
   * Opens the list from which a slot of the piece `main` is filled; `old_id` is the piece that
   * would make way.
   */
  choose(main: number, old_id: number): void
  /** The requests; `hero` is a record id. */
  craft(id: number): Request
  /**
   * `mode` matters where a line has separate messages for putting on and for exchanging.
   */
  wear(id: number, hero: number, mode: jqeq): Request
  take_off(id: number): Request
  level(id: number, level: number): Request
  star(id: number): Request
  talent(id: number): Request
  open_slot(id: number): Request
  /**
   * Puts `id` into the slot of `main`. An `old` of 0 means that the slot is empty, which selects
   * another message.
   */
  fill_slot(id: number, main: number, old: number, hero: number): Request
}

/**
 * Turns names parted by single spaces into load keys: 'A B' gives ['api.A', 'api.B']. A double
 * space would yield a bare 'api.'.
 */
const tables = (names: string): string[] => names.split(' ').map((name) => `api.${name}`)

/**
 * The spread comes first, so a field written below it wins over one of the same name in JQ.
 */
export const JQ_FRONT: GearFront = {
  ...JQ,
  // The proxy is asked at each call, so building this object at import does not need it to be
  // there yet.
  own: () => retrv('HeroProxy').jq_gear,
  texts: jq_texts,
  explanation: sm_type.urgent,
  adds: get_jq_add,
  needs: tables('URGENTTALENTSTAR URGENTHL URGENT_RESONATE_UNLOCK'),
  views: { worn: 'JQPYScreen', list: 'JQEquipScreen', preview: 'JQXQScreen', slot_preview: 'JQXQScreen' },
  choose: (main_jiqi_id, old_id) => Tools.pop_view('JQGZEquipScreen', { main_jiqi_id, old_id }),
  craft: (jiqi_id) => ({ t: OZ_NETS.CS_JQ_JF, jiqi_id }),
  // Mode gh sends the exchange message and every other mode the plain one; the fields are the same
  // in both.
  wear: (jiqi_id, user_hero_id, mode) =>
    mode === jqeq.gh ? { t: OZ_NETS.CS_JQ_GH, jiqi_id, user_hero_id } : { t: OZ_NETS.CS_JQ_UP, jiqi_id, user_hero_id },
  take_off: (jiqi_id) => ({ t: OZ_NETS.CS_JQ_DOWN, jiqi_id }),
  level: (jiqi_id, up_level) => ({ t: OZ_NETS.CS_JQ_SJ, jiqi_id, up_level }),
  star: (jiqi_id) => ({ t: OZ_NETS.CS_JQ_SX, jiqi_id }),
  talent: (jiqi_id) => ({ t: OZ_NETS.CS_JQ_TFSX, jiqi_id }),
  open_slot: (jiqi_id) => ({ t: OZ_NETS.CS_JQGZ_UNLOCK, jiqi_id }),
  // With an old piece the message is CHANGE and names it; without one it is EQUIP and leaves the
  // field out. So fill_slot(7, 3, 0, 12) sends EQUIP with piece 7, main piece 3 and hero 12.
  fill_slot: (jiqi_id, main_jiqi_id, old_jiqi_id, user_hero_id) =>
    old_jiqi_id
      ? { t: OZ_NETS.CS_JQGZ_CHANGE, jiqi_id, main_jiqi_id, old_jiqi_id, user_hero_id }
      : { t: OZ_NETS.CS_JQGZ_EQUIP, jiqi_id, main_jiqi_id, user_hero_id },
}

/**
 * The same shape for the other line. Its needs hold a `data.` key beside the tables, so its views
 * also wait for the answer to CS_ZF_INFO.
 */
export const ZF_FRONT: GearFront = {
  ...ZF,
  own: () => retrv('HeroProxy').zf_gear,
  texts: zf_texts,
  explanation: sm_type.zhanfa,
  adds: get_zf_add,
  needs: [...tables('ZHANFA_RESONATE ZHANFA_RESONATE_UNLOCK'), `data.${OZ_NETS.CS_ZF_INFO}`],
  views: { worn: 'ZFXQScreen', list: 'ZFEquipScreen', preview: 'ZFPYScreen', slot_preview: 'ZFXQYLScreen' },
  choose: (main_zhanfa_id, old_id) => Tools.pop_view('ZFGZEquipScreen', { main_zhanfa_id, old_id }),
  craft: (zhanfa_id) => ({ t: OZ_NETS.CS_ZF_JF, zhanfa_id }),
  // The mode is not taken: this line sends one message whether or not the hero already wears a
  // piece.
  wear: (zhanfa_id, user_hero_id) => ({ t: OZ_NETS.CS_ZF_UP, zhanfa_id, user_hero_id }),
  take_off: (zhanfa_id) => ({ t: OZ_NETS.CS_ZF_DOWN, zhanfa_id }),
  level: (zhanfa_id, up_level) => ({ t: OZ_NETS.CS_ZF_SJ, zhanfa_id, up_level }),
  star: (zhanfa_id) => ({ t: OZ_NETS.CS_ZF_SX, zhanfa_id }),
  talent: (zhanfa_id) => ({ t: OZ_NETS.CS_ZF_TFSX, zhanfa_id }),
  open_slot: (zhanfa_id) => ({ t: OZ_NETS.CS_ZFGZ_UNLOCK, zhanfa_id }),
  // Chooses by the old piece as the other line does, but takes no hero, so neither message carries
  // a hero id.
  fill_slot: (zhanfa_id, main_zhanfa_id, old_zhanfa_id) =>
    old_zhanfa_id
      ? { t: OZ_NETS.CS_ZFGZ_CHANGE, zhanfa_id, main_zhanfa_id, old_zhanfa_id }
      : { t: OZ_NETS.CS_ZFGZ_EQUIP, zhanfa_id, main_zhanfa_id },
}
