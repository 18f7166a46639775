/** The rankings of the seasons of arenas and guilds, and the likes that she gives there. */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import type { SentLists } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { war_ranking } from '#guild/state/seasons/wars'
import { arena_act } from './arena_acts'
import { lists_of, season_like } from './season_lists'
import { read_lists, season } from './seasons'

const liked = answer<'SC_ASURA_DIANZAN'>({
  [season_like.over]: 'xscb16',
  [season_like.nobody]: 'xscb17',
  [season_like.used_up]: 'xscb14',
  [season_like.done]: [
    'xscb18',
    (like, { request }) => {
      const act = Number(request.act_id)
      // Types count from 1, indexes from 0: type 2 in the raids reads index 1, `gh_rank`. A type
      // beyond the lists of its act also falls back to `gh_rank`.
      const list = lists_of(act)[like.type - 1] ?? 'gh_rank'
      season(act).liked(list, like.type, like)
    },
  ],
  [season_like.closed]: 'xscb15',
})

/** Her own place may lie below the list. */
function ranked(act: number, sent: SentLists | undefined): void {
  // A missing rank gives NaN, and both NaN and 0 become undefined, so neither is passed on as a
  // place.
  if (sent) season(act).kfjjc_rank(read_lists(sent), Number(sent.own?.rank) || undefined)
}

/** Guilds have their own names for the same lists. */
const ranked_guilds = answer<'SC_UNIONPVP_RANK'>({
  [war_ranking.bad]: 'err01',
  [war_ranking.soon]: 'uniontrail127',
  [war_ranking.over]: 'uniontrail128',
  [war_ranking.told]: ({ personalListMsg, familyListMsg, damageListMsg, own = {}, likeNum }, { request }) => {
    // Without the players' list nothing is stored, even if the other two came; those may be
    // missing and then count as empty.
    if (!personalListMsg) return
    ranked(Number(request.act_id), {
      user_rank: personalListMsg,
      gh_rank: familyListMsg ?? [],
      damage_rank: damageListMsg ?? [],
      own,
      ...(likeNum && { likeNum }),
    })
  },
  [war_ranking.not_listed]: 'uniontrail112',
})

export const feature: Feature = {
  command: {
    [OZ_NETS.SC_KFJJC_RANK]: ({ info }) => ranked(arena_act.palaces, info),
    [OZ_NETS.SC_KFJJC_JHTPH]({ list }) {
      if (list) season(arena_act.palaces).challengers_ranked(list)
    },
    [OZ_NETS.SC_KFJJC5_RANK]({ info }) {
      const { rank, rules } = retrv('JingJiProxy').duels
      // Her place is taken from the proxy, not from the reply. A rank equal to `rules.lowest` is
      // still passed on, a greater one becomes undefined.
      if (info) season(arena_act.duels).kfjjc_rank(read_lists(info), rank > rules.lowest ? undefined : rank)
    },
    // Several seasons ask with this message, the raids among them, so the act is read from the
    // request; without one it is asura.
    [OZ_NETS.SC_ASURA_PH]: ({ info }, { request }) => ranked(Number(request.act_id ?? arena_act.asura), info),
    [OZ_NETS.SC_UNIONPVP_RANK]: ranked_guilds,
    [OZ_NETS.SC_ASURA_DIANZAN]: liked,
    [OZ_NETS.SC_KFJJC_DIANZAN]: liked,
  },
}
