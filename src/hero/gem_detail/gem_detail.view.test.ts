/*
 * Plays the gem screens against the development server and checks both what the player sees and
 * what remains. Most tests prepare the player's data on the server, enter the game, tap through
 * the views and compare the client's records with the expected numbers. A snapshot taken before a
 * reload and compared after it shows whether the client had worked out the same state that the
 * server kept.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { casket } from '#dev/server/gems'
import { bag } from '#dev/server/handlers/bag'
import { is_cs, level_curve } from '#hero/state/gems/gem_lines'
import type { GemRecord } from '#hero/state/gems/record'

const heroes = () => retrv('HeroProxy')
/**
 * The item ids whose amounts go into the snapshot; an item that is not listed here could differ
 * after a reload without a test noticing.
 */
const THINGS = [921, 922, 923, 924, 966, 1033, 7705, 7711, 7712, 7713]
/**
 * Takes a deep copy, so that later changes to the live records cannot alter what was seen. The
 * worn gems are sorted because their order within a hero does not matter to the comparison.
 */
const kept = () =>
  structuredClone({
    gems: heroes().gem_info,
    treasures: [heroes().zhenbao_info, heroes().inlay_zhenbao_info],
    worn: heroes().hero_arr.map(({ equip_gem }) => equip_gem.toSorted()),
    things: THINGS.map((id) => get_item_num(id)),
    power: heroes().teamzl,
  })

/**
 * Finds a worn gem of type 1 with three stars. Both the server's casket and plain lists of records
 * can be searched, and a missing gem throws at once instead of failing later in an unclear way.
 */
const worn = (gems: readonly GemRecord[]): GemRecord => {
  const gem = gems.find(({ mid, type, star }) => mid && type === 1 && star === 3)
  if (!gem) throw new Error('Nobody wears a bracelet')
  return gem
}

test('a worn gem grows along its lines, each at its own price, and stays so', async () => {
  const stock = { 921: 100, 966: 50, 7705: 5, 7712: 50, 7713: 9 }
  const game = await enter('old1', {
    prepare: ({ player }) => {
      Object.assign(bag(player), stock)
      // Set on the server's data before the client enters, so the stamp starts at 10 and one step
      // must bring it to 11.
      worn(casket(player).gems).stamp_level = 10
    },
  })
  // Counts what has been spent, not what is in the bag: with 100 in stock and 64 still owned it
  // gives 36.
  const left = (id: keyof typeof stock) => stock[id] - get_item_num(id)
  const { id, mid, equip_gem } = worn(casket(game.visit.player).gems)
  const before = heroes().teamzl
  const own = () => heroes().gem_info[id]
  const count = () => Object.keys(heroes().gem_info).length
  const gems = count()
  await game.open('HeroGemScreen', { mid })
  await game.tap(Tools.get_gem_name(equip_gem))

  // From level 25 to 26 it takes 1800 points, and one of these gives 50.
  await game.tap('ok1_b')
  // 1800 points at 50 each are 36 pieces.
  expect([own()?.level, left(921)]).toEqual([26, 36])
  await game.tap('神印', 'step > 强化')
  expect([own()?.stamp_level, left(7712)]).toEqual([11, 4])
  await game.tap('tab_ui > 升星', '天赋属性', '天赋升星', 'TFStarUpSucceedAlert.ok_b')
  expect([own()?.talent_star, left(966)]).toEqual([2, 20])

  // The fourth star takes two: here a gem, and the stone that stands in for one.
  await game.tap('type_list > 升星', 'star_g > 升星')
  // The star is refused as long as no material has been chosen, so the same button is tapped again
  // after the two picks.
  expect(game.page.floats()).toContain('请先放入材料珍品')
  await game.tap(
    'cost_list > 0/1',
    'GemSXAlert.paged > 千灯镯',
    'GemSXAlert.paged > 千灯星石',
    'pick_b',
    'star_g > 升星',
  )
  await game.settle(3000)
  // The gem goes from three stars to four, one of the five 7705 is spent, and the number of gems
  // falls by one.
  expect([own()?.star, left(7705), gems - count()]).toEqual([4, 1, 1])

  expect(heroes().teamzl).toBeGreaterThan(before)
  const seen = kept()
  await game.reload()
  expect(kept()).toEqual(seen)
})

test('new attributes wait for her choice, and nothing else is done before', async () => {
  const game = await enter('old1', { prepare: ({ player }) => void Object.assign(bag(player), { 7713: 10 }) })
  const gem = worn(casket(game.visit.player).gems)
  // The attributes are remembered from before the wash; dropping must leave them as they were and
  // keeping must change them.
  const { id, mid, equip_gem, suiji } = gem
  const open = async () => {
    await game.open('HeroGemScreen', { mid })
    await game.tap(Tools.get_gem_name(equip_gem), '洗练')
  }
  // Checks that a reload changes nothing. It leaves no view open, which is why open() is called
  // again after it.
  const stays = async () => {
    const seen = kept()
    await game.reload()
    expect(kept()).toEqual(seen)
  }
  await open()
  await game.tap('wash_b', 'back_ui.back_b')
  // Going back is refused while a result is pending, and the reload that follows must still find
  // that result.
  expect(game.page.floats()).toContain('请先处理洗练结果')
  await stays()
  await open()
  await game.tap('drop_b')
  expect(heroes().gem_info[id]).toMatchObject({ suiji, washed: '' })
  await stays()

  await open()
  await game.tap('wash_b')
  await stays()
  await open()
  await game.tap('keep_b')
  expect(game.page.floats()).toContain('洗练完成')
  expect(heroes().gem_info[id]?.suiji).not.toBe(suiji)
  await game.tap('back_ui.back_b')
  expect(game.shown).toEqual(['HeroGemScreen'])
  await stays()
})

test('dropped attributes stay with their gem, though the next one is settled before the answer comes', async () => {
  const game = await enter('old1', {
    prepare: ({ player }) => void Object.assign(bag(player), Object.fromEntries(THINGS.map((id) => [id, 99]))),
  })
  // Maps a gem of quality 5 to its id and others to an empty array, which flatMap drops; the first
  // two ids are used.
  const [one = 0, other = 0] = Object.values(heroes().gem_info).flatMap(({ id, quality }) => (quality === 5 ? id : []))
  for (const gem_id of [one, other]) {
    Tools.cs_data({ t: OZ_NETS.CS_GEM_XL, gem_id })
    await game.settle()
  }
  game.server.faults.add(OZ_NETS.CS_GEM_XLSAVE, 'late')
  // The two requests go out with no settling between them, the first with drop 1 and the second
  // with drop 0. Each answer must therefore be matched to its own gem and not to the last one
  // asked about.
  for (const gem_id of [one, other]) Tools.cs_data({ t: OZ_NETS.CS_GEM_XLSAVE, gem_id, drop: Number(gem_id === one) })
  await game.settle()
  const seen = kept()
  await game.reload()
  expect(kept()).toEqual(seen)
})

test('a gem with a treasure or a further hole goes for no star, and says why', async () => {
  const own = (gems: readonly GemRecord[]) => {
    const gem = worn(gems)
    // The kin are gems of the same kind that nobody wears, the ones that could serve as material
    // for the star.
    return { gem, kin: gems.filter(({ equip_gem, mid }) => equip_gem === gem.equip_gem && !mid) }
  }
  const game = await enter('old1', {
    prepare: ({ player }) => {
      const { kin } = own(casket(player).gems)
      for (const each of kin) each.j_inlay = ['1_50101', 0, 0, 0]
    },
  })
  const { gem, kin } = own(casket(game.visit.player).gems)
  await game.open('HeroGemScreen', { mid: gem.mid })
  await game.tap(Tools.get_gem_name(gem.equip_gem), 'tab_ui > 升星', 'cost_list > 0/1', 'GemSXAlert.paged > 千灯镯')
  expect(game.page.floats().at(-1)).toBe('已镶嵌珍宝的珍品无法作为材料')
  // Changed in the client's records only, after the first refusal, so the same gem is now turned
  // down for its further hole instead.
  for (const { id } of kin) Object.assign(heroes().gem_info[id] ?? {}, { kong_num: 4 })
  await game.tap('GemSXAlert.paged > 千灯镯')
  // The count shows that neither tap chose anything.
  expect([game.page.floats().at(-1), game.text('chosen_t')]).toEqual(['已开孔的珍品无法作为材料', '0/2'])
})

test('where no table tells what the levels of an heirloom take, she is asked, and the server raises it', async () => {
  const LEVEL = 10
  const game = await enter('top1', {
    foreign_tables: true,
    prepare: ({ player }) => {
      // The experience is set to the curve's total for that level, so that level and experience
      // agree before the gem is raised.
      for (const gem of casket(player).gems.filter(is_cs))
        Object.assign(gem, { level: LEVEL, exp: level_curve(gem).total(LEVEL) })
    },
  })
  const gem_info = Object.values(heroes().gem_info).find(is_cs)
  if (!gem_info) throw new Error('She has no heirloom')
  await game.open('GemXQScreen', { gem_info, info: { type: gem_info.type } })
  await game.tap('ok1_b', 'AlertView.ok_b')
  // Asks only for a rise and not for an exact level, as the client has no table here to foretell
  // it.
  expect(heroes().gem_info[gem_info.id]?.level).toBeGreaterThan(LEVEL)
})
