/*
 * Draws a star panel for one trainee, hero or spirit. `fresh_pop` fills the star row and then
 * calls `draw`, which a subclass may replace while keeping that row. `draw` sets the list of gains
 * and hands the step control its ladder, level, request and a side button that leads to `convert`.
 */
import { HEROES, SPIRITS } from '#core/battle/power/sources/rules'
import { StarAdd } from '#core/battle/power/sources/stars'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { star_ladder } from '#hero/state/star_lines'
import type { Trainee } from '#hero/state/trainee'
import { widget } from '#ui/base/view'
import { GainRender, gains } from './GainRender'
import skin from './StarsUI.skin.xml'
import { star_row } from './star_row'

/**
 * Opens the conversion pop-up if some of the soul item is owned; with none, a floating text names
 * the item instead.
 */
function convert({ unit: { mid }, hero, stars: { soul } }: Trainee): void {
  if (Tools.get_item_num(soul)) Tools.pop_view('HunpoZhuanhuaAlert', { type: hero ? 'hero' : 'elf', item: soul, mid })
  else Tools.float(Tools.format(Lang.ly015, Tools.get_item_name(itemtype.ITEM, soul)))
}

/** The stars of a hero or a spirit, what they add, and the next one. */
export class StarsUI extends widget(skin) {
  override pre_init(): void {
    this.attr_list.renderer = GainRender
  }

  fresh_pop(who?: Trainee): void {
    if (!who) return
    this.stars.init_multiui({ ...star_row(who), total: OZ_COMMON.HP_LEVEL })
    this.draw(who)
  }

  protected draw(who: Trainee): void {
    const { unit, hero, stars } = who
    const ladder = star_ladder(unit.mid, !hero)
    const adds = (star: number) => StarAdd({ ...unit, star }, { type: hero ? HEROES : SPIRITS })
    this.zs_t.text = Lang.stars_adds
    // The next star is held at the ladder's top, so there both sides use the same star and nothing
    // is gained: with a top of 10, star 10 is compared with 10.
    this.attr_list.data = gains(adds(unit.star), adds(Math.min(unit.star + 1, ladder.top)))
    this.step.set_data({
      ladder,
      level: unit.star,
      request: () => stars.star,
      label: Lang.xinwu009,
      top: Lang.h0007,
      short: Lang.h0008,
      unit: 'star',
      beside: { label: Lang.hunpozh[0], dimmed: !Tools.get_item_num(stars.soul), act: () => convert(who) },
    })
  }
}
