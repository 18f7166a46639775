import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import { answer } from '#core/system/answer'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { palace_dots } from '../dots'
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
    0: ({ unlockCost }) => unlockCost && this.#raised(1, unlockCost),
    1: 'err01',
    2: 'nation05',
    3: 'xinwu035',
    4: 'znzban010',
    5: 'znqh6',
  })

  dq_sj = answer<'SC_DQ_SJ'>({
    0: ({ level, cost }) => cost && this.#raised(level, cost),
    1: 'zhenbao010',
    2: 'xinzhlv02',
    3: 'err01',
    4: 'err01',
    5: 'znzban010',
    6: 'znqh6',
  })

  cal_dq_red(): void {
    const ready = can_paint(this.dqlv, (mid) => !!retrv('HeroProxy').get_hero_by_mid(mid))
    light(palace_dots.relics, ready)
  }

  #raised(level: number, cost: readonly Award[]): void {
    awards.check_xh([...cost])
    this.dqlv = level
    this.cal_dq_red()
    retrv('HeroProxy').addzl()
  }
}
