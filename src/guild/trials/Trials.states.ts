/*
 * Describes the trial's views for a member, each with the server state it needs. The server's
 * handlers are called directly to open the trial and to fight, and scene then taps through to a
 * view.
 */
import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { guild_of } from '#dev/server/guilds'
import { handlers } from '#dev/server/handlers/guild_trial'

const param = { net: [{ t: OZ_NETS.CS_UNIONTL_MAIN }] }

/** It is afternoon, and her guild fights the trial. */
function begun(visit: Visit): void {
  const guild = guild_of(visit)
  // The office is set before the opening, which the server can refuse to a member without the
  // right.
  if (guild) guild.offices[visit.player.user_id] = 2
  handlers.CS_UNIONTL_KAIQI?.({ difficulty: 1 }, visit)
}

/** She has felled the first boss. */
function tried(visit: Visit): void {
  // The trial must be open before a fight can be sent.
  begun(visit)
  handlers.CS_UNIONTL_FIGHT?.({ stage_id: 1, damage: 900_000 }, visit)
}

/**
 * Without taps the screen itself is shown.
 */
const scene = (...taps: string[]) =>
  member('UnionTrialScreen', { who: 'act155_w3_h14', prepare: tried, param, walk: (game) => game.tap(...taps) })

export const states = {
  notice: member('JingChengScreen', { who: 'act155_w3_h14', prepare: begun }),
  call: member('UnionTrialNoticeView', { who: 'act155_w3_h14', prepare: begun }),
  doors: member('UnionTrialEnter', { who: 'act155_w3_h14' }),
  choice: member('UnionTrialFbLevelAlert', { who: 'act155_w3_h14' }),
  boss: scene(),
  awards: scene('awards_b'),
  ranking: scene('ranks_b'),
  drops: scene('drops_b'),
  days: scene('streak_b'),
  things: scene('things_b'),
}
