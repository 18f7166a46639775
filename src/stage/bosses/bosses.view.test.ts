/*
 * Plays through the reading room as different players and checks both what the screen shows and
 * what WSFProxy holds. Some tests use the development server's own answers; others replace single
 * answers to reach states such as a refusal or an empty reply. Taps run in order and build on one
 * another, so a step moved or left out changes what the later checks see.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'
import { arena_act } from '#pvp/state/arena_acts'
import { VICTORIES_TOLD } from '../state/bosses/boss_rules'
import { BOSS_CONTEST } from '../state/bosses/contest_rules'

const bosses = () => retrv('WSFProxy')

test('she answers a question, fells a boss and sweeps it; all of it is there after a reload', async () => {
  const game = await enter('old1')
  // Read before the first answer, to show that the gains start out empty.
  const power = bosses().quiz_gains
  await game.tap('京城', 'pssbwsfang', '应答')
  // The question is kept before answering, because the proxy has moved on to the next one by the
  // time the texts are compared.
  const { question } = bosses().wsf_info.quiz
  await game.tap('WSFDati.first_b', 'AlertView.ok_b')
  expect([bosses().wsf_info.quiz.answered_num, game.text('guess_t') === question?.guess, power]).toEqual([1, false, {}])
  await game.tap('WSFDati.close_b', '首领')
  expect(game.text()).toContain('神威：对一名敌人造成重击')
  await game.tap('WSFScreen.fight_b')
  await fight(game, 'ActyJMWJQueenAlert > 挑战')
  // One victory leaves the boss 2 lives. The sweep below takes both, so the next try to fight is
  // refused with a message.
  expect([bosses().lives_of(1), bosses().get_boss_num(), bosses().wsf_info.felled]).toEqual([2, 1, [1]])
  await game.tap('扫荡', 'JJCKuaFu4SDPreAlert.many_b', 'JJCKuaFu4KSRESAlert.ok_b', 'WSFScreen.fight_b')
  expect([bosses().lives_of(1), game.page.floats().at(-1)]).toEqual([0, Lang.wsf15])
  // Taken just before the reload and compared as a whole, so any part of the state that is not
  // kept makes the test fail.
  const last = bosses().wsf_info
  await game.reload()
  expect(bosses().wsf_info).toEqual(last)
})

test('before the server has told of the bosses nothing stands where one is fought', async () => {
  // An empty answer stands for a server that has told nothing: the tab is there, but no fight
  // button.
  const game = await enter('old1', { answers: { CS_WSF_MAIN: {} } })
  await game.open('WSFScreen')
  expect([game.sees('首领'), game.sees('fight_b')]).toEqual([true, false])
})

test('the contest gives fights each day, and its talents are paid with points', async () => {
  const game = await enter('act525')
  await game.open('WSFScreen')
  await game.tap('WSFDati.close_b', Lang.wsf42[1], 'WSFWDUI.fight_b')
  // With no fights left, the tap on the fight button claims first, which is why 3 are claimed and
  // 3 are still left before the battle begins.
  expect(bosses().qs_info).toMatchObject({ claimed: 3, left: 3 })
  await fight(game, 'ActyJMWJQueenAlert > 挑战')
  const { max_damage } = bosses().qs_info
  await game.tap('一键挑战', Lang.kfjjc507[2], 'JJCKuaFuSLYJ2Alert', 'JJCKuaFuSLYJ2Alert.ok_b', '天赋')
  expect([max_damage > 0, bosses().qs_info.left]).toEqual([true, 0])
  // The talent popup gives a reason for refusal only when no points are left, so this message
  // shows that there are none to spend.
  await game.tap('JHTChaSkillRender.up_b')
  expect(game.page.floats().at(-1)).toBe(Lang.boss_no_talents)
})

test('whoever has fought all that she has claimed claims more, and hears when there is nothing left', async () => {
  // All 6 fights are used, so none are left, while 5 - 1 = 4 talent points can still be spent.
  const personData = { challenge_num: 6, use_num: 6, max_damage: 900, talent_num: 5, use_talent_num: 1 }
  const standing = { state: 0, personData, war_list: [], skillData: [] }
  const answers = { CS_WSF_QS_MAIN: standing, CS_WSF_QS_LQ: { state: 4 }, CS_WSF_QS_SKILLUP: { state: 0 } }
  const game = await enter('act525', { answers })
  await game.open('WSFScreen')
  await game.tap('WSFDati.close_b', Lang.wsf42[1], '一键挑战', 'JJCKuaFuSLYJAlert.one_b')
  expect(game.page.floats().at(-1)).toBe(Lang.wsf58[3])
  await game.tap('WSFWDUI.fight_b')
  expect(game.page.floats().at(-1)).toBe(Lang.wsf56[4])
  // Now the claim succeeds and adds 2: 6 + 2 given less 6 used leaves 2, and the battle's popup
  // opens from the same tap.
  game.server.by_hand({ CS_WSF_QS_LQ: { state: 0, add_num: 2 } })
  await game.tap('WSFWDUI.fight_b')
  expect([game.shown.at(-1), bosses().qs_info.left]).toEqual(['ActyJMWJQueenAlert', 2])
  // What a talent has cost is told with how she stands.
  const skillData = [{ skill_type: 1, num: 1 }]
  // The answer to raising a talent holds only a state, so the new cost and level must come from
  // the main message, changed here before the tap.
  game.server.by_hand({ CS_WSF_QS_MAIN: { ...standing, personData: { ...personData, use_talent_num: 4 }, skillData } })
  await game.tap('ActyJMWJQueenAlert.close_b', '天赋', 'JHTChaSkillRender.up_b')
  expect(bosses().qs_info).toMatchObject({ use_talent_num: 4, skills: { 1: 1 } })
})

test('between two seasons one of the best of the last one gets a heart a day, for each season', async () => {
  const game = await enter('act273-525_soon')
  // Both halls are run through the same steps. Each counts its own likes by activity, so a like
  // given in the first must not use up the one in the second.
  for (const [scene, tab, hall, act] of [
    ['WSFScreen', Lang.wsf42[1], 'WSFMRTUI', BOSS_CONTEST],
    ['XBSScreen', '考核', 'XBSKFKHMRTUI', arena_act.patrols],
  ] as const) {
    const likes = () => Number(retrv('UnionProxy').fame_of(act).entries[0]?.like_num)
    await game.open(scene)
    // The reading room may open the quiz on entry, which would lie over the tab to be tapped.
    Tools.close_pop('WSFDati')
    await game.tap(tab)
    const before = likes()
    // Two taps, yet the count may rise by only one.
    await game.tap(`${hall}.likes`, `${hall}.likes`)
    expect(likes()).toBe(before + 1)
  }
})

test('on a server of another hand she goes on with the quiz, sees how the bosses stand, fells one, is refused, and goes on', async () => {
  const raids = [
    { stage: 1, res_num: 2, cold_time: 0 },
    { stage: 2, res_num: 0, cold_time: 600 },
  ]
  // Four questions are answered, so the open one has the key 5. Its third choice is right and
  // brings buff 1, which turns the gains from [3] into [3, 1].
  const quiz = { type: 1, answered_num: 4, buff_add: [3] }
  const last = { guess: '今日几问？', choose1: '三', choose2: '四', choose3: '五', choose4: '六', answer: 3, buff: 1 }
  const refused = { state: 7 }
  const fallen = { state: 9, is_kill: 1, item_num: 13, talentNum: 0, gh_name: '' }
  const game = await enter('old1', {
    answers: {
      CS_WSF_MAIN: {
        stage: 1,
        data: raids,
        has_pass: {},
        totalAwakeStar: {},
        guessData: quiz,
        today_num: 1,
        week_num: 4,
      },
      CS_WSF_XUANZE: { guessData: quiz, questions: { 5: last } },
      CS_WSF_DATI: { state: 4, answer: 3, u_answer: 3 },
      // A function, because the answer has to repeat the stage and type that were asked for.
      CS_WSF_FRESH: ({ stage, type }) => ({ stage, type, data: raids, has_pass: { stage }, totalAwakeStar: {} }),
      CS_WSF_BATTLE: fallen,
      CS_WSF_QS_MAIN: { state: 1 },
      CS_WSF_YJSD: { state: 0, battle_num: 1, is_kill: 1, item_num: 13, totalTalentNum: 0, gh_name: '' },
    },
  })
  await game.tap('京城', 'pssbwsfang', 'WSFDati > 五', 'AlertView.ok_b', 'WSFDati.close_b')
  expect(bosses().wsf_info.quiz).toMatchObject({ answered_num: 5, buff_add: [3, 1] })
  expect([bosses().lives_of(1), bosses().lives_of(2), game.text()]).toEqual([2, 0, expect.stringContaining('4')])
  await game.tap('WSFScreen.fight_b')
  await fight(game, 'ActyJMWJQueenAlert > 挑战')
  // The day began with 1 victory, and this one makes 2.
  expect([bosses().wsf_info.today_num, game.shown]).toEqual([2, ['WSFScreen']])

  // From here on battles are refused. The refusal must bring her back to the reading room and
  // leave the day's count alone, so the sweep after it makes 2 + 1 = 3.
  game.server.by_hand({ CS_WSF_BATTLE: refused })
  await game.tap('WSFScreen.fight_b', 'ActyJMWJQueenAlert > 挑战')
  await game.settle(60_000)
  expect([game.page.floats().at(-1), game.shown]).toEqual([Lang.uniontrail29, ['WSFScreen']])
  await game.tap('扫荡', 'JJCKuaFu4SDPreAlert.many_b', 'JJCKuaFu4KSRESAlert.ok_b')
  expect(bosses().wsf_info.today_num).toBe(3)

  const content = [{ Hurt: 1, UserName: '听雨轩|阿月' }]
  retrv('ChatProxy').get_nshou_msg({ action: '', act_id: VICTORIES_TOLD, content })
  // The line passes over the screen after a while, so the test looks every 500 ms, at most 60
  // times, which is 30 seconds.
  for (let turn = 0; turn < 60 && !game.text().includes('阿月'); turn++) await game.pass(500)
  expect(game.text()).toContain('听雨轩的阿月成功')

  // The contest's refusal must not show before its tab is chosen, as only turning to it asks for
  // the standing.
  expect(game.page.floats()).not.toContain(Lang.wsf02)
  await game.tap(Lang.wsf42[1])
  expect(game.page.floats()).toContain(Lang.wsf02)
})
