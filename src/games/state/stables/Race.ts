import { retrv } from '#core/facade/proxies'
import type { Num } from '#core/names/messages/fields'
import type { RaceEnd, RaceRecord, RaceStart, Runner, Saddled } from '#core/names/messages/games'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { addressed } from '#palace/state/address'
import { full_name, is_child, type Person } from '#palace/state/records'
import { own_speeds, sum_of } from './rules'

/** A race that has been begun, and what she has won in it once it is over. */
export interface Course {
  seq: number
  /** Hers is the last one. */
  runners: readonly Runner[]
  /** How often her horse has been cheered. */
  cheers: number
  end?: RaceEnd
  /** She was too slow for a prize. */
  lost?: boolean
}

/** One of the two races: who rides in it for her, and how she stands. */
export class Race {
  best_time = 0
  /** Races that are left today, and how many she has bought. */
  left = 0
  bought = 0
  course: Course | undefined
  private address = { type: 0, id: 0 }
  /** What others add to her speed. */
  extra: readonly number[] = []

  told({ best_time, remain_num, day_buy, ...saddled }: RaceRecord): void {
    this.best_time = Number(best_time) || 0
    this.left = Number(remain_num) || 0
    this.bought = Number(day_buy) || 0
    this.saddle(saddled)
  }

  saddle({ racer_id, racer_type, extra }: Saddled): void {
    this.address = { type: Number(racer_type) || 0, id: Number(racer_id) || 0 }
    this.extra = (extra ?? []).map(Number)
  }

  get rider(): Person | undefined {
    return this.address.type ? addressed(this.address, 'shine') : undefined
  }

  get own(): readonly number[] {
    return this.rider ? own_speeds(this.rider) : []
  }

  get speed(): number {
    return sum_of(this.own) + sum_of(this.extra)
  }

  /** She has left the palace, as the server knows and this page does not. */
  lose_rider(): void {
    const { rider } = this
    this.address = { type: 0, id: 0 }
    if (!rider) return
    if (is_child(rider)) retrv('PalaceProxy').remove_hz_by_id(rider.id)
    else retrv('PalaceProxy').del_feizi(rider.mid)
    fronts.float(texts.format(Lang.race_gone, full_name(rider)))
  }

  /** Without a speed she would never come in, so such a race is none. */
  begun({ race_seq, remain_num, runner }: RaceStart): void {
    const own = runner?.at(-1)
    if (!own) return
    if (!(Number(own.speed) > 0)) {
      fronts.float(Lang.racing08[1])
      return
    }
    this.left = Number(remain_num)
    this.course = { seq: Number(race_seq), runners: runner, cheers: 0 }
  }

  cheered(seq: Num): void {
    if (this.course?.seq === Number(seq)) this.course.cheers++
  }

  ended(reply: RaceEnd, lost = false): void {
    this.best_time = Number(reply.best_time) || this.best_time
    if (this.course?.seq === Number(reply.race_seq)) Object.assign(this.course, { end: reply, lost })
  }

  /** How many races she can still run and buy today. */
  count({ remain_num, day_buy }: { remain_num?: Num; day_buy?: Num }): void {
    if (remain_num === undefined) return
    this.left = Number(remain_num)
    this.bought = Number(day_buy)
  }
}
