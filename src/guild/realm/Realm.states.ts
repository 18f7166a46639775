/*
 * Names ready-made states of UnionMJScreen, each reached by a list of taps. The taps run in order
 * after the screen is entered. With scene, fighting first opens a stage and strikes it, while
 * quiet starts without that step.
 */
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { guild_of } from '#dev/server/guilds'
import { bag } from '#dev/server/handlers/bag'
import { handlers } from '#dev/server/handlers/guild_realm'

const net = [{ t: OZ_NETS.CS_UNIONMJ_MAIN }]
const FIRST = 101

/** It is afternoon, and her guild fights the first boss; she has struck it once. */
export function fighting(visit: Visit): void {
  const { player } = visit
  bag(player)[OZ_ITEM.mjys] = 7
  for (const id of [1106, 1107, 1108, 1109, 1110]) bag(player)[id] = 12
  const guild = guild_of(visit)
  if (guild) guild.offices[player.user_id] = 2
  // The opening comes before the strike, and both name the same stage, so the damage has an open
  // boss to land on.
  handlers.CS_UNIONMJ_KAIQI?.({ stage_id: FIRST }, visit)
  handlers.CS_UNIONMJ_FIGHT_JS?.({ stage_id: FIRST, damage: 120_000, baoji_num: 4 }, visit)
}

const scene = (...taps: string[]) =>
  member('UnionMJScreen', { who: 'act155_h14', prepare: fighting, param: { net }, walk: (game) => game.tap(...taps) })

/** Nothing has been opened yet. */
const quiet = (...taps: string[]) =>
  member('UnionMJScreen', { who: 'act155_h14', param: { net }, walk: (game) => game.tap(...taps) })

/**
 * The order within a list matters: a boss is tapped before a button such as gifts_b, which the
 * screen shows for special bosses only.
 */
export const states = {
  open: scene(),
  locked: scene('石馒头'),
  special: scene('沉星'),
  choice: quiet('怒蹄', 'fight_b'),
  feats: scene('feats_b'),
  tasks: scene('tasks_b'),
  gifts: scene('沉星', 'gifts_b'),
  givers: scene('沉星', 'gifts_b', '排行'),
  bonus: scene('沉星', 'bonus_b'),
  support: scene('沙铃', 'support_b'),
  ranking: scene('沉星', 'ranks_b', '赤曜'),
  sweep: scene('sweep_b', 'many_b'),
}
