/*
 * Checks that a scene looks as she left it after she has been elsewhere. Scenes are gathered from
 * the source tree and tried by feature in one game each; those that need a person or an event's
 * entrance have tests of their own. These share `leave_and_return`, which compares the whereabouts
 * before and after and tells whether anything could be turned. The last test instead makes fixed
 * choices by tapping and compares the whole text of the view.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { LayerManager } from '#core/views/LayerManager'
import type { AnyView, ViewName } from '#core/views/names'
import { views } from '#core/views/registry'
import { AlertView } from '#ui/base/AlertView'
import { rare_acts, set_phase } from '../server/calendar'
import type { Visit } from '../server/define'
import { enter } from './enter'
import type { Game } from './Game'
import { elsewhere_and_back, there_and_back, whereabouts } from './way_back'

/** Every file of a scene, by its feature: so a new one is found by itself. */
const sources = import.meta.glob<string>('../../src/*/*/[A-Z]*Screen.ts', { query: '?raw', import: 'default' })
/**
 * Runs as the module loads, since `test.each` needs the features at once; the texts stay unread
 * until `source()` is called. A path ending in `pvp/view/SomeScreen.ts` gives feature `pvp` and
 * name `SomeScreen`.
 */
const found = Object.entries(sources).map(([path, source]) => {
  const [feature = '', , file = ''] = path.split('/').slice(-3)
  return { feature, name: file.slice(0, -3), source }
})
/** "ui" has home, its guide and the start screen. */
const features = [...new Set(found.map(({ feature }) => feature))].filter((feature) => feature !== 'ui')

/** Those that show somebody, and whom. */
const ABOUT: Record<string, object> = {
  ActyGSYJDHScreen: { step: 1 },
  ActyGSYJScreen: { type: 1 },
  HeroMayflyScreen: { mid: 128 },
  HuaShenScreen: { mid: 128 },
  LYaoZhuZhanScreen: { lyao_info: { id: 1 } },
  ZhuangbanScreen: { mid: 128 },
}

/** They open only with what their own road brings along. Those of events are entered below. */
const BY_ROAD = [
  'ActyNYHKScreen ActyNewYear212Screen ActyNewYear225Screen ActyNewYearScreen ActyQXBZScreen ActyQYXLScreen ActyYXHKScreen',
  'ActyYZTYScreen Acty139Screen Acty139PackageScreen Acty139ZBFCScreen Acty75Screen Acty77ShopScreen Acty89FubenScreen',
  'Acty533CKDJScreen ActyTeamRoomScreen GuardEquipScreen GuardHHScreen GuardZbanScreen HYBossSScreen StoryFubenScreen',
  'GYuanZhaohuiScreen HZhiTrainScreen HzHudongScreen MsjAvgScreen SHTYScreen TYZLScreen TradeScreen',
  'BloodScreen UnionJingJiZLScreen UnionMJSFZLScreen YFDHFZScreen ZXSYPackageScreen',
].flatMap((names) => names.split(' '))

/** Every event runs. */
const in_season = ({ player, now }: Visit): void => {
  for (const act of rare_acts()) set_phase(player, act, 'day2', now)
}

/** Answers whether there was anything to turn in the scene that is open. */
async function leave_and_return(game: Game): Promise<boolean> {
  LayerManager.close_all()
  const begun = JSON.stringify(whereabouts())
  const { left, found, said } = await there_and_back(game)
  expect(found, 'back from elsewhere').toEqual(left)
  expect(said, `said in ${game.shown}, where she has tapped nothing`).toEqual([])
  // Compared as text because two separate objects would always differ. A difference means that
  // `there_and_back` has turned something before it left.
  return JSON.stringify(left) !== begun
}

test.each(features)(
  'back from elsewhere she finds the tab, the page and the place that she has left: %s',
  async (feature) => {
    const game = await enter('old1', { prepare: in_season })
    const turned: string[] = []
    for (const { name, source } of found.filter((scene) => scene.feature === feature)) {
      const made = await views.load(name)
      // The space after the name keeps a longer class name with the same beginning from matching.
      // A file that does not itself export a class of its own name is passed over, as are alerts,
      // which are no scenes to return to.
      const is_made = (await source()).includes(`export class ${name} `)
      if (!is_made || made?.prototype instanceof AlertView) continue
      if (name in ABOUT || BY_ROAD.includes(name)) continue
      await game.open(name as AnyView)
      expect(game.shown, 'it opens').toContain(name)
      if (await leave_and_return(game)) turned.push(name)
    }
    // Keeps the test from passing without having tried anything: a feature needs at least one
    // scene, outside `ABOUT` and `BY_ROAD`, where something can be turned.
    expect(turned, 'scenes in which there is something to turn').not.toEqual([])
  },
)

test('so she does where somebody is shown', async () => {
  const game = await enter('top1', { prepare: in_season })
  for (const [name, whom] of Object.entries(ABOUT)) {
    await game.open(name as AnyView, whom)
    expect(game.shown, 'it opens').toContain(name)
    await leave_and_return(game)
  }
})

test('so she does in every event', async () => {
  const game = await enter('old1', { prepare: in_season })
  const activities = retrv('Acty2Proxy')
  const seen = new Set<string | undefined>(['MainScreen'])
  for (const run of activities.listed_runs()) {
    if (!activities.find_row(run.id)) continue
    activities.enter_acty(run)
    await game.settle()
    const [scene] = game.shown
    // Several events may share a scene, which is then tried once. As `seen` begins with home, an
    // event that leaves MainScreen as the first entry is skipped too. Going home afterwards gives
    // the next event the same start.
    if (!seen.has(scene)) await leave_and_return(game)
    seen.add(scene)
    await game.go_home()
  }
})

test.each<[ViewName, string[]]>([
  ['FubenScreen', ['chapter_list.1']],
  ['ZhenFaScreen', ['way_list.2']],
  ['ZhenBaoScreen', ['paged.list.3']],
  ['GemScreen', ['strengthen_b', 'paged.list.2']],
  ['HeroBornScreen', ['unit_ui', 'hero_list.list.0']],
])('back in %s she finds what she has chosen', async (view, taps) => {
  const game = await enter('top1')
  await game.open(view)
  const begun = game.text(view)
  await game.tap(...taps)
  const left = game.text(view)
  // Without this, taps that change nothing would let the last comparison pass for a view that
  // forgets her choice.
  expect(left).not.toBe(begun)
  await elsewhere_and_back(game)
  expect(game.text(view)).toBe(left)
})
