/*
 * Supplies GearStarUI with two lines for one weapon, its stars and its talent stars. Each pairs
 * its rows with the request that buys the next step.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { type GearStars, GearStarUI } from '#hero/common/GearStarUI'
import { weapon_stars, weapon_talents } from '#spirit/state/weapon_lines'

/** The stars and talent stars of a spirit's weapon. */
export class LYaoSXUI extends GearStarUI {
  static override readonly S_NAME: string = 'LYaoSXUI'

  /**
   * Takes the weapon's id, not its record, unlike the level page beside it.
   */
  protected lines(elf_weapon_id: number): GearStars {
    // Both lines share the fourth text of the list, and an absent one becomes an empty string.
    const short = Lang.yaoqi07[3] ?? ''
    return {
      kind: 'yqtf',
      star: { rows: weapon_stars(elf_weapon_id), request: { t: OZ_NETS.CS_YAOQI_SX, elf_weapon_id }, short },
      talent: {
        rows: weapon_talents(elf_weapon_id),
        request: { t: OZ_NETS.CS_YAOQI_TFSX, elf_weapon_id },
        short,
        gate: { text: Lang.zf56 },
      },
    }
  }
}
