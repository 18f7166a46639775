/*
 * Shows what the chosen subject has reached, sells lessons in it and settles their outcome. The
 * study's state decides which of two groups is seen: the lesson with its ways and price, or the
 * outcome to keep or drop. A tap sends a request and changes nothing here; the new values appear
 * when fresh_pop is called again.
 */
import { ALL_HEROES, ALL_SPIRITS, subject_group } from '#core/battle/power/sources/study'
import { retrv } from '#core/facade/proxies'
import { in_stock } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { act_nsfacty } from '#core/names/lists'
import { OZ_NETS } from '#core/names/nets'
import { nsf_caozuo_type, xuexi_type } from '#core/names/palace'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { lesson_cost, limits_of, material_of } from '../state/lessons'
import { NSFJDRender } from './NSFJDRender'
import skin from './NSFXXiUI.skin.xml'

const DROP = 1
const KEEP = 2
const { nsf_cant_cancel, nsf_cant_save } = nsf_caozuo_type
const { zz_xuexi, pt_shijian, hl_xueshi } = xuexi_type

/** Teachers take half, and what rises rises twice as much. */
const is_festival = (): boolean => retrv('ActyProxy').check_act_open(act_nsfacty)

/**
 * The group is a consort's id unless it is one of the two marks for everybody, so those are ruled
 * out before she is looked up.
 */
function serves(subject: number): string {
  const group = subject_group(subject)
  if (group === ALL_SPIRITS) return Lang.nsf029
  return group === ALL_HEROES ? Lang.nsf027 : Tools.format(Lang.nsf028, retrv('PalaceProxy').get_scfz_info(group).name)
}

/** A lesson in the chosen subject, and what she does with its outcome. */
export class NSFXXiUI extends widget(skin) {
  override pre_init(): void {
    this.jd_list.renderer = NSFJDRender
    const names = { [zz_xuexi]: Lang.nsf004, [pt_shijian]: Lang.nsf005, [hl_xueshi]: Lang.nsf006 }
    // The keys become text here and are turned back into numbers by `way`.
    const data = Object.entries(names).map(([type, txt]) => ({ type, txt }))
    this.type_ui.set_list({ data }, () => this.change_cost())
    const taps = [
      [this.one_b, () => this.study(1)],
      [this.ten_b, () => this.study(10)],
      [this.drop_b, () => this.settle(DROP)],
      [this.save_b, () => this.settle(KEEP)],
    ] as const
    for (const [part, tap] of taps) this.oz_evter(part, 'touchTap', tap)
  }

  fresh_pop(): void {
    const { need_save, user_caozuo_type, xuexi_attr, liuyi_d } = this.proxy
    // A subject without an entry has learned nothing, so its attributes start from 0.
    const known = liuyi_d[this.subject]?.add_property ?? {}
    this.serves_t.text = Tools.format(Lang.study_serves, serves(this.subject))
    this.held_ui.set_data({ type: itemtype.ITEM, id: material_of(this.subject), add: true })
    this.jd_list.data = limits_of(this.subject).map(({ ability, maximum }) => ({
      key: ability,
      cur_val: known[ability] ?? 0,
      max_val: maximum,
      double: is_festival(),
      extra: xuexi_attr?.[ability],
    }))
    // The two groups take turns, so no new lesson is offered while an outcome waits.
    this.lesson_g.visible = !need_save
    this.outcome_g.visible = need_save
    // Verdicts count from 1 and the texts from 0.
    this.verdict_t.text = Lang.study_verdicts[user_caozuo_type - 1]
    this.drop_b.dimmed = user_caozuo_type === nsf_cant_cancel
    this.save_b.dimmed = user_caozuo_type === nsf_cant_save
    this.change_cost()
  }

  private get proxy() {
    return retrv('NSFProxy')
  }

  private get subject(): number {
    return this.proxy.curr_xz_kemu_id
  }

  private get way(): xuexi_type {
    return Number(this.type_ui.type)
  }

  private change_cost(): void {
    // The same three values go into the check before a lesson, so the price shown is the price
    // checked.
    this.cost_ui.set_data(lesson_cost(this.subject, this.way, is_festival()))
    // The mark for half price is left out for zz_xuexi, festival or not.
    this.half_t.present = is_festival() && this.way !== zz_xuexi
  }

  /** For ten lessons the server counts the items. */
  private study(times: 1 | 10): void {
    // A price of 200 in something other than items is checked as 2000 for ten lessons, while an
    // item is checked for the number of one lesson.
    const lacking = lesson_cost(this.subject, this.way, is_festival()).filter(
      (each) => in_stock(each) < each.num * (each.type === itemtype.ITEM ? 1 : times),
    )
    // Everything that is lacking is named before the lesson is given up, not just the first thing.
    for (const { type, id } of lacking) Tools.float(Tools.format(Lang.nsf022, Tools.get_item_name(type, id)))
    if (lacking.length) return
    // Messages count the ways one higher than the list does, and name ten lessons as type 2, not
    // as 10.
    Tools.cs_data({ t: OZ_NETS.CS_NSF_XUEXI, id: this.subject, select_type: this.way + 1, type: times === 1 ? 1 : 2 })
  }

  /**
   * A verdict bars one of the two acts at most. The dimmed button still answers a tap, with the
   * reason.
   */
  private settle(type: number): void {
    const verdict = this.proxy.user_caozuo_type
    if (type === DROP && verdict === nsf_cant_cancel) Tools.float(Lang.nsf015)
    else if (type === KEEP && verdict === nsf_cant_save) Tools.float(Lang.nsf018)
    else Tools.cs_data({ t: OZ_NETS.CS_NSF_SAVE, id: this.subject, type })
  }
}
