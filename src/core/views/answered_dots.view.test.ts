/*
 * Starts a game against the dev server with chosen dots lit and checks which of them stay lit on
 * the page and in the server's profile. Dots and open events are written to the player's profile
 * through the `prepare` hook handed to `enter`. The page's side is then read from `DataProxy`,
 * before and after views are opened. Lit dots are compared as ordered lists, so a failure names
 * the dots that differ.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import type { AnyView } from '#core/views/names'
import { enter } from '#dev/member/enter'
import { SERVER_DOTS } from '#dev/robot/dots'
import { set_phase } from '#dev/server/calendar'
import type { Visit } from '#dev/server/define'
import { profile } from '#dev/server/profile'
import { arena_act } from '#pvp/state/arena_acts'
import { FISHING } from '#team/state/fishing/rules'
import { event_look } from '#team/state/outcomes'

/**
 * Dot key to the view whose opening puts it out. The key order is also the order expected from
 * `lit_of`.
 */
const PLACES = {
  task_bzmw_has: 'BZMWenScreen',
  acty_libao_174: 'SweetMainScreen',
  acty_xianshi_55_first: 'ActyShengDanScreen',
  acty_xianshi_70_liquan: 'ZNQLQScreen',
  jiazu_jzjj_first: 'UnionJingJiScreen',
  jiazu_pvp_first: 'UnionPVPScreen',
  shijian: 'ShiJianScreen',
  palace_hzs: 'HZSuoScreen',
} as const
/** Nothing waits there any more. */
const RETIRED = ['acty_xianshi_19', 'acty_xianshi_26']

/** While these events are open she comes to a server that has lit these. */
const greeted_with = (dots: readonly string[], ...acts: number[]) => ({
  // Merges the keys into the dots already in the profile, each with the value 1; other dots there
  // keep theirs.
  prepare({ player }: Visit) {
    for (const act of acts) set_phase(player, act, 'open')
    Object.assign(profile(player).dots, Object.fromEntries(dots.map((key) => [key, 1])))
  },
})
/**
 * Keeps the order of `dots`. A key the page has no value for gives NaN, which is not above 0, so
 * it counts as dark.
 */
const lit_of = (dots: readonly string[]): string[] =>
  dots.filter((key) => Number(retrv('DataProxy').tishi_data.get(key)) > 0)

test('what a server lights for a first look goes out where she looks, and the server hears of it', async () => {
  const dots = [...Object.keys(PLACES), ...RETIRED]
  const game = await enter('old1', greeted_with(dots, 55, 70, 174, 206, 237, 273))
  // The two of `RETIRED` were sent lit as well, yet are dark before any view opens.
  expect(lit_of(dots)).toEqual(Object.keys(PLACES))
  for (const view of Object.values(PLACES)) await game.open(view as AnyView)
  expect(lit_of(dots)).toEqual([])
  await game.pass(2000)
  const { dots: kept } = profile(game.visit.player)
  // Covers the retired keys too: the server must have dropped them although no view was opened for
  // them.
  expect(dots.filter((key) => Number(kept[key]) > 0)).toEqual([])
})

test('of what a server lights, what nobody puts out stays dark', async () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {})
  Object.assign(globalThis, { ozdebug: ['buginfo'] })
  // The global and the spy would otherwise leak into the tests that follow.
  onTestFinished(() => {
    Reflect.deleteProperty(globalThis, 'ozdebug')
    log.mockRestore()
  })
  const dots = [...SERVER_DOTS, 'risk', 'risk_nobody']
  const game = await enter('old1', greeted_with(dots))
  // Listed in the order of `dots`, since the logged line is matched as a whole string.
  const strange = ['douyin_side', 'jiazu_jzsl_task', 'risk_kfjjc_lxdl_1', 'risk', 'risk_nobody']
  expect(log.mock.calls.flat()).toContain(`nothing puts out ${strange.join(', ')}`)
  expect(lit_of(dots).filter((key) => strange.includes(key))).toEqual([])
  // Each season has its own exchange.
  await game.open('JJCKuaFu2DHAlert', { act_id: arena_act.asura })
  expect(lit_of(dots)).toContain('risk_xbskh_shop')
  await game.tap('JJCKuaFu2DHAlert.close_b')
  await game.open('JJCKuaFu2DHAlert', { act_id: arena_act.patrols })
  expect(lit_of(dots)).not.toContain('risk_xbskh_shop')
})

test('what a server lights with nothing behind it goes out once the page knows how things stand', async () => {
  const dots = ['jiazu_awake_1', 'jiazu_jzsl_stage', 'jiazu_jzsl_lxdl_1', 'acty516_rod_1']
  const game = await enter('top1', greeted_with(dots, FISHING))
  await game.open('TeamFishScreen')
  expect(lit_of(dots)).toEqual([])
})

test('how an event stands that the server has refused the page is asked for again when she enters it', async () => {
  const dots = ['acty516_invite', 'acty516_rod_1', 'acty516_tz_box', 'acty516_tz_zh']
  const game = await enter('m1', greeted_with(dots, FISHING))
  const t = OZ_NETS.CS_ZDDY_INIT
  // Added after `enter`, so the first start gets the true state and the reload gets this one.
  game.server.faults.add(t, (reply) => ({ ...reply, data: { t, state: event_look.over } }))
  await game.reload()
  expect(lit_of(dots)).toEqual(dots)
  Tools.jump_acty(FISHING)
  await game.settle()
  expect([game.shown[0], lit_of(dots)]).toEqual(['TeamFishScreen', []])
})
