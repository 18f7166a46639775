import type { LaunchRecord } from '#core/battle/record'
import { get_fight_sname } from '#core/battle/scene'
import { still_here } from '#core/cause'
import { retrv } from '#core/facade/proxies'
import { oz_log } from '#core/log'
import { OZ_NOTICE } from '#core/names/notices'
import type { LoadAni } from '#core/preload/view_order'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'

/** Opens the battle's scene with the record, unless she has gone elsewhere before the server has let her begin. */
export function launch(record: LaunchRecord, loadAni: LoadAni): void {
  if (!still_here()) return
  retrv('FubenProxy').loadinfo = record
  fronts.notice(OZ_NOTICE.POP_VIEW, { name: get_fight_sname(record.mode), param: record, loadAni })
}

/** There is no battle: she is told so, and the log why. */
export function refuse(reason: string): undefined {
  oz_log(`no battle: ${reason}`)
  fronts.float(Lang.fight_no_start)
}
