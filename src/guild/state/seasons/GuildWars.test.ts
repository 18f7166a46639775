import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { act_run } from '#dev/server/calendar'
import { ask, play } from '#dev/server/playing'
import { season_scores } from '#dev/server/season_boards'
import { two_roles } from '#dev/server/two_roles'
import { season } from '#pvp/state/seasons'
import { SEASON_GIFTS } from '../gifts/channels'
import { entrance, report_of } from './asks'
import { guild_war } from './wars'

const { hysz, gxsz, sszf, jzjj, xzjj } = guild_war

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

const foe = { name: '凌霄阁', logo: 2, frame_id: 0, sid: 3, beast_exp: 900, beast_skill_exp: 60 }
const rival = (id: number) => ({
  id,
  to_id: 900_000 + id,
  state: 0,
  bx_level: id - 1,
  zhanli: 5000,
  name: '宋知意',
  gh_name: foe.name,
  sid: 3,
  avatar: 1,
  level: 40,
  vip: 0,
  clothes: [],
})
/** As maps of places. */
const opponents = { 0: rival(1), 1: rival(2), 2: rival(3) }

/** How often her second opponent counts, and which list the requests of that hour name. */
test.each([
  ['act206_h9', hysz, 2, '2'],
  ['act206_h20', hysz, 3, undefined],
  ['act208_h9', gxsz, 2, undefined],
  ['act229_h9', sszf, 2, undefined],
  ['act237_h9', jzjj, 2, undefined],
  ['act255', xzjj, 2, undefined],
])(
  '%s: she meets opponents, beats one, has others, and may be refused each of that',
  (member, act_id, counts, list) => {
    let wins = 0
    const named: unknown[] = []
    const settled = ({ pvp_id, is_develop }: Record<string, string>) => {
      wins++
      named.push([pvp_id, is_develop])
      return { state: 5, sl: 'succ', damage: 0, awards: [[]] }
    }
    const page = play(member, undefined, {
      CS_UNIONPVP_MAIN: () => ({
        state: 3,
        ghData: { num: 700, yinzhao_num: 9, beast_exp: 300, beast_skill_exp: 20 },
        personData: { num: 100 + 50 * wins, success_num: wins },
        challenge_data: { num: wins },
        num: 3,
        is_pve: 0,
        finishPvp: act_id === xzjj && wins ? { 0: { ...rival(2), state: 1 } } : [],
      }),
      CS_UNIONPVP_MAIN2: ({ is_develop }) => {
        named.push(is_develop)
        return {
          state: 6,
          pvp_data: opponents,
          gh_info: { ...foe, gh_wake_data: { 1: 3 } },
          self_gh_info: { ...foe, name: '听雨轩' },
        }
      },
      CS_UNIONPVP_INFO: { state: 1, combatData: {} },
      CS_UNIONPVP_FIGHTJS: settled,
      CS_UNIONPVP3_FIGHT_JS: settled,
      CS_UNIONPVP_SX: { state: 1, data: { 0: rival(1) }, pvp_refresh_data: { num: 4 } },
    })
    const union = retrv('UnionProxy')
    const record = () => union.guild_war(act_id)
    const shown = () => Object.values(record().lists).find(({ rivals }) => rivals.length)
    ask({ t: OZ_NETS.CS_UNIONPVP_MAIN, act_id }, entrance(act_id))
    const known = [record().points, record().foe.name, record().own.name, shown()?.rivals[1]?.bx_level, named[0]]
    expect(known).toEqual([[100, 700], foe.name, '听雨轩', counts, list])

    const challenge = { t: OZ_NETS.CS_UNIONPVP_INFO, act_id, to_id: rival(2).to_id } as const
    const report = () => ({ t: report_of(act_id), ...union.duel_report, act_id, sl: 'succ' }) as const
    ask(challenge)
    ask(report())
    expect([record().points[0], shown()?.rivals.map(({ state }) => state), named.at(-1)]).toEqual([
      150,
      [0, 1, 0],
      ['2', list],
    ])
    expect(record().captives.map(({ bx_level }) => bx_level)).toEqual(act_id === xzjj ? [2] : [])
    const others = { t: OZ_NETS.CS_UNIONPVP_SX, act_id, ...(list && { is_develop: list }) } as const
    ask(others)
    expect([shown()?.rivals.length, shown()?.renewed]).toEqual([1, 4])

    page.server.by_hand({
      CS_UNIONPVP_INFO: { state: 4 },
      CS_UNIONPVP_FIGHTJS: { state: 10 },
      CS_UNIONPVP3_FIGHT_JS: { state: 10 },
      CS_UNIONPVP_SX: { state: 3 },
    })
    page.hush()
    const before = record()
    ask(challenge, report(), others)
    expect([page.floats(), record()]).toEqual([[Lang.kfjjc135, Lang.uniontrail235, Lang.uniontrail144], before])
  },
)
