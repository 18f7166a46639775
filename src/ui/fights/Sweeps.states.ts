/*
 * Shows the question before a sweep, with and without its second text, and the result after it,
 * for one fight and for three.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { OZ_NETS } from '#core/names/nets'
import type { States } from '#engine/skin/States'
import { open_content } from '../testing'
import { type Sweep, UnionSDAlert } from './UnionSDAlert'
import { type SweepQuestion, UnionTrialFightTipAlert } from './UnionTrialFightTipAlert'

const asking = (param: SweepQuestion['param']) => async () => {
  await open_content()
  const request = { t: OZ_NETS.CS_UNIONPP_FIGHT, type: 2 }
  return new UnionTrialFightTipAlert({ request, param })
}

const showing = (sweep: Omit<Sweep, 'awards'>, fights: number) => async () => {
  await open_content()
  const won = [
    { type: 12, id: 0, shuliang: 60 },
    { type: 4, id: 1098, shuliang: 2 },
  ]
  // UnionSDAlert takes the number of fights from the length of awards. One fight gets no total
  // row; three at 8,600,000 damage get one with 25,800,000, under the opponent's name.
  return new UnionSDAlert({ ...sweep, awards: Array.from({ length: fights }, () => won) })
}

export const states: States = {
  question: asking({ damage: 12_800_000, txt1: '将进行3次扫荡', txt2: '消耗3次挑战机会' }),
  question_short: asking({ damage: 960, txt1: '将以历史最高伤害进行扫荡' }),
  one: showing({ damage: 98_000 }, 1),
  puppet: showing({ name: '会下棋的木头人', damage: 8_600_000, mode: battle_mode.jgsl }, 3),
}
