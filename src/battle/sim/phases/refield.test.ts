/*
 * Registers a `wave.end` source for `shitu` that sends a relief team through `refield`, then
 * checks who and what remains on the field.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { fight, type Member, team } from '../../testing/fight'
import { source } from '../hooks'
import { hero_arr } from '../roles/table'
import { refield } from './refield'

const lasting: Member = { HP: 1e9, AD: 0 }
const relief = team([{ ...lasting, mid: 128 }, lasting], -1)

source(
  {
    'wave.end': [
      90,
      (b) => {
        // Without this mark each end would bring relief again; false lets `finish` go on.
        if (b.own.relieved) return false
        b.own.relieved = true
        refield(b, { sets: { 2: relief }, round_max: b.round_max + 5 })
        return true
      },
    ],
  },
  [battle_mode.shitu],
)

test('a team that joins a fight takes the place of the beaten, and of nothing else', () => {
  const ours = [{ AD: 5000, given: 'AD_Armor#buff#1|7|0|0|0|999|0' }]
  const theirs = [{ given: 'AD#debuff#2|-100|0|0|0|999|0' }, {}]
  const b = fight(ours, theirs, { mode: battle_mode.shitu, until: 5 })
  // The beaten were -1 and -2, and ids run on, so relief gets -3 and -4.
  expect(hero_arr(b).map(({ hero_id, mid }) => [hero_id, mid])).toEqual([
    [1, 9056],
    [-3, 128],
    [-4, 9056],
  ])
  expect(b.buffs.map(({ creatHeroId }) => creatHeroId)).toEqual([1])
  expect(b.wave_num).toBe(1)
})
