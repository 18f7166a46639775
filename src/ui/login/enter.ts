import { AppConfig } from '#core/config/AppConfig'
import { text_opt } from '#core/config/options'
import { retrv } from '#core/facade/proxies'
import { uploadLaunchStep } from '#core/host/external'
import { LoginTool } from '#core/host/LoginTool'
import { Main } from '#core/Main'
import { UserBehaviourField } from '#core/names/channels'
import { OZ_NETS } from '#core/names/nets'
import { OZ_TAG } from '#core/names/tags'
import { fronts } from '#core/tools/fronts'
import type { ServerEntry } from './servers'

/** The binding that the universal build's accounts come through. */
const UNIVERSAL = 29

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
    fronts.cs_data({
      t: OZ_NETS.CS_USER_INFO,
      universal: LoginTool.bindTag === UNIVERSAL ? 1 : undefined,
      qiyeios: AppConfig.OZTag === OZ_TAG.WX_UNION && AppConfig.IsIOS ? 1 : undefined,
      iosbag: text_opt('iosbag') || text_opt('iosbagTag') || undefined,
    })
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
