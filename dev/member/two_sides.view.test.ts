/*
 * Lets two members meet in battle and checks that what each reads of it afterwards agrees with the
 * stamp that the fighter saw. The table of meetings holds what differs between the ladders, and
 * one test walks through all of them: the defender enters first, the attacker takes her place and
 * fights, then both open their logs and replay the battle. The tests after it do the same for
 * raids, guild battles and the duel of careers, where the sides are told apart by other means.
 */
import { expect, test } from 'vitest'
import type { FightView } from '#battle/scene/FightView'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { guild_war } from '#guild/state/seasons/wars'
import { HOUR } from '../server/daily'
import type { Visit } from '../server/define'
import { fight_rivals } from '../server/guild_duels'
import { members } from '../server/guilds'
import { profile } from '../server/profile'
import type { Climber } from '../server/standings'
import type { Player } from '../server/World'
import { enter } from './enter'
import type { Game } from './Game'
import { Other } from './Other'
import { in_palaces } from './palaces'

/**
 * Four o'clock UTC is noon at UTC+8. A fixed hour keeps these meetings independent of when the
 * tests run.
 */
const NOON = Date.UTC(2026, 2, 4, 4)

/** How a battle has gone for her: in a log, and on its result. */
const WON = ['胜', '战斗胜利']
const LOST = ['败', '战斗失败']

/** The ladders of the game, by the corner in which a player keeps her climb: somebody is offered to her there. */
const offered =
  (corner: string) =>
  ({ player }: Visit, other: Player): void => {
    // The corner must exist already, so this runs only after her first visit. Some corners hold
    // the climb in 'own', others are the climb themselves. The offer is replaced, not extended, so
    // the one challenge button belongs to the other member.
    const kept = player.corners[corner] as Climber & { own?: Climber }
    Object.assign(kept.own ?? kept, { offered: [other.user_id] })
  }

/**
 * One row of the table. The texts in it are targets for taps, so they must match what the screens
 * show at that moment.
 */
interface Meeting {
  attacker: string
  defender: string
  /** From home to where both find the battle, and from there into it. */
  way: string[]
  /** On her first visit she is shown who else takes part, and leaves that by this button. */
  past_servers?: string
  attack: (other: Player) => string[]
  /** What lets her meet the other. She has been there once. */
  meet: (visit: Visit, other: Player) => void
  /** What either has done there before. */
  attacking?: (visit: Visit) => void
  defending?: (visit: Visit) => void
}

/**
 * The same word twice: first the button beside the opponent, then the one in the alert. Naming the
 * alert keeps the second tap from meaning the button behind it.
 */
const challenge = (): string[] => ['挑战', 'JJCQueAlert > 挑战']

const MEETINGS: Record<string, Meeting> = {
  'the classic arena': {
    attacker: 'old1',
    defender: 'm1',
    way: ['京城', '竞技场', 'JJCEnter > 竞技场'],
    attack: challenge,
    meet: offered('jjc_climber'),
  },
  "the empress's arena": {
    attacker: 'm1',
    defender: 'old1',
    way: ['京城', '竞技场', 'JJCEnter > 女皇竞技场'],
    attack: () => [...challenge(), 'AlertView.ok_b'],
    meet: offered('nhjjc_climber'),
  },
  'the duel season': {
    attacker: 'act249a',
    defender: 'act249b',
    way: ['京城', '竞技场', 'JJCEnter > 赛季竞技'],
    past_servers: '进入战区',
    attack: challenge,
    meet: offered('duel_climber_249'),
  },
  'the palaces': {
    attacker: 'top1',
    defender: 'm1',
    way: ['京城', '竞技场', 'JJCEnter > 跨服竞技场'],
    // Tied to the other's name, because the bare word could mean the button of another seat.
    attack: ({ name }) => ['茶时宫', `${name} > 挑战`, 'JJCQueAlert > 挑战'],
    meet: ({ player }) => void Object.assign(profile(player), { union_id: 0 }),
    attacking: in_palaces(),
    // Nobody may challenge who has only just taken her seat.
    defending: (visit) => in_palaces([12, 3, 0])({ ...visit, now: visit.now - HOUR }),
  },
}

/**
 * Taps its way into a battle, skips it and returns the stamp of the result without its spaces,
 * such as '战斗胜利'. It serves replays as well as real fights. The loops are bounded, at 60 steps of
 * 500 and 100 of 1000, so a battle that never comes cannot hang the test. The stamp must be read
 * before the tap that closes the result.
 */
async function fight(game: Game, ...taps: string[]): Promise<string> {
  await game.tap(...taps)
  for (let turn = 0; turn < 60 && !game.sees('skip_b'); turn++) await game.pass(500)
  await game.tap('skip_b')
  for (let turn = 0; turn < 100 && !game.sees('FightResult2View.ok_b'); turn++) await game.pass(1000)
  await game.settle(500)
  const stamp = game.text('FightResult2View.stamp_t').replaceAll(' ', '')
  await game.tap('FightResult2View.ok_b')
  await game.settle(3000)
  return stamp
}

test.for(Object.entries(MEETINGS))('in %s both members find the battle as it was for each', async ([, meeting]) => {
  const { attacker, defender, way, past_servers, attack, meet, attacking, defending } = meeting
  const game = await enter(defender, { epoch: NOON, ...(defending && { prepare: defending }) })
  const other = game.visit.player
  other.name = '岚'
  await game.make_room_for(attacker, attacking && { prepare: attacking })
  const own = game.visit.player
  own.name = '梅'
  // Each member passes through this once. The button of past servers appears only on that first
  // visit, so the second walk along the same way leaves it out.
  const come_first = async () => {
    await game.tap(...way)
    if (!past_servers) return
    await game.settle(3500)
    await game.tap(past_servers)
  }
  await come_first()
  // Between the two walks, since it changes state that the first visit has created. Going home and
  // back opens the screen anew with the other in it.
  meet(game.visit, other)
  await game.go_home()
  await game.tap(...way)
  const fought = await fight(game, ...attack(other))
  // Either outcome will do, for the strength of the two is not fixed. But a stamp that is neither
  // would count as a defeat in the comparisons below.
  expect([WON[1], LOST[1]]).toContain(fought)
  // Reads the short result in the row nearest that name, then replays the battle from the same row
  // and returns both, in the order of WON and LOST.
  const log = async (name: string) => {
    // A palace shows who sits there now, and what her seat has paid.
    await game.close_all()
    await game.tap('战报')
    return [game.text(`${name} > result_t`), await fight(game, `${name} > huifang_b`)]
  }
  // If the attacker saw '战斗胜利', her row under '岚' must say '胜' and the replay '战斗胜利'. The
  // defender's row under '梅' must then say '败' and her replay '战斗失败'.
  expect(await log('岚')).toEqual(fought === WON[1] ? WON : LOST)
  await game.make_room_for(defender)
  await come_first()
  expect(await log('梅')).toEqual(fought === WON[1] ? LOST : WON)
})

test('who was raided reads of it what the raider has seen', async () => {
  const game = await enter('m1', { epoch: NOON })
  const other = game.visit.player
  other.name = '岚'
  await game.make_room_for('old1')
  game.visit.player.name = '梅'
  await game.tap('京城', '掠夺', '寻找目标', '岚 > first_b')
  const fought = await fight(game, 'LDDRAlert.ok_b')
  await game.make_room_for('m1')
  await game.tap('京城', '掠夺', '寻找目标', '战报')
  // A raid that succeeds may be told in either of two ways. The raider's name has to come before
  // the sentence, and the flag s lets the match run across line breaks.
  expect(game.text('LDOtherScreen')).toMatch(fought === WON[1] ? /梅.*(攻入您的皇宫|从您宫中带走)/s : /梅.*未能得手/s)
})

test('a mate’s battle for the guild is as good as her own: she sees it from the same side', async () => {
  const prepare = (visit: Visit) => fight_rivals(visit, guild_war.gxsz)
  const way = ['家族', 'trial_b', '冠绶之争', '前往参战']
  const game = await enter('act208_h9a', { prepare })
  game.visit.player.name = '梅'
  await game.tap(...way)
  const fought = await fight(game, 'UnionPVP3Screen > 挑战')
  await game.make_room_for('act208_h9b', { prepare })
  await game.tap(...way, '战报', '家族战报')
  const log = [game.text('梅 > result_t'), await fight(game, '梅 > huifang_b')]
  // Not turned round as for a defender: the mate reads the row of '梅' and gets the fighter's own
  // result.
  expect(log).toEqual(fought === WON[1] ? WON : LOST)
})

test('whom she has fought may have joined her guild since: it stays her own attack', async () => {
  const game = await enter('act208_h9', { prepare: (visit) => fight_rivals(visit, guild_war.gxsz) })
  const { world, player, now } = game.visit
  const [mate] = members(world, { id: profile(player).union_id, sid: player.sid }).filter((other) => other !== player)
  // The one she fought is now in her own guild, so membership cannot tell the sides apart; only
  // user_id says that the attack was hers.
  const fight = { id: 1, user_id: player.user_id, to_id: Number(mate?.user_id), sl: 2, gaibian: 0, time: now - 400 }
  const data = [{ ...fight, playback: 0, rank: 0, type: 2, info: { name: '岚' } }]
  game.server.by_hand({ CS_UNIONPVP_ZB: () => ({ data }) })
  await game.tap('家族', 'trial_b', '冠绶之争', '前往参战', '战报')
  expect([game.text('岚 > result_t'), game.text()]).toEqual([WON[0], expect.stringContaining('挑战 岚')])
})

test('who is challenged to a duel of careers stands opposite, and hears how it went for her', async () => {
  const game = await enter('act529a')
  // The page belongs to the first member. The second has none and only sends requests, which is
  // enough to be matched with her.
  const other = new Other(game, 'act529b')
  await game.open('ActyTeamCMWDJJAlert')
  await game.touch('开始匹配')
  await game.pass(500)
  other.ask('CS_CMJJ_PP', { fight_info: '{"zhanli":1,"uid":1}' })
  other.ask('CS_CMJJ_PP_SUC')
  for (let left = 60; left && !game.shown.includes('FightZDView'); left--) await game.pass(1000)
  // The page's own member must stand in place 2, since the comparisons below rest on it.
  expect(retrv('FubenProxy').loadinfo?.zdinfo?.[2]?.player_info?.user_id).toBe(Main.USER_ID)
  // Nothing is skipped here, so the battle runs its full length and gets up to 900 steps.
  for (let left = 900; left && !game.sees('FightResult2View.ok_b'); left--) await game.pass(1000)
  const { battle } = game.part<FightView>('FightZDView').performance ?? {}
  // A fight_result of 1 is a victory for side 1, and so a defeat for her on side 2.
  expect(game.text('FightResult2View.stamp_t').replaceAll(' ', '')).toBe(battle?.fight_result === 1 ? LOST[1] : WON[1])
  await game.tap('FightResult2View.ok_b')
  await game.reload()
  await game.open('ActyTeamCMWDJJAlert')
  await game.tap('竞技战报')
  expect(game.text('ActyTeamCMWDJJLogRender.left_t').startsWith('胜')).toBe(battle?.fight_result !== 1)
})
