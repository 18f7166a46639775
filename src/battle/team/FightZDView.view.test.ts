/*
 * Plays room battles in the running game and checks which choices each round is fought with,
 * depending on when they arrive. chooses runs the clock to an open choice, strikes makes hers, and
 * beside_mei gives a partner whose messages are sent by hand. Most expectations compare the
 * choices among the battle's inputs; the duel looks at which views are shown.
 */
import { expect, test } from 'vitest'
import { fconfig } from '#core/battle/fconfig'
import type { Id, LaunchRecord } from '#core/battle/record'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_WEB_CONST } from '#core/names/chat'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { careers, records } from '#dev/battle/specimens'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { Other } from '#dev/member/Other'
import { begin_room_fight } from '#dev/server/handlers/room_fights'
import { residents } from '#dev/server/others'
import { offers_of, PATIENCE } from '../state/room'
import type { FightZDView } from './FightZDView'
import type { ZDSkillTarget } from './ZDSkillTarget'

const ROOM = 7

/** She and residents, who choose at once, command these roles. */
async function members_of(game: Game, ...roles: Id[]): Promise<number[]> {
  await records.careers(game)
  const members = [Number(Main.USER_ID), ...residents(game.server.world).map(({ user_id }) => user_id)]
  // Roles are dealt out by seat: the first goes to her, the following ones to residents, and 0
  // stands for a seat without a member.
  begin_room_fight(game.server.world, ROOM, Object.fromEntries(roles.map((id, seat) => [id, members[seat] ?? 0])))
  return members.slice(0, roles.length)
}

const strike = { type: 'skill', skill_id: 10, target: null }

const unreported = (record: LaunchRecord) => ({ ...record, stage_data: { ...record.stage_data, testf: true } })
const battle = (game: Game) => game.part<FightZDView>('FightZDView').performance?.battle
/**
 * One entry for each round that was answered, in order; inputs of other kinds are left out.
 */
const played = (game: Game) => battle(game)?.inputs.flatMap(({ kind, choices }) => (kind === 'skills' ? [choices] : []))

/** Until she is to choose. */
async function chooses(game: Game, round: number): Promise<void> {
  // Both are needed: the prompt alone could still belong to the round before.
  const asked = () => battle(game)?.round_num === round && game.text('FightZDView').includes('请选招式')
  // Gives up after 400 steps of 200 ms, 80 seconds of game time, so that a battle that hangs fails
  // the test instead of running on.
  for (let left = 400; left > 0 && !asked(); left--) await game.pass(200)
  expect(asked()).toBe(true)
}

/** She chooses the first skill that is ready, and whom it strikes. */
async function strikes(game: Game): Promise<void> {
  const { battle: fought } = game.part<FightZDView>('FightZDView').performance ?? {}
  const skill = fought && offers_of(fought, 1).find(({ locked }) => !locked)
  await game.tap(skill?.name ?? '')
  // A skill without targets has no such area, and the tap on its button was already the whole
  // choice.
  const area = game.part<ZDSkillTarget>('ZDSkillTarget').getChildByName(`target${skill?.targets[0]}`)
  if (area) game.touch_at(area.toStage(area.width / 2, area.height / 2))
  await game.pass(100)
}

/** A battle beside Mei, who commands the second role and chooses when the test says so. */
async function beside_mei(game: Game) {
  await records.careers(game)
  const mei = new Other(game, 'm2')
  const members = [Number(Main.USER_ID), mei.player.user_id]
  begin_room_fight(game.server.world, ROOM, { 1: members[0] ?? 0, 2: members[1] ?? 0 })
  const record = { ...unreported(careers(members, ROOM)), startTime: server_clock.s_time }
  const says = (type: string, round: number): void => {
    const fight_zdinfo = { startTime: record.startTime }
    const other = { lttype: 'cmfight', type, round, player_id: 2, select_skill: strike, fight_zdinfo }
    mei.say({ action: OZ_WEB_CONST.OZ_WEB_UPDATA_TEAMINFO, other })
  }
  return { record, says, chooses_too: (round: number) => says('select_skill', round) }
}

test('a choice that a broken line brings late counts all the same: every page shows the same battle', async () => {
  const game = await enter('m1')
  const { record, chooses_too } = await beside_mei(game)
  // The longest that a round stays open, in milliseconds: the time to choose and then the patience
  // with the others.
  const round = 1000 * (fconfig.zdtime + PATIENCE)
  // Told before the view is open, so the room has to find it among what the chat already knows.
  chooses_too(1)
  await game.open('FightZDView', record)
  await chooses(game, 1)
  await game.pass(round)
  await chooses(game, 2)
  await game.pass(round - 500)
  // Half a second before round 2 would be fought without Mei. Her choice is made in time but
  // arrives only once the line is back, and the round has to be fought again with it.
  game.page.chat.cut()
  chooses_too(2)
  await chooses(game, 3)
  // She herself lets both rounds pass, so only role 2 appears.
  expect(played(game)).toEqual([{ 2: strike }, { 2: strike }])
})

test('nobody chooses with hindsight: who lets the time pass has no say in a round that is fought', async () => {
  const game = await enter('m1')
  const { record, chooses_too } = await beside_mei(game)
  await game.open('FightZDView', record)
  await chooses(game, 1)
  await game.pass(1000 * (fconfig.zdtime + PATIENCE))
  // Here the whole time is over before Mei chooses, unlike above, so round 1 keeps its empty
  // choices.
  chooses_too(1)
  await chooses(game, 2)
  expect(played(game)).toEqual([{}])
})

test('nobody takes her choice from her by saying that she is further, even if she has kept her waiting before', async () => {
  const game = await enter('m1')
  const { record, says, chooses_too } = await beside_mei(game)
  await game.open('FightZDView', record)
  // Mei answers round 1 at once and round 2 only after 14 seconds.
  for (const wait of [0, 14_000]) {
    const round = wait ? 2 : 1
    await chooses(game, round)
    await strikes(game)
    await game.pass(wait)
    chooses_too(round)
  }
  await chooses(game, 3)
  chooses_too(3)
  // For nine seconds Mei claims to be further and further on, while round 3 is still open here.
  // Her own choice must still be accepted afterwards.
  for (const later of [3, 5, 7]) {
    await game.pass(3000)
    says('gone_on', later)
  }
  await strikes(game)
  await game.pass(1000)
  expect(played(game)?.map((choices) => Object.keys(choices ?? {}))).toEqual([1, 2, 3].map(() => ['1', '2']))
})

test('a duel between members can be left while a choice is open, and ends without a tap', async () => {
  const game = await enter('m1')
  // The second member commands -1, a role of the other camp, and so stands against her.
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
  // Long enough for timers of the closed view to fire; none may bring up anything over the main
  // screen.
  await game.settle(20_000)
  expect(game.shown).toEqual(['MainScreen'])

  await members_of(game, 1, -1)
  await game.open('FightZDView', unreported(record))
  // She never taps, so each round has to close by its time. At most 600 seconds are allowed for
  // the whole duel.
  for (let left = 600; left > 0 && game.shown.at(-1) === 'FightZDView'; left--) await game.pass(1000)
  expect(game.shown.at(-1)).toBe('FightResult2View')
})
