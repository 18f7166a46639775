import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { TextTip, type TextTipData } from '#ui/tips/TextTip'

/** When a lamp is lit among those of its hero. */
export class DengTip extends TextTip {
  static override readonly S_NAME = 'DengTip'

  constructor({ order, tot, ...data }: TextTipData & { order: number; tot: number }) {
    super({ ...data, text: Tools.format(Lang.lamp_order, order, tot) })
  }
}
