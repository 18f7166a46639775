import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { clock } from '#core/tools/clock'
import { guild_of } from '#dev/server/guilds'
import { ask, play } from '#dev/server/playing'

const DAY = 86_400
const LASTING = 5
const TIMED = 22
/** So long a guild has the timed badge. */
const SPAN = 7 * DAY

test.each([
  ['which lasts a little longer', SPAN - 60, TIMED],
  ['which has ended while she was away', SPAN + 60, LASTING],
])('a guild wears a timed badge, %s', (_, age, worn) => {
  const { server } = play('old1')
  const [player] = server.world.players
  const guild = player && guild_of({ world: server.world, player })
  if (!guild) throw new Error('She has no guild')
  guild.badge = TIMED
  guild.timed_badges = [{ logo_id: TIMED, time: clock.s_time - age, pro_logo: LASTING }]
  ask({ t: OZ_NETS.CS_UNION_HOME })
  expect(retrv('UnionProxy').cur_huizhang).toBe(worn)
  retrv('UnionProxy').auto_cb({ id: TIMED })
  expect(retrv('UnionProxy').cur_huizhang).toBe(LASTING)
})
