/*
 * Compares a person's side attributes now with those after one more strengthening, and offers that
 * step. `fresh_pop` works out both sets of values for the comparison, then gives the stepper the
 * ladder and a function that builds the request. The record itself is not changed here.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { get_zn_side_attr_val } from '#core/battle/power/sources/attendants'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { widget } from '#ui/base/view'
import { address_of } from '../state/address'
import { strengthened, strengthening } from '../state/cultivation'
import { format_stren_lv, grade_text } from '../state/grades'
import type { Person } from '../state/records'
import skin from './HZhiTrainSJUI.skin.xml'

/** Strengthens what she adds beside her main attribute. */
export class HZhiTrainSJUI extends widget(skin) {
  fresh_pop(who?: Person): void {
    if (!who) return
    const { strengthen_level: level } = who
    const ladder = strengthening()
    const is_top = level >= ladder.top
    const now = get_zn_side_attr_val(who)
    // The same calculation runs on a copy with the strengthened attributes, so both columns follow
    // one rule. At the top there is no next column.
    const next = is_top ? undefined : get_zn_side_attr_val({ ...who, sideAttribute: strengthened(who) })
    const grade = (at: number): string => grade_text(format_stren_lv(at))
    const { type, id: zinv_id } = address_of(who, 'growth')
    // The keys of both sets are merged, so an attribute that only the next level brings still gets
    // a line, with 0 as its present value.
    this.compare.set_data({
      lines: Object.keys({ ...now, ...next }).map((id) => ({
        name: AttrTools.getAttrByID(id),
        now: now[id] ?? 0,
        next: next && (next[id] ?? 0),
        unit: '',
      })),
      names: [grade(level), is_top ? undefined : grade(level + 1)],
      of: who.id,
    })
    this.step.set_data({
      ladder,
      level,
      label: Lang.peiyang005[0],
      top: Lang.xm005,
      judge: 'server',
      one_key: { question: Lang.cultivate_all },
      request: (to) => ({ t: OZ_NETS.CS_ZNFZ_UP, type, zinv_id, level: to }),
    })
  }
}
