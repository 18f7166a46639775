/*
 * Checks the side story for two through real requests to the development server. One test compares
 * a player without a companion with one who has her; the other sends a notice about the companion
 * and counts the requests that follow. The clock is stepped after requests so that replies can
 * arrive.
 */
import { expect, test } from 'vitest'
import { receive } from '#core/chat/receive'
import { retrv } from '#core/facade/proxies'
import { OZ_WEB_CONST, WEB_NOTICE } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { text_of } from '#core/tables/Lang'
import { play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { COMPANION_STORY } from './side_stories'

// Each row holds the player, the companion's stage, the bosses defeated and the texts floated. The
// refused player keeps zeros and is told why.
test.each([
  ['m1', 0, 0, ['tpxz03']],
  ['old1', 1, 2, []],
])('the story for two is closed to who has no companion: %s', (who, oppositeStage, defeated, floats) => {
  const page = play(who)
  cs_data({ t: OZ_NETS.CS_JQ_FUBEN })
  clock.step(1000)
  // Two of the six lives are 0, which is why two bosses count as defeated for the player who may
  // play.
  cs_data({ t: OZ_NETS.CS_JQ_FIGHTRES, type: COMPANION_STORY, battle_id: 1, pro_blood: '0|0|5|5|5|5' })
  clock.step(1000)
  const { oppositeStage: hers, fuben_info } = retrv('StoryProxy')
  expect([hers, fuben_info?.[COMPANION_STORY]?.purify_num, page.floats()]).toEqual([
    oppositeStage,
    defeated,
    floats.map(text_of),
  ])
})

test('when her companion has got on in the story for two, she asks how far', () => {
  const page = play('old1')
  cs_data({ t: OZ_NETS.CS_JQ_FUBEN })
  clock.step(6000)
  receive({ action: OZ_WEB_CONST.OZ_WEB_NOTICE, type: WEB_NOTICE.tpfw, name: '2' })
  clock.step(1000)
  // One request is the test's own, the second is the answer to the notice.
  expect(page.sent(OZ_NETS.CS_JQ_FUBEN)).toHaveLength(2)
})
