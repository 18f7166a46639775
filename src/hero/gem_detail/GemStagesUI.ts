/*
 * Lists what the levels of a gem's wings or stamp bring, and opens a preview on the hero who wears
 * it. fresh_pop keeps the gem for the handler of look_b, which runs later. Both take their stages
 * from GemUI.mark_stages, so the list and the preview name the same levels.
 */
import { retrv } from '#core/facade/proxies'
import { yl_type } from '#core/names/hero'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Shown } from '#hero/common/CultivateAlert'
import { GemUI } from '#hero/common/GemUI'
import { is_wing, mark_field } from '#hero/state/gems/gem_lines'
import type { GemRecord } from '#hero/state/gems/record'
import { widget } from '#ui/base/view'
import skin from './GemStagesUI.skin.xml'

/** What the levels of a gem's wings or stamp bring. */
export class GemStagesUI extends widget(skin) {
  private gem: GemRecord | undefined

  override pre_init(): void {
    this.oz_evter(this.look_b, 'touchTap', () => this.gem && this.preview(this.gem))
  }

  fresh_pop(shown?: Shown<GemRecord>): void {
    if (!shown) return
    const { info } = shown
    const { wing_ef } = retrv('HeroProxy')
    this.gem = info
    this.stages.set_data({
      stages: GemUI.mark_stages(info),
      value: info[mark_field(info)],
      before: wing_ef[info.id]?.oldlv,
      of: info.id,
    })
    // The earlier level is used up once: left in place, the next fresh_pop would hand the same
    // oldlv to stages again. The deletion has to follow set_data, whose argument reads it.
    delete wing_ef[info.id]
  }

  private preview(gem: GemRecord): void {
    const hero = retrv('HeroProxy').get_hero_by_mid(gem.mid)
    const lvarr = GemUI.mark_stages(gem).map(({ at }) => at)
    const lv = gem[mark_field(gem)]
    if (!hero) Tools.float(Lang.wing15)
    else if (is_wing(gem)) Tools.pop_view('StarAddYL', { type: yl_type.wings, dtitle: Lang.wing14, lv, hero, lvarr })
    else
      Tools.pop_view('StampYL', {
        type: yl_type.stamp,
        dtitle: Lang.stamp10,
        lv,
        hero,
        lvarr,
        equip_gem: gem.equip_gem,
      })
  }
}
