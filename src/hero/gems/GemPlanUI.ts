/*
 * Shows what a single press would raise on a gem and what it would cost, and sends the request for
 * it. One check of the gem yields both the lines and the cost, and it is made again when the
 * button is tapped. Silver is taken out of the cost list and written as text beside the amount
 * owned.
 */
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { FIELD_WORDS } from '#hero/state/gems/GemReplies'
import { type GemField, GemTools, type Raise } from '#hero/state/gems/gem_tools'
import type { GemRecord } from '#hero/state/gems/record'
import { widget } from '#ui/base/view'
import { out_of } from '#ui/cells/amounts'
import skin from './GemPlanUI.skin.xml'
import type { PlanLine } from './PlanRender'
import { PlanRender } from './PlanRender'

/** A value with its unit. */
const field_value = (key: GemField, value: number): string =>
  `${value}${text_of(`gemmix33.${FIELD_WORDS[key]}`) ?? Lang.ji}`

/**
 * The next column holds the coming value if the field can rise, one text if it is at its maximum,
 * and another if it is held back for some other reason.
 */
const line_of = (gem: GemRecord, { key, next, max, can }: Raise): PlanLine => ({
  name: text_of(`gemmix17.${FIELD_WORDS[key]}`),
  now: field_value(key, gem[key]),
  next: can ? field_value(key, next) : max ? Lang.gemmix30 : Lang.gemmix31,
  raised: !!can,
})

/** What one key would do for a gem. */
export class GemPlanUI extends widget(skin) {
  private gem: GemRecord | undefined

  override pre_init(): void {
    this.line_list.renderer = PlanRender
    this.oz_evter(this.ok_b, 'touchTap', () => this.gem && this.strengthen(this.gem))
  }

  set_data(gem: GemRecord | undefined): void {
    // Kept outside the callback, so the tap handler knows the gem even before the view is ready.
    this.gem = gem
    this.when_ready(() => {
      const { arr, xharr } = gem ? GemTools.check_gem_yjqh(gem) : { arr: [], xharr: [] }
      this.line_list.data = gem ? arr.map((raise) => line_of(gem, raise)) : []
      const silver = xharr.find(({ type }) => type === itemtype.YINBI)
      const owned = Tools.get_item_num(0, itemtype.YINBI)
      this.silver_t.text = silver ? `${Lang.xiaohao}${Lang.ybi}：${out_of(silver.num, owned)}` : ''
      // Leaves out the very entry found above; if there was no silver, the whole list stays.
      this.cost.set_data(xharr.filter((entry) => entry !== silver))
      this.cost_t.visible = xharr.length > 0
      this.ok_b.dimmed = !arr.some(({ can }) => can)
    })
  }

  private strengthen(gem: GemRecord): void {
    const { arr } = GemTools.check_gem_yjqh(gem)
    // One field that can rise is enough to send the request. Otherwise the message depends on
    // whether all are at their maximum, which is also the case for an empty list.
    if (arr.some(({ can }) => can)) Tools.cs_data({ t: OZ_NETS.CS_GEM_YJQH, g_inc_id: gem.id })
    else Tools.float(arr.every(({ max }) => max) ? Lang.gemmix34 : Lang.gemmix32)
  }
}
