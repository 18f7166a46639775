/*
 * Names the states in which the views around the quarters can be shown. Most start at HZSuoScreen
 * and walk on by taps, so one state passes through several screens; the rest open their view
 * directly with a param.
 */
import { member } from '#dev/member/member'
import { CARD, with_children } from '#dev/palace/quarters'
import type { States } from '#engine/skin/States'

/**
 * The taps run in the order given, by label or by part name, and each needs what the one before it
 * opened. Renaming a button or part on the way breaks the states that pass it.
 */
const after = (...taps: string[]) => member('HZSuoScreen', { who: 'top1', walk: (game) => game.tap(...taps) })
/**
 * The common way to the marriage offer; offer stops here and three others go on.
 */
const TO_OFFER = [CARD.eligible, '联姻', 'lhe_b']

export const states: States = {
  quarters: member('HZSuoScreen'),
  crowded: member('HZSuoScreen', { prepare: with_children(30, { fenghao: '安乐' }) }),
  filter: after('sxuan_b'),
  naming: after(CARD.newborn),
  child: after(CARD.child),
  evaluation: after(CARD.child, 'hd_list.2', 'opt_list.0', '跳过'),
  lessons: after(CARD.child, '教养三次'),
  speed_up: after(CARD.child, '加速'),
  count: after(CARD.child, '加速', 'use_b'),
  grown_up: after(CARD.untitled),
  titles: after('yjcf_b', 'AlertView.ok_b'),
  adult: after(CARD.eligible),
  profile: after(CARD.eligible, 'xq_p'),
  kinds: after(CARD.eligible, '联姻'),
  offer: after(...TO_OFFER),
  gifts: after(...TO_OFFER, 'gift_b'),
  suitors: after(...TO_OFFER, 'to_b'),
  proposed: after(...TO_OFFER, 'send_b'),
  married: after('成家', CARD.first),
  in_laws: after('成家', CARD.first, 'hyzj_b'),
  no_heirs: after('成家', CARD.first, 'houdai_b'),
  ransom: after('在外', CARD.first, '赎回'),
  promotion: member('YXDianScreen', { walk: (game) => game.tap(CARD.first, 'xq_p', '晋封') }),
  skill_up: member('ZNSkillUpAlert', { param: { skill_id: 12, new_level: 4 } }),
  link_lost: member('XMDISTip', { param: { info: {}, gltype: 0 } }),
}
