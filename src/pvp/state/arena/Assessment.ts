import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import type { SeasonLists, SentPlace } from '#core/names/messages/arena'
import { answer, entry_by_state } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { refused_by_entry, refused_otherwise } from '#stage/state/settling'
import { arena_act } from '../arena_acts'
import { CONTEST } from '../contest_rules'
import { hall_like, patrol_duel, patrol_duel_end, patrol_fame, patrol_rivals } from '../outcomes'
import { as_famous, season } from '../seasons'
import { light_arenas } from './dots'

const ACT = arena_act.patrols
/** Its lists, as likes name them. */
const LADDER = 1
const POINTS = 2
/** How an answer says that a like was for the first list of the hall of fame. */
const FAMOUS = 4
/**
 * Its hall of fame and its list for points come with a counter of likes: of those that she has given, or that she has left.
 * So she may always like there until she has done so, and the server says when it was too often.
 */
const UNTOLD = {}
const GIVEN = { num: 1 }

const arena = () => retrv('JingJiProxy')

const place_of = ({ total_num: point, ...place }: Omit<SentPlace, 'like_num'>, like_num: number) => ({
  ...place,
  point,
  like_num,
})

/** Its end will not be settled. */
const void_battle = refused_by_entry('xbssm10')

/** Its rankings come with different answers: what an answer does not tell stays. */
function rank(news: SeasonLists, own_rank = season(ACT).own_rank_info.rank): void {
  const now = season(ACT)
  const { my_num = 0, pve_num = 0 } = now.own_rank_info
  now.kfjjc_rank(
    {
      user_rank: [...now.user_rank],
      pve_rank: [...now.pve_rank],
      ...news,
      own: { my_num, pve_num, ...news.own },
      likeNum: { ...now.likes, ...news.likeNum },
    },
    own_rank,
  )
}

/** The assessment of the patrol: beside its ladder she fights for points, and between two seasons it has a hall of fame. */
export class Assessment {
  /** Who leads its ladder, and whom of them she has liked. */
  patrols_ranked({ userRankList = [], likeNum }: Replies['SC_KFJJC5_MAIN'], own_rank: number | undefined): void {
    const user_rank = userRankList.map(({ likeTotal: like_num = 0, gh_name = '', ...place }) => ({
      ...place,
      gh_name,
      gonghui_name: gh_name,
      point: 0,
      like_num,
    }))
    rank({ user_rank, likeNum: { [LADDER]: likeNum?.[LADDER] ?? {} } }, own_rank)
  }

  xbs_smkh_main = answer<'SC_XBS_SMKH_MAIN'>({
    [patrol_rivals.told]: ({ personData, today_pvp_challenge_num: fought = 0, pvp_inf = [], userRankList = [] }) => {
      const points = personData?.num ?? 0
      arena().contest_told(ACT, { rivals: pvp_inf, points, fought })
      rank({
        pve_rank: userRankList.map(({ likeTotal, ...place }) => place_of(place, likeTotal)),
        own: { pve_num: points },
        likeNum: { [POINTS]: UNTOLD },
      })
    },
    other: null,
  })

  xbs_smkh_fight = answer<'SC_XBS_SMKH_FIGHT'>({
    [patrol_duel.closed]: 'xscb15',
    [patrol_duel.over]: 'xscb16',
    [patrol_duel.faulty]: 'kfjjc432',
    [patrol_duel.spent]: 'xbssm09',
    [patrol_duel.begun]: (_, { request }) => {
      const { patrols } = arena()
      if (arena().begin_contest(ACT, request.pvp_id ?? 0)) patrols.take({ fought: patrols.fought + 1 })
    },
  })

  xbs_smkh_fight_over = answer<'SC_XBS_SMKH_FIGHT_OVER'>({
    [patrol_duel_end.done]: ({ self, awards }, { request: { pvp_id, sl = '' } }) => {
      if (self) arena().settle_contest(ACT, { pvp_id: Number(pvp_id), sl, awards, points: self.num })
    },
    [patrol_duel_end.faulty]: void_battle,
    [patrol_duel_end.over]: void_battle,
    [patrol_duel_end.nobody]: void_battle,
    [patrol_duel_end.spent]: void_battle,
    other: refused_otherwise,
  })

  xbs_mrt_data = answer<'SC_XBS_MRT'>({
    [patrol_fame.over]: ['kfjjc442', () => light('risk_kfjjc5_first', false, { kept: true })],
    [patrol_fame.none]: null,
    [patrol_fame.told]: ({ warList, lastRankList, lastRankTwoList = [] }) => {
      if (warList) season(ACT).servers = warList
      if (!lastRankList) return
      const entries = (list: typeof lastRankList) =>
        list.map(({ hall_likeTotal, ...place }) => as_famous(place_of(place, hall_likeTotal)))
      season(ACT).remember([lastRankList, lastRankTwoList].map((list) => ({ entries: entries(list), given: UNTOLD })))
    },
  })

  /** The contest of the arena shares this like. */
  xbs_smkh_zan = answer<'SC_XBS_SMKH_ZAN'>({
    [hall_like.done]: (reply, { request }) => {
      const { act_id = Number(request.act_id), type, to_id: target_id, num, like_num } = reply
      if (num === undefined) return
      const like = { ...GIVEN, like_num, target_id }
      if (act_id === CONTEST) {
        arena().liked_in_hall(target_id, { num, like_num })
        fronts.float(Lang.xscb18)
        return
      }
      if (type === POINTS) season(ACT).liked_famous(POINTS - 1, like)
      else season(ACT).liked('pve_rank', POINTS, like)
      entry_by_state('kfjjc560')(reply)
    },
    other: entry_by_state('kfjjc560'),
  })

  kfjjc5_zan = answer<'SC_KFJJC5_ZAN'>({
    [hall_like.done]: (reply, { request }) => {
      const { act_id = Number(request.act_id), type, to_id: target_id, num, like_num } = reply
      if (num === undefined) return
      const like = { like_num, target_id }
      if (type === FAMOUS) season(act_id).liked_famous(LADDER - 1, { ...GIVEN, ...like })
      else season(act_id).liked('user_rank', LADDER, { num, ...like })
      light_arenas()
      entry_by_state('kfjjc560')(reply)
    },
    other: entry_by_state('kfjjc560'),
  })
}
