/*
 * Plays recorded accounts against the development server and checks that what they bring takes
 * effect: who strikes in a simulated patrol, whether a room record is accepted, and what a skill
 * adds to a spirit's power. The requests in each test must come first, because they fill the
 * proxies from which the records are built.
 */
import { expect, test } from 'vitest'
import { over, step_alone } from '#battle/sim/road'
import { newBattle } from '#battle/sim/save'
import { takeOrders } from '#battle/sim/show'
import '#battle/sim/rules'
import { battle_mode } from '#core/battle/battle_mode'
import { why_refused } from '#core/battle/check'
import { role_type } from '#core/battle/enums'
import { cal_fight_power } from '#core/battle/power/fight_power'
import type { LaunchRecord } from '#core/battle/record'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { OZ_NETS } from '#core/names/nets'
import { ask, play } from '#dev/server/playing'

/** Who strikes in a battle: side and kind of role. */
function strikers(record: LaunchRecord): Set<string> {
  const b = { ...newBattle(record, 0), startTime: 1, show: [] }
  const found = new Set<string>()
  while (!over(b)) {
    step_alone(b)
    // The sign of an id is the side, positive for her own and negative for the enemies. Orders are
    // taken after every step, and the set keeps one entry however often a role strikes.
    for (const order of takeOrders(b))
      if (order.kind === 'attack') found.add(`${Math.sign(order.id)} ${role_type[b.roles[order.id]?.roletype ?? 0]}`)
  }
  return found
}

test('her spirit strikes, and so do enemies whose stage gives them no skill', () => {
  play('old1')
  ask({ t: OZ_NETS.CS_HERO_INFO }, { t: OZ_NETS.CS_QUEUE_INFO, team_id: 1 }, { t: OZ_NETS.CS_LINGYAO_INFO })
  const stages = retrv('FubenProxy')
  stages.start_pve_fight({ mode: battle_mode.xbs, stage_id: 1, battle_id: 80 })
  // Other strikers may appear as well; only these three are required.
  expect([...strikers(stages.loadinfo as LaunchRecord)]).toEqual(
    expect.arrayContaining(['1 hero', '1 yao', '-1 monster']),
  )
})

test('a member whose assisting hallow wears a look can fight beside others in a room', () => {
  play('act242')
  ask({ t: OZ_NETS.CS_HERO_INFO })
  const wardrobe = retrv('ClothesProxy')
  // Two looks are owned and 12 is worn, so the record must carry hallow 1 with look 12, as `1_12`.
  wardrobe.space_shengqi = keyed({ 1: { sacred_id: 1, level: 6, skin: '11|12', use_skin: 12, is_assist: 1 } })
  const room = retrv('ActyTeamProxy')
  room.zudui_room = [room.get_room_member(128)]
  const record = retrv('FubenProxy').start_zudui_fight({ stage_id: 1, waitpop: true })
  expect(why_refused(record)).toBe('')
  expect(record?.hero_data[1][4]).toMatchObject({ space_shengqi_use: '1_12' })
})

test('the first special skill makes a spirit stronger', () => {
  play('old1')
  ask({ t: OZ_NETS.CS_LINGYAO_INFO })
  const [spirit] = Object.values(retrv('LingYaoProxy').lingyaos)
  const power = (special_skill: number) => cal_fight_power({ ...spirit, special_skill })
  // Only the order of the two powers is checked, so changed tables need not break this.
  expect(power(3_211_001)).toBeGreaterThan(power(0))
})
