import { retrv } from '#core/facade/proxies'
import { uploadLaunchStep } from '#core/host/external'
import { role_request } from '#core/host/role_request'
import { Main } from '#core/Main'
import { UserBehaviourField } from '#core/names/channels'
import { fronts } from '#core/tools/fronts'
import type { ServerEntry } from './servers'

const { clickLogin } = UserBehaviourField

/** Logs the player into her role on that server, or creates one there. False when the account must be bound first. */
export function enter({ sid, sname }: ServerEntry): boolean {
  const player = retrv('GameProxy')
  const role = player.user_info[sid]
  Main.SER_ID = sid
  Main.SER_NAME = sname
  Main.USER_ID = role?.user_id
  player.last_ser = sid
  if (role) {
    fronts.cs_data(role_request())
    return true
  }
  uploadLaunchStep(clickLogin, 1)
  if (!player.bind_out()) {
    player.create_role()
    return true
  }
  fronts.pop_view('ActyBaiduBind')
  uploadLaunchStep(clickLogin, -2)
  return false
}
