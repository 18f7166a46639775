/*
 * Runs fetch_rest against a line that first fails and then answers, with a clock moved by hand,
 * and watches when the heroes are marked whole.
 */
import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { http } from '#core/net/http'
import { fresh_page, stand_in } from '#core/testing'
import { load_tools } from '#core/tools/Tools'
import { clock } from '#engine/clock'
import { fetch_rest } from './support'

test('her heroes are asked for until they come, and her power is told only then', async () => {
  const heroes = { is_whole: false }
  // With a command for this reply alone, the hero request is the one that fetch_first can send.
  fresh_page([{ [OZ_NETS.SC_HERO_INFO]: () => {} }])
  await load_tools()
  stand_in('HeroProxy', heroes)
  let online = false
  http.send = (_, done) => {
    clock.after(100, () => done(online ? '{"ret":0}' : undefined))
    return { abort() {} }
  }
  const pass = async (seconds: number) => {
    for (let left = seconds; left > 0; left--) {
      clock.step(1000)
      // Lets the promises go on between two seconds; the next pause sets its timer only then.
      await new Promise(setImmediate)
    }
  }
  void fetch_rest()
  await pass(20)
  expect(heroes.is_whole).toBe(false)
  online = true
  await pass(20)
  expect(heroes.is_whole).toBe(true)
})
