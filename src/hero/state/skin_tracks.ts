/** The three tracks on which a royal skin grows once it is unsealed. Each begins at step 1. */
import { get_talent } from '#core/battle/lookup'
import { item, sum } from '#core/growth/cost'
import { by_steps, type Ladder } from '#core/growth/ladder'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { ids_in, type SentHero } from './record'

export const TRACKS = {
  lvup: { field: 'skin_level', table: 'SKINLEVEL', t: OZ_NETS.CS_HERO_SKIN_LVUP },
  advance: { field: 'skin_advance', table: 'SKINADVANCE', t: OZ_NETS.CS_HERO_SKIN_ADVANCE },
  refine: { field: 'skin_refine', table: 'SKINREFINE', t: OZ_NETS.CS_HERO_SKIN_REFINE },
} as const

export type Track = keyof typeof TRACKS
export const TRACK_NAMES: readonly Track[] = ['lvup', 'advance', 'refine']

type Wearer = Pick<SentHero, 'level' | 'battle_image' | (typeof TRACKS)[Track]['field']>

/** A track's rows for the skin's hero, from step 1 on. Only a skin with fragments has any. */
export function track_rows(track: Track, skin_id: number): readonly Row<(typeof TRACKS)[Track]['table']>[] {
  const skin = ApiTool.getAPINode('SKIN', { id: skin_id })
  return (skin?.debris && ApiTool.getAPINodes(TRACKS[track].table, { Talent: get_talent(skin.hero_id) })) || []
}

/** A level is paid by its own row, an advance or a refinement by the row that it leaves. */
export function skin_ladder(track: Track, skin_id: number): Ladder {
  const rows = track_rows(track, skin_id)
  const fragment = ApiTool.getAPINode('SKIN', { id: skin_id })?.debris ?? 0
  return by_steps(rows.length, (step) => {
    const row = rows[track === 'lvup' ? step : step - 1]
    return row && sum([item(fragment, Number(row.debris))], row.upgrade)
  })
}

/** A skin's level does not pass its hero's. */
export const track_cap = (track: Track, hero: Wearer): number => (track === 'lvup' ? hero.level : Infinity)

export const step_of = (track: Track, hero: Wearer, skin_id: number): number => hero[TRACKS[track].field][skin_id] ?? 0

export const is_unsealed = (hero: Wearer, skin_id: number): boolean => ids_in(hero.battle_image).includes(skin_id)

/** A text of ids that has this one too. */
export const with_id = (text: string, id: number): string => [...new Set([...ids_in(text), id])].join('|')

export function unseal(hero: Wearer, skin_id: number): void {
  hero.battle_image = with_id(hero.battle_image, skin_id)
  for (const { field } of Object.values(TRACKS)) hero[field][skin_id] = 1
}
