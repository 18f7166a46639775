/*
 * Plays composing, copying and infusing through the screens and checks the stock after each step.
 * The first two tests also reload the game and compare snapshots, which shows that the results
 * were stored and not just displayed. The third sends requests directly, past the checks of the
 * screens, and then tests when a choice lapses. The last covers a material that is shown but
 * refused.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { casket, MIXABLE, new_gem } from '#dev/server/gems'
import { bag } from '#dev/server/handlers/bag'
import type { GemRecord } from '#hero/state/gems/record'

const BOOK = 47005
const MODEL = 10845
const DUST = 1035
const PEARL_BOOK = 9069
const BANGLE = 40105
const OTHER = 40115
const BETTER = 40106
/**
 * Fetched on each call, so that no test holds on to a proxy across a reload.
 */
const heroes = () => retrv('HeroProxy')
const is_mixable = ({ star, level }: GemRecord): boolean => star === MIXABLE.star && level === MIXABLE.level
const gems = (equip_gem: number) => heroes().get_gem_by_info({ equip_gem })
/**
 * Cloned, because the live records would change along with the game and the comparison would then
 * prove nothing.
 */
const kept = () =>
  structuredClone({
    gems: heroes().gem_info,
    treasures: heroes().zhenbao_info,
    things: [BOOK, MODEL, DUST, PEARL_BOOK].map((id) => get_item_num(id)),
    silver: get_item_num(0, itemtype.YINBI),
  })

test('grown gems become a better one, which takes over from one of them; a better one can be copied', async () => {
  const game = await enter('top1')
  const before = { better: gems(BETTER).length, book: get_item_num(BOOK), model: get_item_num(MODEL) }
  const worn = gems(BANGLE).find((gem) => gem.mid && is_mixable(gem))
  await game.open('HeroTrainScreen')
  // No slot is filled yet, so ok_b must answer with the text that asks for all materials.
  await game.tap('宝石', '合成', 'mode_tab > 珍品', 'ok_b')
  expect(game.page.floats()).toContain('请选满所需的材料珍品')

  // A filled slot reads 1/1, so the same label finds the next empty one each time.
  await game.tap('slot_g > 消耗 0/1', 'pick_b', 'GemMixSelect.close_b')
  // A hero wears the second bangle: it is taken off first.
  await game.tap('slot_g > 消耗 0/1', 'pick_b', 'AlertView.ok_b', 'GemMixSelect.close_b')
  // Also fails if no worn gem was found, which the later check for undefined would let pass.
  expect(worn && heroes().gem_info[worn.id]?.mid).toBe(0)
  await game.tap('slot_g > 消耗 0/1', 'pick_b', 'GemMixSelect.close_b', 'ok_b', 'GemMixRES.ok_b')
  // Leaves time for the animation, as the award is announced only after it.
  await game.settle(6000)
  expect(worn && heroes().gem_info[worn.id]).toBeUndefined()
  expect([gems(BETTER).length, get_item_num(BOOK)]).toEqual([before.better + 1, before.book - 1])
  // The highest id is taken as the newest gem.
  const made = (): GemRecord => gems(BETTER).reduce((last, gem) => (gem.id > last.id ? gem : last))
  expect(made()).toMatchObject(MIXABLE)

  await game.tap('PRewardAlert.ok_b', 'mode_tab > 复刻', 'ok_b', 'GemCSCopyAlert.ok_b', 'GemCSCopySuccAlert.ok_b')
  // One was composed and one copied, hence 2 more than at the start; the copy cost 60 of the
  // model.
  expect([gems(BETTER).length, get_item_num(MODEL)]).toEqual([before.better + 2, before.model - 60])
  expect(made()).toMatchObject({ ...MIXABLE, talent_star: 0, refine_level: 20, stamp_level: 10 })

  const seen = kept()
  await game.reload()
  expect(kept()).toEqual(seen)
})

test('treasures are composed, all at once too, and infused with dust', async () => {
  // Enough dust for one infusion at 200 but not for two.
  const game = await enter('old1', { prepare: ({ player }) => void Object.assign(bag(player), { [DUST]: 250 }) })
  const count = (...kinds: number[]) => kinds.map((kind) => heroes().count_zhenbao(kind))
  await game.open('GemMixScreen')
  expect(count(50102, 50202, 50501)).toEqual([10, 10, 4])
  await game.tap('ok_b')
  await game.settle(6000)
  // One composing takes two of each material and yields one treasure.
  expect(count(50102, 50202, 50501)).toEqual([8, 8, 5])
  await game.tap('PRewardAlert.ok_b', '一键合成', 'ZhenBaoYJRHALert.ok_b')
  await game.settle(6000)
  // The remaining 8 of each allow 8 / 2 = 4 more, so 5 becomes 9.
  expect(count(50102, 50202, 50501)).toEqual([0, 0, 9])

  // A pearl of the second quality leaves 200 dust, and takes as much.
  await game.tap(
    'PRewardAlert.ok_b',
    'mode_tab > 附神',
    'type_list > 天晴珠',
    'from_g',
    'GemFSSelectAlert.pick_b',
    'fs_b',
  )
  // One pearl of the first quality turns into one of the second, and 250 - 200 = 50 dust is left.
  expect([...count(50501, 50502), get_item_num(DUST)]).toEqual([8, 1, 50])
  // 50 dust is too little for another infusion.
  await game.tap('fs_b')
  expect(game.page.floats()).toContain('道具不足')
  const seen = kept()
  await game.reload()
  expect(kept()).toEqual(seen)
})

test('what is worn, inlaid, not grown enough or gone is no material', async () => {
  const game = await enter('top1', {
    prepare: ({ player }) => {
      for (const kind of [BANGLE, BANGLE, OTHER, OTHER]) new_gem(player, kind, MIXABLE)
    },
  })
  const before = gems(BETTER).length
  const grown = (kind: number) => gems(kind).filter((gem) => !gem.mid && is_mixable(gem))
  const [first, second, third] = grown(BANGLE)
  const [last] = grown(OTHER)
  const worn = gems(BANGLE).find((gem) => gem.mid && is_mixable(gem))
  const young = gems(BANGLE).find(({ level }) => level === 1)
  const stored = casket(game.visit.player).gems.find(({ id }) => id === third?.id)
  // Inlaid directly in the casket of the dev server, so the third gem serves as the inlaid one
  // below.
  if (stored) stored.j_inlay = ['1_50101', 0, 0, 0]
  // Returns how many were made since the start, not by this request alone, so each 0 also confirms
  // the requests before it.
  const ask = async (...ids: (number | undefined)[]) => {
    Tools.cs_data({ t: OZ_NETS.CS_GEMCS_HC, gem_str: ids.join('|'), extend_id: first?.id ?? 0, g_id: BETTER })
    await game.settle()
    return gems(BETTER).length - before
  }
  // In order: worn, not grown enough, inlaid, unknown, and the first and the last gem given twice.
  // Each takes the middle place between two good ones, so it alone can be the reason for the
  // refusal.
  const bad = [worn?.id, young?.id, third?.id, 999_999, first?.id, last?.id]
  for (const id of bad) expect(await ask(first?.id, id, last?.id)).toBe(0)
  // Two gems are too few for three slots. The full set succeeds after that, so the refusals used
  // nothing up.
  expect(await ask(first?.id, second?.id)).toBe(0)
  expect(await ask(first?.id, second?.id, last?.id)).toBe(1)

  // A choice ends when the gem changes in any way.
  const [free] = grown(OTHER)
  if (!free) throw new Error('There is no gem left')
  const chosen = () => Object.values(heroes().get_craft_select(1))
  // Slot 3 of recipe 1, counted from 1.
  heroes().choose_material(1, 3, free.id)
  expect(chosen()).toEqual([free.id])
  free.j_inlay = ['1_50101', 0, 0, 0]
  expect(chosen()).toEqual([])
  free.j_inlay = [0, 0, 0, 0]
  // Worn and taken off again, the gem is as free as before, yet the choice must not come back.
  heroes().wear_gem(free.id, heroes().hero_arr[0]?.mid ?? 0)
  heroes().wear_gem(free.id, 0)
  expect(chosen()).toEqual([])
})

test('a grown gem that holds a treasure is shown as a material, and why it is none', async () => {
  const game = await enter('top1', {
    prepare: ({ player }) => {
      // Every bangle gets a treasure, so no free one can be offered first in its place.
      for (const gem of casket(player).gems) if (gem.equip_gem === BANGLE) gem.j_inlay = ['1_50101', 0, 0, 0]
    },
  })
  await game.open('GemMixScreen')
  await game.tap('mode_tab > 珍品', 'slot_g > 消耗 0/1', 'pick_b')
  // The popup opens and lists the gem, but pick_b answers with the reason and the choice stays
  // empty.
  expect([game.page.floats().at(-1), heroes().get_craft_select(1)]).toEqual(['已镶嵌珍宝的珍品无法作为材料', {}])
})
