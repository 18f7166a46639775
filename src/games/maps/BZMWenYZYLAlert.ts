/*
 * Supplies the shared helpers window with friends, the help she has left and a log, all read from
 * CbtuProxy. The button of a friend opens that friend's secret maps and passes along the request
 * that fetches them.
 */
import { retrv } from '#core/facade/proxies'
import type { FriendEntry } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { HelpersAlert } from '#social/common/HelpersAlert'
import type { RowButton } from '#social/common/PlayerRowRender'

const maps = () => retrv('CbtuProxy')

/** Friends with secret maps that she can help to open. */
export class BZMWenYZYLAlert extends HelpersAlert<FriendEntry> {
  static override readonly S_NAME = 'BZMWenYZYLAlert'

  protected readonly title = Lang.map_help
  protected readonly renew = { t: OZ_NETS.CS_MB_HY }
  protected readonly log = () =>
    Tools.pop_view('BZMWenYZJLAlert', {
      // A function, so the lines can be built from the log after its request has been answered. An
      // entry that is stamped ahead of the server time counts as 0 seconds old.
      lines: () =>
        maps().mb_log.map(({ name, sooner, time }) => ({
          text: Tools.format(Lang.map_helped, name, Tools.format_second(sooner, { full: 1 })),
          time: Tools.format_time3(Math.max(0, Tools.s_time - time)),
        })),
      net: [{ t: OZ_NETS.CS_MB_RZ, type: 0 }],
    })

  protected get friends(): readonly FriendEntry[] {
    return maps().hy_data
  }

  protected get notes(): string {
    return `${Lang.mbcbt02[1]}${maps().help_left}`
  }

  protected help({ user_id }: FriendEntry): RowButton {
    // Later comparisons with to_id are strict, so it has to be a number from here on.
    const to_id = Number(user_id)
    const net = [{ t: OZ_NETS.CS_MB_MAP, to_id }]
    return { label: Lang.bzmwen203, action: () => Tools.pop_view('BZMWenYZAlert', { to_id, net }) }
  }
}
