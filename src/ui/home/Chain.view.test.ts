/*
 * Runs the chain of greetings on a small home screen and checks which pop-ups open, in what order
 * and how often. `come_home` sets up the game with everything due and enters the home scene; after
 * it, the tests close pop-ups and let time pass, as the chain answers a notice only in a later
 * turn. The pop-ups write their names to the shared `opened`, which the tests compare.
 */
import { expect, test, vi } from 'vitest'
import type { ActyTimeItem } from '#activity/state/entry'
import { generator } from '#core/chance'
import { AppConfig } from '#core/config/AppConfig'
import { add_rows } from '#core/facade/rows'
import { OZ_MARK } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { http } from '#core/net/http'
import { Lang } from '#core/tables/Lang'
import { stand_in } from '#core/testing'
import { resource } from '#core/tools/exists'
import { server_clock } from '#core/tools/server_clock'
import { load_tools, Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import type { AnyView, ViewName } from '#core/views/names'
import { type ViewClass, views } from '#core/views/registry'
import { clock as engine } from '#engine/clock'
import type { Skin } from '#engine/skin/Skin'
import { Notices } from '#player/state/game/Notices'
import { AlertView } from '../base/AlertView'
import { BasicView } from '../base/BasicView'
import { open_game, pass } from '../base/testing'
import { Chain } from './Chain'
import type { Greeting } from './greetings'

/**
 * The order counts here and in `PLEASANT`: the seeded test compares the whole sequence.
 */
const URGENT = ['XGSRenamePop', 'HeFuAwardAlert', 'ShiMingLjdlAlert', 'OwnUrgentAlert']
const PLEASANT = ['FirstAlert', 'OwnAlert', 'Acty222DLAlert', 'DLTAlert', 'UnionPVPDLAlert']
const OFFER = 'WXGZHaoAlert'

let opened: string[]

class Home extends BasicView {
  static override readonly S_NAME = 'MainScreen'
  static override readonly skin: Skin = { name: '' }
  override init_view(): void {
    // A new chain comes with each opening of the screen and has tried nothing yet, so a greeting
    // that could not be loaded gets another chance.
    const chain = new Chain(this)
    this.oz_mediator(chain)
    chain.next()
  }
  open_kaiqi(id: number): void {
    Tools.pop_view('NewModular' as AnyView, id)
  }
}

const popup = (S_NAME: string): ViewClass =>
  class extends AlertView {
    static override readonly S_NAME = S_NAME
    static override readonly skin: Skin = { name: '' }
    override init_view(): void {
      // Noted as the view is set up, so a pop-up whose loading fails leaves no name.
      opened.push(S_NAME)
    }
  }

class Away extends BasicView {
  static override readonly S_NAME = 'AwayScreen'
  static override readonly skin: Skin = { name: '' }
}

const run = (act_id: number, more: Partial<ActyTimeItem> = {}): ActyTimeItem =>
  ({
    id: `${9000 + act_id}`,
    act_id: `${act_id}`,
    openType: 1,
    describe1: '',
    poster_show: 0,
    startTime: 0,
    show_startTime: 0,
    endTime: server_clock.s_time + 1e6,
    show_endTime: server_clock.s_time + 1e6,
    ...more,
  }) as ActyTimeItem

/** A player for whom everything is due, on a page that knows all views but these. */
async function come_home(missing: readonly string[] = [], t_register_time = 0): Promise<void> {
  opened = []
  // A missing name is not registered, and the chain passes over greetings whose view is unknown.
  const names = [...URGENT, ...PLEASANT, OFFER, 'NewModular', 'ActyTeamLX'].filter((name) => !missing.includes(name))
  const popups = Object.fromEntries(names.map((name) => [name, popup(name)]))
  await open_game({ MainScreen: Home, AwayScreen: Away, Plain: popup('Plain'), ...popups })
  await load_tools()
  vi.spyOn(resource, 'has').mockReturnValue(false)
  // Requests are answered after 50 ms of the engine's clock, so they move on only as the test lets
  // time pass.
  http.send = (_, done) => {
    const timer = engine.after(50, () => done('{"ret":0}'))
    return { abort: () => engine.cancel(timer) }
  }
  AppConfig.OZTag = 'test'
  Object.assign(Lang, { actydlparam: {}, acty_name: {} })
  const runs = [
    run(245, { poster_show: 1, endTime: 1 }),
    run(516, { poster_show: 1 }),
    run(222, { poster_show: 1 }),
    run(206, { endTime: 1 }),
  ]
  const find = (act: unknown): ActyTimeItem | undefined => runs.find(({ act_id }) => act_id === String(act))
  const notices = new Notices()
  stand_in('GameProxy', {
    coop_rename: 1,
    coop_award: 5,
    id_card: 0,
    user_scene: 1,
    // Battles and lost frames are asked about only when no greeting is left; here there is nothing
    // to tell.
    check_tx_change: async () => false,
    get_once: notices.get_once.bind(notices),
    set_once: notices.set_once.bind(notices),
  } as object)
  // Two opened functions are taken off this list one at a time, which makes two 'NewModular'
  // before any greeting.
  stand_in('DataProxy', { kaiqi: [7, 8] })
  const own = (view: string): Greeting => ({ view: view as ViewName, mark: view })
  // Without a mark, nothing records this greeting as seen. It comes again until `open` has popped
  // both results, so 'ActyTeamLX' opens twice and then its row is gone.
  const results = ['first', 'second']
  const open = () => Tools.pop_view('ActyTeamLX' as AnyView, results.pop())
  add_rows({
    greetings: () => [
      ...(results.length ? [{ ...own('ActyTeamLX'), mark: '', last: true, open } as const] : []),
      own('FirstAlert'),
      own('OwnAlert'),
      { ...own('OwnUrgentAlert'), urgent: true },
    ],
    podiums: { 206: 'UnionPVPDLAlert' as ViewName },
  })
  stand_in('Acty2Proxy', {
    t_register_time,
    acty_time: Object.fromEntries(runs.map((each) => [each.id, each])),
    get_acty: find,
    name_of: () => '',
    get_blood: () => null,
    event_of: ({ act_id }: ActyTimeItem) => (act_id === '222' ? { poster: () => 'Acty222DLAlert' } : undefined),
    check_act_open_by_type: (act: unknown) => !!find(act),
  })
  Tools.scene_change('MainScreen')
  // The first time, parts of the game are still on their way.
  const pop_ups = async () => {
    await pass(300)
    return LayerManager.popedView.size
  }
  // The tests loop for as long as a pop-up is open. Before the first one has come, such a loop
  // would end at once.
  await expect.poll(pop_ups).toBe(1)
}

/** How a pop-up can go. */
const ENDS: readonly ((name: AnyView) => Promise<void>)[] = [
  async (name) => Tools.close_pop(name),
  async (name) => {
    Tools.close_pop(name)
    // Asked twice in one turn, the chain must still open only one pop-up.
    Tools.notice(OZ_NOTICE.CHECK_MAIN_ALERT)
    Tools.notice(OZ_NOTICE.CHECK_MAIN_ALERT)
  },
  async (name) => {
    Tools.close_pop(name)
    Tools.scene_change('AwayScreen' as AnyView)
    await pass(300)
    Tools.scene_change('MainScreen')
  },
  async (name) => {
    // Another pop-up is open as the first one closes, so the chain has to wait until both are
    // gone.
    Tools.pop_view('Plain' as AnyView)
    await pass(200)
    Tools.close_pop(name)
    await pass(200)
    Tools.close_pop('Plain' as AnyView)
  },
  async () => {
    // The player leaves with the pop-up still open, and nothing closes it by name.
    Tools.scene_change('AwayScreen' as AnyView)
    await pass(5000)
    Tools.scene_change('MainScreen')
  },
]

test.each(Array.from({ length: 20 }, (_, seed) => seed))(
  'everything that is due is shown once, however each pop-up goes: %i',
  async (seed) => {
    // The seed settles both which views are missing and how each pop-up goes, so a failing case
    // can be repeated.
    const random = generator(seed)
    const missing = [...URGENT, ...PLEASANT, OFFER].filter(() => random() < 0.25)
    await come_home(missing)
    for (let step = 0; step < 40 && LayerManager.popedView.size; step++) {
      const [name = ''] = LayerManager.popedView.keys()
      await ENDS[Math.floor(random() * ENDS.length)]?.(name as AnyView)
      await pass(300)
    }
    // One more notice after the end must bring nothing that was shown before.
    Tools.notice(OZ_NOTICE.CHECK_MAIN_ALERT)
    await pass(300)
    const due = (names: readonly string[]): string[] => names.filter((name) => !missing.includes(name))
    const news = ['NewModular', 'NewModular']
    // Three pleasant ones are the most for one login. If 'OwnAlert' is missing, 'FirstAlert',
    // 'Acty222DLAlert' and 'DLTAlert' come, and 'UnionPVPDLAlert' is left out.
    const greeted = [...due(URGENT), ...due(PLEASANT).slice(0, 3)]
    expect(opened.filter((name) => name !== 'Plain')).toEqual([...news, ...greeted, 'ActyTeamLX', 'ActyTeamLX'])
  },
)

test('a greeting that the line has lost comes when she is at home again, and others come meanwhile', async () => {
  // With these two missing, at most two other pleasant ones use up places while 'FirstAlert'
  // fails. The third place is still free for it later.
  await come_home(['DLTAlert', 'Acty222DLAlert'])
  const { load } = views
  // Callbacks handed to `queueMicrotask` are dropped until it is restored; promises do not go
  // through it and settle as usual.
  const reported = vi.spyOn(globalThis, 'queueMicrotask').mockImplementation(() => {})
  const lost = vi.spyOn(views, 'load').mockImplementation(async (name) => {
    if (name === 'FirstAlert') throw new Error('It is gone')
    return load(name)
  })
  const close_all = async (): Promise<void> => {
    for (let step = 0; step < 12 && LayerManager.popedView.size; step++) {
      Tools.close_pop()
      await pass(300)
    }
  }
  await close_all()
  expect(opened).toEqual(expect.arrayContaining(['OwnAlert', 'ActyTeamLX']))
  lost.mockRestore()
  reported.mockRestore()
  // Emptied before she leaves, so that the last check sees only what opens on her return.
  opened = []
  Tools.scene_change('AwayScreen' as AnyView)
  await pass(300)
  Tools.scene_change('MainScreen')
  await pass(600)
  await close_all()
  expect(opened).toEqual(['FirstAlert'])
})

test.each([
  { case: 'where nothing else greets her', missing: PLEASANT, days: 2, offered: true },
  { case: 'never behind a gift', missing: PLEASANT.slice(1), days: 2, offered: false },
  { case: 'not on her first day', missing: PLEASANT, days: 0, offered: false },
])('the channel offers something $case', async ({ missing, days, offered }) => {
  // Days become seconds before now: 2 days put her registration 172,800 seconds back, 0 days put
  // it at this moment.
  await come_home(missing, server_clock.s_time - days * 86_400)
  for (let step = 0; step < 12 && LayerManager.popedView.size; step++) {
    Tools.close_pop()
    await pass(300)
  }
  expect(opened.includes(OFFER)).toBe(offered)
})

test('during a guide only new functions are shown, and the guide hides meanwhile', async () => {
  await come_home()
  const shown: unknown[] = []
  const listen = { listNotificationInterests: () => [OZ_NOTICE.SET_GUIDE_SHOW] }
  const { facade } = await import('#core/facade/facade')
  facade.registerMediator({ ...listen, handleNotification: ({ body }) => void shown.push(body) })
  // Set once the first 'NewModular' is open, so that one has sent no notice to the guide.
  OZ_MARK.IN_GUIDE = 20
  for (let step = 0; step < 4; step++) {
    Tools.close_pop()
    await pass(300)
  }
  expect(opened).toEqual(['NewModular', 'NewModular'])
  // Closing the first pop-up brings the second function, and false hides the guide. Once the list
  // is empty, true shows it again. Later checks repeat true, so only the first two are compared.
  expect(shown.slice(0, 2)).toEqual([false, true])
})
