/*
 * Turns the server's answers about the horse races into state and into what the screen shows. The
 * palace race and the race between servers are two Race objects of the same kind, and each handler
 * passes its answer to one of them. The answer tables choose by the reply's state: a function
 * changes state, a text key stands for a refusal. Several handlers read the request too, because
 * the reply alone does not say which race or person was meant. The step, the leaders and the likes
 * given belong to the race between servers alone and are kept here.
 */
import { retrv } from '#core/facade/proxies'
import { horse_mode } from '#core/names/activity'
import type { Question, Replies } from '#core/names/messages'
import type { RaceLeader, Saddled } from '#core/names/messages/games'
import { answer } from '#core/net/answer'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { store } from '#core/tools/store'
import { addressed } from '#palace/state/address'
import { is_child, type Person } from '#palace/state/records'
import {
  quick_races,
  race_cheer,
  race_end,
  race_info,
  race_purchase,
  race_start,
  race_status,
  rider_choice,
  world_choice,
  world_end,
  world_info,
  world_like,
  world_purchase,
  world_start,
} from './outcomes'
import { Race } from './Race'
import { HORSEMAN, LIKES, RACE_DOT, WORLD_RACE } from './rules'

/** Remembers the days on which she has looked at the race between servers. */
const LOOKED = 'WGMS'

/** The races of the palace and those between servers. */
export class Racing {
  readonly home = new Race()
  readonly world = new Race()

  /** Of the race between servers: its step, 0 while it is closed, and whether she may ride in it. */
  step = 0
  /**
   * True while the race is running and the server lets her in; a step alone is not enough, since
   * the step is also told when the race is not running.
   */
  may_ride = false
  step_end = 0
  /** Names of those who ride against each other. */
  servers: readonly string[] = []
  /** Who is best in it, once it has begun. */
  best: readonly RaceLeader[] = []
  /**
   * Counted for the present step: the main reply sets it anew, and a like that succeeds adds one
   * until then.
   */
  likes_given = 0

  /**
   * Whatever is not the mode between servers falls to the palace race.
   */
  race_of(mode: horse_mode): Race {
    return mode === horse_mode.wgms ? this.world : this.home
  }

  /**
   * True when this person rides in either race. The ids are not enough: a child and a grown person
   * with the same id are told apart by is_child.
   */
  check_in_horse(who: Person): boolean {
    return [this.home, this.world].some(
      ({ rider }) => !!rider && rider.id === who.id && is_child(rider) === is_child(who),
    )
  }

  init_racing_info = answer<'SC_RACING_MAIN'>({
    [race_info.done]: ({ is_race_open, best_time = 0, ...rider }, { request }) => {
      this.home.best_time = best_time
      // The best time above is kept even when the races are shut, but rider and screen are left as
      // they were.
      if (!is_race_open) return
      this.home.saddle(rider)
      // The mode comes from the request, so the same answer can open the screen for either race;
      // without a type it is the palace race.
      fronts.scene_change('HorseMainScreen', { type: Number(request.type) || horse_mode.hjms })
    },
  })

  /**
   * Without remain_num, count returns at once and the old numbers stay.
   */
  init_racing_times({ remain_num, day_buy }: Replies['SC_RACING_CISHU']): void {
    this.home.count(remain_num, day_buy)
  }

  init_racing_wgms_info = answer<'SC_RACING_WGMS_MAIN'>({
    [world_info.open]: (reply) => this.#world_told(reply),
    [world_info.unopened]: () => this.#world_closed(),
    [world_info.closed]: () => this.#world_closed(),
  })

  #world_told(reply: Replies['SC_RACING_WGMS_MAIN']): void {
    const { step, num_data, person_data, likeNum } = reply
    // A reply without num_data changes nothing at all, not even the step.
    if (!num_data) return
    const runs = reply.activityStatus === race_status.running
    this.step = step
    this.may_ride = runs && !!reply.is_can
    this.step_end = reply.step_end_time
    this.servers = reply.war_list
    this.best = reply.rank_data ?? []
    this.likes_given = likeNum?.[step]?.num ?? 0
    this.world.best_time = person_data?.best_finish_time ?? 0
    // In the first step everybody rides, and nobody is liked yet.
    this.world.likes = step > 1 ? reply.self_like_num : 0
    this.world.count(num_data.num, num_data.buy_num)
    // Outside the running time the rider told before is kept, not overwritten by a reply that may
    // name none.
    if (runs) this.world.saddle(reply)
    retrv('JingJiProxy').exchanges_in(WORLD_RACE, reply.ex_data ?? [])
    // With set: false the day is just looked up; looked() is what writes it down. The dot
    // therefore stays lit until she opens the race, and it needs the hero HORSEMAN as well.
    const waits = this.may_ride && store.check_user_locals(LOOKED, { date: true, set: false })
    light(RACE_DOT, waits && !!retrv('HeroProxy').get_hero_by_mid(HORSEMAN))
  }

  #world_closed(): void {
    // Step 0 means that it is closed already, so there is nothing to undo.
    if (!this.step) return
    this.step = 0
    this.may_ride = false
    light(RACE_DOT, false)
  }

  /** She looks at the race between servers: that is enough for today. */
  looked(): void {
    store.check_user_locals(LOOKED, { date: true })
    light(RACE_DOT, false)
  }

  #saddled(race: Race, reply: Saddled): void {
    race.saddle(reply)
    fronts.close_pop('HorseSelectAlert')
    // The rider is looked up again after saddling, so nobody is shown when the new address leads
    // to no one.
    if (race.rider) fronts.pop_view('ZNSZAniView', race.rider)
  }

  /** Whoever rode before goes on riding. */
  #gone(race: Race, { racer_type = 0, racer_id = 0 }: Question<'SC_RACING_SELECT'>): void {
    fronts.close_pop('HorseSelectAlert')
    const chosen = addressed({ type: racer_type, id: racer_id }, 'shine')
    // This check must stay: lose_rider given undefined falls back to its default, the present
    // rider, and would send away the wrong person.
    if (chosen) race.lose_rider(chosen)
  }

  select_racer = answer<'SC_RACING_SELECT'>({
    [rider_choice.done]: (reply) => this.#saddled(this.home, reply),
    [rider_choice.bad]: 'err01',
    [rider_choice.unfit]: 'racing07',
    [rider_choice.gone]: (_, { request }) => this.#gone(this.home, request),
  })

  select_wgms_racer = answer<'SC_RACING_WGMS_SELECT'>({
    [world_choice.done]: (reply) => this.#saddled(this.world, reply),
    [world_choice.closed]: 'kfjjc427',
    [world_choice.over]: 'kfjjc427',
    [world_choice.bad]: 'kfjjc432',
    [world_choice.unfit]: 'racing07',
    [world_choice.gone]: (_, { request }) => this.#gone(this.world, request),
  })

  racing_begin = answer<'SC_RACING_BEGIN'>({
    // The count passed on is what remains after this start; begun stores it even if it then finds
    // no rider.
    [race_start.done]: ({ start_info }) => start_info && this.home.begun(start_info, start_info.remain_num),
    [race_start.bad]: 'racing08.1',
    [race_start.no_rider]: 'racing07',
    [race_start.none_left]: 'racing08.0',
    // Called without an argument, it drops the present rider, empties the saddle and takes her out
    // of the palace lists.
    [race_start.gone]: () => this.home.lose_rider(),
  })

  racing_wgms_begin = answer<'SC_RACING_WGMS_BEGIN'>({
    [world_start.done]: (reply) => this.world.begun(reply, reply.num),
    [world_start.closed]: 'kfjjc427',
    [world_start.over]: 'kfjjc427',
    [world_start.bad]: 'kfjjc432',
    [world_start.none_left]: 'racing08.0',
    [world_start.not_now]: 'wgms05',
    [world_start.no_hero]: 'wgms03',
    [world_start.no_rider]: 'racing07',
    [world_start.gone]: () => this.world.lose_rider(),
  })

  racing_jiasu = answer<'SC_RACING_JIASU'>({
    // The race is known by the request's race_seq; a cheer for any race but the current course is
    // ignored.
    [race_cheer.done]: (_, { request }) => this.home.cheered(request.race_seq),
    [race_cheer.closed]: null,
  })

  racing_wgms_jiasu = answer<'SC_RACING_WGMS_JIASU'>({
    [race_cheer.done]: (_, { request }) => this.world.cheered(request.race_seq),
    [race_cheer.closed]: null,
  })

  racing_end = answer<'SC_RACING_END'>({
    [race_end.done]: ({ running_info }, { request }) => this.home.ended(request.race_seq, running_info),
    // A lost race may come without running_info. Then ended reckons time and speed from her own
    // runner and the cheers, and marks the course as lost.
    [race_end.lost]: ({ running_info }, { request }) => this.home.ended(request.race_seq, running_info, true),
    [race_end.bad]: 'err01',
    [race_end.unknown]: 'racing101',
    [race_end.wrong]: 'err01',
  })

  racing_wgms_end = answer<'SC_RACING_WGMS_END'>({
    [world_end.done]: ({ running_info }, { request }) => this.world.ended(request.race_seq, running_info),
    [world_end.lost]: ({ running_info }, { request }) => this.world.ended(request.race_seq, running_info, true),
    [world_end.closed]: 'kfjjc427',
    [world_end.over]: 'kfjjc427',
    [world_end.bad]: 'kfjjc432',
    [world_end.unknown]: 'train000',
  })

  yjian_racing = answer<'SC_RACING_YJIAN'>({
    [quick_races.done]: ({ running_info }) => {
      if (!running_info) return
      // Must be worked out before left is set to 0, or it would come to 0 too. If the server tells
      // 5 races and 3 were left, the alert shows 3.
      const race_num = Math.min(running_info.race_num, this.home.left)
      this.home.left = 0
      fronts.pop_view('HorseYJAlert', { ...running_info, race_num })
    },
    [quick_races.bad]: 'racing08.1',
    [quick_races.no_rider]: 'racing07',
    [quick_races.none_left]: 'racing08.0',
    [quick_races.no_tool]: 'racing08.2',
  })

  add_racing_times = answer<'SC_RACING_GM_CISHU'>({
    [race_purchase.done]: ({ remain_num, day_buy }) => {
      // Count first, then refresh, so that the screen draws the new numbers.
      this.home.count(remain_num, day_buy)
      fronts.fresh_view('bought', 'HorseMainScreen')
    },
    [race_purchase.too_poor]: jumps.offer_zijin,
    [race_purchase.no_more]: 'racing20',
  })

  add_racing_wgms_times = answer<'SC_RACING_WGMS_GM_CISHU'>({
    [world_purchase.done]: ({ num_inf }) => {
      // If num_inf is missing, left is undefined and count keeps what it had.
      this.world.count(num_inf?.num, num_inf?.buy_num)
      fronts.fresh_view('bought', 'HorseMainScreen')
    },
    [world_purchase.too_poor]: jumps.offer_zijin,
    [world_purchase.no_more]: 'racing20',
    [world_purchase.closed]: 'kfjjc427',
    [world_purchase.over]: 'kfjjc427',
    [world_purchase.bad]: 'kfjjc432',
    [world_purchase.wrong]: 'train000',
  })

  racing_dz = answer<'SC_RACING_WGMS_DZ'>({
    [world_like.done]: (_, { request }) => {
      const liked = Number(request.to_id)
      // The reply brings no new numbers, so her own count and the leader's are raised here. The
      // list is built anew and the liked entry copied, not changed in place.
      this.likes_given++
      this.best = this.best.map((entry) =>
        entry.user_id === liked ? { ...entry, like_num: entry.like_num + 1 } : entry,
      )
    },
    [world_like.refused]: 'xscb14',
  })

  get may_like(): boolean {
    // With LIKES at 3, she may like again after 2 and no more after 3.
    return this.likes_given < LIKES
  }

  /** The run of the race between servers, while it is listed. */
  get run() {
    return retrv('Acty2Proxy').get_acty(WORLD_RACE)
  }
}
