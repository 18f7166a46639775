import { Acty146TaskRender } from '#activity/common/Acty146TaskRender'
import { tasks_of } from '#activity/state/event_tasks'
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { pack_of } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import skin from './Acty264SFBJScreen.skin.xml'

/** The gift pack against the beast, and the tasks whose awards it opens. */
export class Acty264SFBJScreen extends view(skin) {
  static override readonly oz_support = () => ['api.ACTY146_TASK', 'api.ACTY146_LIBAO', 'api.LIBAO', 'api.RECHARGE']

  override init_view(): void {
    this.oz_evter(this.title_ui, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const act_id = retrv('Acty2Proxy').act_nian_id
    const row = ApiTool.getAPINode('ACTY146_LIBAO', { act_id })
    if (!row) return
    const pack = {
      ...pack_of(row, retrv('Acty146Proxy').libao[row.id]),
      picture: 'thing-chest_png',
      scene: 'scene-frost_jpg?time:night',
    }
    const tasks = tasks_of(act_id).filter(({ libao_id }) => libao_id === row.id)
    this.supply.set_data(pack, tasks, Acty146TaskRender)
  }
}
