import { type Feeding, feed_to, progress, stacks } from '#core/growth/curve'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Trainee } from '#hero/state/trainee'
import { widget } from '#ui/base/view'
import { GeneralRender } from '#ui/cells/GeneralRender'
import { GainRender, gains } from './GainRender'
import skin from './LevelUI.skin.xml'

/** Where somebody stands on a line of levels. */
export interface Standing {
  line: Feeding
  level: number
  cap: number
  /** At the cap: what is written, and what a tap is told. */
  capped: readonly [note: string, toast: string]
  request(level: number): Request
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

const CELL = 84

/** Feeds a hero or a spirit with experience: to a level that she picks, or as far as it goes. */
export class LevelUI extends widget(skin) {
  private who: Trainee | undefined

  override pre_init(): void {
    this.items_list.renderer = GeneralRender
    this.attr_list.renderer = GainRender
    this.oz_evter(this.ok_b, 'touchTap', () => this.level_up(true))
    this.oz_evter(this.ok1_b, 'touchTap', () => this.level_up(false))
    this.oz_evter(this.sx_b, 'touchTap', () => this.who && this.explain(this.who))
  }

  fresh_pop(who?: Trainee): void {
    this.who = who
    if (!who) return
    const standing = this.standing(who)
    const { line, level, cap, capped } = standing
    const reach = reach_of(standing)
    const { has, span } = progress(line.curve, line.exp, cap)
    const { module } = who.level
    this.lv_t.text = this.level_text(level)
    this.next_t.text = `${level + 1}${Lang.ji}`
    this.arrow_p.visible = this.next_t.visible = reach !== Reach.capped
    this.cap_t.text = reach === Reach.capped ? capped[0] : Tools.format(Lang.training_cap, cap)
    Object.assign(this.exp_bar, { max: span, value: has })
    this.exp_t.text = `${has} / ${span}`
    this.items_list.data = stacks(line.feeds).map(({ id, num }) => ({
      ...{ type: itemtype.ITEM, id, num: String(num) },
      ...{ chicun: CELL, show_getway: !num },
    }))
    this.ok_b.dimmed = this.ok1_b.dimmed = reach <= Reach.nothing || (!!module && !Tools.check_fun_open(module, false))
    this.preview(who, reach === Reach.capped)
  }

  protected standing({ unit, level: { line, cap, top, request } }: Trainee): Standing {
    const { level } = unit
    const below_top =
      level >= Tools.gproxy.user_lv ? ([Lang.h0231, Lang.h0018] as const) : ([Lang.h0232, Lang.ly012] as const)
    return { line, level, cap, request, capped: level >= top ? [Lang.h0230, Lang.ly011] : below_top }
  }

  protected level_text(level: number): string {
    return `${level}${Lang.ji}`
  }

  /** What the next level brings. */
  protected preview({ unit, hero, attributes }: Trainee, capped: boolean): void {
    this.attr_list.data = gains(attributes(), capped ? undefined : attributes({ level: unit.level + 1 }))
    this.sx_b.present = !!hero && hero.level >= OZ_COMMON.CY_OPEN_LV
  }

  protected explain({ hero }: Trainee): void {
    if (hero) Tools.pop_view('HeroSXAlert', { hero })
  }

  protected choose({ unit, hero }: Trainee, { level, line, cap }: Standing): void {
    Tools.pop_view('HeroSJConfirmAlert', { id: unit.id, level, exp: line.exp, c_max: cap, elf: !hero })
  }

  /** With one key she is asked before items go for less than a level, or for more than there is. */
  private level_up(one_key: boolean): void {
    const { who } = this
    if (!who || (who.level.module && !Tools.check_fun_open(who.level.module))) return
    const standing = this.standing(who)
    const { level, cap, capped, request } = standing
    const reach = reach_of(standing)
    const ask = (text: string, target: number): void =>
      Tools.pop_view('AlertView', {
        param: Tools.format(text, target),
        notice_ok: OZ_NOTICE.CS_GET_DATA,
        sdata_ok: request(target),
      })
    if (reach === Reach.capped) Tools.float(capped[1])
    else if (reach === Reach.nothing || (reach === Reach.part_of_a_level && !one_key)) Tools.float(Lang.h0019)
    else if (!one_key) this.choose(who, standing)
    else if (reach === Reach.part_of_a_level) ask(Lang.h0205, level + 1)
    else if (reach === Reach.beyond_the_cap) ask(Lang.ly016, cap)
    else Tools.cs_data(request(cap))
  }
}
