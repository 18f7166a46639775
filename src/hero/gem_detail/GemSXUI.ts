/*
 * Shows two pages in one panel, chosen by type_list: the star page, whose price is other gems, and
 * the talent page, which hands its work to step. On the star page draw_cost lays out one cell per
 * gem needed, a tap on a cell opens GemSXAlert, its done callback stores the choice in chosen, and
 * ok_b sends it through star_up. The fields gem, step_of and chosen carry this between calls,
 * since fresh_pop also runs again when the page changes.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { get_gem_attr_arr } from '#core/battle/power/own'
import { get_gem_talent } from '#core/battle/power/sources/gems'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shown } from '#hero/common/CultivateAlert'
import { type GemCell, GemRender } from '#hero/common/GemRender'
import { GemUI } from '#hero/common/GemUI'
import { at_top_star, fodder_for, fodder_needed, free_kin } from '#hero/state/gems/fodder'
import { is_cs, level_cap, star_items, talent_ladder } from '#hero/state/gems/gem_lines'
import type { GemRecord } from '#hero/state/gems/record'
import { widget } from '#ui/base/view'
import { attr_lines } from '#ui/growth/CompareUI'
import skin from './GemSXUI.skin.xml'

/** The stars of a gem, which are paid with other gems, and its talent stars. */
export class GemSXUI extends widget(skin) {
  private gem: GemRecord | undefined
  /** The gem and the star that it has. */
  private step_of = ''
  /** What goes for the next star: ids of gems, and below 0 the items that stand in for one. */
  private chosen: readonly number[] = []

  override pre_init(): void {
    this.cost_list.renderer = GemRender
    this.oz_evter(this.ok_b, 'touchTap', () => this.gem && this.star_up(this.gem))
  }

  fresh_pop(shown?: Shown<GemRecord>): void {
    if (!shown) return
    const { info } = shown
    const data = [Lang.stary09, Lang.gemmix06].map((txt, type) => ({ type: type + 1, txt }))
    const step_of = `${info.id}|${info.star}`
    // The choice survives a redraw of the same gem at the same star, such as a change of page;
    // when 57|2 turns into 57|3, the ids chosen for the last star are dropped.
    this.chosen = step_of === this.step_of ? this.chosen : []
    this.gem = info
    this.step_of = step_of
    this.type_list.set_list({ data }, () => this.fresh_pop(shown))
    this.star_g.visible = this.type_list.selectedIndex === 0
    this.step.visible = !this.star_g.visible
    if (this.star_g.visible) this.draw_star(info)
    else this.draw_talent(info)
  }

  private draw_star(gem: GemRecord): void {
    const { star } = gem
    const top = at_top_star(gem)
    const next = { ...gem, star: star + 1 }
    const adds = (each: GemRecord) => AttrTools.arr2prop(get_gem_attr_arr(each))
    // The cap is read from the gem and from its copy with one more star, so the row shows what the
    // star does to the level cap; at the top star there is no next value.
    const cap = { name: Lang.djsx, now: level_cap(gem), next: top ? undefined : level_cap(next) }
    this.compare.set_data({
      lines: [...attr_lines(adds(gem), top ? undefined : adds(next)), cap],
      names: [`${star}${Lang.xing}`, top ? undefined : `${star + 1}${Lang.xing}`],
      of: `${gem.id}star`,
    })
    this.tip_t.text = top
      ? Lang.xinwu069
      : is_cs(gem)
        ? Lang.gemmix23
        : GemUI.get_gem_effect(gem).add.length
          ? Lang.gem071
          : ''
    this.ok_b.present = !top
    this.draw_cost(gem)
  }

  private draw_cost(gem: GemRecord): void {
    const hproxy = retrv('HeroProxy')
    const [item] = star_items(gem, 1)
    const candidates = this.candidates(gem).length > 0 || this.stand_ins(gem) > 0
    this.cost_list.data = Array.from({ length: at_top_star(gem) ? 0 : fodder_needed(gem) }, (_, place): GemCell => {
      const id = this.chosen[place] ?? 0
      return {
        gem: hproxy.gem_info[id],
        ...(id < 0 && item && { thing: { type: itemtype.ITEM, id: item.id } }),
        word: id ? '1/1' : '0/1',
        grey: !id && !candidates,
        tapped: () => this.select(gem),
      }
    })
  }

  private candidates(gem: GemRecord): GemRecord[] {
    return fodder_for(gem, Object.values(retrv('HeroProxy').gem_info))
  }

  /** How many items of hers may take the place of a gem. */
  private stand_ins(gem: GemRecord): number {
    const [item] = star_items(gem, 1)
    return item ? Math.min(fodder_needed(gem), Tools.get_item_num(item.id)) : 0
  }

  private select(gem: GemRecord): void {
    Tools.pop_view('GemSXAlert', {
      gem_arr: free_kin(gem, Object.values(retrv('HeroProxy').gem_info)),
      stand_in: { id: star_items(gem, 1)[0]?.id ?? 0, num: this.stand_ins(gem) },
      max: fodder_needed(gem),
      // Only the cost cells are redrawn, as the choice changes nothing else on the page.
      done: (ids) => {
        this.chosen = ids
        this.draw_cost(gem)
      },
    })
  }

  private star_up(gem: GemRecord): void {
    const { chosen } = this
    const need = fodder_needed(gem)
    const gems = chosen.filter((id) => id in retrv('HeroProxy').gem_info)
    // Two different shortfalls: the first means that she lacks the gems and items, the second that
    // she has enough but hasn't chosen them all.
    if (this.candidates(gem).length + this.stand_ins(gem) < need) Tools.float(Lang.gem033)
    else if (chosen.length < need) Tools.float(Lang.gem064)
    else
      Tools.cs_data({
        t: is_cs(gem) ? OZ_NETS.CS_GEMCS_STAR : OZ_NETS.CS_GEM_STAR,
        id: gem.id,
        cost: gems.join('|'),
        flag: Number(gems.length < need),
      })
  }

  private draw_talent(gem: GemRecord): void {
    const { id, star, type, talent_star: level } = gem
    const ladder = talent_ladder(gem)
    const top = level >= ladder.top
    const adds = (talent_star: number) => AttrTools.arr2prop(get_gem_talent({ ...gem, talent_star }))
    this.compare.set_data({
      lines: attr_lines(adds(level), top ? undefined : adds(level + 1)),
      names: [`${level}${Lang.xing}`, top ? undefined : `${level + 1}${Lang.xing}`],
      of: `${id}talent`,
    })
    // The text field serves both pages, so the tip of the star page would stay without this.
    this.tip_t.text = ''
    this.step.set_data({
      ladder,
      level,
      request: () => ({ t: OZ_NETS.CS_GEM_TF_SX, gem_id: id }),
      unit: 'star',
      label: Lang.stary04,
      top: Lang.gem105[4],
      short: Lang.gem105[5],
      gate: { cap: star, text: Lang.gem105[3] },
      beside: {
        label: Lang.stary03,
        act: () =>
          Tools.pop_view('TFYLAlert', {
            title: Lang.stary03,
            star: level,
            ad_api: (ApiTool.getAPINodes('GEMADVANCE', { type }) ?? []).map((row) => ({
              star: row.star,
              att_add: String(row.att_add),
            })),
          }),
      },
    })
  }
}
