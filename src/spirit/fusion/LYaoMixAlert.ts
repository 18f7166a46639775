import { get_elf } from '#core/battle/lookup'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { ElfRecord } from '#spirit/state/record'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './LYaoMixAlert.skin.xml'
import { LYaoMixAlertRender } from './LYaoMixAlertRender'

export interface Pair {
  ly1: ElfRecord
  ly2: ElfRecord
}

const PLAIN_UP_TO = 3

/** 0 for a spirit that nobody will miss; else what it is, in the warning's words. */
function grade({ mid }: ElfRecord): number {
  const { Talent = 0, shine = 0 } = get_elf(mid) ?? {}
  return Talent > PLAIN_UP_TO ? 1 : shine === 1 ? 2 : 0
}

/** The two that are to be fused, and the last question before it. */
export class LYaoMixAlert extends popup(skin)<Pair> {
  override init_view_by_type(): void {
    const { ly1, ly2 } = this.adata
    this.list.renderer = LYaoMixAlertRender
    this.list.data = [ly1, ly2]
  }

  override btn_click(event: TouchEvent): void {
    if (event.currentTarget === this.ok_b) this.confirm()
    else super.btn_click(event)
  }

  /** It fuses the two. */
  readonly by_name = true

  /** She is sure. */
  override fresh_cview(): void {
    const { ly1, ly2 } = this.adata
    this.close_self()
    Tools.cs_data({ t: OZ_NETS.CS_LINGYAO_MIX, id1: ly1.id, id2: ly2.id })
  }

  private confirm(): void {
    const worth = grade(this.adata.ly1) || grade(this.adata.ly2)
    const text = Tools.format(Lang.lyao_mix_alert[0], Lang.lyao_mix_alert[worth])
    if (!worth) this.fresh_cview()
    else
      Tools.ask_first(Tools.setKeywordColor2(text, [colors.red]), () => Tools.fresh_view(undefined, 'LYaoMixAlert'), {
        setquxiao: Lang.yhy011,
        danger: true,
      })
  }
}
