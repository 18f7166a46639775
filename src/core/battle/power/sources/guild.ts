import { ApiTool } from '#core/tables/ApiTool'
import type { AttrObject } from '../../attr/keys'
import { attributes, sum_of } from './rules'

/** The guild's tracks that make every hero stronger, and their tables. Others act in the battle itself. */
const TRACKS = {
  7: 'GHTRIALHEROALL',
  8: 'GHTRIALHEROALL2',
  10: 'GHTRIALHEROALL4',
  11: 'GHTRIALHEROALL5',
  14: 'GHTRIALHEROALL8',
  15: 'GHTRIALHEROALL9',
} as const

export const GUILD_TABLES = Object.values(TRACKS)

/** What the guild's donations add. At level 1 nothing has been built. */
export const guild_add = (levels: Readonly<Record<number, number>>): AttrObject =>
  sum_of(Object.entries(TRACKS), ([track, table]) => {
    const level = levels[Number(track)] ?? 0
    return level > 1 ? attributes(ApiTool.getAPINode(table, { level })?.add) : undefined
  })
