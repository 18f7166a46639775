import { AttrTools } from '#core/battle/AttrTools'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'

/** The place of the percentage among the values of an effect such as "AD#buff#1|0|0|4|0|99|0". */
const PERCENT = 3

/** An effect that raises attributes, in words. */
export const effect_text = (effects: string): string =>
  effects
    .split('$')
    .map((effect) => {
      const [key = '', , values = ''] = effect.split('#')
      return Tools.format(Lang.awakening_tier_gain, AttrTools.getAttrName(key), values.split('|')[PERCENT])
    })
    .join('，')
