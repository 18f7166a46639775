import { retrv } from '#core/facade/proxies'
import { OZ_WEB_CONST } from '#core/names/chat'
import { WebTool } from './WebTool'

/** No event lets anybody fight more often at once. */
const AT_ONCE = 10

interface Blow {
  act_id: number
  /** Its damage, or who has fallen. */
  hurt: number
}

/** Everybody sees her blows against a boss drift by. An answer that names more than there can be makes her say no more. */
export function tell_blows(blow: Blow, times = 1, user_name = retrv('GameProxy').user_name): void {
  for (let time = 0; time < Math.min(times, AT_ONCE); time++)
    WebTool.web_msg({ ...blow, user_name }, OZ_WEB_CONST.OZ_WEB_NYM_HURT)
}
