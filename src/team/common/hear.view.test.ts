/*
 * Plays through three events in one game and checks which sound effects each tap asks for.
 * heard_at compares the effects before and after a touch, and go_to brings the player from one
 * event to the next through the hall.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { SOUND_TYPE } from '#core/names/views'
import { enter } from '#dev/member/enter'
import { give } from '#dev/server/give'
import { ground } from '../state/digs/rules'
import { FRAGMENTS } from '../state/jigsaw/rules'

test('at the pond, the dig and the picture she hears each deed with her finger, before any answer', async () => {
  const game = await enter('act516-533-538', {
    // She starts with one of each fragment, so that there is a piece to touch in the jigsaw.
    prepare: (visit) =>
      give(
        visit,
        FRAGMENTS.map((id) => item(id)),
      ),
  })
  // Music goes through the same notice, so only bodies of the effect type count. The list is read
  // afresh at each call.
  const effects = () => game.page.bodies('PLAY_MUSIC').filter(({ type }) => type === SOUND_TYPE.ef)
  /** What is heard before any time passes. */
  const heard_at = async (target: string): Promise<unknown[]> => {
    const before = effects().length
    await game.touch(target)
    // The slice is taken before the game settles: a sound that came only with the answer would be
    // missing here, and the test would fail. Settling afterwards keeps late effects out of the
    // next count.
    const heard = effects().slice(before)
    await game.settle(2500)
    return heard.map(({ name }) => name)
  }
  const go_to = async (event: string, greeting: string): Promise<void> => {
    await game.settle(3000)
    await game.tap('更多', '活动')
    // The hall opens where she left it.
    if (!game.sees(event)) await game.tap('限时')
    await game.tap(event)
    await game.settle(3500)
    if (game.shown.includes(greeting)) await game.tap(`${greeting}.ok_b`)
  }

  await go_to('锦绣拼图', 'Acty533Server')
  expect(await heard_at('piece_list.0')).toEqual(['tap'])
  await game.tap('Acty538Screen.title_ui')

  await go_to('古迹寻珍', 'Acty533Server')
  const { kg_info, js_info } = retrv('Acty533Proxy')
  // A stone cell without an entry in js_info is sought, so that the tap meets a plain stone and
  // not a haunted one.
  const stone = kg_info.findIndex((cell, index) => cell?.kaogu_type === ground.stone && !(index in js_info))
  expect(await heard_at(`board_ui.cells.${stone}`)).toEqual(['tap'])
  await game.tap('驱魔')
  expect(await heard_at('AlertView > 确定')).toEqual(['cast'])
  await game.tap('Acty533Screen.title_ui')

  await go_to('雾湾垂钓', 'FishServer')
  await game.tap('开始垂钓', 'AlertView > 确定')
  expect(await heard_at('抛竿')).toEqual(['tap'])
  await game.pass(4000)
  expect(await heard_at('提竿')).toEqual(['tap'])
})
