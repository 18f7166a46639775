/*
 * Checks for one mode after another which text raised_by makes of a stage's info, and when it has
 * to stay empty.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { Lang } from '#core/tables/Lang'
import texts from '../../../content/lang/battle.json'
import { raised_by } from './strips'

const { jiuwu, ghsecret, fwp, nianshou, wsf, fuben } = battle_mode
const RAGE = '{"1":{"target":[-1],"effect":"kuangbao#state#0|20000|0|0|0|999|0"}}'

// The texts are looked up in Lang only when raised_by runs, so it is enough to fill Lang before
// the rows below are tested.
Object.assign(Lang, texts)

test.each([
  [jiuwu, { name: '灶火' }, ''],
  [jiuwu, { name: '', act_id: 96 }, '{0攻击0}提升中'],
  [jiuwu, { name: '灶火', act_id: 96 }, '灶火属性加成生效中'],
  [ghsecret, { name: '', id: 203 }, '敌方{0攻击0}提升'],
  [ghsecret, { name: '', id: 1101 }, ''],
  [fwp, { name: '', type: 3 }, '{0英雄0}属性获得加成'],
  [nianshou, { name: '灶火', effect: RAGE }, '灶火属性获得加成'],
  [nianshou, { name: '灶火', effect: '' }, ''],
  [wsf, { name: '' }, '英雄属性获得加成'],
  [fuben, { name: '灶火' }, ''],
])('mode %i tells whom it strengthens: %j', (mode, stage_info, told) => {
  expect(raised_by({ mode, stage_data: { stage_info } })).toBe(told)
})
