/*
 * Keeps the lists, likes and phase of the race between servers. The main answer replaces all lists
 * and likes, while the answer to a like changes one entry and the count for its kind. Both then
 * work out the two red dots, one for players and one for guilds, which depend on the lists, the
 * likes used and whether the event runs.
 */
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Told } from '#core/names/messages'
import type { RaceGuild, RacePlayer } from '#core/names/messages/timed'
import { light } from '#core/tools/dots'
import { apply_like, may_like, SEASON_LIKES } from '#core/tools/likes'
import { server_clock } from '#core/tools/server_clock'
import { state_changed } from '#core/views/changed'
import { season } from '#pvp/state/seasons'
import { is_running } from '../entry'
import { mark_first_visit } from '../first_visits'
import { RACE, race_kind, race_phase } from './rules'

/** The race through a side story: players and guilds of several servers. */
export class Race {
  /** Nothing before the server has told of it. */
  xscb_three_personal_data: readonly RacePlayer[] | undefined = undefined
  xscb_three_union_data: readonly RaceGuild[] = []
  /** Likes of today, by kind. */
  xscb_dzan_data = keyed<{ num?: unknown }>()
  xscb_is_first = false

  /**
   * Worked out at each read from the server's time, so it moves on without a new answer. It is 0
   * when the race is not in the schedule.
   */
  get xscb_phase(): number {
    const run = retrv('Acty2Proxy').get_acty(RACE)
    return run ? race_phase(run, server_clock.s_time) : 0
  }

  on_xscb_main(reply: Told<'SC_XSCB_MAIN'>): void {
    const { userRankList = [], ghRankList, likeNum, allSidData = [], is_first } = reply
    this.xscb_three_personal_data = userRankList
    this.xscb_three_union_data = ghRankList ?? []
    this.xscb_dzan_data = keyed(likeNum)
    season(RACE).servers = allSidData
    // The flag turns true once and is never set back here, so repeated main answers mark the first
    // visit a single time.
    if (!this.xscb_is_first && Number(is_first)) {
      this.xscb_is_first = true
      mark_first_visit(RACE)
    }
    this.check_xscb_dzan_hd()
  }

  on_xscb_dzan({ type, id: target_id, num, like_num }: Told<'SC_XSCB_DZAN'>): void {
    // A num of 0 is valid and passes; only a missing one stops the update.
    if (!type || !target_id || num === undefined) return
    const list = type === race_kind.guild ? this.xscb_three_union_data : (this.xscb_three_personal_data ?? [])
    const before = list.find(({ id }) => id === target_id)?.like_num ?? 0
    // The server's count wins. Without it the known count goes up by one, as from 7 to 8; a target
    // outside the list starts at 0.
    const like = { target_id, like_num: like_num ?? before + 1 }
    // Only the entry of this kind is replaced, so likes for guilds do not use up those for
    // players.
    this.xscb_dzan_data = keyed({ ...this.xscb_dzan_data, [type]: { num } })
    if (type === race_kind.guild) this.xscb_three_union_data = apply_like(this.xscb_three_union_data, 'id', like)
    else this.xscb_three_personal_data = apply_like(this.xscb_three_personal_data ?? [], 'id', like)
    this.check_xscb_dzan_hd()
    state_changed()
  }

  /** Somebody in the lists may still be liked. */
  check_xscb_dzan_hd(): void {
    const run = retrv('Acty2Proxy').get_acty(RACE)
    const running = !!run && is_running(run)
    // The default covers the personal list, which is undefined until the first main answer. An
    // empty list never lights a dot, as there is nobody to like.
    const lit = (kind: race_kind, list: readonly unknown[] = []): boolean =>
      running && list.length > 0 && may_like(this.xscb_dzan_data[kind], SEASON_LIKES)
    light(`acty_libao_${RACE}_personal`, lit(race_kind.player, this.xscb_three_personal_data))
    light(`acty_libao_${RACE}_union`, lit(race_kind.guild, this.xscb_three_union_data))
  }
}
