/*
 * Gives GearStarUI the rows, requests and labels for the two ladders of a piece, its stars and its
 * talent stars.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { type GearStars, GearStarUI } from '#hero/common/GearStarUI'
import { joint_stars, joint_talents } from '#hero/state/gear/team_gear'

/** The stars and talent stars of a piece of joint gear. */
export class HJSXUI extends GearStarUI {
  static override readonly S_NAME: string = 'HJSXUI'

  protected lines(heji_id: number): GearStars {
    // The spread copies each row, so the table's text stays as it was. A star_add of 20 puts a
    // line ending in +20% above it.
    const rows = joint_stars(heji_id).map((row) => ({ ...row, text: `${Lang.hj22}+${row.star_add}%\n${row.text}` }))
    return {
      kind: 'hj',
      star: { rows, request: { t: OZ_NETS.CS_HJ_SX, heji_id }, short: Lang.shine04 },
      talent: {
        rows: joint_talents(heji_id),
        request: { t: OZ_NETS.CS_HJ_TFSX, heji_id },
        short: Lang.shine04,
        gate: { text: Lang.stary05, judge: 'server' },
      },
    }
  }
}
