/** The rankings of the seasons of arenas and guilds, and the likes that she gives there. */
import type { Feature } from '#core/facade/feature'
import type { SeasonLists, SentLists } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/system/answer'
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
      const list = lists_of(act)[Number(like.type) - 1]
      if (list) season(act).liked(list, like.type, like)
    },
  ],
  [season_like.closed]: 'xscb15',
})

/** Her own place may lie below the list. */
function ranked(act: number, lists: SeasonLists | undefined): void {
  if (lists) season(act).kfjjc_rank(lists, Number(lists.own?.rank) || undefined)
}

const ranked_arena = (act: number, sent: SentLists | undefined): void => ranked(act, sent && read_lists(sent))

export const feature: Feature = {
  command: {
    [OZ_NETS.SC_KFJJC_RANK]: ({ info }) => ranked_arena(arena_act.palaces, info),
    [OZ_NETS.SC_KFJJC3_PH]: ({ info }) => ranked_arena(arena_act.day_and_night, info),
    [OZ_NETS.SC_ASURA_PH]: ({ info }, { request }) => ranked_arena(Number(request.act_id ?? arena_act.asura), info),
    [OZ_NETS.SC_UNIONPVP_RANK]: ({ info }, { request }) => ranked(Number(request.act_id), info),
    [OZ_NETS.SC_ASURA_DIANZAN]: liked,
    [OZ_NETS.SC_UNIONPVP_ZAN]: liked,
    [OZ_NETS.SC_KFJJC_DIANZAN]: liked,
  },
}
