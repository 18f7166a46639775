/*
 * Lets events run out while their page is open, and checks that the page says so, that its button
 * answers with a refusal, and that the server's record of the players stays the same.
 */
import { expect, test } from 'vitest'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'

/** More than an event that is ending has left. */
const REST = 95_000

/** What the server keeps of the players, but for when it heard from them. */
const kept = ({ server }: Game): string[] =>
  server.world.players.map(({ corners: { last_seen, ...corners }, ...player }) =>
    JSON.stringify({ ...player, corners }),
  )

// Each row gives the event's name, the member to enter as, the tab it is listed under and the
// button to tap after the end.
test.each([
  ['七夕宝阵', 'act240_ending', '限时', '洗牌'],
  ['灵妖池', 'act87_ending', '限时', '十次'],
  ['无双榜', 'act25_ending', '限时', '十次'],
  ['碎银翻牌', 'act27_ending', '限时', 'draw_b'],
  ['元宵灯会', 'act247_ending', '限时', '¥30'],
  ['宫中御猫', 'act403_ending', '限时', '投喂'],
  ['七夜灯', 'act4001_ending', '限时', '第一夜'],
  ['故人归来', 'act112_ending', '限时', '已结束'],
  ['流萤市集', 'act127_ending', '推荐', '购买流萤币'],
])(
  '%s ends while she looks at it: its time and its button say so, and nothing is taken',
  async (name, who, tab, button) => {
    const game = await enter(who)
    await game.tap('更多', '活动', tab, name)
    await game.pass(REST)
    expect(game.text()).toContain('活动已结束')
    // Taken only after the time has passed, so a change made by the ending itself is not blamed on
    // the button. The records are strings and cannot change afterwards.
    const before = kept(game)
    await game.tap(button)
    expect(game.page.floats().at(-1)).toMatch(/活动已结束|当前不在活动时间内/)
    expect(kept(game)).toEqual(before)
  },
)
