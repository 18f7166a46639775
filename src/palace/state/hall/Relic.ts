/*
 * Holds the level of the painting and keeps the red dot and the heroes' strength in step with it.
 * The main reply sets the level outright, while a paid unsealing or growth goes through `#raised`.
 * Refusals are plain message keys and leave the level as it was.
 */
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import { answer } from '#core/net/answer'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { palace_dots } from '../dots'
import { relic_growth, relic_opening } from './outcomes'
import { can_paint } from './painting'

/** The painting that the hall keeps. */
export class Relic {
  /** 0 while it is sealed. */
  dqlv = 0

  dq_main({ danqing_detail }: Replies['SC_DQ_MAIN']): void {
    if (!danqing_detail) return
    this.dqlv = danqing_detail.level || 0
    this.cal_dq_red()
  }

  dq_js = answer<'SC_DQ_JS'>({
    // No level is read from this reply: unsealing means level 1. Without a cost nothing is booked
    // or raised.
    [relic_opening.done]: ({ unlockCost }) => unlockCost && this.#raised(1, unlockCost),
    [relic_opening.bad]: 'err01',
    [relic_opening.locked]: 'nation05',
    [relic_opening.twice]: 'xinwu035',
    [relic_opening.short]: 'znzban010',
    [relic_opening.too_poor]: 'znqh6',
  })

  dq_sj = answer<'SC_DQ_SJ'>({
    [relic_growth.done]: ({ level, cost }) => cost && this.#raised(level, cost),
    [relic_growth.locked]: 'zhenbao010',
    [relic_growth.top]: 'xinzhlv02',
    [relic_growth.bad]: 'err01',
    [relic_growth.bad_4]: 'err01',
    [relic_growth.short]: 'znzban010',
    [relic_growth.too_poor]: 'znqh6',
  })

  cal_dq_red(): void {
    const ready = can_paint(this.dqlv, (mid) => !!retrv('HeroProxy').get_hero_by_mid(mid))
    light(palace_dots.relics, ready)
  }

  #raised(level: number, cost: readonly Award[]): void {
    awards.check_xh([...cost])
    this.dqlv = level
    // Must follow the assignment, because `can_paint` weighs the next step from `dqlv`.
    this.cal_dq_red()
    retrv('HeroProxy').addzl()
  }
}
