/*
 * Names the states in which the career and mount views can be shown, each with a member, a way to
 * get there and sometimes a walk of taps afterwards. Most go through arrive(), which enters the
 * activity; fought() builds on it and plants one finished duel.
 */
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const who = 'act529'

/**
 * The first settle lets the entry finish, so that the window it opens is there to be closed; the
 * second lets the closing finish.
 */
const arrive = async (game: Game): Promise<undefined> => {
  Tools.enter_by({ t: OZ_NETS.CS_ZDTZ_INIT, act_id: 529 })
  await game.settle()
  Tools.close_pop('ActyTeamServer')
  await game.settle()
  return undefined
}

/**
 * Both raising screens have a tab with this label, so one walk serves them both.
 */
const skills = async (game: Game): Promise<void> => {
  await game.tap('技能')
}

const fought = async (game: Game): Promise<undefined> => {
  await arrive(game)
  const own = Main.USER_ID ?? 0
  // She is the second side and the winner. The time is taken relative to Tools.s_time, so the duel
  // has the same age whenever the state is shown.
  const duel = {
    id: 1,
    update_time: Tools.s_time - 600,
    total_score: 120,
    win_user_id: own,
    user_id1: 1,
    user_id2: own,
  }
  const fighters = { name1: '不动的门', name2: '云初', zhanli1: 1_254_000, zhanli2: 1_310_000 }
  const heads = { avatar1: 3, avatar2: 1, frame_id1: 203, frame_id2: 0 }
  // Keyed by user id, like user_id1 and user_id2 above: the opponent is 1 and her own entry uses
  // the computed key.
  const career = { 1: { career_id: 2, level: 23 }, [own]: { career_id: 1, level: 24 } }
  // Written after arrive() has settled, and it replaces the whole list, so the log shows exactly
  // this duel.
  retrv('ActyTeamProxy').cmjj_meData = [{ ...duel, ...fighters, ...heads, career }]
}

export const states: States = {
  careers: member('ActyTeamRoleScreen', { who, param: arrive }),
  career_skills: member('ActyTeamRoleScreen', { who, param: arrive, walk: skills }),
  duels: member('ActyTeamCMWDJJAlert', { who, param: arrive }),
  duel_log: member('ActyTeamCMWDJJLogAlert', { who, param: fought }),
  pick: member('ActyTeamRoleSelect', { who, param: arrive }),
  mounts: member('ActyTeamZuoqiScreen', { who, param: arrive }),
  mount_preview: member('ActyTeamZuoqiYLAlert', { who, param: { id: 1 } }),
  mount_skills: member('ActyTeamZuoqiScreen', { who, param: arrive, walk: skills }),
}
