/*
 * Shows how far the stars of a unit glow and lets the player feed that glow by one level or as far
 * as the items reach. `fresh_pop` stores the unit and draws everything from it; the taps wired in
 * `pre_init` read that stored unit, so they act on whichever one was drawn last. The saved
 * experience becomes a feeding line, from which the bar, the item cells, the cost and the check on
 * both raise buttons are derived.
 */
import { type Feeding, fed_level, feed_to, progress } from '#core/growth/curve'
import { yl_type } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { animations } from '#engine/motion/animations'
import { GlowBy, glow_percent, glowing } from '#hero/state/star_lines'
import type { Trainee } from '#hero/state/trainee'
import { widget } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { GeneralRender } from '#ui/cells/GeneralRender'
import { feed_cells } from './feed_cells'
import skin from './GlowUI.skin.xml'

const line_of = ({ unit, hero }: Trainee): Feeding => glowing(unit.shine_star_exp ?? 0, !hero)
const level_of = ({ unit }: Trainee): number => unit.shine_star ?? 0
/**
 * The comparison is strict: with a glow of 4, a fed level of 4 gives false and one of 5 gives
 * true.
 */
const check_can_sj = (who: Trainee): boolean => fed_level(line_of(who)) > level_of(who)

/**
 * The pop-up's level and cost come from one `feed_to` call on the same line, so the two agree.
 * Nothing is sent until `success` runs.
 */
function one_key(who: Trainee): void {
  const line = line_of(who)
  const { level, cost } = feed_to(line, fed_level(line))
  Tools.pop_view('XYSJAlert', {
    title: Lang.stary11,
    param: Tools.format(Lang.stary12, level),
    item: cost,
    success: () => Tools.cs_data(who.stars.glow(GlowBy.one_key)),
  })
}

/** The glow of a unit's stars, which raises all that they add. */
export class GlowUI extends widget(skin) {
  private who: Trainee | undefined
  private xyres = ''

  override pre_init(): void {
    // The handler looks up `this.who` at the tap, so a change of unit needs no new wiring, and a
    // tap without a unit does nothing.
    const on_tap = (part: typeof this.ef_g | typeof this.btn1, act: (who: Trainee) => void): void =>
      this.oz_evter(part, 'touchTap', () => this.who && act(this.who))
    // Repeats at the tap the check that dims the buttons, and floats a message instead of acting
    // when no level can be gained.
    const if_covered = (act: (who: Trainee) => void) => (who: Trainee) =>
      check_can_sj(who) ? act(who) : Tools.float(Lang.h0078)
    this.items_list.renderer = GeneralRender
    on_tap(
      this.btn1,
      if_covered(({ stars }) => Tools.cs_data(stars.glow(GlowBy.one_level))),
    )
    on_tap(this.btn2, if_covered(one_key))
    on_tap(this.getway_b, (who) =>
      Tools.pop_view('GetWayView', { arr: line_of(who).feeds.map(({ id }) => ({ type: itemtype.ITEM, id })) }),
    )
    on_tap(this.ef_g, (who) =>
      Tools.pop_view('StarAddYL2', { type: yl_type.starxy, lv: level_of(who), isHero: !!who.hero, hero: who.unit }),
    )
  }

  fresh_pop(who?: Trainee): void {
    this.who = who
    if (!who) return
    const line = line_of(who)
    const level = level_of(who)
    const { mid } = who.unit
    const { has, span } = progress(line.curve, line.exp)
    this.xylv_t.text = `${Lang.stary07} ${level}`
    this.cap_t.text = Tools.format(Lang.training_cap, line.curve.top)
    this.exp_bar.max = span
    this.exp_bar.value = has
    this.exp_t.text = `${amount_text(has)} / ${amount_text(span)}`
    this.xyadd_t.text = `${Lang.stary08}${glow_percent(level, !who.hero)}%`
    this.xyadd_t.textColor = Tools.get_xy_cor(level)
    this.figure_p.source = `role${mid}_png`
    this.items_list.data = feed_cells(line)
    // Reaching the top swaps the feeding controls for the mark: with a top of 30, level 29 still
    // shows `step_g`, level 30 shows `max_t`.
    this.max_t.visible = level >= line.curve.top
    this.step_g.visible = !this.max_t.visible
    this.btn1.dimmed = this.btn2.dimmed = !check_can_sj(who)
    this.show_nuqi(Tools.get_xy_res(level))
  }

  private show_nuqi(name: string): void {
    // Levels that share a resource name keep the running animation; without this test each refresh
    // would rebuild it and start it over.
    if (name === this.xyres) return
    this.xyres = name
    this.glow_g.removeChildren()
    const glow = animations.make(name)
    if (glow) this.glow_g.addChild(glow).play(undefined, 0)
  }
}
