/** How the weapons of spirits grow. */
import { by_segments, type Ladder } from '#core/growth/ladder'
import { ApiTool } from '#core/tables/ApiTool'
import { by_present_row, type StarRow, type TalentRow, type Track } from '#hero/state/gear/worn_lines'

/** The talent of the spirits that wear weapons. */
export const ARMED_TALENT = 6

/**
 * The row is looked up anew on each call; an id without a row gives undefined, which the callers
 * below turn into talent 0.
 */
export const weapon_kind = (id: number) => ApiTool.getAPINode('ELFWEAPONMAIN', { id })

/**
 * Joins type, id and amount with '#', so that the three columns become the single cost that a
 * StarRow carries. A weapon without rows gives an empty list.
 */
export const weapon_stars = (weapon_id: number): StarRow[] =>
  (ApiTool.getAPINodes('ELFWEAPONSTAR', { weapon_id }) ?? []).map((row) => ({
    ...row,
    cost: [row.equip_type, row.equip_id, row.equip_cost].join('#'),
  }))

export const weapon_talents = (id: number): readonly TalentRow[] =>
  ApiTool.getAPINodes('ELFWEAPONTALENTSTAR', { talent: weapon_kind(id)?.talent ?? 0 }) ?? []

/**
 * Levels and talents are looked up by the talent of the weapon, stars by its own id. Weapons of
 * one talent therefore share their level and talent ladders but not their stars.
 */
export function weapon_ladder(id: number, track: Track): Ladder {
  if (track === 'level')
    return by_segments(ApiTool.getAPINodes('ELFWEAPONLEVEL', { talent: weapon_kind(id)?.talent ?? 0 }) ?? [])
  return by_present_row(track === 'star' ? weapon_stars(id) : weapon_talents(id))
}
