/*
 * Sends the two kinds of roll for a gem and shows what came of them: new random attributes beside
 * the old ones, and candidates for the rare attribute as a list. While waiting_wash finds a result
 * on the record, waits is true and the view is in its waits state, until keep_b or drop_b settles
 * it. GemXQScreen reads waits to hold her on the screen, so the flag has to follow the record at
 * each fresh_pop.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { get_suiji_attr } from '#core/battle/power/sources/gems'
import { retrv } from '#core/facade/proxies'
import { sum } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shown } from '#hero/common/CultivateAlert'
import { type Rolled, RolledRender } from '#hero/common/RolledRender'
import { roll_price } from '#hero/state/gems/fodder'
import { waiting_wash } from '#hero/state/gems/random_values'
import type { GemRecord } from '#hero/state/gems/record'
import { widget } from '#ui/base/view'
import skin from './GemXLUI.skin.xml'
import { rare_text, XLRender } from './XLRender'

const rolled = (suiji: string): Rolled[] =>
  get_suiji_attr(suiji).map(({ attr, value }) => ({
    name: AttrTools.getAttrName(attr),
    value: String(AttrTools.attrshow(attr, value)),
  }))

/** Rolls the random attributes of a gem anew, or candidates for its rare one. */
export class GemXLUI extends widget(skin) {
  /** New random attributes wait: nothing else may be done before she keeps or drops them. */
  waits = false
  private gem: GemRecord | undefined

  override pre_init(): void {
    this.old_list.renderer = this.new_list.renderer = RolledRender
    this.rare_list.renderer = XLRender
    this.oz_evter(this.wash_b, 'touchTap', () => this.roll(OZ_NETS.CS_GEM_XL))
    this.oz_evter(this.rare_b, 'touchTap', () => this.roll(OZ_NETS.CS_GEM_SXL))
    this.oz_evter(this.drop_b, 'touchTap', () => this.gem && this.drop(this.gem))
    this.oz_evter(this.keep_b, 'touchTap', () => this.gem && this.settle(this.gem))
  }

  fresh_pop(shown?: Shown<GemRecord>): void {
    if (!shown) return
    this.gem = shown.info
    const { id, suiji, special, special_attr_record } = shown.info
    const candidates = Object.entries(special_attr_record ?? {})
    const washed = waiting_wash(shown.info)
    this.waits = !!washed
    this.currentState = washed ? 'waits' : ''
    this.new_list.data = rolled(washed)
    this.old_list.data = rolled(suiji)
    // Without a rare text the filter leaves the label alone, with no colon behind it.
    this.rare_t.text = [Lang.gem_rare, rare_text(special)].filter(Boolean).join('：')
    this.cost.set_data(sum(roll_price()))
    this.rare_list.data = candidates.map(([seat, text]) => {
      // A candidate is stored under its seat as id#value: 12#30 gives att_id 12 and val 30, and a
      // text with no second part gives val 0.
      const [att_id = 0, val = 0] = text.split('#').map(Number)
      return { gem_id: id, seat, att_id, val }
    })
    this.hint_t.visible = !candidates.length
  }

  private roll(t: typeof OZ_NETS.CS_GEM_XL | typeof OZ_NETS.CS_GEM_SXL): void {
    if (this.gem) Tools.cs_data({ t, gem_id: this.gem.id })
  }

  /**
   * A drop of 0 keeps the waiting attributes and 1 throws them away; both answers go out as the
   * same message.
   */
  private settle({ id }: GemRecord, drop = 0): void {
    Tools.cs_data({ t: OZ_NETS.CS_GEM_XLSAVE, gem_id: id, drop })
  }

  /** She is free at once, whatever the server says. */
  private drop(gem: GemRecord): void {
    gem.washed = ''
    retrv('HeroProxy').gemxqchange({ type: 'xldrop' })
    this.settle(gem, 1)
  }
}
