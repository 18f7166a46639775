import { expect, test } from 'vitest'
import { item } from '#core/growth/cost'
import { in_daynight } from '#dev/member/daynight'
import { DAY_TICKET, day_fight } from '#pvp/state/day_rules'
import { day_result } from '#pvp/state/outcomes'
import { owned } from '../give'
import { two_roles } from '../two_roles'
import { handlers } from './daynight'

const NOON = Date.UTC(2026, 2, 4, 4)
const TICKET = item(DAY_TICKET)

test('a battle with a wave that has been beaten meanwhile strikes nobody, and neither costs nor counts', () => {
  const { her, as } = two_roles('act181', NOON)
  // Here waves are beaten again without a battle.
  in_daynight(2, 1)(as(her))
  const ask = () => handlers.CS_KFJJC3_MAIN?.({}, as(her))
  const before = ask()?.self_pve
  const tickets = owned(as(her), TICKET)
  expect(handlers.CS_KFJJC3_PVE?.({}, as(her)).state).toBe(day_fight.begun)
  const quick = handlers.CS_KFJJC3_KSTZ?.({ num: 1, round_num: 2, wave_num: 1 }, as(her))
  expect(handlers.CS_KFJJC3_PVE_JS?.({ blood: '0|0|0|0|0|0' }, as(her)).state).toBe(day_result.void)
  const after = ask()
  const pve_num = Number(before?.pve_num) + 1
  expect([after?.self_point, after?.self_pve]).toEqual([quick?.self_point, { ...quick?.update, pve_num }])
  expect([after?.self_pve?.wave_num, owned(as(her), TICKET)]).toEqual([2, tickets - 10])
})
