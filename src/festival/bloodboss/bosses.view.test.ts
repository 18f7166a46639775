/*
 * Plays through boss fights and rankings as a member would, by taps on a simulated game, and
 * checks both what is shown and what the proxies hold. Several tests reload or reopen a view to
 * tell what was kept from what was merely on the screen. Others hold an answer back or ask for it
 * out of turn, since a late reply must not end up under the wrong boss or activity.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_NOTICE } from '#core/names/notices'
import { http } from '#core/net/http'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'
import type { Game } from '#dev/member/Game'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { clock } from '#engine/clock'
import { ranking_request } from '../state/blood/lines'
import { POINTS } from '../state/bloodgoods/ranks'

const TICKET = 90_100
const prepare = (visit: Visit) => {
  give(visit, item(TICKET, 3))
}
const TOKEN = 90_000
/**
 * Needed on a first visit alone: after a reload the same way is walked without it.
 */
const skip_story = ['AVGView > 跳过', 'PRewardAlert.ok_b']

/** Is the tide still to be heard? */
const tide = ({ page }: Game): boolean => {
  // Keeps the notices that stop effects and those about this one sound. If the last of them is a
  // start, the sound still runs; if there are none, the answer is false.
  const told = page.heard.filter(({ name, body }) =>
    name === OZ_NOTICE.CLOSE_MUSIC ? body === 'ef' : (body as { name?: string } | undefined)?.name === 'hxlj',
  )
  return told.at(-1)?.name === OZ_NOTICE.PLAY_MUSIC
}

test('she fights the boss of the hour, which takes a ticket and brings points and a place', async () => {
  const game = await enter('act89_h12', { prepare })
  await game.tap('更多', '活动', '限时', '潮来有信', ...skip_story, '首领')
  expect(game.shown).toEqual(['Acty89FubenScreen'])
  await game.tap('挑战')
  await fight(game, 'ActyJMWJQueenAlert > 挑战')
  expect(tide(game)).toBe(true)
  const { point } = retrv('Acty75Proxy').acty_of(89)
  // Three tickets less the one for the fight leave 2, and one fight is counted.
  expect([get_item_num(TICKET), retrv('Acty75Proxy').dungeons.get(89)?.num, point > 0]).toEqual([2, 1, true])
  // After the reload the screen has to show the same 2 from a fresh answer.
  await game.reload()
  await game.tap('更多', '活动', '限时', '潮来有信', '首领')
  expect(game.text()).toContain('剩余次数：2')
  await game.tap('排行', '首领')
  expect(game.text('Acty82RankAlert')).not.toContain('未上榜')
  await game.open('MainScreen')
  // The sound belongs to the boss screen and has to stop once the main screen is opened.
  expect(tide(game)).toBe(false)
})

test('without a ticket a challenge leads to the shop that sells them, and from there back', async () => {
  const game = await enter('act89_h12')
  await game.tap('更多', '活动', '限时', '潮来有信', ...skip_story, '首领', '挑战')
  expect([game.page.floats().at(-1), game.shown]).toEqual(['挑战道具不足', ['Acty77ShopScreen']])
  // A function, as it is asked twice, of two different tabs.
  const sold = () => game.sees(Tools.get_item_name(4, TICKET))
  expect(sold()).toBe(true)
  await game.tap('back_ui')
  expect(game.shown).toEqual(['Acty89FubenScreen'])
  // Tab 1 is the second shelf, which does not sell the ticket; so the challenge above must have
  // opened the first.
  await game.open('Acty77ShopScreen', { act_id: 89, tab: 1 })
  expect(sold()).toBe(false)
})

test('what she draws brings her a place in the ranking of a festival, which is still hers when she comes again', async () => {
  const game = await enter('act72', { prepare: (visit) => give(visit, item(TOKEN, 100)) })
  const way = ['更多', '活动', '限时', '初见那日']
  await game.tap(...way, '排行')
  expect(game.text('MsjPhAlert.own')).toContain('未上榜')
  await game.tap('MsjPhAlert.close_b', '百次')
  await game.settle(8000)
  await game.tap('XXiuHeroAlert > 知道了', 'XXiuResAlert > 知道了', '排行')
  // The whole text of her own place is kept, so that after the reload both score and rank are
  // compared.
  const place = game.text('MsjPhAlert.own')
  expect(place).toContain('1,000')
  expect(place).not.toContain('未上榜')
  await game.reload()
  await game.tap(...way, '排行')
  expect(game.text('MsjPhAlert.own')).toBe(place)
})

test('each boss keeps its own ranking, also when she turns to the next before the answer has come', async () => {
  const game = await enter('act82')
  const bosses = ['头一把火', '添柴的泥偶', '怒蹄']
  // Taps each boss in turn and notes the list then shown, in the order of `bosses`.
  const rankings = async () => {
    const seen: string[] = []
    for (const boss of bosses) {
      await game.tap(boss)
      seen.push(game.text('Acty82RankAlert.ranks'))
    }
    return seen
  }
  await game.tap('更多', '活动', '限时', '窑火不熄', ...skip_story, '排行')
  const { send } = http
  // Each answer is held back for 2000 on the game's clock, while the request itself leaves at
  // once. This way replies arrive after she has already turned to another boss.
  http.send = (request, done) => send(request, (text) => void clock.after(2000, () => done(text)))
  // Three bosses at 500 each take 1500, less than the delay, so none of these answers can have
  // come by the end. `touch` and `pass` are used here, and the waiting for answers is left to
  // `settle`.
  for (const boss of bosses) {
    await game.touch(boss)
    await game.pass(500)
  }
  // The heads of the columns alone: rows of a boss seen before must not stand in for those of the
  // last one.
  expect(game.text('Acty82RankAlert.ranks'), 'no answer has come').toBe('排名 玩家 伤害')
  await game.settle()
  const hasty = await rankings()
  await game.tap('Acty82RankAlert.close_b', '排行')
  // Lists from the hasty round must equal those after the alert is opened anew, which shows that
  // no reply was filed under a neighbour.
  expect(await rankings()).toEqual(hasty)
  // Three different lists for three bosses; without this, one list shown for all of them would
  // pass the comparison above.
  expect(new Set(hasty).size).toBe(bosses.length)
})

test('a place that is told late, when she looks at another activity, is not hers there', async () => {
  const game = await enter('act178')
  await game.open('Acty139RankEnter', { act_id: 390 })
  // Asks for the ranking of 178 while the view of 390 is open, so the reply belongs to an act that
  // is not on the screen.
  Tools.cs_data(ranking_request(178, { step: 1, boss: POINTS }))
  await game.settle()
  expect(game.text('Acty139RankEnter')).not.toContain('未上榜')
})

// The first member opens and closes another ranking beforehand, the second goes straight to it.
// Both must be told of the servers, so having seen the first ranking may not count for the second.
test.each([
  {
    who: 'act178',
    way: ['双脉之约', 'AVGView > 跳过', '排行', 'Acty139RankEnter.list.0', 'Acty139RankAlert.close_b'],
    ranking: 'Acty139RankEnter.list.1',
  },
  { who: 'act390', way: ['潮来又有信', '排行'], ranking: 'Acty139RankEnter.list.0' },
])('a ranking of several servers tells $who once which ones, whatever she has looked at before', async (event) => {
  const { who, way, ranking } = event
  const game = await enter(who)
  await game.tap('更多', '活动', '限时', ...way, ranking)
  expect(game.shown.at(-1)).toBe('Acty178Server')
  await game.settle(3500)
  // Once confirmed, the same ranking is closed and opened again, and now nothing may lie above it.
  await game.tap('Acty178Server.ok_b', 'Acty139RankAlert.close_b', ranking)
  expect(game.shown.at(-1)).toBe('Acty139RankAlert')
})
