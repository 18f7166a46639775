import { UNTOLD } from '#core/growth/cost'
import { type Feeding, feed_to, is_known, progress } from '#core/growth/curve'
import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { when_agreed } from '#ui/alerts/untold'
import { widget } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { GeneralRender } from '#ui/cells/GeneralRender'
import skin from './FedLevelUI.skin.xml'
import { feed_cells } from './feed_cells'
import { GainRender } from './GainRender'

/** Where somebody stands on a line of levels. */
export interface Standing {
  line: Feeding
  level: number
  cap: number
  /** At the cap: what is written, and what a tap is told. */
  capped: readonly [note: string, toast: string]
  request(level: number): Request
  /** The server says how far it goes, and whether she has enough: it may be more generous. */
  judge?: 'server'
  /** Has to be open. */
  module?: string | undefined
}

/** What the owned items are good for. */
enum Reach {
  capped,
  nothing,
  part_of_a_level,
  levels,
  beyond_the_cap,
}

function reach_of({ line, level, cap }: Standing): Reach {
  if (level >= cap) return Reach.capped
  const fed = feed_to(line, cap)
  if (!fed.cost.length) return Reach.nothing
  if (fed.level <= level) return Reach.part_of_a_level
  return fed.level > cap ? Reach.beyond_the_cap : Reach.levels
}

/** Feeds somebody or something with experience: to a level that she picks, or as far as it goes. */
export abstract class FedLevelUI<W> extends widget(skin) {
  private who: W | undefined

  protected abstract standing(who: W): Standing
  /** What the next level brings. */
  protected abstract preview(who: W, capped: boolean): void
  /** Raises it by less than all that is possible. */
  protected abstract choose(who: W, standing: Standing): void
  protected explain(_who: W): void {}

  override pre_init(): void {
    this.items_list.renderer = GeneralRender
    this.attr_list.renderer = GainRender
    this.oz_evter(this.ok_b, 'touchTap', () => this.level_up(true))
    this.oz_evter(this.ok1_b, 'touchTap', () => this.level_up(false))
    this.oz_evter(this.sx_b, 'touchTap', () => this.who && this.explain(this.who))
  }

  fresh_pop(who?: W): void {
    this.who = who
    if (!who) return
    const standing = this.standing(who)
    const { line, level, cap, capped, module } = standing
    const reach = reach_of(standing)
    const { has, span } = progress(line.curve, line.exp, cap)
    this.lv_t.text = this.level_text(level)
    this.next_t.text = `${level + 1}${Lang.ji}`
    this.arrow_p.visible = this.next_t.visible = reach !== Reach.capped
    this.cap_t.text = reach === Reach.capped ? capped[0] : Tools.format(Lang.training_cap, cap)
    this.exp_bar.max = span
    this.exp_bar.value = has
    this.exp_t.text = amount_text(has) + (is_known(line.curve) ? ` / ${amount_text(span)}` : '')
    this.items_list.data = feed_cells(line)
    this.ok_b.dimmed = this.ok1_b.dimmed = reach <= Reach.nothing || (!!module && !Tools.check_fun_open(module, false))
    this.preview(who, reach === Reach.capped)
  }

  protected level_text(level: number): string {
    return `${level}${Lang.ji}`
  }

  /** With one key she is asked before items go for less than a level, or for more than there is. */
  private level_up(one_key: boolean): void {
    const { who } = this
    if (!who) return
    const standing = this.standing(who)
    const { line, level, cap, capped, request, module, judge } = standing
    if (module && !Tools.check_fun_open(module)) return
    const reach = reach_of(standing)
    const ask = (text: string, target: number): void => Tools.ask_first(Tools.format(text, target), request(target))
    const too_little = reach === Reach.nothing || (reach === Reach.part_of_a_level && !one_key)
    if (reach > Reach.nothing && !is_known(line.curve)) when_agreed([UNTOLD], () => Tools.cs_data(request(level + 1)))
    else if (judge && (reach === Reach.capped || too_little)) Tools.cs_data(request(level + 1))
    else if (reach === Reach.capped) Tools.float(capped[1])
    else if (too_little) Tools.float(Lang.h0019)
    else if (!one_key) this.choose(who, standing)
    else if (reach === Reach.part_of_a_level) ask(Lang.h0205, level + 1)
    else if (reach === Reach.beyond_the_cap) ask(Lang.ly016, cap)
    else Tools.cs_data(request(cap))
  }
}
