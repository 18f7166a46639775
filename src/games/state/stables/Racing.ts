import { retrv } from '#core/facade/proxies'
import { horse_mode } from '#core/names/activity'
import type { Replies } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import type { RaceRank, Saddled } from '#core/names/messages/games'
import { shop_type } from '#core/names/player'
import { answer } from '#core/system/answer'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { is_child, type Person } from '#palace/state/records'
import {
  quick_races,
  race_cheer,
  race_end,
  race_purchase,
  race_start,
  rider_choice,
  world_choice,
  world_end,
  world_info,
  world_like,
  world_purchase,
  world_start,
} from './outcomes'
import { Race } from './Race'
import { LIKES, WORLD_RACE } from './rules'

const RACE_DOT = 'palace_smc'

const to_recharge = (): void => jumps.open_shop_inquiry({ tab: shop_type.zjb })

/** The races of the palace and those between servers. */
export class Racing {
  readonly home = new Race()
  readonly world = new Race()

  /** Of the race between servers: its step, and whether she may ride in it. */
  step = 0
  may_ride = false
  step_end = 0
  /** Those who ride against each other. */
  servers: readonly { sid: number }[] = []
  /** Who is best in it, once it has begun. */
  best: readonly RaceRank[] = []
  likes_given = 0

  race_of(mode: horse_mode): Race {
    return mode === horse_mode.wgms ? this.world : this.home
  }

  check_in_horse(who: Person): boolean {
    return [this.home, this.world].some(
      ({ rider }) => !!rider && rider.id === who.id && is_child(rider) === is_child(who),
    )
  }

  init_racing_info({ is_race_open, ...record }: Replies['SC_RACING_MAIN'], type?: Num): void {
    if (record.remain_num === undefined) return
    this.home.told(record)
    if (Number(is_race_open)) fronts.scene_entered('HorseMainScreen', { type: Number(type) || horse_mode.hjms })
  }

  init_racing_wgms_info(reply: Replies['SC_RACING_WGMS_MAIN']): void {
    if (reply.step === undefined) return
    this.step = Number(reply.step)
    this.may_ride = !!Number(reply.is_can)
    this.step_end = Number(reply.step_end_time)
    this.servers = reply.war_list ?? []
    this.best = reply.rank_data ?? []
    this.likes_given = Number(reply.like_num) || 0
    this.world.told(reply)
    light(RACE_DOT, reply.state === world_info.open && this.may_ride && this.world.left > 0)
  }

  #saddled(race: Race, reply: Saddled): void {
    if (!reply.racer_type) return
    race.saddle(reply)
    fronts.close_pop('HorseSelectAlert')
    if (race.rider) fronts.pop_asked('ZNSZAniView', race.rider)
  }

  select_racer = answer<'SC_RACING_SELECT'>({
    [rider_choice.done]: (reply) => this.#saddled(this.home, reply),
    [rider_choice.bad]: 'err01',
    [rider_choice.unfit]: 'racing07',
    [rider_choice.gone]: () => this.home.lose_rider(),
  })

  select_wgms_racer = answer<'SC_RACING_WGMS_SELECT'>({
    [world_choice.done]: (reply) => this.#saddled(this.world, reply),
    [world_choice.closed]: 'kfjjc427',
    [world_choice.bad]: 'kfjjc432',
    [world_choice.unfit]: 'racing07',
    [world_choice.gone]: () => this.world.lose_rider(),
  })

  racing_begin = answer<'SC_RACING_BEGIN'>({
    [race_start.done]: (reply) => this.home.begun(reply),
    [race_start.bad]: 'racing08.1',
    [race_start.no_rider]: 'racing07',
    [race_start.none_left]: 'racing08.0',
    [race_start.gone]: () => this.home.lose_rider(),
  })

  racing_wgms_begin = answer<'SC_RACING_WGMS_BEGIN'>({
    [world_start.done]: (reply) => this.world.begun(reply),
    [world_start.closed]: 'kfjjc427',
    [world_start.bad]: 'kfjjc432',
    [world_start.none_left]: 'racing08.0',
    [world_start.not_now]: 'wgms05',
    [world_start.no_hero]: 'wgms03',
    [world_start.no_rider]: 'racing07',
    [world_start.gone]: () => this.world.lose_rider(),
  })

  racing_jiasu = answer<'SC_RACING_JIASU'>({
    [race_cheer.done]: ({ race_seq }) => this.home.cheered(race_seq),
    [race_cheer.closed]: null,
  })

  racing_wgms_jiasu = answer<'SC_RACING_WGMS_JIASU'>({
    [race_cheer.done]: ({ race_seq }) => this.world.cheered(race_seq),
    [race_cheer.closed]: null,
  })

  racing_end = answer<'SC_RACING_END'>({
    [race_end.done]: (reply) => this.home.ended(reply),
    [race_end.lost]: (reply) => this.home.ended(reply, true),
    [race_end.bad]: 'err01',
    [race_end.unknown]: 'racing101',
    [race_end.left]: null,
  })

  racing_wgms_end = answer<'SC_RACING_WGMS_END'>({
    [world_end.done]: (reply) => this.world.ended(reply),
    [world_end.lost]: (reply) => this.world.ended(reply, true),
    [world_end.closed]: 'kfjjc427',
    [world_end.bad]: 'kfjjc432',
    [world_end.unknown]: 'racing101',
    [world_end.left]: null,
  })

  yjian_racing = answer<'SC_RACING_YJIAN'>({
    [quick_races.done]: (reply) => {
      if (!reply.race_num) return
      this.home.left = 0
      this.home.ended(reply)
      fronts.pop_asked('HorseYJAlert', reply)
    },
    [quick_races.bad]: 'racing08.1',
    [quick_races.no_rider]: 'racing07',
    [quick_races.none_left]: 'racing08.0',
  })

  add_racing_times = answer<'SC_RACING_GM_CISHU'>({
    [race_purchase.done]: (reply) => this.home.count(reply),
    [race_purchase.too_poor]: to_recharge,
    [race_purchase.no_more]: 'racing20',
    [race_purchase.bad]: 'err01',
  })

  add_racing_wgms_times = answer<'SC_RACING_WGMS_GM_CISHU'>({
    [world_purchase.done]: (reply) => this.world.count(reply),
    [world_purchase.too_poor]: to_recharge,
    [world_purchase.no_more]: 'racing20',
    [world_purchase.closed]: 'kfjjc427',
    [world_purchase.bad]: 'kfjjc432',
  })

  racing_dz = answer<'SC_RACING_WGMS_DZ'>({
    [world_like.done]: ({ to_id, like_num, num }) => {
      if (!to_id) return
      this.likes_given = Number(num)
      this.best = this.best.map((entry) => (entry.user_id === Number(to_id) ? { ...entry, like_num } : entry))
    },
    [world_like.refused]: 'xscb14',
  })

  get may_like(): boolean {
    return this.likes_given < LIKES
  }

  /** The run of the race between servers, while it is listed. */
  get run() {
    return retrv('Acty2Proxy').get_acty(WORLD_RACE)
  }
}
