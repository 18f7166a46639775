import { expect, test } from 'vitest'
import { LayerManager } from '#core/views/LayerManager'
import type { AnyView, ViewName } from '#core/views/names'
import { enter } from './enter'
import { elsewhere_and_back, there_and_back, whereabouts } from './way_back'

const LONG = { timeout: 600_000 }

/** Scenes with tabs, pages or long lists, and what those are opened with that need it. */
const SCENES: Record<string, [names: string, param?: object]> = {
  player: ['PackageScreen ActyPHScreen HeiShiAwardScreen HeiShiBuyScreen MiBaoSellScreen MiBaoSellSelectScreen'],
  hero: [
    'TeamScreen HeroTrainScreen GemScreen GemMixScreen XinWuMainScreen ZhenFaScreen HeroBornScreen ZYYChengScreen',
  ],
  treasures: ['ZhenBaoScreen ZhenBaoXQianScreen'],
  'one hero': ['HeroMayflyScreen HuaShenScreen', { mid: 128 }],
  palace: ['HZSuoScreen NSFangScreen CangJingGeScreen ShenHeScreen XXiuNewScreen XQBYuanScreen HJJYScreen'],
  stage: ['FubenScreen StoryScreen TempleListScreen PickStarScreen XBSScreen WSFScreen YFDHScreen'],
  wardrobe: ['NHZhuangBanScreen PickScreen ClothesCustomizeScreen FuZhuangZhiZuoScreen'],
  space: ['SpaceWeaponScreen SpaceWingScreen SpaceBeastScreen'],
  spirit: ['LYaoTrainScreen LYaoMixScreen'],
  social: ['FriendScreen ChatScreen ShiTuFindScreen ShiTuShenQingScreen TongPaoScreen LDOtherScreen'],
  guild: ['UnionScreen UnionMemberScreen UnionAssemblyScreen'],
  pvp: ['JJCKuaFu4PVEScreen XLPHScreen'],
  games: ['HorseMainScreen BZMWenScreen'],
  events: ['ActyScreen ActyJijinScreen ActyLBScreen ActyZhenXingScreen ZBFChangScreen Acty85Screen Acty87Screen'],
  series: ['ActyQYXLScreen', { act_id: 300_000 }],
}

test.each(Object.entries(SCENES))(
  'back from elsewhere she finds the tab, the page and the place that she has left: %s',
  LONG,
  async (_, [names, param]) => {
    const game = await enter(param ? 'top1' : 'old1')
    for (const name of names.split(' ')) {
      await game.open(name as AnyView, param)
      LayerManager.close_all()
      const begun = whereabouts()
      const { left, found, said } = await there_and_back(game)
      expect(left, `${name} has nothing to turn`).not.toEqual(begun)
      expect(found, name).toEqual(left)
      expect(said, `said in ${name}, where she has tapped nothing`).toEqual([])
    }
  },
)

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
  expect(left).not.toBe(begun)
  await elsewhere_and_back(game)
  expect(game.text(view)).toBe(left)
})
