/*
 * Holds the server's points and the claimed awards, and keeps one dot for each kind of award. Her
 * own points lie in Acty2Proxy, where the ranking writes them too. An answer with all the data
 * replaces the lists, a claim adds to one of them, and both then work out the dots anew.
 */
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import type { Replies, Told } from '#core/names/messages'
import { ApiTool } from '#core/tables/ApiTool'
import { any_ready } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { is_listed } from '../entry'
import { is_loaded } from '../loaded'
import { award_standing, BUILDING, build_award } from './rules'

/** Awards for the points that she and the whole server have put into the tower. */
export class PointAwards {
  serverPoint = 0
  /** Rows of ACTBUILD that she has claimed for her own points, and for the server's. */
  myLog: number[] = []
  serverLog: number[] = []

  get myPoint(): number {
    return retrv('Acty2Proxy').my_num
  }

  onPayData({ build_value_self, log, server_build_value, lq }: Told<'SC_PAY_DATA'>): void {
    if (!log) return
    // A missing value leaves what the ranking has brought, while 0 is written.
    if (build_value_self !== undefined) retrv('Acty2Proxy').my_num = build_value_self
    this.serverPoint = server_build_value ?? 0
    this.myLog = log
    this.serverLog = lq ?? []
    this.checkPayTishi()
  }

  onPayLq({ type, award_id }: Replies['SC_PAY_LQ']): void {
    if (!award_id) return
    // This is the kept list itself, not a copy, so the push is what records the claim.
    this.claimed_of(type).push(award_id)
    this.checkPayTishi()
  }

  claimed_of(type: build_award): number[] {
    return type === build_award.server ? this.serverLog : this.myLog
  }

  awards_of(type: build_award) {
    return ApiTool.getAPINodes('ACTBUILD', { act_id: retrv('Acty2Proxy').edition, type }) ?? []
  }

  checkPayTishi(): void {
    const run = retrv('Acty2Proxy').get_acty(BUILDING)
    if (!is_loaded('ACTBUILD')) return
    // `place` is the position, not the type: types 1 and 2 light award0 and award1.
    for (const [place, type] of [build_award.own, build_award.server].entries()) {
      const standings = this.awards_of(type).map((row) =>
        award_standing(row, this.myPoint, this.serverPoint, this.claimed_of(type)),
      )
      light(event_dot(BUILDING, `award${place}`), !!run && is_listed(run) && any_ready(standings))
    }
  }
}
