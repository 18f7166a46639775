import { AttrTools } from '#core/battle/AttrTools'
import { Lang } from '#core/tables/Lang'
import type { Effects } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'

/** The place of the percentage among the values of an effect such as "AD#buff#1|0|0|4|0|99|0". */
const PERCENT = 3

/** Effects that raise or lower attributes, in words. */
export const effect_text = (effects: Effects): string =>
  String(effects)
    .split('$')
    .flatMap((effect) => {
      const [key = '', , ...more] = effect.split('#')
      const name = AttrTools.getAttrName(key)
      const percent = Number(more.at(-1)?.split('|')[PERCENT])
      const text = percent < 0 ? Lang.awakening_tier_loss : Lang.awakening_tier_gain
      return name && percent ? Tools.format(text, name, Math.abs(percent)) : []
    })
    .join('，')
