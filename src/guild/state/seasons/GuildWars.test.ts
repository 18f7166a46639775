/*
 * Plays the guild wars against a server whose answers each test can replace, and checks what the
 * client makes of them. Requests go out through ask; their answers change the records in
 * UnionProxy and season, or show as floats, views and changes of scene, which the tests read back.
 * Order counts: opponents have to be known before one of them is challenged, and a challenge has
 * to be answered before duel_report can name the opponent.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { Combat } from '#core/battle/Combat'
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { act_run } from '#dev/server/calendar'
import { ask, play } from '#dev/server/playing'
import { season_scores } from '#dev/server/season_boards'
import { two_roles } from '#dev/server/two_roles'
import { clock } from '#engine/clock'
import { season_asks } from '#pvp/state/season_asks'
import { season } from '#pvp/state/seasons'
import { enter_contest, enter_season } from '../doors'
import { address_of, SEASON_GIFTS, WHEEL_GIFTS } from '../gifts/channels'
import { closed_roster } from '../roster'
import { entrance, log_ask } from './asks'
import { boss_prize } from './beasts'
import { saint_gains } from './star_gains'
import { GUILD_WARS, guild_war, war_entry, war_list, war_log, war_result, war_state, wins_at_once } from './wars'

const { hysz, gxsz, sszf, jzjj, xzjj } = guild_war

test('of two events at once each keeps its own rankings and the dot of its own gifts; nobody leaves in the one that she entered', () => {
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
  // The way into xzjj makes it pvp_act_id. Unless an event is still to begin, closed_roster names
  // the one with that id before it falls back to the first it has found.
  ask(entrance(xzjj))
  expect(closed_roster('leave')).toContain(Lang.uniontrail160[xzjj])
})

const foe = { name: '凌霄阁', logo: 2, frame_id: 0, sid: 3, beast_exp: 900, beast_skill_exp: 60 }
/**
 * to_id lies 900,000 above id so that the two cannot be mixed up: pvp_info_cb finds an opponent by
 * to_id, while the report names the id. bx_level is sent as id - 1, thus 1 for the second
 * opponent, who is expected to count 2 or, in the act206_h20 row, 3.
 */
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
    // The answer to CS_UNIONPVP_MAIN is worked out from this at each request: 100 points before
    // the win, and 100 + 50 × 1 = 150 after it, when #settle asks again.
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
        war_list: ['晴都', { sid: 2, has_first: 1 }],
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
      CS_UNIONPVP_SX: { state: 1, data: { 0: rival(1) }, pvp_refresh_data: { num: 4 } },
    })
    const union = retrv('UnionProxy')
    const record = () => union.guild_war(act_id)
    // Takes the first list that has opponents, so the test need not know under which key
    // list_meant has filed them.
    const shown = () => Object.values(record().lists).find(({ rivals }) => rivals.length)
    ask({ t: OZ_NETS.CS_UNIONPVP_MAIN, act_id }, entrance(act_id))
    const known = [record().points, record().foe.name, record().own.name, shown()?.rivals[1]?.bx_level, named[0]]
    expect(known).toEqual([[100, 700], foe.name, '听雨轩', counts, list])
    expect(season(act_id).servers).toEqual(['晴都', { sid: 2, has_first: 1 }])

    // No list is named here; pvp_info_cb has list_meant work it out from the request and the hour.
    const challenge = { t: OZ_NETS.CS_UNIONPVP_INFO, act_id, to_id: rival(2).to_id } as const
    // A function, because duel_report is filled by the answer to the challenge. Spread too early,
    // it would lack pvp_id, and #settle would take the report for a blow against the boss.
    const report = () => ({ t: OZ_NETS.CS_UNIONPVP_FIGHTJS, ...union.duel_report, act_id, sl: 'succ' }) as const
    ask(challenge)
    ask(report())
    // One of three is beaten, so #renew_beaten asks for no others, and the last entry of named is
    // still that of the report.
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
      CS_UNIONPVP_SX: { state: 3 },
    })
    page.hush()
    // #learn stores a new record for each change, so this one would differ from record() if a
    // refusal had changed anything.
    const before = record()
    // report() is called before the challenge goes out and thus names the duel already fought; the
    // refused challenge does not touch it.
    ask(challenge, report(), others)
    expect([page.floats(), record()]).toEqual([[Lang.kfjjc135, Lang.uniontrail235, Lang.uniontrail144], before])
  },
)

test.each([
  ['in a field of its own', (fields: object) => ({ combatData: fields })],
  ['as the answer itself', (fields: object) => fields],
])('what her opponent fights with may come %s', (_, told) => {
  const query = { 1: { hero_info: { did: 101, level: 70, quality: 3, star: 2 } } }
  play('act208_h9', undefined, {
    CS_UNIONPVP_MAIN2: { state: 6, pvp_data: opponents },
    CS_UNIONPVP_INFO: { state: 1, ...told({ query, goblin_info: [], zl: 5000 }) },
  })
  const { to_id } = rival(2)
  ask({ t: OZ_NETS.CS_UNIONPVP_MAIN2, act_id: gxsz }, { t: OZ_NETS.CS_UNIONPVP_INFO, act_id: gxsz, to_id })
  // The opponent's hero is sent at place 1 with its id as did, and stands under key 2 at place -1
  // with that id as mid.
  const { mode, hero_data } = retrv('FubenProxy').loadinfo ?? {}
  expect([mode, hero_data?.[2]]).toMatchObject([battle_mode.gxsz, { '-1': { mid: 101, level: 70 } }])
})

test.each([
  ['act206_h9', hysz, true],
  ['act208_h9', gxsz, true],
  ['act229_h9', sszf, false],
])(
  '%s: who hides has no name, neither in the list nor in the battle nor once she is beaten',
  (member, act_id, hides) => {
    play(member, undefined, {
      CS_UNIONPVP_MAIN2: { state: 6, pvp_data: { 0: rival(5), 1: { ...rival(9), state: 1 } } },
      CS_UNIONPVP_INFO: { state: 1, combatData: {} },
    })
    const list = { act_id, is_develop: war_list.masked }
    ask({ t: OZ_NETS.CS_UNIONPVP_MAIN2, ...list }, { t: OZ_NETS.CS_UNIONPVP_INFO, ...list, to_id: rival(5).to_id })
    const names = retrv('UnionProxy')
      .war_opponents(act_id, war_list.masked)
      .map(({ name }) => name)
    // Two opponents take the first two masks, by place and not by id. Where nobody hides, the
    // names are those of rivals 5 and 9.
    const shown = hides ? Lang.qqpvpv01.slice(0, 2) : [rival(5).name, rival(9).name]
    // The battle has its name from war_opponents as well, so a mask in the list is the same mask
    // in the fight. It is compared with the first name because rival 5 stands first.
    expect([names, Combat.enemy_info?.name]).toEqual([shown, shown[0]])
  },
)

test.each([
  ['act206_h9', hysz, war_list.masked, [25, 18, 21], [3, 2, 1], 'the weakest first'],
  ['act208_h9', gxsz, war_list.masked, [25, 18, 21], [2, 3, 1], 'who counts least first'],
  ['act229_h9', sszf, war_list.masked, [16, 4, 8], [1, 2, 3], 'as their server lists them'],
  ['act237_h9', jzjj, war_list.open, [0, 1, 2, 3, 4, 5], [4, 5, 6, 1, 2, 3], 'who hides first'],
])('%s: opponents stand in the order of their event', (member, act_id, is_develop, levels, places, why) => {
  // Power falls with place, 900, 899, 898, while the first two rows send levels of 25, 18, 21. By
  // power the order is thus 3, 2, 1 and by level 2, 3, 1, so one rule cannot pass for the other.
  const sent = levels.map((bx_level, place) => ({ ...rival(place + 1), bx_level, zhanli: 900 - place }))
  play(member, undefined, { CS_UNIONPVP_MAIN2: { state: 6, pvp_data: sent } })
  ask({ t: OZ_NETS.CS_UNIONPVP_MAIN2, act_id, is_develop })
  const shown = retrv('UnionProxy').war_opponents(act_id, is_develop)
  expect(
    shown.map(({ id }) => id),
    why,
  ).toEqual(places)
})

test('rankings, hearts, battles, tasks and gifts of such events are told in their own words', () => {
  const place = { user_id: 901, name: '宋知意', rank: 1, total_num: 500, like_num: 3 }
  const heart = ({ target_id, type }: Record<string, string>) => ({ state: 5, target_id, type, like_num: 4, num: 1 })
  const page = play('act229_h9', undefined, {
    CS_UNIONPVP_RANK: {
      state: 3,
      personalListMsg: [place],
      familyListMsg: [],
      damageListMsg: [],
      own: {},
      likeNum: {},
    },
    CS_UNIONJJ_MRT: { state: 3, data: [{ user_id: 901, name: '宋知意', like_num: 3 }], like_num: {} },
    CS_UNIONPVP_ZAN: heart,
    // Type '2' is answered with an empty list, which is still stored: pvp_zb_cb skips missing
    // data, but [] is truthy. So the guild's log has length 0 and is not undefined.
    CS_UNIONPVP_ZB: ({ type }) => ({ data: type === '2' ? [] : [{ id: 7, time: 1 }] }),
    CS_UNIONJJ_LQAWARD: { state: 5, lq: [101] },
    CS_JZSZ_RANK: {
      state: 1,
      has_give: [],
      score: [],
      can_get: [{ id: 5, user_id: 901, name: '宋知意', num: 2, time: 1 }],
    },
    CS_UNIONAWAKE_YJDZ: { state: 0, type: [1] },
  })
  const union = retrv('UnionProxy')
  const hers = season_asks(sszf).like({ id: 901, list: 1 })
  const in_hall = union.fame_of(jzjj).like({ user_id: 901 })
  // The lists are asked for before the hearts, which raise a number in an entry that is already
  // there: like_num goes from 3 to 4.
  ask(...season_asks(sszf).rankings, hers, { t: OZ_NETS.CS_UNIONJJ_MRT, act_id: jzjj }, in_hall)
  ask(log_ask(sszf, war_log.own), log_ask(sszf, war_log.guild), { t: OZ_NETS.CS_UNIONAWAKE_MAIN })
  ask(
    { t: OZ_NETS.CS_UNIONJJ_LQAWARD, acty_id: jzjj, type: 1 },
    { t: OZ_NETS.CS_JZSZ_RANK, ...address_of(WHEEL_GIFTS) },
  )
  ask({ t: OZ_NETS.CS_UNIONAWAKE_YJDZ })
  const known = () => [
    season(sszf).user_rank.map(({ point, like_num }) => [point, like_num]),
    [union.fame_of(jzjj).entries[0]?.like_num, union.fame_of(jzjj).may],
    [union.war_fights(sszf)[war_log.own]?.length, union.war_fights(sszf)[war_log.guild]?.length],
    union.guild_war(jzjj).claimed,
    union.waiting_gifts(WHEEL_GIFTS).map(({ gift }) => gift.item_id),
    union.union_awake_info.find(({ type }) => type === 1)?.is_like,
  ]
  const told = [[[500, 4]], [4, false], [1, 0], [101], WHEEL_GIFTS.items, true]
  expect(known()).toEqual(told)

  page.server.by_hand({
    CS_UNIONPVP_ZAN: { state: 3 },
    CS_UNIONJJ_LQAWARD: { state: 3 },
    CS_UNIONAWAKE_YJDZ: { state: 1 },
  })
  page.hush()
  ask(hers, { t: OZ_NETS.CS_UNIONJJ_LQAWARD, act_id: jzjj, id: 102 }, { t: OZ_NETS.CS_UNIONAWAKE_YJDZ })
  expect([page.floats(), known()]).toEqual([[Lang.err01, Lang.p0045, Lang.jzjx07[2]], told])

  // A hall that is closed now keeps nobody; who has left her guild hears why she sees no members.
  page.server.by_hand({ CS_UNIONJJ_MRT: { state: 1 }, CS_UNIONJJ_XQ: { state: 2 } })
  page.hush()
  ask({ t: OZ_NETS.CS_UNIONJJ_MRT, act_id: jzjj }, { t: OZ_NETS.CS_UNIONJJ_XQ, act_id: jzjj })
  // Two refusals but one float: the closed hall is emptied without a word.
  expect([page.floats(), union.fame_of(jzjj).entries]).toEqual([[Lang.xinwu077], []])
})

test.each([
  ['act206_h9', hysz, 'UnionPVPRankScreen'],
  ['act255', xzjj, 'UnionPVP5PHScreen'],
])('%s: a guild that does not fight in it only sees the rankings', (member, act_id, rankings) => {
  const page = play(member, undefined, {
    CS_UNIONPVP_MAIN: { state: 3, ghData: { num: 1 }, personData: {}, isSpecialStatus: 1 },
  })
  // The answer with isSpecialStatus has to be there before enter_season chooses the screen.
  ask({ t: OZ_NETS.CS_UNIONPVP_MAIN, act_id })
  enter_season(act_id)
  expect(JSON.stringify(page.bodies('SCENE_CHANGE').at(-1))).toContain(rankings)
})

test.each([
  ['whose standing was refused asks why', war_state.closed, 'uniontrail127'],
  ['that has not signed up is told so', war_state.open, 'unionjj03'],
] as const)('at the door of the contest a guild %s', (_, state, said) => {
  const page = play('act237_h9', undefined, {
    CS_UNIONPVP_MAIN: { state },
    CS_UNIONPVP_MAIN2: { state: war_entry.soon },
  })
  // init_pvp_main says nothing about a refusal, so the one float expected below comes from the
  // door: in the closed row it is uniontrail127, with which init_pvp_main2 answers war_entry.soon.
  ask({ t: OZ_NETS.CS_UNIONPVP_MAIN, act_id: jzjj })
  enter_contest()
  clock.step(1000)
  expect(page.floats()).toEqual([Lang[said]])
})

test.each([
  ['act237_off', false],
  ['act237', true],
])('what the server has lit of the contest stays lit for %s: %s', (member, lit) => {
  play(member)
  light('jiazu_jzjj_award_1', true)
  ask({ t: OZ_NETS.CS_ACTY_INFO })
  expect(!!retrv('DataProxy').get_tishi('jiazu_jzjj')).toBe(lit)
})

test('a blow against the saints’ boss counts for more by what the guild has raised and by the stars of her hero', () => {
  play('act229_h20')
  const table = (name: string, columns: string, row: unknown[]): void =>
    ApiTool.add_json(JSON.stringify({ name, data: [columns.split(' '), row] }), name)
  table('SSZFPVEAWARD', 'act_id dps_min dps_max integral award', [sszf, 0, 1000, 100, '4#617#10'])
  table('SSZFGUAIDIAN', 'level exp exp_sum damage_add damage_add_sum award_add', [1, 1, 0, 0, 0, 1.5])
  table('KFJJCCSJJ', 'type star add point num extra_item', [19, 5, 0.2, 901, 2, ''])
  // A damage of 500 lies within 0 to 1000, worth 10 pieces and 100 points. The guild's 1.5 makes
  // 15 and 150; the five stars lift the pieces to 17 and leave the points alone.
  const { awards, point } = boss_prize(sszf, 500, 0, 5)
  expect([awards.map(({ num }) => num), point]).toEqual([[17], 150])
})

test('a sweep of the boss shows what each battle was worth, as good as her best', () => {
  const page = play('act208_h20', undefined, {
    CS_UNIONPVP_MAIN: { state: war_state.open, personData: { num: 280, max_damage: 999 } },
    CS_UNIONPVP_FIGHTJS: { state: war_result.done, damage: 1998, awards: [[], []] },
  })
  // Without pvp_id it counts as a fight with the boss, and saodang makes it a sweep. Her best,
  // 999, has to be known from CS_UNIONPVP_MAIN first, or #struck would fall back on the 1998 of
  // the answer.
  ask({ t: OZ_NETS.CS_UNIONPVP_MAIN, act_id: gxsz }, { t: OZ_NETS.CS_UNIONPVP_FIGHTJS, act_id: gxsz, saodang: 1 })
  const { point } = boss_prize(gxsz, 999, 0, 0)
  expect(page.bodies('POP_VIEW').at(-1)).toMatchObject({ name: 'UnionSDAlert', param: { damage: 999, point } })
})

test('in the empire’s season an opponent says with how many stars she is beaten without a battle', () => {
  const weak = { ...rival(1), zhanli: 100 }
  const at_once = (power: number, stars: number, heroAwakeStar?: number) =>
    wins_at_once(xzjj, power, stars, { ...weak, ...(heroAwakeStar !== undefined && { heroAwakeStar }) })
  // Against a power of 100 the bound is met at 2000 and not at 1999. Her stars may equal those
  // asked for, 4 of 4, but 3 are too few, and where none are named even 9 do not help.
  expect([at_once(2000, 4, 4), at_once(1999, 4, 4), at_once(2000, 3, 4), at_once(2000, 9)]).toEqual([
    true,
    false,
    false,
    false,
  ])
})

test('what the saints’ boss leaves counts by the awakened heroes of her lineup against the demons, and by her stars', () => {
  const left = [{ type: itemtype.ITEM, id: 617, shuliang: 3 }]
  const page = play('act229_h20', undefined, {
    CS_UNIONPVP_FIGHTJS: { state: war_result.done, damage: 500, awards: [left] },
  })
  ask({ t: OZ_NETS.CS_HERO_INFO })
  const own = retrv('HeroProxy')
  const [any] = own.hero_arr
  const heroes = ApiTool.getAPI('HERO')
  // Hero 367 gives by skill, hero 501 by stars: skill2 at 900 takes the row of level 700, worth
  // 0.8, and not that of level 1; five stars are worth 1.2.
  const come = { 367: { star: 1, skill2: 900 }, 501: { star: 5 } }
  set_table('HERO', [...heroes, ...Object.keys(come).map((id) => ({ ...heroes[0], id: Number(id) }))])
  const skill = { hero_id: 367, type: 1, skill_id: 2 }
  set_table('CSJX_SKILL', [
    { ...skill, level: 1, hysz_award_add: 0.5 },
    { ...skill, level: 700, hysz_award_add: 0.8 },
  ])
  set_table('KFJJCCSJJ', [{ type: 19, star: 5, add: 1.2 }])
  // Each is a copy of a hero she owns, under a new id: 367 becomes 9367, which the lineup below
  // names.
  for (const [mid, form] of Object.entries(come))
    if (any)
      own.add_hero({ ...any, id: 9000 + Number(mid), mid: Number(mid), csjx: { 1: { form: 1, status: 1, ...form } } })
  const counted = () => {
    ask({ t: OZ_NETS.CS_UNIONPVP_FIGHTJS, act_id: sszf, damage: 500 })
    const { param } = page.bodies('POP_VIEW').at(-1) as { param: { showarr: { title?: string; blv?: number }[] } }
    return param.showarr.find(({ title }) => title?.startsWith(Lang.uniontrail89))?.blv
  }
  own.set_team([], lingyao_team.union_pvp)
  const at_home = counted()
  // Hero 367 joins the lineup that #saints_bonus looks at, that of hysz although the fight is in
  // sszf: 0.8 + 1.2 = 2, where the empty lineup left 1.2.
  own.set_team([9367], lingyao_team.union_pvp)
  expect([at_home, counted()]).toEqual([1.2, 2])
})

test('a won duel brings what the stars of each saint add, and more from a stronger opponent', () => {
  play()
  const war = GUILD_WARS.get(sszf)
  // Five stars are assumed for whichever hero is asked about. Without a war the result is [],
  // which neither expectation below accepts.
  const gained = (list: war_list) =>
    war ? saint_gains(war, list, () => 5).map(({ things }) => things.map(({ id, num }) => `${id}×${num}`)) : []
  // The second entry is five times the first: 5 becomes 25 and 10 becomes 50.
  expect(gained(war_list.masked)).toEqual([
    ['617×5', '1085×10'],
    ['617×25', '1085×50'],
  ])
  const heroes = ApiTool.getAPI('HERO')
  set_table('HERO', [...heroes, { ...heroes[0], id: 501 }, { ...heroes[0], id: 503 }])
  expect(gained(war_list.open)).toEqual([['1085×10'], ['617×5']])
})

test('a duel won in the season of the saints tells which part of its experience a hero’s keepsake has added', () => {
  const page = play('act229_h9', undefined, {
    CS_UNIONPVP_MAIN: { state: war_state.open, ghData: {}, personData: {}, num: 3 },
    CS_UNIONPVP_MAIN2: { state: 6, pvp_data: opponents, gh_info: foe, self_gh_info: foe },
    CS_UNIONPVP_INFO: { state: 1, combatData: {} },
    CS_UNIONPVP_FIGHTJS: { state: war_result.done, sl: 'succ', beast_skill_exp: 60, damage: 0, awards: [[]] },
    CS_XINWU_HERO_INFO: { keepsake: [{ id: 1, keepsake_id: 9501, hero_id: 501, star: 3 }] },
  })
  const heroes = ApiTool.getAPI('HERO')
  set_table('HERO', [...heroes, { ...heroes[0], id: 501, hero_name: '青鸾' }])
  set_table('KEEPSAKE', [{ id: 9501, hero: 501, sszf_exp_add: '5|10|15' }])
  // Keepsakes come first, for #fought reads the star of the hero's keepsake when the duel is
  // settled.
  ask({ t: OZ_NETS.CS_XINWU_HERO_INFO }, { t: OZ_NETS.CS_UNIONPVP_MAIN, act_id: sszf }, entrance(sszf))
  ask({ t: OZ_NETS.CS_UNIONPVP_INFO, act_id: sszf, to_id: rival(2).to_id })
  ask({ t: OZ_NETS.CS_UNIONPVP_FIGHTJS, ...retrv('UnionProxy').duel_report, act_id: sszf, sl: 'succ' })
  // The answer's 60 is the whole experience. #fought takes out the 20 that the keepsake has added
  // and shows the remaining 40 in a row of its own.
  expect(page.bodies('POP_VIEW').at(-1)).toMatchObject({
    param: {
      showarr: expect.arrayContaining([
        { info: `${Lang.uniontrail201}：`, val: 40 },
        { info: `青鸾${Lang.unionhx}：`, val: 20 },
      ]),
    },
  })
})
