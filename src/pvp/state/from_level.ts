import { retrv } from '#core/facade/proxies'
import type { AnyRequest } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import type { Place } from '#core/tools/places'

/** An arena that opens from a level on; its answer leads her there. */
export const from_level = (level: number, told: 'kfjjc210' | 'kfjjc300', main: AnyRequest): Place => ({
  enter: () => (retrv('GameProxy').user_lv >= level ? fronts.enter_by(main) : fronts.float(Lang[told][0])),
})
