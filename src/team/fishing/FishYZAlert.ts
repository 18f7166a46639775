/*
 * Lists friends with bosses and leads to the window of the one chosen. Friends, the help log and
 * the remaining helps are read from TeamFishProxy, which also carries the chosen friend over to
 * FishTZAlert2.
 */
import { retrv } from '#core/facade/proxies'
import type { Helped } from '#core/names/messages/team'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { HelpersAlert } from '#social/common/HelpersAlert'
import type { RowButton } from '#social/common/PlayerRowRender'

const fishing = () => retrv('TeamFishProxy')

/** Friends whose bosses she can help with. */
export class FishYZAlert extends HelpersAlert<Helped> {
  static override readonly S_NAME = 'FishYZAlert'

  protected readonly title = Lang.fishtz02
  protected readonly renew = { t: OZ_NETS.CS_ZDDY_YZ_LIST }
  protected readonly log = () =>
    Tools.pop_view('BZMWenYZJLAlert', {
      // A function, so the log is read when the lines are asked for and not when this window is
      // built. A time ahead of s_time counts as 0 and does not turn negative.
      lines: () =>
        (fishing().yz_log[0] ?? []).map(({ name, del_num, time }) => ({
          text: Tools.format(Lang.fish_help_line, name, del_num),
          time: Tools.format_time3(Math.max(0, Tools.s_time - time)),
        })),
      net: [{ t: OZ_NETS.CS_ZDDY_YZ_LOG, type: 0 }],
    })

  protected override readonly buy = () => fishing().buy_fight('help')

  protected get friends(): readonly Helped[] {
    return fishing().yz_list
  }

  protected get notes(): string {
    return Tools.format(Lang.fishtz08, fishing().assist_num)
  }

  protected help(friend: Helped): RowButton {
    return {
      label: friend.barrier > 0 ? Lang.fish_help : Lang.fish_freed,
      dimmed: friend.barrier <= 0,
      // Order matters: FishTZAlert2 reads cur_yz_data while it opens, and without it would show a
      // beaten boss of stage 1.
      action: () => {
        fishing().cur_yz_data = friend
        Tools.pop_view('FishTZAlert2')
      },
    }
  }
}
