/*
 * Shows how far one person has come with her charm and offers the next step. A single number,
 * `mb_inc_charm`, carries both stages: below `MAX_MB_CHARM` it is progress in the first, and what
 * exceeds that is progress in the second. `draw()` derives pearl, texts, comparison and request
 * from it. `fresh_cview()` takes in news of the same person, rewrites the number in `adata` and
 * draws again.
 */
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { play_then } from '#ui/base/play_then'
import { popup } from '#ui/base/view'
import { charm_ladder } from '../state/cultivation'
import skin from './MiBaoAlert.skin.xml'

interface Secret {
  /** How far she has come, and her address. */
  mb_inc_charm: number
  id: number
  type: number
}

const { MAX_MB_CHARM } = OZ_COMMON

/** Raises her charm beyond what charm items can: a long first stage, and a second of a few dear steps. */
export class MiBaoAlert extends popup(skin)<Secret> {
  static override readonly oz_support = () => ['api.ZINV_MIBAO', 'api.ZINV_MIBAO_ADVANCE']

  override init_view_by_type(): void {
    this.draw()
  }

  readonly by_name = true

  /** Somebody's new progress; in the second stage its level. */
  override fresh_cview({ id, type, reached }: Omit<Secret, 'mb_inc_charm'> & { reached: number }): void {
    const { adata } = this
    if (id !== adata.id || type !== adata.type) return
    // In the second stage `reached` counts from zero, so the first stage is added back: a reached
    // of 2 is stored as `MAX_MB_CHARM + 2`. The old number decides which stage it was.
    adata.mb_inc_charm = adata.mb_inc_charm < MAX_MB_CHARM ? reached : MAX_MB_CHARM + reached
    this.draw()
    play_then(this, { name: 'xiliangx', on: this.pearl_g }, () => undefined)
  }

  private draw(): void {
    const { mb_inc_charm: level, ...about } = this.adata
    const ladder = charm_ladder()
    const second = level >= MAX_MB_CHARM
    const is_top = level >= ladder.top
    // At the top there is no next step, so the last one is asked for and the pearl keeps its
    // picture. The second stage shows the second entry of the cost.
    const [pearl] = ladder.cost(Math.min(level, ladder.top - 1), ladder.top).slice(second ? 1 : 0)
    this.pearl_p.source = Tools.get_item_res(itemtype.ITEM, pearl?.id)
    this.stage_t.text = second ? Lang.mibao19 : Lang.mibao3
    const stage = second
      ? { name: Lang.mibao20, from: level - MAX_MB_CHARM, goal: ladder.top }
      : { name: Lang.mibao5, from: level, goal: MAX_MB_CHARM }
    this.compare.set_data({
      lines: [{ name: stage.name, now: stage.from, next: is_top ? undefined : stage.from + 1, unit: '' }],
      of: about.id,
    })
    this.step.set_data({
      ladder,
      level,
      goal: stage.goal,
      label: second ? Lang.mibao18 : Lang.secret_use,
      top: Lang.mibao23,
      // `about` holds what is left of `adata`, id and type, which is how the request names the
      // person.
      request: () => ({ t: second ? OZ_NETS.CS_MEILI_MIBAO_UP : OZ_NETS.CS_MEILI_MIBAO, ...about }),
    })
  }
}
