/*
 * Builds arena battles in which an account meets a copy of herself, so that a difference between
 * the sides comes from the one change made to the copy. The tests then read buffs and contraption
 * parameters from the simulated state.
 */
import { expect, test } from 'vitest'
import { hero_arr } from '#battle/sim/roles/table'
import type { Battle, Skill } from '#battle/sim/state'
import { lawful } from '#battle/testing/laws'
import { battle_mode } from '#core/battle/battle_mode'
import { sskill_id } from '#core/battle/enums'
import type { LaunchRecord } from '#core/battle/record'
import { OZ_NETS } from '#core/names/nets'
import { armouries } from '#dev/server/armouries'
import { combat } from '#dev/server/faces'
import { hero_of } from '#dev/server/handlers/heroes'
import { ask, play } from '#dev/server/playing'
import type { Player } from '#dev/server/World'
import { enemy_team, own_team } from './sides'
import { pvp_record } from './start'

const mode = battle_mode.kfjjc5
/** Whose stars count there, and who has a contraption with a piece in its slot. */
const DUELLIST = 549
const MECHANIC = 183

/** Before the first round of `top1` against herself, who is changed a little. */
function against_herself(change: (player: Player) => void): Battle {
  const { server } = play('top1')
  ask({ t: OZ_NETS.CS_HERO_INFO }, { t: OZ_NETS.CS_QUEUE_INFO, team_id: 1 })
  const ours = own_team(mode)
  const player = Object.values(server.world.account('top1').players)[0] as Player
  // The own team is already built and the enemy's is not, so the change reaches the enemy side
  // alone.
  change(player)
  const record = pvp_record(mode, [{ ours, theirs: enemy_team(combat(player), mode) }]) as LaunchRecord
  return lawful({ ...record, startTime: 1 }, { until: 1 })
}

test.each([
  [2, [-1]],
  [6, []],
])('her arena hero has six awakening stars: one with %i weakens the own side %j', (star, weakened) => {
  const b = against_herself((player) => {
    // Should the hero or her entry 3 be missing, the star lands on a throwaway object and the
    // battle stays unchanged.
    Object.assign(hero_of(player, { mid: DUELLIST })?.csjx[3] ?? {}, { star })
  })
  const struck = b.buffs.filter(({ skillInfo }) => skillInfo.skill_id === sskill_id.stage)
  // The set reduces many buffs to the signs that occur, so their number does not matter.
  expect([...new Set(struck.map(({ buffdim }) => Math.sign(buffdim)))]).toEqual(weakened)
})

test('the stars of slotted pieces strengthen a contraption, on either side', () => {
  const b = against_herself((player) => {
    // Emptying the relation takes the slotted pieces from the copy only, which leaves ours with
    // one parameter more.
    armouries(player).jq.relation = {}
  })
  const mechanics = hero_arr(b).filter(({ mid }) => mid === MECHANIC)
  // Expects our contraption to be listed before theirs. If theirs splits into two parts, ours must
  // have the same two and then the one with `AD#state`.
  const [ours = [], theirs = []] = mechanics.map(({ own }) => (own.jq as Skill).EffectParam.split('$'))
  expect(ours).toEqual([...theirs, expect.stringContaining('AD#state')])
})
