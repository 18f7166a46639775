/*
 * Plays the patrol handlers for one role at a fixed time and checks what they answer against the
 * wave, tokens, counts and deeds that they leave behind. The first test takes a battle from start
 * to report and then repeats beaten waves. The second lets a quick fight overtake a battle that
 * has already begun. The steps share one role's state, so their order matters.
 */
import { expect, test } from 'vitest'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { hunt_fight, patrol_end, patrol_quick } from '#stage/state/patrol/patrol_rules'
import { deeds } from '../deeds'
import { give, owned } from '../give'
import { profile } from '../profile'
import { two_roles } from '../two_roles'
import { handlers } from './patrol'

/**
 * Months count from zero, so this is 4 March at 04:00 UTC, which is noon at UTC+8.
 */
const NOON = Date.UTC(2026, 2, 4, 4)
const TOKEN = item(OZ_ITEM.xbl)

test('a wave keeps its wounds; beaten ones are repeated up to the next boss, and only those battles are paid', () => {
  const { her, as } = two_roles('m1', NOON)
  profile(her).user_vip = 0
  const wave = () => handlers.CS_XBS_MAIN?.({}, as(her)).self_pve
  const end = (blood: string) => handlers.CS_XBS_FIGHT_OVER?.({ blood }, as(her)).state
  const quick = (num: number) => {
    const { round_num = 0, wave_num = 0 } = wave() ?? {}
    return handlers.CS_XBS_FIGHT_QUICK?.({ round_num, wave_num, num }, as(her))
  }
  const [life = 0] = wave()?.boss_hp ?? []
  // The report can be read, but no battle has been granted yet, so it is faulty.
  expect(end('0|0|0|0|0|0')).toBe(patrol_end.faulty)
  handlers.CS_XBS_FIGHT_START?.({}, as(her))
  // tasks count battles that were settled
  expect(deeds(her, 'xbs')).toBe(0)
  // a report cannot heal anybody
  expect([end(`0|1|${2 * life}|${life}|${life}|${life}`), wave()?.boss_hp]).toEqual([
    patrol_end.done,
    [0, 1, life, life, life, life],
  ])
  // The first report used up the grant, so the same battle cannot be settled twice and the deed
  // count stays at 1.
  expect([end('0|0|0|0|0|0'), deeds(her, 'xbs')]).toEqual([patrol_end.faulty, 1])
  give(as(her), item(OZ_ITEM.xbl, 5))
  const before = owned(as(her), TOKEN)
  const { state, num, reduse_num } = quick(9) ?? {}
  // round 3 of a ready member: its four waves, then a boss whom she has never fought
  expect([state, num, reduse_num, wave()?.wave_num]).toEqual([patrol_quick.done, 4, 2, 5])
  expect([before - owned(as(her), TOKEN), quick(1)?.state]).toEqual([2, patrol_quick.faulty])
  expect(handlers.CS_XBSL_FIGHT?.({ damage: 1 }, as(her)).state).toBe(hunt_fight.locked)
})

test('a battle with a wave that has been beaten meanwhile strikes nobody, and its token comes back', () => {
  const { her, as } = two_roles('old1', NOON)
  profile(her).user_vip = 0
  give(as(her), item(OZ_ITEM.xbl, 20))
  const stand = () => handlers.CS_XBS_MAIN?.({}, as(her)).self_pve
  const quick = (num: number) => {
    const { round_num = 0, wave_num = 0 } = stand() ?? {}
    handlers.CS_XBS_FIGHT_QUICK?.({ round_num, wave_num, num }, as(her))
  }
  quick(3)
  const before = stand()
  const tokens = owned(as(her), TOKEN)
  handlers.CS_XBS_FIGHT_START?.({}, as(her))
  expect(owned(as(her), TOKEN)).toBe(tokens - 1)
  quick(1)
  // The start and the quick fight took one token each and the late report gives one back, so one
  // is missing in the end. The battle count likewise goes up by two and down by one.
  const late = handlers.CS_XBS_FIGHT_OVER?.({ blood: '0|0|0|0|0|0' }, as(her))
  // only the quick fight has counted
  expect([late?.state, owned(as(her), TOKEN)]).toEqual([patrol_end.settling, tokens - 1])
  expect([stand()?.wave_num, stand()?.pve_num]).toEqual([Number(before?.wave_num) + 1, Number(before?.pve_num) + 1])
})
