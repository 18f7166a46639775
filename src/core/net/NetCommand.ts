import type { Command } from '#core/facade/commands'
import { OZ_NOTICE } from '#core/names/notices'
import { touch } from '#core/touch'
import { cs_data } from './NetLoader'
import type { NetRequest } from './order'

export const NetCommand: Command = {
  [OZ_NOTICE.CS_GET_DATA]: (request) => cs_data(request as NetRequest),
  /** A view waits for an answer, or has got it. Each failed answer ends the waiting too. */
  [OZ_NOTICE.SET_WAIT]: (waiting) => (waiting ? touch.block('wait') : touch.release('wait')),
}
