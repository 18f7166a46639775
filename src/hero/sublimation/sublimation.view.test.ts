/*
 * Plays sublimation against the development server, once through the screen and once by a bare
 * request. Both compare the proxy's records and the bag with what the exchange should leave.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { casket, new_gem } from '#dev/server/gems'

const JADE = 47004
const WINGS = 40505
const BETTER = 40506
const gems = () => Object.values(retrv('HeroProxy').gem_info)

test('a jade turns wings at their top into better ones; worn ones are taken off first', async () => {
  const game = await enter('old1', {
    prepare: ({ player }) => {
      // The worn wings are raised to star 7 and level 70 before she enters, so that the jade
      // accepts them.
      const worn = casket(player).gems.find(({ mid, equip_gem }) => mid && equip_gem === WINGS)
      Object.assign(worn ?? {}, { star: 7, level: 70 })
    },
  })
  const before = gems().length
  const worn = gems().find(({ mid, equip_gem }) => mid && equip_gem === WINGS)
  await game.open('GemSHMainScreen')
  // The first `ok_b` confirms the jade; the second tries to start with no gem chosen and only
  // earns the hint.
  await game.tap('panel_g > 凝霞玉', 'ok_b', 'ok_b')
  expect(game.page.floats()).toContain('请先放入所有材料珍品')
  // Which wings may come of it depends on hers.
  expect(game.sees('preview_g')).toBe(false)
  // The alert agrees to take the wings off. The preview then shows that they were chosen by
  // themselves once the answer came.
  await game.tap('panel_g > 凤尾翼', 'AlertView.ok_b')
  expect(game.sees('preview_g')).toBe(true)
  await game.tap('ok_b', 'AlertView.ok_b')
  await game.settle(6000)

  // One gem went and one came, so the count is unchanged, while the jade is used up.
  expect([gems().length, get_item_num(JADE)]).toEqual([before, 0])
  expect(gems().some(({ id }) => id === worn?.id)).toBe(false)
  expect(gems().some(({ equip_gem, star }) => equip_gem === BETTER && star === 1)).toBe(true)
  expect(Object.values(retrv('HeroProxy').inlay_zhenbao_info).some(({ gem_id }) => gem_id === worn?.id)).toBe(false)
  // The copy is what the client worked out from the answers; after a reload the records must come
  // out the same.
  const seen = structuredClone(retrv('HeroProxy').gem_info)
  await game.reload()
  expect(retrv('HeroProxy').gem_info).toEqual(seen)
})

test('the better gem is shown at once when she has left the scene before the answer', async () => {
  const game = await enter('old1', {
    prepare: ({ player }) => void new_gem(player, WINGS, { star: 7, level: 70 }),
  })
  const grown = gems().find(({ mid, equip_gem, level }) => !mid && equip_gem === WINGS && level === 70)
  // Sent without opening the screen, so no animation stands between the answer and the reward.
  Tools.cs_data({ t: OZ_NETS.CS_GEM_SH, by_id: JADE, gem_arr: JSON.stringify([grown?.id]) })
  await game.settle()
  expect([game.shown.at(-1), get_item_num(JADE)]).toEqual(['PRewardAlert', 0])
})
