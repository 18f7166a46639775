/*
 * Checks that the prologue gives way to the tale both when tapped and when left alone.
 */
import { expect, test } from 'vitest'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'

test.each([[['PrologueEffectView']], [[]]])(
  'after the prologue comes the tale, by a tap (%s) or by itself',
  async (taps) => {
    const game = await enter('m1')
    await game.open('PrologueEffectView', { success: () => Tools.pop_view('GuideAniView', { jqid: 8 }) })
    await game.tap(...taps)
    // Untapped, the animation needs 1800 + 900 + 900 = 3600 ms, which 4000 covers.
    await game.settle(taps.length ? 0 : 4000)
    expect(game.shown).toEqual(['MainScreen', 'GuideAniView'])
  },
)
