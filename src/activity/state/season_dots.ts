import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { light } from '#core/tools/dots'
import type { ActyEvent } from './Registry'

/** By act: dots that only make sense while it runs. Who plays on when it ends would keep them. */
export function season_dots(dots: Readonly<Record<Id, string | readonly string[]>>): ActyEvent {
  const put_out = (): void => {
    for (const [act, keys] of Object.entries(dots))
      if (!retrv('Acty2Proxy').check_act_open_by_type(act, 2)) for (const key of [keys].flat()) light(key, false)
  }
  return { scheduled: put_out, turned: put_out }
}
