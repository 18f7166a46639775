/*
 * Maps state names to walks through the school screens, for the members m1 and old1. A walk is a
 * series of taps made in the given order, so each one relies on the data that its member starts
 * with.
 */
import { retrv } from '#core/facade/proxies'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'
import { find_mode } from '../state/schools'

const school = member('ShiTuScreen', {})
const walk = (who: string, ...taps: string[]) => member('ShiTuScreen', { who, walk: (game) => game.tap(...taps) })

export const states: States = {
  school,
  masters: walk('m1', '拜师收徒'),
  students: walk('m1', '拜师收徒', 'tab_ui > 收徒'),
  search: walk('m1', '拜师收徒', 'search_b'),
  apprentices: walk('old1', '师徒关系'),
  bond: walk('old1', '师徒关系', 'first_b'),
  assign: walk('old1', '师徒关系', 'first_b', 'homework_b', '选择'),
  graduate: walk('old1', '师徒关系', 'first_b', '出师'),
  spar: walk('old1', '师徒关系', 'first_b', '切磋'),
  offers: walk('m1', '师徒申请'),
  graduations: walk('old1', '师徒申请', 'tab_ui > 出师申请'),
  nobody: member('ShiTuFindScreen', {
    // Sets the mode that find_master would have set on the usual way in. This walk requests no
    // board.
    walk: async () => {
      retrv('ShiTuProxy').shitufind_type = find_mode.masters
    },
  }),
}
