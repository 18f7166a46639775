import { itemtype, xhcheck } from '#core/names/items'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'

/** What a line says when its cost is not covered. */
export interface ShortTexts {
  /** The toast for an item. */
  short?: string
  /** Short of silver she is offered more, unless the line has only a toast for it, or leaves the answer to the server. */
  silver?: { toast: string; offer?: boolean } | 'server'
}

/** Tells the player what is short. True when the request is not to be sent. */
export function tell_short(kind: xhcheck, { short = Lang.h0078, silver }: ShortTexts = {}): boolean {
  if (kind === xhcheck.can) return false
  if (kind === xhcheck.item) {
    fronts.float(short)
    return true
  }
  if (silver === 'server') return false
  fronts.float(silver?.toast)
  if (!silver || silver.offer) fronts.notice(OZ_NOTICE.CHOOSE_CHECK, itemtype.YINBI)
  return true
}
