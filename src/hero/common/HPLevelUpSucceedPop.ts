import { AttrTools } from '#core/battle/AttrTools'
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { resources } from '#engine/pictures/resources'
import type { Growth } from '#hero/state/grow'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { quality_name } from './quality_name'

export interface Step {
  type: 'jinjie'
  /** The hero's record. */
  id: Id
  info: Growth
  old_quality: number
}

const FIGURE = 460

/** Celebrates a hero's new quality. */
export class HPLevelUpSucceedPop extends ResultAlert<Step> {
  static override readonly S_NAME: string = 'HPLevelUpSucceedPop'

  protected result(): Result {
    const { id, info, old_quality } = this.adata
    const { mid = 0, use_skin = 0, quality = old_quality } = Tools.hproxy.get_chero_info(id) ?? {}
    const source = Tools.get_mn_res(mid, 'lh', use_skin)
    const { width, height } = resources.size(source) ?? { width: 1, height: 1 }
    return {
      title: Lang.training_advanced,
      picture: { source, width: (FIGURE * width) / height, height: FIGURE },
      names: [quality_name(old_quality), quality_name(quality)],
      lines: [
        { name: Lang.training_power, now: info.oldzl, next: info.newzl },
        { name: AttrTools.getAttrName('HP'), now: info.oldhp, next: info.newhp },
        { name: AttrTools.getAttrName('AttactSpeed'), now: info.old_speed, next: info.new_speed },
      ],
    }
  }

  protected override closed(): void {
    Tools.hproxy.addzl({ zl: this.adata.info.newzl })
  }
}
