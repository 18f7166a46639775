import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { answer, listed } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { TOWER_DOTS } from '../tower_rules'
import { record_claim } from './outcomes'

/** Floors that an achievement is given for. Others name a blood line. */
const FLOOR = 0

/** The achievements of the tower. */
export class Records {
  /** Those claimed. */
  yling_data: number[] = []

  /** Their ids: to be claimed, still to be reached, claimed. */
  get achievement_data(): Record<'klin' | 'nlin' | 'ylin', number[]> {
    const { max_tower } = retrv('PickStarProxy')
    const rows = ApiTool.getAPI('TOWERRECORD')
    const left = rows.filter(({ id, type }) => type === FLOOR && !this.yling_data.includes(id))
    const ids = (some: typeof rows): number[] => some.map(({ id }) => id)
    return {
      klin: ids(left.filter(({ need_att }) => need_att <= max_tower)),
      nlin: ids(left.filter(({ need_att }) => need_att > max_tower)),
      ylin: ids(rows.filter(({ id }) => this.yling_data.includes(id))),
    }
  }

  /** Lights the red dot while something can be claimed. */
  check_records(): void {
    light(TOWER_DOTS.records, this.achievement_data.klin.length > 0, { kept: true })
    fronts.fresh_view({ type: 'red' }, 'PickStarScreen')
  }

  tower_cjiu({ data }: Replies['SC_TOWER_CHENGJIU']): void {
    if (data) this.yling_data = data.map(Number)
  }

  tower_award = answer<'SC_TOWER_AWARD'>({
    [record_claim.bad]: 'err01',
    [record_claim.done]: (_, { request: { id } }) => {
      if (!id) return
      this.yling_data = [...this.yling_data, Number(id)]
      this.check_records()
    },
    [record_claim.twice]: 'pickstar048',
    [record_claim.early]: 'pickstar047',
  })

  tower_paihang(reply: Replies['SC_TOWER_PHANG']): void {
    const list = listed(reply.list, reply)
    if (list) fronts.pop_view('PickStarRankAlert', { ...reply, list })
  }
}
