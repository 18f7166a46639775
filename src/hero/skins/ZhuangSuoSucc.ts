/*
 * Fills the shared result alert with the picture, the name and the attribute lines of one skin,
 * taken from the `mid` and `api` it was opened with. When it closes, the hero is looked up again
 * by `mid` and handed to `addzl`.
 */
import { imageAttrAdd } from '#core/battle/power/sources/awakening'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { skin_lines } from './looks'
import type { SkinParam } from './ZhuangSuoAlert'

const FIGURE = 380

/** Celebrates a skin that has been unsealed. */
export class ZhuangSuoSucc extends ResultAlert<SkinParam> {
  static override readonly S_NAME: string = 'ZhuangSuoSucc'

  protected result(): Result {
    const { mid, api } = this.adata
    return {
      title: Lang.skin_unsealed,
      picture: { source: Tools.get_mn_res(mid, 'role', api.id), width: FIGURE, height: FIGURE },
      names: [api.gamename],
      lines: skin_lines(imageAttrAdd({ image_id: api.id }, { dt: true, all: true })),
      note: Lang.jfcloth011,
    }
  }

  protected override closed(): void {
    retrv('HeroProxy').addzl({ who: retrv('HeroProxy').get_hero_by_mid(this.adata.mid) })
  }
}
