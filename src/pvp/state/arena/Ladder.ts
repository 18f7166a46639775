import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import type { Fight, LadderPlace } from '#core/names/messages/arena'
import type { Num } from '#core/names/messages/fields'
import type { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import type { ShownPet } from '#core/tools/players'
import { server_clock } from '#core/tools/server_clock'
import { DAILY_CHANCES, type LadderRules, REST, REST_PRICE, TO_SEE } from '../ladder_rules'
import { light_arenas } from './dots'

/** How she pays for not having to wait, where it is not gold. */
const COINS = 2

/** The server wants more than she has for not having to wait. */
export function rest_unpaid(payment: Num | undefined): void {
  if (Number(payment) === COINS) fronts.float(Lang.kfjjc236)
  else jumps.offer_gold()
}

/** She has paid for not having to wait. The server tells her gold by itself; coins leave the bag here. */
export function rest_paid(payment: Num | undefined, coin: OZ_ITEM): void {
  if (Number(payment) === COINS) retrv('PackProxy').change_item([{ item_id: coin, num: REST_PRICE }])
}

/** What the server tells of a ladder, whatever it calls that. */
interface LadderNews {
  leaders?: readonly LadderPlace[] | undefined
  opponents?: readonly LadderPlace[]
  rank?: number
  best?: number
  chances?: number
  rests_until?: number
  bought?: number
  fought?: number
  claimed?: readonly number[]
  prizes?: readonly number[] | undefined
  declaration?: string
}

/** A ranked ladder as the player knows it: each has its own challenges, rest and achievements. */
export class Ladder<Rules extends LadderRules = LadderRules> {
  /** The first places, and whom she may challenge. */
  leaders: readonly LadderPlace[] = []
  opponents: readonly LadderPlace[] = []
  /** Her place, the one before her last battle, and her best one. */
  rank: number
  rank_before: number
  best: number
  /** Challenges left today, and the time until which she rests after a defeat. */
  chances = DAILY_CHANCES
  rests_until = 0
  /** Things for more challenges that she has bought today. */
  bought = 0
  /** Challenges fought, and ids of the achievements and rank rewards that she has claimed. */
  fought = 0
  claimed: readonly number[] = []
  prizes: readonly number[] = []
  declaration = ''
  /** Her last battles, as far as she has looked at their log. */
  fights: readonly Fight[] = []
  /** What defends the places of others, as far as she has looked at them: of three teams each. */
  powers: Readonly<Record<number, readonly number[]>> = {}
  /** The pets that follow them. */
  pets: Readonly<Record<number, ShownPet | undefined>> = {}
  readonly #looked_up = new Set<number>()

  constructor(readonly rules: Rules) {
    this.rank = rules.lowest + 1
    this.rank_before = this.rank
    this.best = this.rank
  }

  /** What the news leave out stays as it was. */
  take(news: LadderNews): void {
    const told = Object.entries(news).filter(([, value]) => value !== undefined)
    if (!told.length) return
    Object.assign(this, Object.fromEntries(told))
    if (news.opponents) {
      this.powers = {}
      this.pets = {}
      this.#looked_up.clear()
    }
    light_arenas()
  }

  /** Asks once for her lineup: it tells what defends her place, and which pet follows her. */
  look_up(user_id: number, ask: Request): void {
    if (this.#looked_up.has(user_id)) return
    this.#looked_up.add(user_id)
    fronts.cs_data({ ...ask, look: TO_SEE.power, skip: true })
  }

  /** She may challenge again after so many seconds. */
  rest(seconds: number): void {
    if (seconds) this.rests_until = server_clock.s_time + seconds
  }

  rest_ended(payment: Num | undefined): void {
    rest_paid(payment, this.rules.coin)
    this.take({ rests_until: 0 })
    fronts.notice(OZ_NOTICE.JJC_CD)
  }

  /** Challenges that she can still begin. */
  get tries(): number {
    return this.chances
  }

  get rank_text(): string {
    return this.place_text(this.rank)
  }

  place_text(rank: number): string {
    return rank > this.rules.lowest ? Lang.wsb : String(rank)
  }

  /** Why she may not challenge anybody now. */
  get refusal(): string | undefined {
    if (this.tries < 1) return Lang.jjc07
    return this.rests_until > server_clock.s_time ? Lang.jjc08 : undefined
  }

  /** Whether a defeat makes her wait: not once the day's challenges are over. */
  protected get defeat_delays(): boolean {
    return this.tries > 0
  }

  /** A battle has ended. Others may have overtaken her meanwhile: so many places has it won her. */
  fight_over(won: boolean, { rank = this.rank, add_rank = 0 }: { rank?: number; add_rank?: number }): void {
    this.rank_before = add_rank > 0 ? rank + add_rank : this.rank
    this.rank = rank
    this.best = Math.min(this.best, rank)
    if (!won) this.rests_until = this.defeat_delays ? server_clock.s_time + REST : 0
    light_arenas()
  }
}
