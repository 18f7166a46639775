import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { light } from '#core/tools/dots'
import type { ActyEvent } from './Registry'

/** By act: dots that only a login lights, while the act runs. Who plays on when it ends would keep them. */
export const season_dots = (dots: Readonly<Record<Id, string>>): ActyEvent => ({
  scheduled() {
    for (const [act, key] of Object.entries(dots))
      if (!retrv('Acty2Proxy').check_act_open_by_type(act, 2)) light(key, false)
  },
})
