/*
 * Supplies GearLevelUI with what it needs to level a spirit's weapon: the ladder of levels, the
 * attributes at a given level, the requests for one level or many, and the texts. The base class
 * does the showing and asking; the answers here depend on the weapon handed in.
 */
import { get_yq_add2 } from '#core/battle/power/sources/gear'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { type GearLevels, GearLevelUI } from '#hero/common/GearLevelUI'
import type { ElfWeaponRecord } from '#spirit/state/Weapons'
import { weapon_ladder } from '#spirit/state/weapon_lines'

/** The level of a spirit's weapon. */
export class LYaoSJUI extends GearLevelUI<ElfWeaponRecord> {
  static override readonly S_NAME: string = 'LYaoSJUI'

  protected lines(weapon: ElfWeaponRecord): GearLevels {
    const elf_weapon_id = weapon.id
    return {
      ladder: weapon_ladder(weapon.id, 'level'),
      // Works on a copy with the level replaced, so attributes of a level not yet reached can be
      // shown while the record keeps its own.
      adds: (level) => get_yq_add2({ ...weapon, level }),
      request: () => ({ t: OZ_NETS.CS_YAOQI_SJ, elf_weapon_id }),
      one_key: { question: Lang.weapon_level_all, request: () => ({ t: OZ_NETS.CS_YAOQI_YJSJ, elf_weapon_id }) },
      preview: Lang.jq13,
      top: Lang.yaoqi02,
      judge: 'server',
    }
  }
}
