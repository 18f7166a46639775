import { expect, test } from 'vitest'
import { fconfig } from '#core/battle/fconfig'
import type { Id, LaunchRecord } from '#core/battle/record'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { careers, records } from '#dev/battle/specimens'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { begin_room_fight, handlers } from '#dev/server/handlers/room_fights'
import { residents } from '#dev/server/others'
import type { FightZDView } from './FightZDView'

const ROOM = 7

/** She and residents, who choose at once, command these roles. */
async function members_of(game: Game, ...roles: Id[]): Promise<number[]> {
  await records.careers(game)
  const members = [Number(Main.USER_ID), ...residents(game.server.world).map(({ user_id }) => user_id)]
  begin_room_fight(game.server.world, ROOM, Object.fromEntries(roles.map((id, seat) => [id, members[seat] ?? 0])))
  return members.slice(0, roles.length)
}

const unreported = (record: LaunchRecord) => ({ ...record, stage_data: { ...record.stage_data, testf: true } })
const battle = (game: Game) => game.part<FightZDView>('FightZDView').performance?.battle
const played = (game: Game) => battle(game)?.inputs.flatMap(({ kind, choices }) => (kind === 'skills' ? [choices] : []))

/** Until she is to choose. */
async function chooses(game: Game, round: number): Promise<void> {
  const asked = () => battle(game)?.round_num === round && game.text('FightZDView').includes('请选招式')
  for (let left = 400; left > 0 && !asked(); left--) await game.pass(200)
  expect(asked()).toBe(true)
}

test('who was cut off from the server plays on, and then fights the same battle as the others again', async () => {
  const game = await enter('m1')
  await game.open('FightZDView', unreported(careers(await members_of(game, 1, 2, 3), ROOM)))
  const closed = () =>
    handlers.CS_ZDTZ_FIGHT_SKILL?.(
      { room_id: ROOM, room_user_id: 0, act_id: 0, round: 0, roumd: 0, hero_id: 0, skill: null },
      game.visit,
    )?.rounds
  await chooses(game, 2)
  expect(game.text('round_t')).toContain('2 /')
  game.server.faults.add(OZ_NETS.CS_ZDTZ_FIGHT_SKILL, 'silent', 99)
  await game.pass(1000 * fconfig.zdtime + 4000)
  expect(played(game)).toHaveLength(2)
  expect(played(game)).not.toEqual(closed())
  game.server.faults.clear()
  await chooses(game, 4)
  expect([played(game), played(game)?.length]).toEqual([closed(), 3])
})

test('a duel between members can be left while a choice is open, and ends without a tap', async () => {
  const game = await enter('m1')
  const [uid = 0, other = 0] = await members_of(game, 1, -1)
  const member = (user: number, zhanli: number) => ({ uid: user, czhero: 0, zhanli, career_info: { id: 1, level: 12 } })
  const record = retrv('FubenProxy').start_cmpvp_fight({
    id: ROOM,
    atk_info: member(uid, 20_000),
    def_info: member(other, 120_000),
  }) as LaunchRecord
  await game.settle()
  await chooses(game, 1)
  fronts.fresh_view('exit', 'FightZDView')
  await game.settle(20_000)
  expect(game.shown).toEqual(['MainScreen'])

  await members_of(game, 1, -1)
  await game.open('FightZDView', unreported(record))
  for (let left = 600; left > 0 && game.shown.at(-1) === 'FightZDView'; left--) await game.pass(1000)
  expect(game.shown.at(-1)).toBe('FightResult2View')
})
