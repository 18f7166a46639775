/** Duels with heroes of an event: the trial of the duel season and the brawl have these requests in common. */
import type { Num } from '#core/names/messages/fields'
import { BRAWLS } from '#pvp/state/brawl_rules'
import { TRIAL_LISTS } from '#pvp/state/duel_trial_rules'
import { duel_ranking, duel_revival, hall_like } from '#pvp/state/outcomes'
import { season_like } from '#pvp/state/season_lists'
import { revival } from '#pvp/state/wounded'
import type { Handlers } from '../define'
import { like_in_season, season_lists } from '../season_boards'
import { brawl_duels } from './brawl'
import { trial_duels } from './duel_trial'
import { revive } from './wounded'

const of_brawl = (act_id: Num): boolean => BRAWLS.includes(Number(act_id))

const REFUSALS = {
  [revival.faulty]: duel_revival.faulty,
  [revival.alive]: duel_revival.alive,
  [revival.too_poor]: duel_revival.too_poor,
  [revival.too_often]: duel_revival.too_often,
}

const LIKES = {
  [season_like.over]: hall_like.closed,
  [season_like.nobody]: hall_like.nobody,
  [season_like.used_up]: hall_like.used_up,
  [season_like.closed]: hall_like.closed,
  [season_like.done]: hall_like.done,
}

export const handlers: Handlers = {
  CS_DX_PH({ act_id }, visit) {
    const { user_rank = [], gh_rank, pve_rank = [], damage_rank, own = {}, likeNum = {} } = season_lists(visit, act_id)
    const { rank, my_num, pve_num, gh_name, logo, frame_id, gh_num } = own
    const told = { state: duel_ranking.told, act_id: Number(act_id) }
    if (!of_brawl(act_id)) {
      const given = Object.entries(TRIAL_LISTS).map(([type, kind]) => [type, likeNum[kind] ?? {}])
      return {
        ...told,
        personalListMsg: pve_rank,
        xJRankListMsg: damage_rank,
        own: { rank, num: pve_num },
        likeNum: Object.fromEntries(given),
      }
    }
    return {
      ...told,
      personalListMsg: user_rank,
      gh_rank,
      own: { rank, num: my_num },
      ...(gh_name && { gh_info: { gh_name, logo, frame_id, gh_num } }),
      likeNum,
    }
  },

  CS_DX_ZAN({ to_id, act_id, type }, visit) {
    const kind = of_brawl(act_id) ? type : (TRIAL_LISTS[Number(type)] ?? 0)
    const liked = like_in_season(visit, { act_id, type: kind, target_id: to_id, id: to_id })
    if (!('num' in liked)) return { state: LIKES[liked.state] }
    const { num, like_num } = liked
    return { state: hall_like.done, act_id: Number(act_id), type: Number(type), to_id: Number(to_id), num, like_num }
  },

  CS_DX_MAIN: (asked, visit) => (of_brawl(asked.act_id) ? brawl_duels : trial_duels).CS_DX_MAIN(asked, visit),

  CS_DX_JS: (asked, visit) => (of_brawl(asked.act_id) ? brawl_duels : trial_duels).CS_DX_JS(asked, visit),

  CS_DX_FH({ act_id, seat = 0 }, visit) {
    const revived = revive(visit, act_id, Number(seat))
    if (revived.state !== revival.done) return { state: REFUSALS[revived.state] }
    const { up, need: cost } = revived
    const hp = of_brawl(act_id) ? brawl_duels.revived(visit, act_id) : trial_duels.revived()
    return {
      state: duel_revival.done,
      act_id: Number(act_id),
      update: { revive_num: up.revive, hp },
      cost,
      ...(seat && { seat: Number(seat) }),
    }
  },
}
