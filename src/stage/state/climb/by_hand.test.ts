/** The tower and its arena against answers that were written by hand, as the game's own server gives them. */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { server_clock } from '#core/tools/server_clock'
import { support_count } from '#core/tools/support'
import type { ByHand } from '#dev/server/by_hand'
import { ask, type Playing, play } from '#dev/server/playing'
import { SEASON_SUPPORT, TOWER_SEASON } from '../season_rules'

const tower = () => retrv('PickStarProxy')
const keys = () => retrv('PackProxy').get_item_num(OZ_ITEM.tyao)
/**
 * Several battles may run in one test, so the newest result is taken.
 */
const result = (page: Playing) => page.bodies('POP_VIEW').findLast(({ name }) => name === 'FightResult2View')?.param

/** A member who has never climbed, with the squad that she has just chosen. */
function beginner(answers: ByHand) {
  const page = play('old1', undefined, {
    CS_TOWER_MAIN: {
      buy_num: 2,
      star_map: { level: 3, practice_level: 1001 },
      drop_num: 1,
      try_stage_data: [],
      talent_data: [{ talent_id: 2, level: 1 }],
      change_num2: 0,
    },
    CS_TOWER_CHENGJIU: { data: [] },
    // Accepts whichever heroes were asked for and gives them back as a list: `5|8` becomes two
    // ids.
    CS_TOWER_HERO: ({ select_team = '' }) => ({ state: 1, select_team: select_team.split('|') }),
    ...answers,
  })
  // The heroes must be known before a squad is chosen, because ids that she does not own are left
  // out of it.
  for (const t of [OZ_NETS.CS_PACK_TYPE_ITEM, OZ_NETS.CS_HERO_INFO, OZ_NETS.CS_TOWER_CHENGJIU]) ask({ t })
  ask({ t: OZ_NETS.CS_TOWER_MAIN, skip: true })
  // Read before the squad is chosen, so it shows what the main answer alone has set.
  const known = [tower().buy_num, tower().star_map_level, tower().talent_lv[2], tower().max_tower]
  const squad = retrv('HeroProxy')
    .hero_arr.slice(0, 6)
    .map(({ id }) => id)
  ask({ t: OZ_NETS.CS_TOWER_HERO, select_team: squad.join('|') })
  return { page, known, hero: squad[0] ?? 0 }
}

test('whoever has never climbed has her map and talents; floors, supplies, talents and records go by what was asked', () => {
  // The answer follows the report: a win opens floor 2, and a loss gives state 4, which keeps her
  // on her floor.
  const { page, known, hero } = beginner({
    CS_TOWER_JIESUAN: ({ sl }) =>
      sl === 'succ' ? { state: 1, next_stage: { stage: 2, state: 0 }, awards: [] } : { state: 4 },
    CS_TOWER_BJI: { state: 1, supply_id: { 1171: 1 }, item_s: [{ item_id: 1171, num: 0 }] },
    CS_TOWER_TF: { state: 1 },
    CS_TOWER_AWARD: { state: 1 },
  })
  // The answer names no floor, so the highest one is 0, while the keys bought, the map and the
  // talent are those given above.
  expect(known).toEqual([2, 3, 1, 0])
  // A precision of -2 allows the clock to differ by less than 50 seconds.
  expect([Object.keys(tower().team_data).length, tower().select_time]).toEqual([
    6,
    expect.closeTo(server_clock.s_time, -2),
  ])
  const held = keys()
  // Says that the hero is left with 40 percent of her health and 300 `mp`.
  const fought = { t: OZ_NETS.CS_TOWER_JIESUAN, stage: 1, team_info: `{"${hero}":"40|300"}` } as const
  // Monster 1 is down and monster 2 has 55 percent left, so the result below counts one beaten.
  ask({ ...fought, sl: 'fail', monster_info: '{"0":"1|1","1":"0|0","2":"55|0"}' })
  expect(result(page)).toMatchObject({ sl: 'fail', benci: 1, awards: [] })
  // A lost battle is kept as well: the hero's health, the monster's health and one key spent.
  expect([tower().team_data[hero]?.hp_prc, tower().monster_data[2]?.hp_prc, held - keys()]).toEqual([40, 55, 1])
  ask({ t: OZ_NETS.CS_TOWER_BJI, id: hero, supply_id: '{"1171":1}' })
  // Only the direction is checked, from the 40 that the battle has left.
  expect(tower().team_data[hero]?.hp_prc).toBeGreaterThan(40)
  // The win must come with the squad still standing. The talent goes from 1 to 2 although its
  // answer holds nothing but a state.
  ask({ ...fought, sl: 'succ' }, { t: OZ_NETS.CS_TOWER_TF, talent_id: 2 }, { t: OZ_NETS.CS_TOWER_AWARD, id: 1 })
  expect([tower().max_tower, tower().next_floor, tower().talent_lv[2], tower().yling_data]).toEqual([1, 2, 2, [1]])

  // From here the server refuses: 3 means that there is no squad, and 2 that the record was
  // claimed before.
  page.server.by_hand({ CS_TOWER_JIESUAN: { state: 3 }, CS_TOWER_AWARD: { state: 2 } })
  ask({ ...fought, sl: 'succ' }, { t: OZ_NETS.CS_TOWER_AWARD, id: 2 })
  // Both refusals float their text, and neither the floor nor the claimed records move.
  expect([page.floats().slice(-2), tower().max_tower, tower().yling_data]).toEqual([
    [Lang.pickstar022, Lang.pickstar048],
    1,
    [1],
  ])
})

test('opponents, her own place and her guild’s support are known; the best of the last one are seen as they are dressed', () => {
  // Shared by the answer and the expectation, so that the entry must come through unchanged apart
  // from the clothes.
  const place = { user_id: 901, name: '宋知意', rank: 1, like_num: 3 }
  const page = play('act537', undefined, {
    CS_TOWER_JJ_MAIN: () => ({
      state: 5,
      activityStatus: 1,
      pvp_inf: [{ id: 1, to_id: 77, bx_level: 2, state: 0, name: '对手' }],
      war_list: { 1: { sid_name: '晴都' }, 2: '雪岭' },
      userRankList: [
        { type: 1, user_id: Main.USER_ID, rank: 1 },
        { type: 2, user_id: Main.USER_ID, rank: 2 },
      ],
      gh_awake_data: { 77: { 1: 3, 2: 4 }, 78: 5 },
    }),
    CS_TOWER_JJ_DZAN: { state: 1 },
    CS_UNIONJJ_MRT: { state: 3, data: [place], like_num: [], server: ['晴都'] },
    CS_PLAYER_INFO: { state: 1, info: { user_id: 901, name: '宋知意', clothes: [{ cloth_id: 1001 }] } },
  })
  ask({ t: OZ_NETS.CS_TOWER_JJ_MAIN })
  // One server is given as an object and one as plain text, and both end up as a name.
  expect([tower().jj_pvp_info.length, tower().jj_war_list]).toEqual([1, ['晴都', '雪岭']])
  // Both rows carry her id, and the rank comes from the one of type 2. The support adds up over
  // both heroes' entries: 3 + 4 + 5 = 12.
  expect([tower().own_rank_info.rank, support_count(tower().gh_awake_data, SEASON_SUPPORT)]).toEqual([2, 12])
  // The answer has only a state, so the likes given today become 1.
  ask({ t: OZ_NETS.CS_TOWER_JJ_DZAN, to_id: 901, act_id: TOWER_SEASON })
  expect([tower().jj_dzan_data, page.floats().at(-1)]).toEqual([{ num: 1 }, Lang.xscb18])
  ask({ t: OZ_NETS.CS_UNIONJJ_MRT, act_id: TOWER_SEASON })
  // The clothes are not in the ranking's answer; they come from the answer about the player.
  expect(retrv('UnionProxy').fame_of(TOWER_SEASON).entries).toMatchObject([{ ...place, clothes: [{ cloth_id: 1001 }] }])
  // The second answer names one server, and its list replaces the two from before.
  expect(tower().jj_war_list).toEqual(['晴都'])
})
