/*
 * Sends the requests of beasts and army directly, without screens, and checks what they do to her
 * state, her goods and her power. The tests rest on known, a snapshot taken before and after a
 * request: it must differ after a step, and be equal again after a reload or a full reset.
 * in_battle adds the outside view, by building her team once from her own state and once from what
 * an opponent is sent.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { get_team_info } from '#core/battle/power/side'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { combat } from '#dev/server/faces'
import { give } from '#dev/server/give'
import { get_enemy_team_info } from '#hero/state/opponents'
import { team2zd } from '../state/battle_setup/side_info'

/** Books, dyes, fragments and what else guardian beasts are raised with. */
const SUPPLIES = [441, 968, 969, 9700, 9701, 9702, 9703, 11_223, 43_010, 49_301, 49_302, 49_705]
/**
 * With 3000 of each, no request below should fail for want of goods, so an unchanged snapshot
 * points at the request itself.
 */
const supply = (visit: Visit): void => {
  for (const id of SUPPLIES) give(visit, item(id, 3000))
}

/**
 * The copy is needed because the proxies may alter their records in place; without it an earlier
 * snapshot could change along with the state and every comparison would hold. The counts of
 * SUPPLIES are part of it, so a payment that is wrongly kept or returned shows as well.
 */
const known = () => {
  const { guard_infos, guardian_side } = retrv('TempleProxy')
  return structuredClone([
    guard_infos,
    guardian_side,
    retrv('HeroProxy').get_fightPower(),
    SUPPLIES.map((id) => get_item_num(id)),
  ])
}

/** In the order in which they can be asked. */
const ASKED = [
  { t: OZ_NETS.CS_GUARD_CR_SJ, id: 2, type: 1, level: 1 },
  { t: OZ_NETS.CS_GUARD_CR_JH, id: 2, type: 1 },
  { t: OZ_NETS.CS_GUARD_CR_SJ, id: 2, type: 1, level: 12 },
  { t: OZ_NETS.CS_GUARD_CR_XX, id: 2, use_skin: 1 },
  { t: OZ_NETS.CS_GUARD_ZB_JS, beast_id: 10, cloth_id: 1101 },
  { t: OZ_NETS.CS_GUARD_ZB_JS, beast_id: 10, cloth_id: 1102 },
  { t: OZ_NETS.CS_GUARD_ZB_SJ, pri_id: 2, level: 9 },
  { t: OZ_NETS.CS_GUARD_ZB_USE, beast_id: 10, cloth_str: '2' },
  { t: OZ_NETS.CS_GUARD_EQUIP_UNLOCK, beast_id: 10, equip_id: 1 },
  { t: OZ_NETS.CS_GUARD_EQUIP_LVUP, beast_id: 10, equip_id: 1, level: 20 },
  { t: OZ_NETS.CS_GUARD_EQUIP_ADVANCE, beast_id: 10, equip_id: 1 },
  { t: OZ_NETS.CS_GUARD_WEAPON_HH_LOCK, beast_id: 10, huanhua_id: 3 },
  { t: OZ_NETS.CS_GUARD_WEAPON_HH_UPGRADE, beast_id: 10, huanhua_id: 3, level: 15 },
  { t: OZ_NETS.CS_GUARD_WEAPON_HH_USING, beast_id: 10, huanhua_id: 3, is_assist: 1 },
  { t: OZ_NETS.CS_GUARD_WEAPON_YH_LOCK, beast_id: 10, huanhua_id: 3, yihua_id: 302 },
  { t: OZ_NETS.CS_GUARD_WEAPON_YH_USING, beast_id: 10, huanhua_id: 3, yihua_id: 302 },
  { t: OZ_NETS.CS_GUARD_SJ, beast_id: 10, level: 52 },
  { t: OZ_NETS.CS_GUARD_SX, beast_id: 10 },
  { t: OZ_NETS.CS_GUARD_TFSX, beast_id: 10 },
  { t: OZ_NETS.CS_GUARD_SJUE_SJ, beast_id: 10, secret_id: 1 },
  { t: OZ_NETS.CS_HY_GJSJ, level: 49 },
  { t: OZ_NETS.CS_HY_SQSJ, level: 7 },
  { t: OZ_NETS.CS_HY_MHUP },
] as const

/** Her beast and her army as she leads them into a battle, and as somebody who attacks her meets them. */
function in_battle({ player }: Visit) {
  // The trip through JSON gives the opponent's view plain data that shares no object with the
  // player's record, as if it had been sent.
  const seen = get_enemy_team_info(JSON.parse(JSON.stringify(combat(player))))
  // Both teams pass through the same conversion in the same mode, so a difference can only come
  // from the teams themselves.
  return [get_team_info(), seen].map((team) => {
    const { guard, guard_info, gj_info } = team2zd(team, battle_mode.jjc)
    return { guard, guard_info, gj_info }
  })
}

test('each step of beasts and army is paid for, counts for her and for others alike, and stays', async () => {
  const game = await enter('top1', { prepare: supply })
  // The requests build on one another within a single game: piece 1 of beast 10 is unlocked before
  // it is raised to level 20, and then advanced. Moving or dropping one can make later ones fail.
  for (const request of ASKED) {
    const before = known()
    fronts.cs_data(request)
    await game.settle()
    // The request serves as the message, so a failure names the step that had no effect.
    expect(known(), JSON.stringify(request)).not.toEqual(before)
    // The power worked out on the server's side must equal the one her own side shows, after each
    // step and not just at the end.
    expect(combat(game.visit.player).zl, JSON.stringify(request)).toBe(retrv('HeroProxy').teamzl)
  }
  const [own, seen] = in_battle(game.visit)
  // The opponent's view may hold more than hers, but whatever hers holds must be there with the
  // same values. The next check, with fixed values, keeps this from passing on an empty beast.
  expect(seen).toMatchObject(own ?? {})
  expect(own?.guard).toMatchObject({ id: 10, level: 52, equips: [{ level: 20, advance: 2 }], secret_level: { 1: 1 } })
  // Read again after a reload, the state must match in full, so nothing may live only on her side.
  const last = known()
  await game.reload()
  expect(known()).toEqual(last)
})

test('each exchange gives what it is paid for', async () => {
  const game = await enter('top1', { prepare: supply })
  const before = [11_223, 49_301].map((id) => get_item_num(id))
  fronts.cs_data({ t: OZ_NETS.CS_GUARD_EQUIP_DH, ex_id: 11, num: 3 })
  await game.settle()
  // Three exchanges cost 9 of 11_223, which is 3 apiece, and bring 3 of 49_301.
  expect([11_223, 49_301].map((id, place) => get_item_num(id) - Number(before[place]))).toEqual([-9, 3])
})

test('a reset gives back all that was paid', async () => {
  const game = await enter('top1', { prepare: supply })
  fronts.cs_data({ t: OZ_NETS.CS_GUARD_EQUIP_UNLOCK, beast_id: 10, equip_id: 2 })
  await game.settle()
  // Taken after the unlocking, because the two resets undo levels and advances but leave the piece
  // unlocked.
  const before = known()
  const piece = { beast_id: 10, equip_id: 2 }
  fronts.cs_data({ t: OZ_NETS.CS_GUARD_EQUIP_LVUP, ...piece, level: 30 })
  fronts.cs_data({ t: OZ_NETS.CS_GUARD_EQUIP_ADVANCE, ...piece })
  await game.settle()
  // Makes sure that both steps took effect; otherwise the resets would have nothing to undo and
  // the last comparison would prove nothing. One advance leads to 2, as a piece starts at 1.
  expect(retrv('TempleProxy').get_equip_by_beastid(10)).toEqual([{ ...piece, type: 2, level: 30, advance: 2 }])
  fronts.cs_data({ t: OZ_NETS.CS_GUARD_EQUIP_RESET, ...piece })
  fronts.cs_data({ t: OZ_NETS.CS_GUARD_EQUIP_ADVANCE_RESET, ...piece })
  await game.settle()
  expect(known()).toEqual(before)
})
