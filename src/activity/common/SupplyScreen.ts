/*
 * Draws one pack and its tasks for the event whose act_id a subclass sets. Setup writes the title,
 * wires the way back and ends with a first draw; a later fresh_cview reads the table row, the
 * proxy's record and the tasks anew and hands them to the supply widget, which does the showing.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { pack_of } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { tasks_of } from '../state/event_tasks'
import { Acty146TaskRender } from './Acty146TaskRender'
import skin from './SupplyScreen.skin.xml'

/** The gift pack of an event, and the tasks whose awards it opens. A subclass says of which. */
export abstract class SupplyScreen extends view(skin) {
  static override readonly oz_support = () => ['api.ACTY146_TASK', 'api.ACTY146_LIBAO', 'api.LIBAO', 'api.RECHARGE']

  protected abstract readonly act_id: number
  protected abstract readonly title: string
  /** What lies behind the pack. */
  protected abstract readonly scene: string
  /**
   * A subclass may put its own renderer here; it decides how the tasks look in the supply widget.
   */
  protected readonly renderer: typeof Acty146TaskRender = Acty146TaskRender

  override init_view(): void {
    this.title_ui.btitle = this.title
    this.oz_evter(this.title_ui, 'touchTap', () => this.leave())
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const row = ApiTool.getAPINode('ACTY146_LIBAO', { act_id: this.act_id })
    // Without a row for this event the widget is left as it was.
    if (!row) return
    const pack = {
      ...pack_of(row, retrv('Acty146Proxy').libao[row.id]),
      picture: 'thing-chest_png',
      scene: this.scene,
    }
    // An event's tasks may belong to different packs, so those whose libao_id names another row
    // are dropped.
    const tasks = tasks_of(this.act_id).filter(({ libao_id }) => libao_id === row.id)
    this.supply.set_data(pack, tasks, this.renderer)
  }

  protected leave(): void {
    Tools.notice(OZ_NOTICE.SCENE_BACK)
  }
}
