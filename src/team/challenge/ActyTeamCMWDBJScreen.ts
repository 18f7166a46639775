/*
 * Shows the gift pack of the current challenge beside its tasks. The opening's id leads to the
 * supply row, that row names the pack, and the pack's row and purchases are joined into one object
 * for the supply panel.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { pack_of } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { scene_of } from '../state/challenge/scenes'
import { ActyTeamBJTaskRender } from './ActyTeamBJTaskRender'
import skin from './ActyTeamCMWDBJScreen.skin.xml'

/** The gift pack of a challenge, and the tasks whose awards it opens. */
export class ActyTeamCMWDBJScreen extends view(skin) {
  static override readonly oz_support = () => ['api.ACTZUDUISUPPLY', 'api.ACTZUDUISUPPLYTASK', 'api.ACTY146_LIBAO']

  override init_view(): void {
    this.oz_evter(this.title_ui, 'touchTap', () => Tools.scene_change('ActyTeamScreen'))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { act_id, act_open_id, team_giftdata } = retrv('ActyTeamProxy')
    // Without a supply row the id becomes 0; if no pack has that id, the method returns and leaves
    // the view as it was.
    const id = ApiTool.getAPINode('ACTZUDUISUPPLY', { act_open_id })?.libao_id ?? 0
    const row = ApiTool.getAPINode('ACTY146_LIBAO', { id })
    if (!row) return
    // Missing records at either depth mean that none has been bought.
    const bought = team_giftdata[act_id]?.[id]?.buy_num ?? 0
    const tasks = ApiTool.getAPINodes('ACTZUDUISUPPLYTASK', { act_open_id }) ?? []
    const pack = { ...pack_of(row), bought, picture: 'thing-chest_png', scene: scene_of(act_id) }
    this.supply.set_data(pack, tasks, ActyTeamBJTaskRender)
  }
}
