/** The trial of the duel season and the brawl with answers as the game's own server writes them. */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { ask, play } from '#dev/server/playing'
import { item_use } from '../brawl_rules'

const arena = () => retrv('JingJiProxy')
const shown = (page: ReturnType<typeof play>) => page.bodies('POP_VIEW').map(({ name }) => name)
/**
 * Base of each opponent; the tests spread it and add the wounds, as one number in the trial and as
 * two joined by a bar in the brawl. The second brawler overrides the id, so that the two stay
 * apart.
 */
const rival = { id: 3, zhanli: 5000, bx_level: 6, name: 'a', level: 40, vip: 1, avatar: 1 }

test('one hero duels alone: he keeps his wounds, chooses a boon, is revived, and fights the boss', () => {
  const act_id = 249
  const own = {
    zhanli: 90_000,
    hp: 80,
    anger: 200,
    revive_num: 0,
    num: 30,
    add_num: 6,
    add_data: { 2: 5 },
    att_type: [],
  }
  const page = play('act249', undefined, {
    CS_DX_MAIN: {
      state: 3,
      act_id,
      personData: own,
      pvp_inf: [{ ...rival, state: 100, anger: 0, hero_form1: 4 }],
      myXjDamage: 1000,
      xJNum: 1,
    },
    CS_DX_JS: {
      state: 6,
      get_num: 10,
      update: { num: 30, add_num: 10, att_type: [2, { type: 17 }], anger: 50 },
      awards: [],
    },
    CS_DX_BUFF: { state: 5, update: { add_num: 0, add_data: { 2: 10 }, att_type: [] } },
    CS_DX_FH: { state: 6, act_id, update: { revive_num: 1, hp: 100 }, cost: [] },
    CS_DX_XJFIGHT: { state: 6, type: 1, challengeNum: 1_000_000, damage: 1000, awards: [] },
  })
  ask({ t: OZ_NETS.CS_DX_MAIN, act_id })
  // Only hero_form1 was sent, so the two missing forms count as 0 stars.
  expect(arena().dx_info).toMatchObject({
    hp: 80,
    boon: 6,
    best: 1000,
    fought: 1,
    rivals: [{ state: 100, forms: [4, 0, 0] }],
  })
  const [met] = arena().dx_info.rivals
  if (met) arena().duel_alone(met)
  expect(retrv('FubenProxy').loadinfo).toMatchObject({ mode: battle_mode.dxwj })
  // The scripted answer to CS_DX_JS names no health, so the 0, 12.5 and 300 expected below can
  // come only from this report.
  const report = {
    t: OZ_NETS.CS_DX_JS,
    ...arena().duel_report,
    damage: 0,
    self_hp: 0,
    other_hp: 12.5,
    anger: 50,
    toAnger: 300,
  } as const
  ask(report)
  // The offer mixes a bare kind and an object with a type; both are flattened to numbers, [2, {
  // type: 17 }] to [2, 17]. In boon, the 10 of the answer replaces the 6 from entering.
  expect(arena().dx_info).toMatchObject({
    hp: 0,
    anger: 50,
    boon: 10,
    offer: [2, 17],
    rivals: [{ state: 12.5, anger: 300 }],
  })
  // The choice sets boon back to 0 and replaces the levels, 5 by 10 for kind 2; the revival then
  // touches only health and its own count.
  ask({ t: OZ_NETS.CS_DX_BUFF, act_id, type: 2 }, { t: OZ_NETS.CS_DX_FH, act_id })
  expect(arena().dx_info).toMatchObject({ hp: 100, revived: 1, boon: 0, boons: { 2: 10 } })
  // Two fights at once add to the one already told on entering: 1 + 2 = 3.
  ask({ t: OZ_NETS.CS_DX_XJFIGHT, type: 1, num: 2, damage: 1000 })
  expect([arena().dx_info.fought, page.floats()]).toEqual([3, [Lang.dxwj27[6]]])

  // From here a duel is refused. The earlier float has to be gone first, since the list below is
  // compared as a whole.
  page.server.by_hand({ CS_DX_JS: { state: 4 } })
  page.hush()
  ask(report)
  // Health stays at the 100 of the revival although the report says 0: a refused duel changes
  // nothing, but still closes the popup.
  expect([page.floats(), page.bodies('CLOSE_POP').length > 0, arena().dx_info.hp]).toEqual([
    [Lang.dxwj11[4]],
    true,
    100,
  ])
})

test('the brawl begins at once and ends as the server says; what was brought always stays while there is more', () => {
  const act_id = 500
  const own = {
    zhanli: 90_000,
    hp: '80|50',
    anger: '200|0',
    revive_num: 0,
    num: 30,
    yukui_id: 2,
    tp_set: 1,
    hx_set: 2,
    st_set: 0,
  }
  const page = play('act500', undefined, {
    CS_DX_MAIN: {
      state: 3,
      act_id,
      personData: own,
      change_num: 4,
      war_list: [{ sid: 1 }],
      selfGhData: [],
      task_award_data: [7],
      pvp_inf: [
        { ...rival, type: 1, state: '100|30', anger: '0|10', combatData: { query: [] } },
        { ...rival, id: 4, state: '100|100', anger: '0|0' },
      ],
      task_note_data: [{ type: 40, num: 5 }],
      all_item: [],
    },
    CS_DX_JS: {
      state: 6,
      other_hp: '-1|0',
      update: { num: 150, anger: '40|0' },
      awards: [],
    },
    CS_KFLD_MYTP: { state: 4 },
  })
  ask({ t: OZ_NETS.CS_ACTY_INFO }, { t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_DX_MAIN, act_id })
  expect(arena().brawl).toMatchObject({
    left: [80, 50],
    items: [1, 2, 0],
    puppet: 2,
    won: 4,
    claimed: [7],
    in_guild: false,
  })
  // The state of a brawler is the sum of both healths: 100 + 30 = 130, and 100 + 100 = 200.
  expect(arena().brawl.rivals).toMatchObject([{ left: [100, 30], state: 130, anger: [0, 10] }, { state: 200 }])
  // With diff 3 the third place of items changes, from 0 to once; the other two keep their
  // settings.
  ask({ t: OZ_NETS.CS_KFLD_MYTP, act_id, type: 1, diff: 3, tp_set: item_use.once })
  expect(arena().brawl.items).toEqual([item_use.once, item_use.always, item_use.once])
  // Two of each, so that one is still left after the battle. Otherwise the setting for always
  // would have no stock to rest on.
  for (const id of [OZ_ITEM.mytp, OZ_ITEM.lyjc]) retrv('PackProxy').set_item_num(id, 2)
  const [met] = arena().brawl.rivals
  if (met) arena().fight_brawl(met)
  // The battle is loaded while no CS_DX_JS has gone out yet; that request only reports the end.
  expect([page.sent(OZ_NETS.CS_DX_JS), retrv('FubenProxy').loadinfo?.mode]).toEqual([[], battle_mode.ldzz])
  const left = { self_hp: '10|0', other_hp: '0|0', anger: '40|0', toAnger: '0|0' }
  ask({ t: OZ_NETS.CS_DX_JS, ...arena().brawl_report, ...left })
  expect(shown(page).at(-1)).toBe('FightResult2View')
  // The victory raises won from 4 to 5 and task 40 from 5 to 6, while task 41 starts from nothing.
  // What was set for once falls back to 0, the puppet is used up, and the setting for always
  // remains 2.
  expect(arena().brawl).toMatchObject({
    left: [10, 0],
    num: 150,
    won: 5,
    puppet: 0,
    items: [0, 2, 0],
    tasks: { 40: 6, 41: 1, 42: 0 },
  })
  expect(get_item_num(OZ_ITEM.mytp)).toBe(1)
})

test('the trial has rankings of its own beside the season, with their own hearts', () => {
  const act_id = 249
  const place = { name: 'a', gh_name: '', level: 40, rank: 1, total_num: 90, likeTotal: 4 }
  const page = play('act249', undefined, {
    CS_DX_PH: {
      state: 3,
      act_id,
      personalListMsg: [{ ...place, user_id: 7 }],
      xJRankListMsg: [{ ...place, user_id: 8 }],
      own: { num: 30 },
      likeNum: { 1: { num: 0 }, 3: { num: 1 } },
    },
    // The type arrives here as text although it is asked with a number; compared with the number
    // 1, each heart would be refused.
    CS_DX_ZAN: ({ to_id, type }) => (type === '1' ? { state: 5, act_id, to_id, num: 1, like_num: 5 } : { state: 3 }),
  })
  const season = () => arena().season(act_id)
  // The season's own ranking comes first, to show below that the trial's answer, whose own part
  // has no gh_name, does not wipe it.
  season().kfjjc_rank({ own: { gh_name: '听雨楼' } })
  ask({ t: OZ_NETS.CS_DX_PH, act_id }, { t: OZ_NETS.CS_DX_ZAN, act_id, to_id: 7, type: 1 })
  ask({ t: OZ_NETS.CS_DX_ZAN, act_id, to_id: 8, type: 3 })
  // Both began with 4 hearts: the accepted one takes the new total of 5, the refused one keeps 4.
  expect([season().pve_rank, season().damage_rank]).toMatchObject([
    [{ user_id: 7, point: 90, like_num: 5 }],
    [{ user_id: 8, point: 90, like_num: 4 }],
  ])
  expect(season().own_rank_info.gh_name).toBe('听雨楼')
  // Type 1 of the server is kept under key 2, while type 3 keeps its number. The accepted heart
  // raises the first from 0 to 1.
  expect([season().likes, page.floats()]).toEqual([
    { 2: { num: 1 }, 3: { num: 1 } },
    [Lang.kfjjc560[5], Lang.kfjjc560[3]],
  ])
})
