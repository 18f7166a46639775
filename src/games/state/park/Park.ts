/*
 * Follows a game of pairs that the server judges: replies come in, the score so far is kept in
 * #game, and each step is passed to the open screen as a ParkTurn. A start sets #game, each judged
 * pair of cards renews its score, and the end takes what is still missing from it and then clears
 * it. Replies that the event is over lead to the events, lost games back to the park. A sweep
 * skips the game and only counts tickets and plays.
 */
import type { Replies } from '#core/names/messages'
import type { ParkComment, ParkScore } from '#core/names/messages/games'
import { OZ_NOTICE } from '#core/names/notices'
import { weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { router } from '#core/system/router'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { BONUS_KEYS, SWEEP } from './cards'
import { card_judging, card_turning, park_end, park_entry, park_ranking, park_start, park_sweep } from './outcomes'
import type { ParkTurn } from './turns'

const to_park = (): void => fronts.scene_change('SweetMainScreen')
/** The event is over: it leads back to the others. */
const to_events = (): void => router.check_screen('ActyScreen')
/**
 * Moves the weekly task on: by one for a finished game, by the number of games for a sweep.
 */
const played = (add: number): void => fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.sweet, add })

/** How many tickets are left, where the server tells it. */
function count_tickets({ item_id, item_num }: { item_id?: number; item_num?: number }): void {
  // A count of 0 must get through, as it means that the last ticket is spent; hence the comparison
  // with undefined.
  if (item_id && item_num !== undefined) awards.set_item_num(item_id, item_num)
}

/** The park: a game of pairs, against the clock. */
export class Park {
  /** Nothing until she has been there. */
  s_main_d: { danmu_data: readonly ParkComment[]; max_score_his: number } | undefined = undefined
  /** The challenge that runs: her score, and what her heroes add to it. Its end tells only what has changed. */
  #game: Pick<ParkScore, 'score' | 'hero_score'> | undefined = undefined

  sweet_main = answer<'SC_SWEET_MAIN'>({
    [park_entry.over]: [
      'spark28',
      ({ listMsg = [], myRankData }) => fronts.pop_view('SweetRankAlert', { listMsg, myRankData }),
    ],
    [park_entry.open]: ({ danmu_data = [], max_score = 0 }) => {
      // Kept before the scene changes, so that the screen finds the comments and the best score
      // when it opens.
      this.s_main_d = { danmu_data, max_score_his: max_score }
      fronts.scene_change('SweetMainScreen')
    },
  })

  sweet_init = answer<'SC_SWEET_INIT'>({
    [park_start.over]: ['spark28', to_events],
    [park_start.no_ticket]: ['spark07', to_events],
    [park_start.lost]: ['spark29', to_park],
    [park_start.done]: (reply) => {
      count_tickets(reply)
      // What the heroes add is told at the start and needed at the end, so it is kept through the
      // whole game.
      this.#game = { score: 0, hero_score: reply.hero_score ?? {} }
      this.#show({ type: 'start' })
    },
  })

  sweet_click = answer<'SC_SWEET_CLICK'>({
    [card_turning.lost]: ['spark29', to_park],
    [card_turning.over]: ['spark28', to_events],
    [card_turning.done]: ({ inx, noble_id }) => {
      // Without a treasure there is no picture to show, and the card is passed over.
      if (noble_id) this.#show({ type: 'card', place: inx, treasure: noble_id })
    },
  })

  sweet_xiaochu = answer<'SC_SWEET_XIAOCHU'>({
    [card_judging.over]: ['spark28', to_events],
    [card_judging.lost]: ['spark29', to_park],
    [card_judging.pair]: (reply) => this.#judged(reply),
    [card_judging.miss]: (reply) => this.#judged(reply),
    [card_judging.unlike]: (reply) => this.#judged(reply),
    [card_judging.last]: (reply) => this.#judged(reply),
  })

  /**
   * Serves four outcomes alike. The score in the reply is the whole score and replaces the old
   * one, while the spread keeps hero_score for the end.
   */
  #judged(reply: Replies['SC_SWEET_XIAOCHU']): void {
    if (!reply.inx) return
    const points = { treasure: reply.noble_score, clear: reply.basic_score, combo: reply.point_score }
    const { state, score, cons_num, max_cons_num } = reply
    // The last pair has a state of its own, but is a pair like the others.
    const pair = state === card_judging.pair || state === card_judging.last
    this.#game = { ...this.#game, score }
    this.#show({ type: 'judged', pair, points, score, combo: cons_num, longest: max_cons_num })
    // Comes after the judged turn, so that the screen learns of the last pair before it learns of
    // the end.
    if (state === card_judging.last) this.#ended(reply)
  }

  sweet_over = answer<'SC_SWEET_OVER'>({
    [park_end.over]: ['spark28', to_events],
    // When time runs out, game_time is taken away, and the end is shown without a time.
    [park_end.time_up]: ({ game_time: _, ...reply }) => this.#ended(reply),
    [park_end.finished]: (reply) => this.#ended(reply),
  })

  #ended({ max_score, game_time, ...told }: Partial<ParkScore>): void {
    // What the end tells goes before what was kept. After a last pair the reply brings its score,
    // and hero_score may still come from the start.
    const { score, hero_score = {} } = { ...this.#game, ...told }
    // No score from either side means that no game is known here. As #game is cleared below, a
    // second end that tells no score is not counted again.
    if (score === undefined) return
    this.#game = undefined
    if (this.s_main_d && max_score) this.s_main_d.max_score_his = max_score
    played(1)
    // The server tells milliseconds, the screen takes seconds: 45,000 becomes 45. A missing time
    // leaves the field out.
    const time = game_time ? { time: game_time / 1000 } : {}
    // Puts the bonuses in the order of BONUS_KEYS, with 0 for a hero who adds nothing: { 317: 20 }
    // becomes [0, 20].
    const bonuses = BONUS_KEYS.map((key) => hero_score[key] ?? 0)
    this.#show({ type: 'end', end: { score, hero_score: bonuses, ...time } })
  }

  sweet_yjtz = answer<'SC_SWEET_YJTZ'>({
    [park_sweep.unplayed]: 'spark21',
    [park_sweep.no_ticket]: 'spark07',
    [park_sweep.twice]: 'p0045',
    [park_sweep.over]: ['spark28', to_events],
    [park_sweep.done]: (reply) => {
      if (!reply.sd_num) return
      count_tickets(reply)
      played(reply.sd_num)
      // If the reply tells no score, her best one so far is shown, and nothing if she has not been
      // in the park yet.
      const score = reply.score ?? this.s_main_d?.max_score_his
      fronts.pop_view('SweetYJTZAlert', { ...reply, score, sd_num: Math.min(reply.sd_num, SWEEP) })
    },
  })

  sweet_rank = answer<'SC_SWEET_RANK'>({
    [park_ranking.over]: ['spark28', to_events],
    [park_ranking.told]: (reply) => fronts.fresh_view(reply, 'SweetRankAlert'),
  })

  /** Only the game that is open by now shows it. */
  #show(turn: ParkTurn): void {
    fronts.fresh_view(turn, 'SweetParkScreen')
  }
}
