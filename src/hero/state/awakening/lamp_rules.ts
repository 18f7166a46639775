import { by_segments, type Ladder } from '#core/growth/ladder'
import type { Id } from '#core/Main'
import { ApiTool, type Row } from '#core/tables/ApiTool'

export type LampKind = Row<'HERORAPT'>

/** The blood lines and the player's level that open the lamps. */
const LINES = [109, 110]
const LEVEL = 100

export const lamps_open = (level: number, has_line: (line: number) => boolean): boolean =>
  level >= LEVEL || LINES.some(has_line)

export const lamp_kind = (id: Id): LampKind | undefined => ApiTool.getAPINode('HERORAPT', { id })

const TOP = 1200
/** The first step lights the lamp. */
export const lamp_ladder = ({ talent, equip_level: item }: LampKind): Ladder =>
  by_segments(ApiTool.getAPINodes('HERORAPTLEVEL', { talent }) ?? [], { item, top: TOP })
