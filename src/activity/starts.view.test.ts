/*
 * Checks that activities which are listed but have not begun refuse their buttons: each tap must
 * give the same message and open no further view. A table gives the member, the way to the screen
 * and the buttons.
 */
import { expect, test } from 'vitest'
import { enter } from '#dev/member/enter'

const LIMITED = ['更多', '活动', '限时']

test.each([
  ['七夕宝阵', 'act240_soon', [...LIMITED, '七夕宝阵', '任务'], ['未开启']],
  ['元宵灯会', 'act247_soon', [...LIMITED, '元宵灯会', '任务'], ['未开启']],
  ['春日小记', 'act18000_soon', [...LIMITED, '春日小记', 'ActyXLAlert.tab_ui > 充值'], ['未开启']],
  ['灵妖池', 'act87_soon', [...LIMITED, '灵妖池', '今日充值'], ['未开启']],
  ['筑星大典', 'act54_soon', [...LIMITED, '筑星大典', '排行', '积分奖励'], ['未开启']],
  ['满城红包', 'act60_soon', ['chat_b', 'rain_b'], ['领取', '发红包']],
])(
  '%s has not begun: its buttons say so, and lead to nothing that does not count yet',
  async (_, who, road, buttons) => {
    const game = await enter(who)
    await game.tap(...road)
    const { shown } = game
    // Messages from the way there don't count; only those after this number are compared, one for
    // each button.
    const said = game.page.floats().length
    await game.tap(...buttons)
    expect(game.page.floats().slice(said)).toEqual(buttons.map(() => '活动尚未开始'))
    expect(game.shown).toEqual(shown)
  },
)
