/*
 * Plays the hall and the consort's screen by taps in a simulated game, then checks what is shown,
 * what was sent to the server and what survives a reload. Most tests begin with `with_her`, which
 * prepares a favourite and opens her card; the others enter by themselves because they need a
 * crowd, a beginner or the hall alone. Expected values are read from `PalaceProxy` through small
 * helpers, so screen and state are compared with each other.
 */
import { expect, test, vi } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { fz_zt, scdj } from '#core/names/palace'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { FIRST_CARD, with_crowd, with_favourite } from '#dev/palace/hall'
import { bag } from '#dev/server/handlers/bag'
import type { ConsortRecord } from '../state/records'
import type { YXDianScreen } from './YXDianScreen'

/**
 * Spread in front of further taps, so that tests reach the hall by the same steps as a player.
 */
const TO_HALL = ['后宫', 'pssbyxd']
/**
 * A function rather than a constant: it looks the proxy up at each call, so no test keeps one from
 * before a reload.
 */
const palace = () => retrv('PalaceProxy')
/**
 * She is known by a `meili` of 200 and nothing else, so fields passed to `with_her` must leave
 * that value alone.
 */
const favourite = () => Object.values(palace().mn_d).find(({ meili }) => meili === 200)

async function with_her(fields?: Parameters<typeof with_favourite>[0]) {
  const game = await enter('top1', { prepare: with_favourite(fields) })
  await game.tap(...TO_HALL, FIRST_CARD)
  return game
}

// Index 19 is tapped on the first page, and `mn_list.20` then picks the 21st consort. Going back
// must open page 2, where she stands, although the hall was left from page 1.
test('the way back leads to the page of the last head; from the grounds the hall starts at the first', async () => {
  const game = await enter('m1', { prepare: with_crowd })
  await game.tap(...TO_HALL, 'cards.paged.list.19', 'mn_list.20')
  expect(palace().curr_mn).toBe(palace().mn_arr[20]?.id)
  await game.tap('back_ui.back_b')
  expect([game.shown.at(-1), palace().shiqin_page]).toEqual(['YXDianScreen', 2])
  await game.tap('cards.paged.list.10')
  expect(game.text('mn_list')).toContain(palace().get_curr_mn()?.name)
  // Two steps back reach the grounds. The hall is then no longer entered from YXDQueen, so the
  // stored page is ignored.
  await game.tap('back_ui.back_b', 'back_ui.back_b', 'pssbyxd')
  expect(palace().shiqin_page).toBe(1)
})

test('viewing hides all but the figure, and a tap brings it back', async () => {
  const game = await with_her()
  await game.tap('观赏')
  expect([game.sees('赏赐'), game.sees('出身')]).toEqual([false, false])
  await game.tap('top_rect')
  expect([game.sees('赏赐'), game.sees('出身')]).toEqual([true, true])
})

test('a filter ends with the hall; seats and the switch are kept', async () => {
  const game = await enter('top1')
  await game.tap(...TO_HALL)
  // Taken before the filter is set, so `now` is the full number and `max` the seats before one
  // more is bought.
  const { now, max } = palace().check_hougong_num()
  await game.tap('筛选', '流汀', 'ShaiXuanAlert.ok_b')
  expect(palace().mn_arr.length).toBeLessThan(now)
  await game.tap('怀孕：开', 'xiwei_b', 'AlertView.ok_b', 'back_ui.back_b')
  // Leaving the hall clears the filter, while the seat and the switch are checked after a reload,
  // which shows that the server has kept them.
  expect(palace().sxuan_data).toBe(null)
  await game.reload()
  await game.tap(...TO_HALL)
  expect([game.sees('怀孕：关'), game.text('xiwei_t')]).toEqual([true, `${now}/${max + 1}`])
})

// Starting at 96, one tea by itself and then the greatest number allowed, 3, bring her to the cap
// of 100. That is 4 from the bag, hence `had - 4`.
test('tea is given once, then as much as she can take, and both are still there after a reload', async () => {
  const game = await with_her(() => ({ daoju2: 96 }))
  const had = Tools.get_item_num(scdj.jxyu)
  await game.tap('shangci_b', '精细雨前茶 > 赠予', 'AlertView.ok_b')
  expect(game.shown.at(-1)).toBe('AVGView')
  Tools.close_pop('AVGView')
  await game.tap('精细雨前茶 > 多次赠予', 'AlertView.ok_b', '最大', 'PackUseItemView.ok_b')
  Tools.close_pop('AVGView')
  // At 100 a further tea is turned down with a message, and the counts below show that none was
  // used.
  await game.tap('精细雨前茶 > 赠予')
  expect(game.page.floats()).toContain('该道具的使用效果已达上限')
  expect([Tools.get_item_num(scdj.jxyu), game.sees('×100')]).toEqual([had - 4, true])
  await game.reload()
  expect([favourite()?.daoju2, Tools.get_item_num(scdj.jxyu)]).toEqual([100, had - 4])
})

test('an ill consort takes no gift and is not summoned, until medicine has cured her', async () => {
  const game = await with_her(() => ({ status: fz_zt.zdu, ill_value: 30 }))
  await game.tap('shangci_b', '探望')
  expect(game.page.floats()).toContain('该侍君患病中，请先医治')
  // The visit itself did open its talk, but no summons reached the server: she was refused before
  // anything was sent.
  expect([game.shown.at(-1), game.page.sent(OZ_NETS.CS_YXD_SHIQIN)]).toEqual(['AVGView', []])
  Tools.close_pop('AVGView')
  await game.tap('医治')
  // Each dose takes off up to 20: 30 becomes 10, and the second stops at 0 instead of going below.
  for (const left of [10, 0]) {
    await game.tap('姜枣汤 > 赠予', 'AlertView.ok_b')
    expect(favourite()?.ill_value).toBe(left)
    Tools.close_pop('AVGView')
    await game.settle()
  }
  expect([game.shown.at(-1), game.sees('十连召见')]).toEqual(['YXDQueen', true])
  await game.reload()
  expect(favourite()?.status).toBe(fz_zt.well)
})

test('the server refuses what the list would not offer, and takes nothing for it', async () => {
  const game = await with_her(() => ({ daoju2: 99 }))
  // Copied, because the same bag object is read again at the end; without the copy it would be
  // compared with itself.
  const before = { ...bag(game.visit.player) }
  // With `daoju2` at 99, two teas would pass the cap of 100. The others try a negative number and
  // two different item ids.
  const refused = [
    { item_id: scdj.jxyu, num: 2 },
    { item_id: scdj.jxyu, num: -1 },
    { item_id: 78_100, num: 1 },
    { item_id: 901, num: 1 },
  ]
  for (const gift of refused) {
    // Sent directly, past the screen, whose list would not let these gifts be chosen.
    Tools.cs_data({ t: OZ_NETS.CS_FZ_SCDJ, id: favourite()?.id ?? 0, zinv_id: 0, ...gift })
    await game.pass(3000)
  }
  // Shows that all four requests really went out; otherwise the unchanged bag below would prove
  // nothing.
  expect(game.page.sent(OZ_NETS.CS_FZ_SCDJ)).toHaveLength(refused.length)
  expect([bag(game.visit.player), favourite()?.daoju2]).toEqual([before, 99])
})

test('a new portrait leaves her the same consort, with her link', async () => {
  await with_her(() => ({ is_associated: [128, 1] }))
  const her = favourite()
  Tools.fresh_view({ lyqnb: '21102' }, 'YXDQueen')
  // `toBe` asks for the very same object: the record has to be updated in place, so that
  // references held elsewhere stay valid.
  expect(favourite()).toBe(her)
  expect(her).toMatchObject({ avatar: '21102', is_associated: [128, 1] })
})

test('a beginner has no switch and cannot summon; an empty hall says why it is empty', async () => {
  const game = await enter('m1', { prepare: with_favourite(() => ({ status: fz_zt.zdu, ill_value: 30 })) })
  // Level 44 is one short of the 45 at which the switch appears.
  Object.assign(retrv('GameProxy'), { user_lv: 44, normal_fb_stage: 11 })
  await game.tap(...TO_HALL)
  expect(game.sees('怀孕')).toBe(false)
  await game.tap(FIRST_CARD, 'fpaiz_b')
  expect([game.page.floats().at(-1), game.shown]).toEqual([Lang.yxd05, ['YXDQueen']])
  expect(['yjzj_b', 'yjzj2_b', 'pyang_b'].map((part) => game.sees(part))).toEqual([false, false, true])
  await game.tap('back_ui.back_b')
  // No consort reaches 99, so the filter leaves nothing and the hall names the filter as the
  // reason.
  game.part<YXDianScreen>('YXDianScreen').fresh_sx({ cultural: 99 })
  await game.settle()
  expect(game.sees('没有符合条件的侍君')).toBe(true)
  // The palace is changed by hand, and the way back then drops the filter. The second empty hall
  // must therefore name the palace instead.
  palace().palace_id = 1
  await game.tap('back_ui.back_b')
  await game.open('YXDianScreen', { P_NAME: 'MainScreen' })
  expect(game.sees('长乐宫中暂无侍君')).toBe(true)
  await game.tap('back_ui.back_b')
  expect(game.shown).toEqual(['MainScreen'])
})

test('her facts lead to the tips of line and skill, to her name, and to her profile', async () => {
  const game = await with_her(() => ({ skill: [3], skill_level: [2] }))
  expect(game.text('mn_num')).toContain(String(palace().mn_arr.length))
  // An entry without a second value expects that a tap shows no tip at all. The spy is made anew
  // in each round, so calls from earlier parts are not counted.
  for (const [part, tip] of [['jneng2_t'], ['jneng1_t', 'znskill'], ['info_list.3', 'blood']] as const) {
    const shown = vi.spyOn(Tools, 'show_tip').mockImplementation(() => {})
    await game.tap(part)
    // `Object(data)` turns missing data into an empty object, so reading `type` gives undefined
    // instead of throwing.
    expect(shown.mock.calls.map(([, data]) => Object(data).type)).toEqual(tip ? [tip] : [])
    shown.mockRestore()
  }
  for (const [part, view] of [
    ['info_list.1', 'CiziPop'],
    ['xq_p', 'HzsZNSkillView'],
    ['houdai_b', 'HzCFXQAlert'],
  ] as const) {
    await game.tap(part)
    expect(game.shown.at(-1)).toBe(view)
    Tools.close_pop(view)
    await game.settle()
  }
})

test('her descendants are all the children that she has, also those who live elsewhere', async () => {
  const game = await enter('m1')
  // She is looked up by her `mid` of 201, but the proxy is set by record id, and null stands for a
  // consort not found.
  palace().set_curr_mn(palace().get_curr_mn_bymid(201)?.id ?? null)
  await game.open('YXDQueen')
  await game.tap('houdai_b')
  expect(game.text('HzCFXQAlert')).toContain('远山')
})

// Runs twice: first with lists that are cut-off JSON and with unknown table keys, then with a
// skill that has no entry and fewer levels than skills. Both rounds open the same popups and end
// at the blood view in the hall.
test('of a record with broken lists, an unknown portrait, rank and skill she sees what there is', async () => {
  // The cast is needed because these fields hold raw strings where the record type expects parsed
  // values.
  const broken = { skill: '[3,', is_associated: '{', new_favorite: '[' } as unknown as Partial<ConsortRecord>
  const unknown = { avatar: '99999', daishu: '99_9', weifen: 77, xingge: '99', chushen: '' }
  const untaught = { skill: [9999, 3], skill_level: [1] }
  for (const fields of [{ ...broken, ...unknown }, untaught]) {
    const game = await with_her(() => fields)
    expect(game.text('info_list')).toContain('200')
    await game.tap('xq_p', 'HzsZNSkillView.close_b', 'pyang_b', 'back_b', 'jiban_b', 'back_b')
    await game.tap('back_ui.back_b', '查看血脉')
    expect(game.text('cards.paged.list.0')).toContain('闻人望舒')
  }
})
