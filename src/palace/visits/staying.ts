/*
 * Gives the text that keeps someone from setting out on a visit, or undefined when she may go.
 */
import { retrv } from '#core/facade/proxies'
import { fz_zt } from '#core/names/palace'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Card } from '../common/FeiziRender'
import { is_child } from '../state/records'

/** Why she cannot set out on a visit. */
export function why_stays(who: Card & { is_lg?: boolean }): string | undefined {
  if (retrv('XqinProxy').in_xing_qin.includes(who.id)) return Lang.visit_away
  // Past the first check, confinement alone holds a child back, whatever its status.
  if (is_child(who)) return who.is_lg ? Lang.visit_confined : undefined
  return who.status === fz_zt.well ? undefined : Tools.status_to_str(who.status, 'fz')
}
