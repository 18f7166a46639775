import type { Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { PALACES } from './support_rules'

/** Asks how her guild supports something by now. */
export function ask_support(kind: Num = PALACES): void {
  fronts.cs_data({ t: OZ_NETS.CS_KFJJC_SUPPORT, ...(Number(kind) === PALACES ? { type: 1 } : { secret: kind }) })
}
