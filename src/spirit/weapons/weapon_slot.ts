/*
 * Describes the weapon slot of a spirit for the shared slot view: what is worn, whether it is
 * grey, and where a tap leads.
 */
import { retrv } from '#core/facade/proxies'
import { jqpy, zfeq } from '#core/names/gear'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { GearSlot } from '#hero/common/GearSlotUI'
import type { ElfRecord } from '#spirit/state/record'

/** The weapon that a spirit wears, and the way to it or to the list. */
export function weapon_slot({ id, elf_weapon_id }: ElfRecord): GearSlot {
  const { yq_infos, yq_arr } = retrv('LingYaoProxy')
  // Undefined when nothing is worn; the slot then gets no type, id or star.
  const info = yq_infos[elf_weapon_id]
  const has = yq_arr.length > 0
  return {
    ...(info && { type: itemtype.YAOQI, id: info.id, star: info.star }),
    grayfy: !has,
    word: Lang.spirit_weapon,
    tishi: Tools.get_tishi(`bbu_lingyao_${id}_yaoqi`),
    // A worn weapon opens its detail screen. An empty slot opens the list, to choose if she owns a
    // weapon and as a preview if not.
    act: () =>
      info
        ? Tools.pop_view('LYaoYQXQScreen', { type: jqpy.xq, info })
        : Tools.pop_view('LYaoYQEquipScreen', { type: has ? zfeq.zb : zfeq.yl }),
  }
}
