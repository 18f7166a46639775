import { retrv } from '#core/facade/proxies'
import type { Num } from '#core/names/messages/fields'
import type { RaceEnd, RaceStart, Runner, Saddled } from '#core/names/messages/games'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { addressed } from '#palace/state/address'
import { full_name, is_child, type Person } from '#palace/state/records'
import { COURSE, extra_speeds, finish_time, type Gains, GROOMS, HORSEMAN, own_speeds, sum_of } from './rules'

/** One of three at the start, and when she will come in. */
export type Starter = Runner & Required<Pick<Runner, 'racer' | 'speed' | 'finish_time'>>

/** A race that has been begun, and what she has won in it once it is over. */
export interface Course {
  seq: number
  /** Hers is the last one. */
  runners: readonly Starter[]
  /** How often her horse has been cheered. */
  cheers: number
  end?: RaceEnd
  /** She was too slow for a prize. */
  lost?: boolean
}

/** The horses of the game's own riders, by the names of their pictures. */
const STRANGERS = new Map<unknown, number>([
  ['xdz', 8],
  ['szw', 4],
])

/** They look like those to whom their horses belong. */
function seen_in({ user_id, avatar, racer = {} }: Runner): Starter['racer'] {
  const horse = user_id ? undefined : STRANGERS.get([avatar].flat()[0])
  return horse ? { avatar: ApiTool.getAPINode('RACING_BUBBLE', { id: horse })?.lihui_id ?? 0 } : racer
}

const starter = (runner: Runner, speed: number): Starter => ({
  ...runner,
  racer: seen_in(runner),
  speed,
  finish_time: runner.finish_time || finish_time(speed),
})

/** As the game's texts set them. */
export function race_gains(): Gains {
  const { tstj, hero, heroxw, herocs, dianzan } = Lang.wgms02
  return {
    figure: Number(tstj),
    hero: Number(hero),
    star: Number(heroxw),
    awakened: Number(herocs),
    likes: Number(dianzan),
  }
}

/** One of the two races: who rides in it for her, and how she stands. */
export class Race {
  best_time = 0
  /** Races that are left today, and how many she has bought. */
  left = 0
  bought = 0
  /** Those that count in this race. */
  likes = 0
  course: Course | undefined
  private address = { type: 0, id: 0 }

  saddle(reply: Saddled): void {
    const { racer_type = 0, racer_id = 0 } = reply.racer_info ?? reply
    this.address = { type: racer_type, id: racer_id }
  }

  get rider(): Person | undefined {
    return this.address.type ? addressed(this.address, 'shine') : undefined
  }

  get own(): readonly number[] {
    return this.rider ? own_speeds(this.rider, race_gains()) : []
  }

  /** What others add to her speed. */
  get extra(): readonly number[] {
    const heroes = retrv('HeroProxy')
    const backing = {
      grooms: GROOMS.filter((mid) => heroes.get_hero_by_mid(mid)).length,
      hero: !!heroes.get_hero_by_mid(HORSEMAN),
      keepsake: retrv('XinWuProxy').get_hero_xinwu_info(HORSEMAN)?.star ?? 0,
      awakened: heroes.get_allhero_csstar(),
      likes: this.likes,
    }
    return extra_speeds(backing, race_gains())
  }

  get speed(): number {
    return sum_of(this.own) + sum_of(this.extra)
  }

  /** She has left the palace, as the server knows and this page does not: her rider, or whom she has just chosen. */
  lose_rider(gone = this.rider): void {
    if (gone === this.rider) this.address = { type: 0, id: 0 }
    if (!gone) return
    if (is_child(gone)) retrv('PalaceProxy').remove_hz_by_id(gone.id)
    else retrv('PalaceProxy').del_feizi(gone.mid)
    fronts.float(texts.format(Lang.race_gone, full_name(gone)))
  }

  /** Without a rider she would never come in, so such a race is none. */
  begun({ race_seq, runner }: RaceStart, left: number): void {
    if (!runner) return
    this.left = left
    if (!this.rider) {
      fronts.float(Lang.racing08[1])
      return
    }
    const own = runner.length - 1
    const runners = runner.map((each, place) => starter(each, place === own ? this.speed : each.speed || 1))
    this.course = { seq: race_seq, runners, cheers: 0 }
  }

  cheered(seq: Num | undefined): void {
    if (this.course?.seq === Number(seq)) this.course.cheers++
  }

  /** What a lost race was like is not always told. */
  ended(seq: Num | undefined, told?: RaceEnd, lost = false): void {
    this.best_time = told?.best_time ?? this.best_time
    const { course } = this
    if (course?.seq !== Number(seq)) return
    const { speed = 1 } = course.runners.at(-1) ?? {}
    const running_time = finish_time(speed, course.cheers)
    const reckoned = {
      best_time: this.best_time,
      running_time,
      speed: Math.round(COURSE / running_time),
      award_info: [],
    }
    course.end = { ...reckoned, ...told }
    course.lost = lost
  }

  /** How many races she can still run today, and how many she has bought. */
  count(left?: number, bought = 0): void {
    if (left === undefined) return
    this.left = left
    this.bought = bought
  }
}
