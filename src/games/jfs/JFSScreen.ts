import { countdown_of } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { event_dots } from '#core/names/dots'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Door } from '#ui/cells/DoorRender'
import { DoorsAlert, TALL } from '#ui/cells/DoorsAlert'
import { COURTING } from '../state/jfs/rules'
import { JFSHostUI } from './JFSHostUI'

/** The doors end above the host's head. */
const HOST = 446
/** How much the host grows at most where the doors leave room. */
const LARGEST = 2
/** What a host of the smallest size needs below tall doors. */
const HEADROOM = 466

/** The house by the river: upstairs somebody is courted, in the yard somebody is fought. */
export class JFSScreen extends DoorsAlert {
  static override readonly S_NAME = 'JFSScreen'
  static override readonly music = 'music2'

  protected readonly title = Lang.jfs08

  private readonly host = new JFSHostUI()

  override init_view_by_type(): void {
    this.doors_s.bottom = HOST
    super.init_view_by_type()
    this.addChild(Object.assign(this.host, { horizontalCenter: 0, bottom: 0 }))
  }

  override fresh_cview(): void {
    super.fresh_cview()
    const room = this.doors_s.height + HOST - this.list.data.length * TALL
    this.host.set_size(Math.min(LARGEST, Math.max(1, room / HEADROOM)))
  }

  protected doors(): readonly Door[] {
    const run = retrv('Acty2Proxy').get_acty(COURTING)
    const [queen, champion] = Lang.river_doors
    return [
      ...(run
        ? [
            {
              ...queen,
              picture: 'scene-theatre_jpg?time:night',
              to: 'HuaKuiScreen',
              enter: () => Tools.enter_by({ t: OZ_NETS.CS_HUAKUI_DATA }),
              time: countdown_of(run),
              dot: event_dots(COURTING),
            },
          ]
        : []),
      {
        ...champion,
        picture: 'scene-arena_jpg?time:night',
        to: 'JFSFubenScreen',
        module: MODULE_NAME.wulin,
        enter: () => Tools.jump(scene_type.wlm),
        dot: 'risk_wlm',
      },
    ]
  }
}
