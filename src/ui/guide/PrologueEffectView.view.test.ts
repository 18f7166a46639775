import { expect, test } from 'vitest'
import { OZ_NOTICE } from '#core/names/notices'
import { enter } from '#dev/member/enter'

test.each([[['PrologueEffectView']], [[]]])(
  'after the prologue comes the tale, by a tap (%s) or by itself',
  async (taps) => {
    const game = await enter('m1')
    const sdata_ok = { name: 'GuideAniView', param: { jqid: 8 } }
    await game.open('PrologueEffectView', { notice_ok: OZ_NOTICE.POP_VIEW, sdata_ok })
    await game.tap(...taps)
    await game.settle(taps.length ? 0 : 4000)
    expect(game.shown).toEqual(['MainScreen', 'GuideAniView'])
  },
)
