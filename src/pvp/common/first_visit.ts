import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'

/** Is she there for the first time while that season runs? Says so once. */
export const first_visit = (act: number): boolean =>
  Tools.check_user_locals(`season_${act}_${retrv('Acty2Proxy').get_acty(act)?.startTime ?? ''}`)
