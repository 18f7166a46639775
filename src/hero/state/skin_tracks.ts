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

type TrackRow = Row<(typeof TRACKS)[Track]['table']>

const step_in = (row: TrackRow): number => Number('quality' in row ? row.quality : row.level)

/** A track's rows for the skin's hero. Only a skin with fragments has any. */
function track_rows(track: Track, skin_id: number): readonly TrackRow[] {
  const skin = ApiTool.getAPINode('SKIN', { id: skin_id })
  return (skin?.debris && ApiTool.getAPINodes(TRACKS[track].table, { Talent: get_talent(skin.hero_id) })) || []
}

export const track_row = (track: Track, skin_id: number, step: number): TrackRow | undefined =>
  track_rows(track, skin_id).find((row) => step_in(row) === step)

/** A level is paid by its own row, an advance or a refinement by the row that it leaves. */
export function skin_ladder(track: Track, skin_id: number): Ladder {
  const last = track_rows(track, skin_id).at(-1)
  const fragment = ApiTool.getAPINode('SKIN', { id: skin_id })?.debris ?? 0
  return by_steps(last ? step_in(last) : 0, (step) => {
    const row = track_row(track, skin_id, track === 'lvup' ? step + 1 : step)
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
