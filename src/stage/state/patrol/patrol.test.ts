/*
 * Plays one session against canned server replies and checks the patrol state, the tokens spent
 * and what the player is shown after each answer. The steps build on each other: counts and wave
 * carry over from one request to the next, so their order matters. Tokens are compared as a
 * running total, not per step.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { texts } from '#core/tools/texts'
import { ask, play } from '#dev/server/playing'

const wave = { round_num: 25, wave_num: 5, boss_hp: '[900]', boss_damage: 400, wave_is_ok: 0 }
const next = { round_num: 26, wave_num: 1, boss_hp: [50, 50, 50, 0, 0, 50] }
const coins = [{ type: 4, id: OZ_ITEM.xsb, shuliang: 42 }]

const patrol = () => retrv('XBSProxy').patrol

test('the patrol goes on after each answer: a battle, one that is refused, repeated ones and hunts', () => {
  // Held in a variable because the reply is read at request time: reassigning it later turns the
  // same request into a refusal.
  let end: object = { state: 1, ...next, kill_num: 1, now_damage: 900, awards: coins }
  const page = play('old1', undefined, {
    CS_XBS_MAIN: { state: 1, self_pve: { ...wave, pve_num: 90 }, week_num: 91 },
    CS_XBS_FIGHT_START: { state: 1 },
    CS_XBS_FIGHT_OVER: () => end,
    CS_XBS_FIGHT_QUICK: { state: 8, update: { wave_num: 5, boss_hp: '[0]' }, num: 3, reduse_num: 2, awards: coins },
    CS_XBSL_MAIN: { xbsl_boss: 2, xbsl_saodang: 700 },
    // Without `type` nothing is spread in, so a single hunt's reply has no `cishu`.
    CS_XBSL_FIGHT: ({ type }) => ({ state: 3, ...(type && { type, cishu: 10 }), damage: 800, awards: coins }),
  })
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  retrv('PackProxy').change_item([{ item_id: OZ_ITEM.xbl, num: 30 }], true)
  // Read after the tokens are granted, so `spent` starts at 0.
  const tokens = get_item_num(OZ_ITEM.xbl)
  const spent = () => tokens - get_item_num(OZ_ITEM.xbl)

  ask({ t: OZ_NETS.CS_XBS_MAIN }, { t: OZ_NETS.CS_XBS_FIGHT_START })
  // Starting a battle costs one token and raises both counts by one: 90 to 91 and 91 to 92. The
  // health sent as text has become an array.
  expect([patrol(), spent()]).toMatchObject([{ wave: { boss_hp: [900] }, pve_num: 91, week_num: 92 }, 1])
  expect(retrv('FubenProxy').stage_id).toBe(5)
  ask({ t: OZ_NETS.CS_XBS_FIGHT_OVER })
  // `next` names no `boss_damage`, so the 400 must survive from the earlier wave.
  expect(patrol().wave).toMatchObject({ ...next, boss_damage: 400 })
  end = { state: 4 }
  ask({ t: OZ_NETS.CS_XBS_FIGHT_OVER })
  expect([page.floats().at(-1), patrol().wave.round_num]).toEqual([Lang.uniontrail25, 26])

  ask({ t: OZ_NETS.CS_XBS_FIGHT_QUICK, round_num: 26, wave_num: 1, num: 3 })
  // Three battles raise 91 to 94 and 92 to 95, but `reduse_num` takes only 2 tokens: 1 + 2 = 3.
  expect([patrol(), spent()]).toMatchObject([{ wave: { wave_num: 5 }, pve_num: 94, week_num: 95 }, 3])
  // The title names the wave asked for, although the patrol has already moved on to wave 5.
  expect(page.bodies('POP_VIEW').at(-1)?.param).toMatchObject({
    name: texts.format(Lang.kfjjc335, 26, 1),
    lines: [
      texts.format(Lang.kfjjc336, 3),
      texts.format(Lang.patrol_token, 2),
      Lang.kfjjc329 + retrv('XBSProxy').fights_left,
    ],
  })

  ask({ t: OZ_NETS.CS_XBSL_MAIN }, { t: OZ_NETS.CS_XBSL_FIGHT, damage: 800 }, { t: OZ_NETS.CS_XBSL_FIGHT, type: 2 })
  // One token for the first hunt and ten for the repeated one: 3 + 1 + 10 = 14. The damage of 800
  // replaces the best of 700.
  expect([patrol(), spent()]).toMatchObject([{ boss: 2, max_damage: 800 }, 14])
  const hunts = [texts.format(Lang.kfjjc336, 10), `${Lang.jgsl03}：800`]
  expect(page.bodies('POP_VIEW').at(-1)?.param).toMatchObject({ lines: hunts, awards: coins })
})
