import { expect, test } from 'vitest'
import { in_daynight } from '#dev/member/daynight'
import { DAY_TICKET, day_fight } from '#pvp/state/day_rules'
import { day_result } from '#pvp/state/outcomes'
import { item, owned } from '../give'
import { two_roles } from '../two_roles'
import { handlers } from './daynight'

const NOON = Date.UTC(2026, 2, 4, 4)
const TICKET = item(DAY_TICKET)[0] ?? { type: 0, id: 0 }

test('a battle with a wave that has been beaten meanwhile strikes nobody, and neither costs nor counts', () => {
  const { her, as } = two_roles('act181', NOON)
  // Here waves are beaten again without a battle.
  in_daynight(2, 1)(as(her))
  const before = handlers.CS_KFJJC3_MAIN?.({}, as(her)).season
  const tickets = owned(as(her), TICKET)
  expect(handlers.CS_KFJJC3_PVE?.({}, as(her)).state).toBe(day_fight.begun)
  const quick = handlers.CS_KFJJC3_KSTZ?.({ num: 1, round_num: 2, wave_num: 1 }, as(her)).season
  const late = handlers.CS_KFJJC3_PVE_JS?.({ blood: '0|0|0|0|0|0' }, as(her))
  expect([late?.state, late?.season?.wave, late?.season?.point]).toEqual([day_result.void, quick?.wave, quick?.point])
  expect([quick?.wave.wave_num, late?.season?.pve_num, owned(as(her), TICKET)]).toEqual([
    2,
    Number(before?.pve_num) + 1,
    tickets - 10,
  ])
})
