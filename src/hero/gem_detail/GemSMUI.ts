/*
 * Gathers the effects of a gem into one list of EffectData rows: its own effects first, then those
 * of the treasures set in it, then its special attributes. The last two sources may come back
 * empty, and none_t shows only when no row is left at all. Nothing is kept between calls, so each
 * fresh_pop builds the whole list again.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { keyOf } from '#core/battle/attr/keys'
import { attributes_by_id } from '#core/battle/power/sources/rules'
import { seats } from '#core/battle/power/sources/seats'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shown } from '#hero/common/CultivateAlert'
import { GemUI } from '#hero/common/GemUI'
import { is_cs } from '#hero/state/gems/gem_lines'
import type { GemRecord } from '#hero/state/gems/record'
import { widget } from '#ui/base/view'
import { type EffectData, EffectRender } from '#ui/cells/EffectRender'
import { colors } from '#ui/theme/colors'
import skin from './GemSMUI.skin.xml'

/**
 * An effect counts as reached once the gem's star is not below its own: with star 3, a line at 3
 * is green and one at 4 is softInk.
 */
const reached = (text: string, at: number, star: number): EffectData => ({
  flow: text,
  t1: `${at}${Lang.xing}`,
  t2: at <= star ? Lang.h0220 : Lang.h0221,
  cor: at <= star ? colors.green : colors.softInk,
})

/** Its own effects: of the highest qualities a line a star, of the others what it does now and with the next star. */
function own_effects(gem: GemRecord): EffectData[] {
  const { equip_gem, star } = gem
  if (is_cs(gem)) return GemUI.get_cs_gem_effect(equip_gem).map(({ limit, text }) => reached(text, limit, star))
  // The texts in effect hold now, so their rows carry the gem's own star and come out reached;
  // those in add belong to the next star, so star + 1 leaves them unreached.
  const { info, effect, add } = GemUI.get_gem_effect(gem)
  return [
    { flow: info },
    ...effect.map((text) => reached(text, star, star)),
    ...add.map((text) => reached(text, star + 1, star)),
  ]
}

/** Those of the treasures in it. */
const treasure_effects = (gem: GemRecord): EffectData[] =>
  seats(gem, retrv('HeroProxy').inlay_zhenbao_info).flatMap(({ j_id }) => {
    // A seat without a treasure, or a treasure without a special text, gives an empty array, which
    // flatMap drops.
    const flow = j_id && GemUI.get_special_zb_desc(j_id)
    return flow ? { flow, t1: Tools.get_item_name(itemtype.ZHENBAO, j_id) } : []
  })

const special_line = ({ special }: GemRecord): EffectData[] =>
  Object.entries(attributes_by_id(special)).map(([id, value]) => ({
    t1: Lang.zhenbao023,
    flow: `${AttrTools.getAttrName(id)}+${AttrTools.attrshow(keyOf(id), value)}`,
    cor: Tools.cal_item_cor(retrv('HeroProxy').gem_special_lv(Number(id), value) + 1),
  }))

/** All that a gem does beside its attributes. */
export class GemSMUI extends widget(skin) {
  override pre_init(): void {
    this.effect_list.renderer = EffectRender
  }

  fresh_pop(shown?: Shown<GemRecord>): void {
    if (!shown) return
    const { info } = shown
    const lines = [...own_effects(info), ...treasure_effects(info), ...special_line(info)]
    this.effect_list.data = lines
    this.none_t.visible = !lines.length
  }
}
