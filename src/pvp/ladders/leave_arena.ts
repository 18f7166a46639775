import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'

/** Back home, if she came from there, or to the city. */
export function leave_arena(): void {
  retrv('JingJiProxy').jj_flag = false
  Tools.scene_change(AppConfig.PREV_SCENE_ID === 'MainScreen' ? 'MainScreen' : 'JingChengScreen')
}
