import { Acty146TaskRender } from '#activity/common/Acty146TaskRender'
import { tasks_of } from '#activity/state/event_tasks'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { pack_of } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { TOWERS } from '../state/digs/rules'
import skin from './Acty543BJScreen.skin.xml'

/** The gift pack of the dig below the towers, and the tasks whose awards it opens. */
export class Acty543BJScreen extends view(skin) {
  static override readonly oz_support = () => ['api.ACTY146_TASK', 'api.ACTY146_LIBAO', 'api.LIBAO', 'api.RECHARGE']

  override init_view(): void {
    this.oz_evter(this.title_ui, 'touchTap', () => Tools.enter_by({ t: OZ_NETS.CS_KG_INIT, act_id: TOWERS }))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const row = ApiTool.getAPINode('ACTY146_LIBAO', { act_id: TOWERS })
    if (!row) return
    const pack = {
      ...pack_of(row, retrv('Acty146Proxy').libao[row.id]),
      picture: 'thing-chest_png',
      scene: 'dig-site_jpg?time:night',
    }
    const tasks = tasks_of(TOWERS).filter(({ libao_id }) => libao_id === row.id)
    this.supply.set_data(pack, tasks, Acty146TaskRender)
  }
}
