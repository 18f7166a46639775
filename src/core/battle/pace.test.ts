/*
 * Checks how the stored speed, the mode and a replay together settle the tick of a battle. One
 * variable stands in for storage, so init_speed reads back what the test or set_speed left there.
 * Speed and channel tag outlive a test and are put back after each.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { OZ_TAG } from '#core/names/tags'
import { storage } from '#core/storage'
import { battle_mode } from './battle_mode'
import { pace } from './pace'

const { OZTag } = AppConfig

function device(speed: string | null): void {
  let kept = speed
  vi.spyOn(storage, 'get').mockImplementation(() => kept)
  vi.spyOn(storage, 'set').mockImplementation((_key, value) => {
    kept = value
  })
}

afterEach(() => {
  vi.restoreAllMocks()
  AppConfig.OZTag = OZTag
  pace.speed = 1
})

// A stored 8 is above FASTEST, so it beats the 1 forced on zudui: 40 / 8 = 5.
test.each([
  [null, 'fuben', false, 40],
  ['0', 'fuben', false, 40],
  ['fast', 'fuben', false, 40],
  ['2', 'fuben', false, 20],
  ['1', 'nianshou', true, 20],
  ['2', 'kfjjc', false, 40 / 3],
  ['2', 'kfjjc', true, 20],
  ['3', 'zudui', false, 40],
  ['8', 'zudui', false, 5],
] as const)('with the stored speed %s a battle of %s (replay: %s) has a tick of %d ms', (stored, mode, replay, ms) => {
  device(stored)
  pace.init_speed(battle_mode[mode], replay)
  expect(pace.ms(1)).toBe(ms)
})

test('her choice outlasts a battle with a speed of its own, as far as the channel allows it', () => {
  device(null)
  pace.set_speed(3)
  // The forced 1 is not stored, so the next init_speed still finds 3.
  pace.init_speed(battle_mode.zudui)
  const speeds = [OZTag, OZ_TAG.PF_VV_GAME].map((tag) => {
    AppConfig.OZTag = tag
    pace.init_speed(battle_mode.fuben)
    return pace.speed
  })
  expect(speeds).toEqual([3, 2])
})
