/*
 * Starts fights through the proxies and feeds the fighters of the returned record to `outfit_of`
 * and `use_xx`, so that both are checked against records that the game itself has made.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ask, play } from '#dev/server/playing'
import { outfit_of, use_xx } from './looks'

test.each([
  // Her career decides, not the hero whom she has chosen.
  ['careers', 'start_zdcm_fight', 1, ['zdsxgquan1', 'zdsxgquan2', 'zdsxgquan3']],
  // Whoever fights for a striker, too.
  ['heroes on the six paths', 'start_zudui_fight', 101, Array(6).fill('ldzdgquan2')],
] as const)('the rings at the feet of %s tell their types', (_, start, stage_id, rings) => {
  play('act242')
  ask({ t: OZ_NETS.CS_HERO_INFO })
  const room = retrv('ActyTeamProxy')
  // Three copies of one member; only their uid tells them apart.
  room.zudui_room = [1, 2, 3].map((uid) => ({ ...room.get_room_member(128), uid }))
  const record = retrv('FubenProxy')[start]({ stage_id, waitpop: true })
  const fighters = Object.values(record?.hero_data[1] ?? {})
  // `outfit_of` puts the ring before the wings, so index 0 is the ring. A fight that returns no
  // record gives an empty list, which fails here.
  expect(fighters.map((fighter) => outfit_of({ ...fighter, mid: fighter.mid ?? 0 })[0])).toEqual(rings)
})

test('the enemies of the siege wear the skin of their step', () => {
  play('act242')
  const record = retrv('FubenProxy').start_swjg_fight({ stage_id: 1, act_id: 511, step_id: 3, waitpop: true })
  const enemies = Object.values(record?.hero_data[2] ?? {})
  expect(enemies.map((enemy) => use_xx({ ...enemy, mid: enemy.mid ?? 0 }).battle_skin)).toEqual(Array(6).fill(3))
})
