import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { COMPANION_STORY } from './side_stories'

test.each([
  ['m1', 0, 0, [Lang.tpxz03]],
  ['old1', 1, 2, []],
])('the story for two is closed to who has no companion: %s', (who, oppositeStage, defeated, floats) => {
  const page = play(who)
  cs_data({ t: OZ_NETS.CS_JQ_FUBEN })
  clock.step(1000)
  cs_data({ t: OZ_NETS.CS_JQ_FIGHTRES, type: COMPANION_STORY, battle_id: 1, pro_blood: '0|0|5|5|5|5' })
  clock.step(1000)
  const { oppositeStage: hers, fuben_info } = retrv('StoryProxy')
  expect([hers, fuben_info?.[COMPANION_STORY]?.purify_num, page.floats()]).toEqual([oppositeStage, defeated, floats])
})
