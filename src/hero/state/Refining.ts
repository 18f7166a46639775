/*
 * Handles the server's answers to refining and strengthening consorts and children. Refining takes
 * two answers: `xm_xilian` shows the result in a pop-up and leaves the record alone, then
 * `xm_xilian_xuanze` writes what was chosen, using the kind that the first one left in
 * `old_xl_type`. Strengthening, in `znfz_up`, writes at once and then tells the tasks. When the
 * person is not found, the handlers stop before they change or book anything.
 */
import { retrv } from '#core/facade/proxies'
import { xl_type } from '#core/names/hero'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { task_newtype, weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { colours } from '#core/tools/colours'
import { fronts } from '#core/tools/fronts'
import { addressed, change } from '#palace/state/address'
import { REFINING_COST } from '#palace/state/cultivation'
import { person_growth, person_refining } from './outcomes'

/**
 * An id without a table row gives an empty name instead of an error.
 */
const name_of = (id = ''): string => ApiTool.getAPINode('ATTRIBUTE_SEED', { id })?.name ?? ''

/** Consorts and children are refined and strengthened for the heroes whom they attend. */
export class Refining {
  /** The kind of refining that she had before the last one. */
  old_xl_type = 0

  /** The colour of a side attribute of that grade. */
  get_xm_attr_color(grade: number): number {
    return colours.cal_daishu_cor(grade)
  }

  xm_xilian = answer<'SC_XM_XILIAN'>({
    [person_refining.bad]: 'err01',
    [person_refining.short]: 'znqh19.0',
    [person_refining.undecided]: 'znqh19.1',
    [person_refining.used_up]: 'znqh18',
    [person_refining.low_level]: 'znqh17',
    [person_refining.gone]: 'peiyang011',
    [person_refining.done]: ({ succinct_type, old_succinct_type, type, zinv_id, mainAttribute, side_attribute }) => {
      const data = addressed({ type, id: zinv_id }, 'shine')
      if (!data) return
      // A kind without an entry in the cost table books nothing.
      awards.check_xh(REFINING_COST[succinct_type] ?? [])
      // `xm_xilian_xuanze` needs the earlier kind later, when this answer is gone.
      this.old_xl_type = old_succinct_type
      // The side attribute is id, value and grade joined by underscores: "12_30_4" gives "12",
      // "30" and "4". When it is missing or empty, `id` is falsy and the pop-up gets an empty
      // `side_arr`.
      const [id, value, grade] = side_attribute?.split('_') ?? []
      const style = { textColor: this.get_xm_attr_color(Number(grade)) }
      fronts.pop_view('XMXLJieGuoAlert', {
        data,
        zinv_id,
        type,
        mainAttribute: `${name_of(String(mainAttribute))}:`,
        side_arr: id ? [{ text: `${name_of(id)}: +${value}`, style }] : [],
      })
    },
  })

  xm_xilian_xuanze = answer<'SC_XM_XILIAN_XUANZE'>({
    [plain_outcome.refused]: 'znqh19.1',
    [plain_outcome.done]: [
      'znqh19.2',
      ({ succinct_type: kind, child_type: type, zinv_id: id, mainAttribute, side_attribute }) => {
        const who = addressed({ type, id }, 'shine')
        if (!who) return
        // The plainest refining does not take her wings away.
        const succinct_type = (kind === xl_type.mengjing && this.old_xl_type) || kind
        // With the kind `mengjing` and a stored kind of 3, 3 is written; with 0 stored, the `||`
        // falls through and `mengjing` itself is written.
        change(who, { succinct_type, mainAttribute, side_attribute })
      },
    ],
  })

  znfz_up = answer<'SC_ZNFZ_UP'>({
    [person_growth.top]: 'xm005',
    [person_growth.short]: 'xm006',
    [person_growth.unfit]: 'xm007',
    [person_growth.too_poor]: 'xm008',
    [person_growth.unfit_5]: 'xm007',
    [person_growth.away]: 'peiyang010',
    [person_growth.gone]: 'peiyang011',
    [person_growth.done]: ({ type, zinv_id: id, strengthen_level, side_attribute, costNum }) => {
      const who = addressed({ type, id }, 'growth')
      if (!who) return
      // Taken before `change` writes the new level, or the difference would be lost: from 4 to 6
      // gives 2.
      const add = strengthen_level - who.strengthen_level
      // Strengthening keeps its side attribute in `sideAttribute`, a different field from the
      // `side_attribute` that a refining writes.
      change(who, { strengthen_level, sideAttribute: side_attribute })
      awards.check_xh([{ id: OZ_ITEM.lxi, num: costNum }])
      fronts.notice(OZ_NOTICE.UPDATE_ZN_GLDATAS)
      retrv('HeroProxy').check_zl_tishi()
      // Counts one per answer however many levels were gained, unlike the weekly task below, which
      // takes `add`.
      fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'addblood', num: 1 })
      fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.lingxi, add })
      fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.h_xuemai })
    },
  })
}
