import { facade } from '#core/facade/facade'
import type { Request } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { later } from '#core/pack'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Opening, ViewName } from '#core/views/names'
import { views } from '#core/views/registry'

/** What all ways wait for, as the loading picture's order is called. */
const REST = 'rest'

/** Where a tap leads. */
export interface Way {
  /** The view that opens, by its S_NAME; or the number of the request whose answer opens one. Empty: out of the game. */
  readonly to: string
  /** It is closed until this module opens. */
  readonly module?: string
  /** Why she may not go there yet. */
  readonly refusal?: string | undefined
  enter(): void
}

/** Is there something at its end? A red dot shows only on such a way. */
export const is_built = ({ to }: Way): boolean =>
  !to || (/^\d/.test(to) ? facade.mayHaveCommand(`${to}_1`) : views.has(to))

export const is_locked = ({ module, refusal }: Way): boolean =>
  !!refusal || (!!module && !Tools.check_fun_open(module, false))

/**
 * Leads there; a toast says when it will open, or that there is nothing at the end. While the state of most features is still
 * on its way, the loading picture shows first.
 */
export function go(way: Way): void {
  if (way.module && !Tools.check_fun_open(way.module)) return
  if (later.awaited) Tools.notice(OZ_NOTICE.WAIT_POP, { type: 'ui', name: REST, enter: () => go(way) })
  else if (is_built(way) && !way.refusal) way.enter()
  else Tools.float(way.refusal ?? Lang.p0006)
}

export const popup = <N extends ViewName>(to: N, ...param: NoInfer<Opening<N>>): Way => ({
  to,
  enter: () => Tools.pop_view(to, ...param),
})
export const scene = (to: ViewName, param?: Record<string, unknown>): Way => ({
  to,
  enter: () => router.check_screen(to, param),
})

/** To a place that the answer to an `Entrance` opens. */
export const by_request = (request: Request): Way => ({ to: request.t, enter: () => Tools.enter_by(request) })

/** The way is open while the module is; a tap before that tells when it will be. */
export const within = (module: string, way: Way): Way => ({
  to: way.to,
  module,
  enter: () => Tools.check_fun_open(module) && way.enter(),
})
