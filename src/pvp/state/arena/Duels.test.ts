import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { ask, play } from '../../../../dev/server/playing'
import { DUELS, PATROLS, type SeasonLadderRules } from '../ladder_rules'

const main = ({ arena: act_id }: SeasonLadderRules) => ({ t: OZ_NETS.CS_KFJJC5_MAIN, act_id }) as const

test('two ladders at once: what she fights for and claims on one leaves the other and its dot as they were', () => {
  play('act249-273')
  ask({ t: OZ_NETS.CS_ACTY_INFO }, main(DUELS), main(PATROLS))
  const standing = ({ arena, dots: [dot] }: SeasonLadderRules) => {
    const { fought, claimed } = retrv('JingJiProxy').season_ladder(arena)
    return { fights: fought > 0, claims: claimed.length > 0, dot: !!fronts.get_tishi(dot) }
  }
  const fresh = { fights: false, claims: false, dot: false }
  const { arena: act_id } = PATROLS
  ask({ t: OZ_NETS.CS_KFJJC5_BATTLEYJ, act_id })
  expect([standing(DUELS), standing(PATROLS)]).toEqual([fresh, { fights: true, claims: false, dot: true }])
  ask({ t: OZ_NETS.CS_KFJJC5_BATTLEYJ, act_id: DUELS.arena }, { t: OZ_NETS.CS_KFJJC5_CJLQ, act_id }, main(DUELS))
  expect(standing(DUELS)).toMatchObject({ fights: true, claims: false, dot: true })
  expect(standing(PATROLS)).toMatchObject({ fights: true, claims: true, dot: false })
})
