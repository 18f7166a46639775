import { expect, onTestFinished, test, vi } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import type { AnyView } from '#core/views/names'
import { enter } from '#dev/member/enter'
import { SERVER_DOTS } from '#dev/robot/dots'
import { set_phase } from '#dev/server/calendar'
import { profile } from '#dev/server/profile'
import { arena_act } from '#pvp/state/arena_acts'
import { event_look } from '#team/state/outcomes'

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

test('what a server lights for a first look goes out where she looks, and the server hears of it', async () => {
  const dots = [...Object.keys(PLACES), ...RETIRED]
  const game = await enter('old1', {
    prepare({ player }) {
      for (const act of [55, 70, 174, 206, 237, 273]) set_phase(player, act, 'open')
      Object.assign(profile(player).dots, Object.fromEntries(dots.map((key) => [key, 1])))
    },
  })
  const lit = () => dots.filter((key) => Number(retrv('DataProxy').tishi_data.get(key)) > 0)
  expect(lit()).toEqual(Object.keys(PLACES))
  for (const view of Object.values(PLACES)) await game.open(view as AnyView)
  expect(lit()).toEqual([])
  await game.pass(2000)
  const { dots: kept } = profile(game.visit.player)
  expect(dots.filter((key) => Number(kept[key]) > 0)).toEqual([])
})

test('of what a server lights, what nobody puts out stays dark', async () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {})
  Object.assign(globalThis, { ozdebug: ['buginfo'] })
  onTestFinished(() => {
    Reflect.deleteProperty(globalThis, 'ozdebug')
    log.mockRestore()
  })
  const kept = Object.fromEntries([...SERVER_DOTS, 'risk', 'risk_nobody'].map((key) => [key, 1]))
  const game = await enter('old1', { prepare: ({ player }) => void Object.assign(profile(player).dots, kept) })
  const lit = () => Object.keys(kept).filter((key) => Number(retrv('DataProxy').tishi_data.get(key)) > 0)
  const strange = ['douyin_side', 'jiazu_jzsl_task', 'risk_kfjjc_lxdl_1', 'risk', 'risk_nobody']
  expect(log.mock.calls.flat()).toContain(`nothing puts out ${strange.join(', ')}`)
  expect(lit().filter((key) => strange.includes(key))).toEqual([])
  // Each season has its own exchange.
  await game.open('JJCKuaFu2DHAlert', { act_id: arena_act.asura })
  expect(lit()).toContain('risk_xbskh_shop')
  await game.tap('JJCKuaFu2DHAlert.close_b')
  await game.open('JJCKuaFu2DHAlert', { act_id: arena_act.patrols })
  expect(lit()).not.toContain('risk_xbskh_shop')
})

test('what a server lights with nothing behind it goes out once the page knows how things stand', async () => {
  const dots = ['jiazu_awake_1', 'jiazu_jzsl_stage', 'jiazu_jzsl_lxdl_1', 'acty516_rod_1']
  const game = await enter('top1', {
    prepare({ player }) {
      set_phase(player, 516, 'open')
      Object.assign(profile(player).dots, Object.fromEntries(dots.map((key) => [key, 1])))
    },
  })
  await game.open('TeamFishScreen')
  expect(dots.filter((key) => Number(retrv('DataProxy').tishi_data.get(key)) > 0)).toEqual([])
})

test('how an event stands that the server has refused the page is asked for again when she enters it', async () => {
  const dots = ['acty516_invite', 'acty516_rod_1', 'acty516_tz_box', 'acty516_tz_zh']
  const game = await enter('m1', {
    prepare({ player }) {
      set_phase(player, 516, 'open')
      Object.assign(profile(player).dots, Object.fromEntries(dots.map((key) => [key, 1])))
    },
  })
  const lit = () => dots.filter((key) => Number(retrv('DataProxy').tishi_data.get(key)) > 0)
  const t = OZ_NETS.CS_ZDDY_INIT
  game.server.faults.add(t, (reply) => ({ ...reply, data: { t, state: event_look.over } }))
  await game.reload()
  expect(lit()).toEqual(dots)
  Tools.jump_acty(516)
  await game.settle()
  expect([game.shown[0], lit()]).toEqual(['TeamFishScreen', []])
})
