/** Duels with heroes of an event: the trial of the duel season and the brawl have these requests in common. */
import type { Num } from '#core/names/messages/fields'
import { BRAWLS } from '#pvp/state/brawl_rules'
import { TRIAL_LISTS } from '#pvp/state/duel_trial_rules'
import { duel_ranking, duel_revival, hall_like } from '#pvp/state/outcomes'
import { revival } from '#pvp/state/wounded'
import type { Handlers } from '../define'
import { arena_lists, heart_in_season, in_duels } from '../season_boards'
import { brawl_duels } from './brawl'
import { trial_duels } from './duel_trial'
import { revive } from './wounded'

const of_brawl = (act_id: Num): boolean => BRAWLS.includes(Number(act_id))
/**
 * An id that isn't among the BRAWLS counts as the trial, even an unknown one.
 */
const duels_of = (act_id: Num) => (of_brawl(act_id) ? brawl_duels : trial_duels)

/**
 * Turns the refusals of revive into those of this request. There is no entry for done, which the
 * handler deals with before looking here.
 */
const REFUSALS = {
  [revival.faulty]: duel_revival.faulty,
  [revival.alive]: duel_revival.alive,
  [revival.too_poor]: duel_revival.too_poor,
  [revival.too_often]: duel_revival.too_often,
}

/** By what has kept her from a like. */
const LIKES = { ...hall_like, over: hall_like.closed }

export const handlers: Handlers = {
  CS_DX_PH({ act_id }, visit) {
    const lists = arena_lists(visit, act_id)
    // The defaults let a season without entries yield empty lists and zeros.
    const { user_rank = [], gh_rank, pve_rank = [], damage_rank = [], own = {}, likeNum = {} } = lists
    const { my_num = 0, pve_num = 0, gh_name, logo = 0, frame_id = 0, gh_num = 0 } = own
    const told = { state: duel_ranking.told, act_id: Number(act_id) }
    if (!of_brawl(act_id)) {
      // Likes are stored by kind of list but sent by the type that the request uses. If
      // TRIAL_LISTS has 12 under type 1, the likes of 12 go out under 1.
      const given = Object.entries(TRIAL_LISTS).map(([type, kind]) => [type, likeNum[kind] ?? {}])
      return {
        ...told,
        personalListMsg: pve_rank.map(in_duels),
        xJRankListMsg: damage_rank.map(in_duels),
        own: { num: pve_num },
        likeNum: Object.fromEntries(given),
      }
    }
    return {
      ...told,
      personalListMsg: user_rank,
      gh_rank,
      own: { num: my_num },
      ...(gh_name && { gh_info: { gh_name, logo, frame_id, gh_num } }),
      likeNum,
    }
  },

  CS_DX_ZAN({ to_id, act_id, type }, visit) {
    // The same translation the other way; an unlisted type becomes 0. A brawl's type is used as it
    // is.
    const kind = of_brawl(act_id) ? type : (TRIAL_LISTS[Number(type)] ?? 0)
    const given = heart_in_season(visit, act_id, kind, to_id)
    // A string is the reason for a refusal; otherwise the fields are added to the answer.
    if (typeof given === 'string') return { state: LIKES[given] }
    return { state: hall_like.done, act_id: Number(act_id), type: Number(type), to_id: Number(to_id), ...given }
  },

  CS_DX_MAIN: (asked, visit) => duels_of(asked.act_id).CS_DX_MAIN(asked, visit),

  CS_DX_JS: (asked, visit) => duels_of(asked.act_id).CS_DX_JS(asked, visit),

  CS_DX_FH({ act_id, seat = 0 }, visit) {
    // Without a seat, 0 is passed on and the answer leaves the seat out.
    const revived = revive(visit, act_id, Number(seat))
    if (revived.state !== revival.done) return { state: REFUSALS[revived.state] }
    const { up, need: cost } = revived
    // Called only once revive has succeeded, so a refusal never reaches the duel's own state.
    const hp = duels_of(act_id).revived(visit, act_id)
    return {
      state: duel_revival.done,
      act_id: Number(act_id),
      update: { revive_num: up.revive, hp },
      cost,
      ...(seat && { seat: Number(seat) }),
    }
  },
}
