/*
 * Plays the collections through their real views: each test enters as a member, taps texts and
 * parts by name, then checks what is on screen and, for the most part, what the proxies hold.
 * Where a result has to last, the game is reloaded and the same check is made again. Cases that
 * need rows of their own put them in with set_table.
 */
import { expect, test, vi } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { SOUND_TYPE } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { resource } from '#core/tools/exists'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { codex_kind } from '../state/hall/codex'

test('she claims achievements, which make her stronger; all of it is there after a reload', async () => {
  const game = await enter('m1')
  await game.tap('后宫', '藏珍阁', '成就')
  const before = retrv('HeroProxy').teamzl
  await game.tap('一键领取', 'PRewardAlert.ok_b')
  const { achievement_lv, all_achievement } = retrv('CangJingGeProxy')
  const power = retrv('HeroProxy').teamzl
  // The level is not fixed here; the label has to agree with whatever number the proxy holds.
  expect([achievement_lv > 0, power > before, game.text('level_t')]).toEqual([
    true,
    true,
    `成就等级 ${achievement_lv}级`,
  ])
  await game.reload()
  expect(retrv('CangJingGeProxy').all_achievement).toEqual(all_achievement)
  expect(retrv('HeroProxy').teamzl).toBe(power)
})

test('the customs of a nation are new until she has read them', async () => {
  const game = await enter('m1')
  await game.open('CangJingGeScreen', { ctype: 2 })
  // Opening the screen does not put the dot out. It goes once the nation's popup has been opened
  // and closed.
  expect(Tools.get_tishi('palace_cjg_lg')).toBe(1)
  await game.tap('回声国')
  expect([game.sees('第二句话'), game.sees('游历回声国（1/3）后解锁')]).toEqual([true, true])
  await game.tap('CangJingGeLGAlert.close_b')
  expect(Tools.get_tishi('palace_cjg_lg')).toBe(0)
  await game.reload()
  expect(Tools.get_tishi('palace_cjg_lg')).toBe(0)
})

test('a nation without customs of its own counts those of the first, and without these it is not listed', async () => {
  const game = await enter('m1')
  // Taken before the first set_table, because the second call has to filter the full list again.
  const customs = ApiTool.getAPI('TRAVELNATION')
  // Leaves just the customs of the given nations in the table, counts anew and tells whether each
  // of the two nations is listed. The old counts are emptied first, since they came from another
  // table.
  const notes = async (nations: readonly number[]) => {
    set_table(
      'TRAVELNATION',
      customs.filter(({ nation_id }) => nations.includes(nation_id)),
    )
    retrv('CangJingGeProxy').nation_tujian_info = {}
    retrv('CangJingGeProxy').cal_tujian_tishi([codex_kind.nations])
    await game.open('CangJingGeScreen', { ctype: 2 })
    return ['糖国', '回声国'].map((nation) => game.sees(nation))
  }
  expect([await notes([1]), game.sees('0/3')]).toEqual([[true, true], true])
  // 回声国 still has customs of its own. 糖国 has none, and with those of nation 1 gone there is no
  // total to borrow, so it drops out.
  expect(await notes([5])).toEqual([false, true])
})

test('from a book to a portrait: she likes it and says something, and comes back page by page', async () => {
  const game = await enter('m1')
  await game.open('CangJingGeScreen')
  await game.tap('血脉图鉴', '朝晖', '卖花郎', 'like_b', 'like_b')
  const hall = retrv('CangJingGeProxy')
  // The second tap on like_b adds nothing: the count stays at 1 and a message says why.
  expect([hall.target_lihui_userlike, game.page.floats().at(-1)]).toEqual([1, '您已点过赞了'])
  // Tags and a placeholder have to appear exactly as typed, neither rendered nor filled in.
  await game.type('content_et', '<b>好花</b>{0}')
  await game.tap('send_b')
  expect([game.sees('<b>好花</b>{0}'), hall.target_lihui_comment_num]).toEqual([true, 5])
  // Puts the word into MGZ before it is typed. The comment still counts, as the sixth, but the
  // word is not to be seen.
  ApiTool.add_json('笨蛋', 'MGZ')
  await game.type('content_et', '大笨蛋')
  await game.tap('send_b')
  expect([game.text().includes('笨蛋'), hall.target_lihui_comment_num]).toEqual([false, 6])
  await game.tap('back_b')
  expect([game.shown.at(-1), game.sees('卖花郎')]).toEqual(['TuJianMainAlert', true])
  await game.tap('back_b')
  expect(game.sees('流汀')).toBe(true)
  await game.tap('back_b')
  expect(game.shown.at(-1)).toBe('CangJingGeScreen')
})

test('what a hero says can be heard again once it is over', async () => {
  const game = await enter('m1', { answers: { CS_SHICONG_SIYU: { mid: 101, type: '', voices: { 1: 1 } } } })
  set_table('HEROSY', [{ id: 1, hero_id: 101, voice_desc: '昨日', voice_res: 'music4' }])
  // The real function is taken out before the spy replaces it; called through resource inside the
  // mock, it would call itself without end. Keys other than music4_mp3 still get the real answer.
  const { has } = resource
  vi.spyOn(resource, 'has').mockImplementation((key) => key === 'music4_mp3' || has(key))
  Tools.cs_data({ t: OZ_NETS.CS_SHICONG_SIYU, mid: 101, type: '' })
  await game.settle()
  await game.tap('昨日', '昨日')
  // Two taps have to send two notices. The filter keeps sounds of other types out of the count.
  expect(game.page.bodies('PLAY_MUSIC').filter(({ type }) => type === SOUND_TYPE.yuyin)).toHaveLength(2)
})

test('the painting grows until its sand is spent, and stays so', async () => {
  const game = await enter('top1')
  await game.open('CangJingGeScreen', { ctype: 2 })
  // Read before the tap, so the test holds whatever level the member starts from.
  const { dqlv } = retrv('CangJingGeProxy')
  await game.tap('丹青', 'ok_b')
  expect([retrv('CangJingGeProxy').dqlv, game.sees(`${dqlv + 1}级`)]).toEqual([dqlv + 1, true])
  await game.reload()
  expect(retrv('CangJingGeProxy').dqlv).toBe(dqlv + 1)
})

test('what she has dug up stands beside what is still in the ground, and opens on its record', async () => {
  const game = await enter('m1')
  const dug = { act_id: 533, quality: 4, text: '缺的那一块，正好装得下一只猫。' }
  set_table('KAOGUANTIQUETYPE', [
    { ...dug, type: 1, name: '残碗' },
    { ...dug, type: 2, name: '半面镜' },
  ])
  // The higher talent, 95, is the best there is, and her record below equals it, which is why the
  // tile says 最佳. A record of 80 would show the number without that mark.
  set_table('KAOGUANTIQUE', [
    { act_id: 533, type: 1, talent: 80 },
    { act_id: 533, type: 1, talent: 95 },
  ])
  retrv('HeroProxy').antique_data = { 1: { antique_type: 1, max_talent: 95, max_level: 2, total_num: 1 } }
  await game.open('CangJingGeScreen', { ctype: 5 })
  await game.tap('古物')
  expect([game.sees('最佳'), game.sees('95'), game.sees('半面镜')]).toEqual([true, true, true])
  await game.tap('残碗')
  expect(game.text()).toContain('最佳记录 95')
  await game.tap('right_b')
  // 半面镜 is the second of two kinds and so the last: there is a way left but none right.
  expect([game.text().includes('半面镜'), game.sees('right_b'), game.sees('left_b')]).toEqual([true, false, true])
  // Empties both tables, so that these rows do not outlast the test.
  for (const name of ['KAOGUANTIQUETYPE', 'KAOGUANTIQUE'] as const) set_table(name, [])
})
