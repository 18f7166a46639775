import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { act_run } from '#dev/server/calendar'
import { ask } from '#dev/server/playing'
import { season_scores } from '#dev/server/season_boards'
import { two_roles } from '#dev/server/two_roles'
import { season } from '#pvp/state/seasons'
import { SEASON_GIFTS } from '../gifts/channels'
import { guild_war } from './wars'

const { gxsz, xzjj } = guild_war

test('of two events at once each keeps its own rankings, and the dot of its own gifts', () => {
  const { her, as } = two_roles('act208-255')
  const run = act_run(as(her), gxsz)
  if (!run) throw new Error('It has not begun')
  season_scores(run).user_rank = 1_000_000
  ask({ t: OZ_NETS.CS_UNIONPVP_RANK, act_id: gxsz }, { t: OZ_NETS.CS_UNIONPVP_RANK, act_id: xzjj })
  expect([season(gxsz).own_rank_info.rank, season(xzjj).own_rank_info.rank]).toEqual([1, undefined])

  ask({ t: OZ_NETS.CS_UNION_MLIST })
  for (const { secret, act } of SEASON_GIFTS) ask({ t: OZ_NETS.CS_JZSZ_RANK, secret, act_id: act })
  const lit = () => SEASON_GIFTS.map(({ dot }) => !!Tools.get_tishi(dot))
  expect([lit(), retrv('UnionProxy').union_mlist.length > 0]).toEqual([[true, true], true])
  const [first] = SEASON_GIFTS
  ask({ t: OZ_NETS.CS_JZSZ_RECV, secret: first?.secret, act_id: gxsz })
  expect(lit()).toEqual([false, true])
})
