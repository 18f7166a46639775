/*
 * Plays the careers challenge against a development server and checks three things: the rhythm in
 * which an opponent is sought, the cost of unsealing a mount, and the settling of duels between
 * two other players. Time moves only by steps of the test clock in the first test, so its expected
 * answers follow from the remainder of the seconds by 15.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { awards } from '#core/tools/awards'
import { get_item_num } from '#core/tools/owned'
import { server_clock } from '#core/tools/server_clock'
import { Other } from '#dev/member/Other'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { rival_match, rival_search } from '../outcomes'
import { MountUnseal } from './growth'

test('she asks for an opponent once in each quarter of a minute, even when a second of the clock is skipped', () => {
  play('act529', undefined, { CS_CMJJ_PP: { state: rival_search.begun } })
  // The next turn begins three seconds later.
  clock.step((27 - (server_clock.s_time % 15)) * 1000)
  ask({ t: OZ_NETS.CS_CMJJ_PP, act_id: 529, zhanli: 1, fight_info: '{}' })
  const arena = retrv('ActyTeamProxy')
  // From 12 the steps lead to 13, 15, 16 and 30. The step of two seconds jumps over 14 and must
  // still be noticed as a new turn at 15; 16 lies in the same turn, and 30 opens the next.
  const asked = [1000, 2000, 1000, 14_000].map((ms) => {
    clock.step(ms)
    return arena.asks_now()
  })
  expect(asked).toEqual([false, true, false, true])
})

test('unsealing a mount takes all that it has cost out of her bag', () => {
  play('act529')
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  const things = [OZ_ITEM.qmf, OZ_ITEM.ddjs]
  for (const id of things) awards.set_item_num(id, 9)
  // The places 0 and 1 make amounts of 2 and 3, so of nine each there remain 7 and 6.
  const need = things.map((id, place) => ({ type: itemtype.ITEM, id, shuliang: place + 2 }))
  retrv('ActyTeamProxy').on_mount_jfeng({ state: MountUnseal.done, mount_id: 2, need })
  expect(things.map((id) => get_item_num(id))).toEqual([7, 6])
})

test('a duel has one winner, also when one fights it on alone or looks for another opponent meanwhile', () => {
  const page = play('act529')
  const [one, other] = ['act529a', 'act529b'].map((who) => new Other({ server: page.server, page }, who))
  if (!one || !other) throw new Error('Nobody is there')
  // Pairs the two anew, so that each report below belongs to a fresh duel.
  const meet = (): void => {
    for (const who of [one, other]) who.ask('CS_CMJJ_PP')
    for (const who of [other, one]) expect(who.ask('CS_CMJJ_PP_SUC').state).toBe(rival_match.found)
  }
  const report = (who: Other, sl: string) => who.ask('CS_CMJJ_FIGHT_AWARD', { sl, detail: 'fought' }).is_succ
  meet()
  // Both claim the win, but the first report settles the duel and the second gets 0.
  expect([report(one, 'succ'), report(other, 'succ')]).toEqual([1, 0])
  meet()
  other.ask('CS_CMJJ_PP')
  expect(report(one, 'fail')).toBe(1)
  const { arena } = other.ask('CS_ZDTZ_INIT', { act_id: 529 }) as Replies['SC_ZDTZ_INIT']
  // The second duel also counts as lost for the other player, although the report that settled it
  // said fail.
  expect([arena?.won, arena?.lost]).toEqual([0, 2])
})
