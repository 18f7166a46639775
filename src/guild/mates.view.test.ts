/*
 * Plays two members at once: m1 is in the game, m2 speaks in the guild's channel, and the text of
 * m1's main screen must show it.
 */
import { expect, test } from 'vitest'
import { MSG_TYPE, OZ_WEB_CONST } from '#core/names/chat'
import { enter } from '#dev/member/enter'
import { Other } from '#dev/member/Other'

test('what a mate says reaches her from the login on, and after a reload', async () => {
  const game = await enter('m1')
  const mate = new Other(game, 'm2')
  const says = async (content: string): Promise<string> => {
    const info = [mate.player.name, [1, 0], 1, 36, 1]
    const { action, type } = { action: OZ_WEB_CONST.OZ_WEB_CHANNEL, type: MSG_TYPE.union }
    mate.say({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL_ADD, type, channel_id: 'union|1|1' })
    mate.say({ action, type, content, info })
    await game.settle(2000)
    return game.text('MainScreen')
  }
  expect(await says('茶好了')).toContain('茶好了')
  await game.reload()
  // Another sentence than before, so that the first one cannot satisfy this check.
  expect(await says('灯也亮了')).toContain('灯也亮了')
})
