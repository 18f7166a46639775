/** What the best guilds of a season wear for a while after it. */
import type { Held } from './calendar'
import type { Visit } from './define'
import { guild_of } from './guilds'
import { rows } from './rows'
import { guild_place } from './season_boards'

/** So many guilds are honoured. */
const HONOURED = 3
/** Rows of GONGHUIHUIZHANG: the first guild's badge, that of the others, and the frame for all. */
const LAUREL = 21
const TRIUMPH = 22
const FRAME = 3008

/** Once a season, whichever of its members comes first. */
export function honour_guild(visit: Visit, run: Held): void {
  const guild = guild_of(visit)
  const place = guild_place(visit, run)
  if (!guild || !place || place > HONOURED || guild.timed_badges.some(({ time }) => time === run.end)) return
  const logo_id = place === 1 ? LAUREL : TRIUMPH
  const [before] = guild.timed_badges
  guild.timed_badges = [{ logo_id, time: run.end, pro_logo: before?.pro_logo ?? guild.badge }]
  const lasts = rows('GONGHUIHUIZHANG').find(({ id }) => id === FRAME)?.limit_time ?? 0
  guild.timed_frames = [{ frame_id: FRAME, expire_time: run.end + lasts, state: 0 }]
}
