import { stamp } from '#battle/state/battle_result'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { read_json } from '#core/json'
import { Main } from '#core/Main'
import { fight_result_type } from '#core/names/battle-scene'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { get_item_info } from '#core/tools/things'
import type { RoomMember } from '#stage/state/battle_setup/room_fighters'
import { leave_battle, refused } from '#stage/state/settling'
import { use_brought } from '../challenge/brought'
import { career_result, rival_match, rival_search } from '../outcomes'
import type { Duel } from './duel'

/** Seconds that she waits for an opponent, and between two questions whether there is one. */
export const SEARCH = 45
const QUESTION = 15
/** All who search ask at the same moments of the clock. */
const turn_at = (time: number): number => Math.floor(time / QUESTION)

const read = (record: unknown): RoomMember | undefined => {
  try {
    return read_json(String(record))
  } catch {
    return undefined
  }
}

/** A duel that waits until she has seen who has come. */
export interface Found {
  id: number
  atk_info: RoomMember
  def_info: RoomMember
}

/** Duels of careers between two players. */
export class Arena {
  /** When the search for an opponent began; 0 while there is none. */
  cmjj_timeSlice = 0
  cmjj_found: Found | undefined = undefined
  /** The turn in which she has asked last. */
  #asked = 0
  cmjj_tz_num = 0
  cmjj_success_num = 0
  cmjj_fail_num = 0
  cmjj_max_score = 0
  /** Her own duels, and those of everybody; the latest first. */
  cmjj_meData: Duel[] = []
  cmjj_allData: Duel[] = []
  /** A duel that went on without her. */
  detail_cmjj = ''

  keep_arena({ arena }: Pick<Replies['SC_ZDTZ_INIT'], 'arena'>): void {
    if (!arena) return
    this.cmjj_tz_num = arena.left
    this.cmjj_success_num = arena.won
    this.cmjj_fail_num = arena.lost
    this.cmjj_max_score = arena.best
    this.cmjj_meData = arena.duels
    this.cmjj_allData = arena.all
    if (arena.missed) this.detail_cmjj = arena.missed
  }

  /** The best of all. */
  get cmjj_scoreData(): Duel[] {
    return this.cmjj_allData.toSorted((one, other) => other.total_score - one.total_score)
  }

  /** Seconds that she still waits. */
  get search_left(): number {
    return this.cmjj_timeSlice ? Math.max(0, this.cmjj_timeSlice + SEARCH - server_clock.s_time) : 0
  }

  /** Is it time to ask whether an opponent has come? Whoever hears yes asks. */
  asks_now(): boolean {
    const turn = turn_at(server_clock.s_time)
    if (!this.search_left || turn === this.#asked) return false
    this.#asked = turn
    return true
  }

  on_cmjj_pp = answer<'SC_CMJJ_PP'>({
    [rival_search.begun]: ({ timeSlice = server_clock.s_time }) => {
      this.cmjj_timeSlice = timeSlice
      this.#asked = turn_at(timeSlice)
      this.cmjj_found = undefined
    },
    [rival_search.spent]: 'jjc07',
    other: 'err01',
  })

  /** Until there is an opponent, other answers change nothing. */
  on_cmjj_pp_suc({ state, roomInfo, fight_info_arr }: Replies['SC_CMJJ_PP_SUC']): void {
    const attacker = read(fight_info_arr?.[roomInfo?.user_id1])
    const defender = read(fight_info_arr?.[roomInfo?.user_id2])
    if (state !== rival_match.found || !this.cmjj_timeSlice || !attacker || !defender) return
    this.cmjj_timeSlice = 0
    this.cmjj_found = { id: roomInfo.id, atk_info: attacker, def_info: defender }
  }

  get cmjj_enemy(): RoomMember | undefined {
    const { atk_info, def_info } = this.cmjj_found ?? {}
    return Number(atk_info?.uid) === Main.USER_ID ? def_info : atk_info
  }

  /** Both pages know the number of the duel: it seeds what happens there. */
  begin_duel(): void {
    const found = this.cmjj_found
    this.cmjj_found = undefined
    if (found) retrv('FubenProxy').start_cmpvp_fight({ ...found, time: found.id })
  }

  on_cmjj_fight_award = answer<'SC_CMJJ_FIGHT_AWARD'>({
    [career_result.over]: refused('p0160'),
    [career_result.spent]: refused('jjc07'),
    [career_result.done]: (reply) => this.#show_result(reply),
    other: leave_battle,
  })

  #show_result({ is_succ, score, awards = [], drop_awards }: Replies['SC_CMJJ_FIGHT_AWARD']): void {
    if (score === undefined) return
    const [last] = use_brought(retrv('ActyTeamProxy').item_chose2).reverse()
    const brought = last ? get_item_info(itemtype.ITEM, last)?.name : ''
    const won = is_succ !== 0
    this.cmjj_max_score = Math.max(this.cmjj_max_score, score)
    if (won) this.cmjj_success_num++
    else this.cmjj_fail_num++
    this.cmjj_tz_num--
    fronts.pop_view('FightResult2View', {
      res: won ? stamp.victory : stamp.defeat,
      mode: battle_mode.zudui,
      need_arr: [fight_result_type.njs],
      awards,
      showarr: [{ title: Lang.cmjj01 }, { info: Lang.cmjj14, val: score }],
      showarr2: drop_awards?.length ? [{ title: `${brought}${Lang.hbang004}` }, { awards: drop_awards }] : [],
    })
  }

  on_cmjj_log({ detail }: Replies['SC_CMJJ_LOG_DETAIL']): void {
    if (detail) this.watch_duel(detail)
  }

  /** A duel that is over. */
  watch_duel(detail: string): void {
    retrv('FubenProxy').init_huifang_fight(read(detail))
  }
}
