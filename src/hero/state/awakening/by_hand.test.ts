/** The late lines of heroes against answers that were written by hand: none repeats what it was asked about. */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { ask, play } from '#dev/server/playing'
import { new_joint_piece } from '../gear/team_gear'
import { new_piece } from '../gear/wearing'
import { new_formation, new_heir_skill } from './records'

const PIECE = 5
const JOINT = 2
const FORMATION = 62_001
const MAYFLY = 128
const HERO = 136

test('what is raised, reset or freed is what she asked for', () => {
  // Apart from new levels and the shine, these answers hold little more than a state. What else
  // changes must be found through the request and the records set up below.
  play('old1', undefined, {
    CS_JQ_SJ: { state: 3, newLevel: 4, cost_item_id: 7721, cost_item_num: 1 },
    CS_JQ_SX: { state: 3 },
    CS_JQGZ_UNLOCK: { state: 3 },
    CS_ZF_SX: { state: 0 },
    CS_HJ_CZ: { state: 2 },
    CS_ZHENFA_JINGLIAN_SHENGJI: { state: 7, level: 3, itemNum: 1 },
    CS_ZHENFA_CHONGZHI: { state: 1 },
    CS_CCSKILL_STAR: { state: 3, shine: 2 },
    CS_CCSKILL_UNLOCK: { state: 1 },
    CS_MAYFLY_LEVELUP: { state: 8, newLevel: 6, need: [] },
    CS_MAYFLY_CANCEL: { state: 1 },
  })
  const heroes = retrv('HeroProxy')
  for (const { infos } of [heroes.jq_gear, heroes.zf_gear]) infos[PIECE] = new_piece({ id: PIECE, quality: 6 })
  heroes.hj_infos[JOINT] = { ...new_joint_piece({ id: JOINT, quality: 5 }), level: 18 }
  // The requests name this formation by its way_id, 62001, while arr_info_id is keyed by the
  // record's own id, 7. The eye starts with values other than 0 so that the reset can be seen.
  heroes.add_zf({ ...new_formation(), id: 7, way_id: FORMATION, eye: [1, 0, 0, 0, 0, 2] })
  heroes.heir_skill[3] = { ...new_heir_skill(), type: 3, shine: 1 }
  heroes.update_mayfly({ mayfly_mid: MAYFLY, mid: HERO, level: 5 })

  ask(
    { t: OZ_NETS.CS_JQ_SJ, jiqi_id: PIECE, up_level: 4 },
    { t: OZ_NETS.CS_JQ_SX, jiqi_id: PIECE },
    { t: OZ_NETS.CS_JQGZ_UNLOCK, jiqi_id: PIECE },
    { t: OZ_NETS.CS_ZF_SX, zhanfa_id: PIECE },
    { t: OZ_NETS.CS_HJ_CZ, heji_id: JOINT },
    { t: OZ_NETS.CS_ZHENFA_JINGLIAN_SHENGJI, way_id: FORMATION, level: 3 },
    { t: OZ_NETS.CS_ZHENFA_CHONGZHI, way_id: FORMATION, type: 2 },
    { t: OZ_NETS.CS_CCSKILL_STAR, type: 3 },
    { t: OZ_NETS.CS_CCSKILL_UNLOCK, mid: HERO },
    { t: OZ_NETS.CS_MAYFLY_LEVELUP, mayfly_mid: MAYFLY, level: 6 },
    { t: OZ_NETS.CS_MAYFLY_CANCEL, mayfly_mid: MAYFLY },
  )
  // Level 4 comes from the answer, but both stars and the hole must be worked out from the pieces
  // already kept, since those answers carry a state alone.
  expect([heroes.jq_gear.infos[PIECE], heroes.zf_gear.infos[PIECE]]).toMatchObject([
    { level: 4, star: 2, hole_num: 1 },
    { level: 1, star: 2 },
  ])
  // It began at level 18 and the answer names neither piece nor level, so 1 shows that the reset
  // found its piece by heji_id.
  expect(heroes.hj_infos[JOINT]?.level).toBe(1)
  expect(heroes.arr_info_id[7]).toMatchObject({ refine_level: 3, eye: [0, 0, 0, 0, 0, 0] })
  expect([heroes.heir_skill[3]?.shine, heroes.unlock_ccs_cfg[HERO]]).toEqual([2, 5])
  // The cancel is asked after the level-up, so the level reached stays at 6 while the hero's mid,
  // 136 before, goes back to 0.
  expect(heroes.get_mayfly_by_mid(MAYFLY)).toMatchObject({ level: 6, mid: 0 })
})

test('the skills that one key puts on a hero take the places of others', () => {
  play('old1', undefined, { CS_CCSKILL_ZP: { state: 6, type: 2, skill: '4', pos: '2' } })
  const { heir_skill } = retrv('HeroProxy')
  // Skill 3 already holds place 2 on this hero, the very place the answer gives to skill 4, so it
  // has to be taken off: its mid becomes 0. The answer writes skill and place as strings, yet the
  // place kept is the number 2.
  heir_skill[3] = { ...new_heir_skill(), type: 3, mid: HERO, pos: 2 }
  heir_skill[4] = { ...new_heir_skill(), type: 4 }
  ask({ t: OZ_NETS.CS_CCSKILL_ZP, mid: HERO, type: 2 })
  expect([heir_skill[3], heir_skill[4]]).toMatchObject([{ mid: 0 }, { mid: HERO, pos: 2 }])
})

test('what an exchange of keepsakes gives back is shown after it', () => {
  const back = { type: 4, id: 931, shuliang: 3 }
  const page = play('top1', undefined, {
    CS_XINWU_ZS: {
      state: 5,
      id: 1,
      update: { level: 7 },
      to_id: 2,
      toUpdate: { level: 1 },
      item_num: 0,
      awards: [back],
    },
  })
  ask({ t: OZ_NETS.CS_XINWU_HERO_INFO }, { t: OZ_NETS.CS_XINWU_ZS, id: 1, to_id: 2 })
  // Looked up by name, so other views that open meanwhile don't matter.
  const opened = page.bodies(OZ_NOTICE.POP_VIEW).find(({ name }) => name === 'HeroZSAlert')
  expect(opened?.param).toMatchObject({ back: [back] })
})

test('a talent star of a keepsake is kept and told', () => {
  const page = play('top1')
  ask({ t: OZ_NETS.CS_XINWU_HERO_INFO })
  const [keepsake] = retrv('XinWuProxy').xinwu_arr
  const equip_id = keepsake?.keepsake_id
  // This answer can be set only now, because it needs the equip_id of a keepsake that the list has
  // just brought.
  page.server.by_hand({ CS_XINWU_TFSX: { state: 0, equip_id, talent_star: 3 } })
  // Two ids are in play: the request takes the keepsake's own id, while the answer names it by its
  // keepsake_id.
  ask({ t: OZ_NETS.CS_XINWU_TFSX, keepsake_id: keepsake?.id ?? 0 })
  // The keepsake was picked out before the request, so a star of 3 on it shows that the record is
  // changed in place, not replaced.
  expect([keepsake?.talent_star, page.floats()]).toEqual([3, [Lang.xinwutfsx[0]]])
})

test('another assist team takes the place of the first, though both answers say the same', () => {
  play('top1', undefined, { CS_SUPPORT_SELECT: { state: 4, flag: 0 } })
  const heroes = retrv('HeroProxy')
  heroes.assist_team_binding_info = [{ team_id: 1, assist_team_id: 1 }]
  const choice = { t: OZ_NETS.CS_SUPPORT_SELECT, team_id: 1 }
  // Both requests get the same answer with flag 0 and no team, so the 2 expected below can come
  // only from the second request.
  ask({ ...choice, assist_team_id: 1, flag: 1 }, { ...choice, assist_team_id: 2, flag: 0 })
  expect(heroes.assist_team_binding_info).toEqual([{ team_id: 1, assist_team_id: 2 }])
})
