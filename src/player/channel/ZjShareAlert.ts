import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type AlertParam, AlertView } from '#ui/base/AlertView'

/** Asks for a post with a picture: the first of each day is rewarded. */
export class ZjShareAlert extends AlertView<undefined> {
  static override readonly S_NAME = 'ZjShareAlert'

  protected override get wish(): AlertParam {
    return { param: Lang.share_post, setqueding: Lang.share_button, success: () => Tools.ts_share_game('tuwen') }
  }
}
