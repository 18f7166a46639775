/*
 * Checks the gift rules without a server: whether someone can take an item and how many, then
 * which fields a given number of them changes. Both tables run through `by_rules` and pass the
 * same fixed time, so results that depend on the clock are exact.
 */
import { expect, test } from 'vitest'
import { fz_zt, hz_zt, scdj } from '#core/names/palace'
import { by_rules } from '#dev/server/rows'
import { gift_effect, most_for, why_no_gift } from './gifts'
import { as_child, as_consort } from './records'

const NOW = 1_000_000
const DAY = 86_400
const consort = (fields: object = {}) => as_consort({ mid: 1005, avatar: 21_102, ...fields })
/**
 * Her rest has 45 minutes left, counted from `NOW`, so the rows about shortening it can be worked
 * out by hand.
 */
const resting = consort({ status: fz_zt.zyz, zyz_time: NOW + 45 * 60 })

// An outcome is the text of a refusal or, where nothing refuses, the most she can take. Parts
// count as a whole item: 45 minutes at 20 each are 2.25, so 3.
test.each([
  ['tea near its cap', consort({ daoju2: 97 }), scdj.jxyu, 3],
  ['dew with room for half a portion', consort({ dew_num: 9950 }), scdj.ecyl, 1],
  ['dew at its cap', consort({ dew_num: 10_000 }), scdj.ecyl, 'scdju143'],
  ['dew during a rest', resting, scdj.ecyl, 'scdju031'],
  ['20 minutes off a rest of 45', resting, 2043, 3],
  ['a shorter rest for one who does not rest', consort(), 2043, 'scdju02'],
  ['tea for one who is ill', consort({ status: fz_zt.zdu }), scdj.jxyu, 'scdju02'],
  ['more of her line item', consort({ tianshi: 98 }), scdj.tsd, 2],
  ['a second line item', consort({ tianshi: 1 }), scdj.yhw, 'scdju025'],
  ['a line item against her own line', consort({ avatar: 501_101 }), scdj.tsd, 'scdju029'],
  ['pollen for the wrong line', consort(), scdj.cthf, 'scdju024'],
  ['pollen for a right one', consort({ avatar: 31_102 }), scdj.cthf, 100],
  ['a sweet for a child', as_child({ zhuangtai: hz_zt.child }), scdj.fymg, 1],
  ['a sweet for a grown-up', as_child({ zhuangtai: hz_zt.adult, fenghao: '安乐' }), scdj.fymg, 'scdju02'],
  ['a letter that calls consorts, for a grown-up child', as_child({ zhuangtai: hz_zt.adult }), scdj.jplj, 'scdju02'],
  ['a consort’s gift for a child', as_child({ zhuangtai: hz_zt.child }), scdj.bgz, 'scdju02'],
])('%s', (_, who, item, outcome) => {
  expect(by_rules(() => why_no_gift(who, item, NOW) ?? most_for(who, item, NOW))).toBe(outcome)
})

// Only the changed fields are expected. Two items take 40 of the 45 minutes and leave 300 seconds;
// a third would pass the end, so the rest is cleared and her status is well.
test.each([
  ['a pillow adds to one that works', consort({ wqj_res: NOW + 5 }), scdj.wqj, 1, { wqj_res: NOW + 5 + 3 * DAY }],
  ['and starts now after one that ended', consort({ wqj_res: 5 }), scdj.wqj, 1, { wqj_res: NOW + 3 * DAY }],
  ['a rest is shortened', resting, 2043, 2, { zyz_time: NOW + 300 }],
  ['a rest is ended', resting, 2043, 3, { zyz_time: 0, status: fz_zt.well }],
  [
    'a cured child goes on growing',
    as_child({ zhuangtai: hz_zt.oyfhan, ill_value: 5, res_time: NOW + 9 }),
    78_100,
    1,
    { ill_value: 0, zhuangtai: hz_zt.child },
  ],
])('%s', (_, who, item, num, changed) => {
  expect(by_rules(() => gift_effect(who, item, num, NOW))).toEqual(changed)
})
