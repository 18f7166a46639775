/*
 * Builds the tip of an owned keepsake: a gold title, its gains on one line and its battle text.
 * The data carries an item id; the KEEPSAKE table leads from that item to the kind, and the kind's
 * hero leads to the record in XinWuProxy.
 */
import { as_shown, attrshow, getAttrName } from '#core/battle/attr/display'
import type { AttrObject } from '#core/battle/attr/keys'
import { keepsake_add } from '#core/battle/power/sources/keepsakes'
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { colors } from '#ui/theme/colors'
import { TextTip, type TextTipData } from '#ui/tips/TextTip'
import { battle_text, WIDTH } from './XinWuYL'

/** Shares end in their sign. */
const gains_text = (sums: AttrObject): string =>
  Object.entries(sums)
    .map(([key, sum]) => {
      // The unit is kept apart from the value, so that it can follow the number after attrshow has
      // written it.
      const { value, unit } = as_shown(key, sum)
      return `${getAttrName(key)}+${attrshow(key, value)}${unit}`
    })
    .join('  ')

/** All that an owned keepsake gives, by its pieces' item. */
export class XinWuTip extends TextTip {
  static override readonly S_NAME = 'XinWuTip'

  constructor(data: TextTipData & { id: number }) {
    const kind = ApiTool.getAPINode('KEEPSAKE', { equip: data.id })
    // An item that belongs to no keepsake finds no kind. Hero 0 is then asked for, the title stays
    // empty and the battle text is left out.
    const own = retrv('XinWuProxy').get_hero_xinwu_info(kind?.hero ?? 0)
    const title = { text: kind?.name ?? '', style: { textColor: colors.gold } }
    super({
      ...data,
      flow: [title, { text: `\n${gains_text(keepsake_add(own))}` }, ...(kind ? battle_text(kind) : [])],
      width: WIDTH,
    })
  }
}
