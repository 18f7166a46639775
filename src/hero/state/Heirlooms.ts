import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'

interface Heirloom {
  hl_id: number
  level: number
}

/** The collection hall's kind of heirlooms. */
const COLLECTION = 6

/** What former heroes have left behind. Of an heirloom only the best level counts. */
export class Heirlooms {
  heirloom: Record<string, Heirloom> = keyed()

  /** An inheritance item gave this level: the heirloom's level now, and whether it is better than before. */
  inherit(item_id: Id, level: number): { max_lv: number; is_new: boolean } | undefined {
    const row = ApiTool.getAPINode('CHUANCHENG', { equip_id: item_id })
    if (!row) return undefined
    const owned = this.heirloom[row.id]
    const is_new = level > (owned?.level ?? 0)
    if (is_new) {
      this.heirloom[row.id] = { hl_id: row.id, level }
      retrv('HeroProxy').heirloom_taught(row.id)
      if (!owned) fronts.notice(OZ_NOTICE.SHOW_TOP_UI, { type: 'zhanli', add: true, zl: retrv('HeroProxy').teamzl })
      const hall = find_proxy('CangJingGeProxy')?.tujian_jindu_change
      if (hall) hall.ccheng = { stype: COLLECTION, id: item_id, name: row.name, level }
      find_proxy('CangJingGeProxy')?.cal_tujian_tishi([COLLECTION])
    }
    return { max_lv: this.heirloom[row.id]?.level ?? level, is_new }
  }
}
