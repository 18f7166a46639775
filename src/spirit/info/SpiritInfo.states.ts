/*
 * Opens the two spirit views with hand-written records: one owned, one with its fates, one not
 * owned, and a pair to page through.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const growth = { HP: 61.2, AD: 8.4, AD_Armor: 4.51 }
const lyao = { mid: 60012, name: '不想上朝', level: 60, star: 5, growth, special_skill: 3211001, body_level: 3 }
/**
 * The skills are one text joined by "#", not the list that a finished record has.
 */
const taught = { ...lyao, passive_skill: '3212001#3212002#3212003#3212004' }

export const states: States = {
  owned: member('LYaoInfoView', { param: { lyao: taught, show_body: true } }),
  fates: member('LYaoInfoView', { param: { lyao }, walk: (game) => game.tap('缘分') }),
  wild: member('LYaoInfoView', { param: { lyao: { mid: 60004 }, get: 'noget' } }),
  others: member('LYaoInfoZBView', { param: { arr: [lyao, { mid: 60001, AD: 900 }] } }),
}
