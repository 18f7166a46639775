import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'

/** Back home, if she came from there, or to the city. */
export function leave_arena(): void {
  retrv('JingJiProxy').jj_flag = false
  Tools.scene_change(LayerManager.came_from === 'MainScreen' ? 'MainScreen' : 'JingChengScreen')
}
