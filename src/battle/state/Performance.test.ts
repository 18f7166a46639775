/*
 * Plays whole battles to an audience that records what it is shown, and compares the outcome with
 * the same battle computed without one. Battles are driven tick by tick through `watch` or in a
 * single call through `shown_in`, and start from the same number 7, since a comparison needs equal
 * beginnings. The later tests start no battle: they hand a few invented orders straight to the
 * script and check when each cue falls, and the last asks which controls a mode allows.
 */
import { beforeEach, expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { att_type, buff_type, hit_type, role_type, skill_type } from '#core/battle/enums'
import type { LaunchRecord } from '#core/battle/record'
import { parade } from '#dev/battle/parade'
import { plainRecord } from '#dev/battle/record'
import { careers } from '#dev/battle/specimens'
import type { AttackOrder, Order } from '../sim/orders'
import { emptyPicture, type Figure, follow, picture_of } from '../sim/picture'
import { give, run } from '../sim/road'
import { newBattle } from '../sim/save'
import { loadContent } from '../testing/content'
import { controls_of } from './controls'
import { type Audience, Performance } from './Performance'
import { script_of } from './script'
import type { Cue } from './show'

beforeEach(() => loadContent())

/** A performance before somebody who follows each cue. */
function watch(record: LaunchRecord, ask: Audience['ask'] = () => false) {
  const seen = { picture: emptyPicture(), cues: 0, ends: 0, ticks: 0 }
  const show = new Performance(record, 7, {
    play(order) {
      seen.cues++
      // The performance does not follow these two kinds into its own cast, so the picture kept
      // here passes them over as well.
      if (order.kind !== 'opening' && order.kind !== 'opened') follow(seen.picture, order)
    },
    // After a skip or a catch-up the whole picture is replaced, and later cues build on the new
    // one.
    sync: (picture) => Object.assign(seen, { picture }),
    ask,
    finished: () => seen.ends++,
  })
  // Stops at the end of the battle; the limit also ends the loop where a hold keeps the battle
  // from finishing.
  const pass = (ticks = 100_000): void => {
    for (let left = ticks; left > 0 && !seen.ends; left--, seen.ticks++) show.advance(1)
  }
  return { show, seen, pass }
}

const story = (): LaunchRecord => plainRecord(battle_mode.fuben, 20) as LaunchRecord

test.each([
  ['everything', () => parade(2)],
  ['a story stage', story],
  ['three waves', () => ({ ...story(), monster_info: { 1: {}, 2: story().hero_data[2], 3: story().hero_data[2] } })],
  ['three fights', () => plainRecord(battle_mode.nhjjc, 0) as LaunchRecord],
])('watched, skipped and replayed, %s ends the same, and the cues show what the battle holds', (_, make) => {
  // Each first run gets a record of its own from `make`, so that none sees what another did to it.
  const computed = run(newBattle(make(), 7))
  const watched = watch(make())
  const skipped = watch(make())
  watched.pass()
  skipped.pass(300)
  // A skip begun during a pause must still reach the end: `skip` drops the holds.
  skipped.show.holds.add('pause')
  skipped.show.skip()
  skipped.pass()
  const replayed = watch(skipped.show.replay)
  replayed.pass()
  for (const { show, seen } of [watched, skipped, replayed]) {
    // More time after the end must not tell the audience again, so `ends` stays 1.
    show.advance(1000)
    expect(seen.ends).toBe(1)
    expect(show.battle._dmg_info).toEqual(computed._dmg_info)
    expect(seen.picture).toEqual(picture_of(computed))
    expect([show.health(1), show.health(2)]).toEqual([watched.show.health(1), watched.show.health(2)])
  }
})

test('who comes late to a room plays the rounds that she has missed unseen, and fights the same battle', () => {
  loadContent(['CMWDLEVEL', 'ACTZUDUIADD'])
  const skills = [201, 10, 202, 10, 12]
  // The remainder picks the skill: round 1 takes 10, round 2 takes 202, round 4 takes 12 and round
  // 5 takes 201.
  const choices = (round: number) => ({ choices: { 1: { type: 'skill', skill_id: skills[round % 5] } } })
  const missed = 4
  // The callback may name `there` before it is assigned, because the constructor asks nothing;
  // questions come only once time is given.
  const there = watch(careers([101, 102, 103], 7), () => choices(there.show.battle.round_num))
  const late = watch(careers([101, 102, 103], 7), () => {
    const { round_num } = late.show.battle
    return round_num === 1 || choices(round_num)
  })
  // In round 1 the latecomer takes the choice with `true` and does not answer, so 2000 ticks leave
  // the battle there.
  late.pass(2000)
  expect([late.show.battle.round_num, late.seen.ends]).toEqual([1, 0])
  // Rounds 1 to 3 are answered with 10, 202 and 10. In round 4 `undefined` stops the catch-up with
  // the choice still due, and `ask` answers it when time goes on.
  late.show.catch_up(() => {
    const { round_num } = late.show.battle
    return round_num < missed ? choices(round_num) : undefined
  })
  expect(late.show.battle.round_num).toBe(missed)
  expect(late.seen.picture).toEqual(picture_of(late.show.battle))
  for (const { pass } of [there, late]) pass()
  expect(late.seen.picture).toEqual(there.seen.picture)
  expect(late.show.battle.inputs).toEqual(there.show.battle.inputs)
  expect(late.show.battle._dmg_info).toEqual(there.show.battle._dmg_info)
})

/** What somebody is shown in so many ticks, of which 25 are a second. */
function shown_in(ticks: number, record: LaunchRecord): Cue['order'][] {
  const shown: Cue['order'][] = []
  const audience: Audience = {
    play: (order) => shown.push(order),
    sync: () => {},
    ask: () => false,
    finished: () => {},
  }
  // One call is enough: the time left over from a step counts towards the next, so the steps of
  // the whole span are played.
  new Performance(record, 7, audience).advance(ticks)
  return shown
}

test('two teams with all equipment hold their contests in one show, and strike within ten seconds', () => {
  const shown = shown_in(250, parade(2))
  // A contest cue carries its companions in `others`, so seven names in one inner list mean one
  // shared show; a second cue would add a second list.
  const contests = shown.flatMap((order) =>
    order.kind === 'contest' ? [[order.contest, ...(order.others ?? [])]] : [],
  )
  expect(contests.map((together) => together.map(({ name }) => name))).toEqual([
    ['cloth', 'fchao', 'jtuan', 'wgdq1', 'wgdq2', 'wgdq3', 'wgdq4'],
  ])
  expect(shown.map(({ kind }) => kind)).toContain('attack')
})

test('monsters feel the first blow of a team with all equipment within six seconds', () => {
  const team = parade(2)
  const monsters = story()
  // Side 2 keeps the story's monsters but gets empty `yao_data` and `zdinfo`, so nothing of the
  // parade's second team comes along.
  const record = {
    ...monsters,
    hero_data: { 1: team.hero_data[1], 2: monsters.hero_data[2] },
    yao_data: { 1: team.yao_data?.[1] ?? [], 2: [] },
    zdinfo: { 1: team.zdinfo?.[1] ?? {}, 2: {} },
  }
  expect(shown_in(150, record).map(({ kind }) => kind)).toContain('hit')
})

test('a pause halts the battle, which then goes on without catching up', () => {
  const { show, seen, pass } = watch(parade())
  pass(200)
  show.holds.add('pause')
  // Lets the cues of the step already begun run out, since a pause holds back only the next step.
  pass(100)
  const { cues } = seen
  const { atk_id } = show.battle
  pass(5000)
  expect(seen.cues).toBe(cues)
  show.holds.delete('pause')
  // One tick suffices because the time was held at the end of the step. Had the 5000 ticks been
  // saved up, many steps would run at once and `atk_id` could rise by more than one.
  pass(1)
  expect(seen.cues).toBeGreaterThan(cues)
  expect(show.battle.atk_id).toBeLessThanOrEqual(atk_id + 1)
})

test('a battle that is given up is lost, in its replay too; the debug panel can execute the enemies', () => {
  const given = watch(story())
  given.pass(100)
  given.show.give_up()
  given.pass()
  // The replay gets the surrender through its inputs, and so must end with 2 as well.
  const again = watch(given.show.replay)
  again.pass()
  expect([given.show.battle.fight_result, again.show.battle.fight_result]).toEqual([2, 2])

  const rigged = watch(story())
  rigged.pass(60)
  give(rigged.show.battle, 'debug', { effect: 'zhansha#state#4#type:1|0|0|0|0|0|0' })
  rigged.pass()
  expect([rigged.show.battle.fight_result, rigged.show.battle.round_num]).toEqual([1, 1])
})

test('a skip stops where other teams take the field, and goes on from there', () => {
  const asura = (record: LaunchRecord): LaunchRecord => {
    const sides = ([1, 2] as const).map((camp) => {
      // Only the first fighter of each side becomes unit 318; a side without fighters stays empty.
      const [first, ...others] = Object.entries(record.hero_data[camp])
      return Object.fromEntries(first ? [[first[0], { ...first[1], mid: 318 }], ...others] : [])
    })
    return { ...record, mode: battle_mode.asurapvp, hero_data: { 1: sides[0] ?? {}, 2: sides[1] ?? {} } }
  }
  const record = asura(parade(2))
  const computed = run(newBattle(record, 7))
  const { show, seen, pass } = watch(record)
  pass(100)
  show.skip()
  pass(200)
  // The step out of `finish` brought a `refield` order, which called off the skip. The battle is
  // watched again from there, and the rest of the 200 ticks does not reach its end.
  expect([show.decided, show.battle.wave_num, seen.ends]).toEqual([false, 1, 0])
  show.skip()
  pass()
  expect([seen.ends, seen.picture]).toEqual([1, picture_of(computed)])
})

test('a choice holds the battle until it is made', () => {
  const record = { ...parade(), mode: battle_mode.ldzz, stage_data: { act_id: 500 } }
  const asked: number[] = []
  // `push` returns the new length, which is above 0, so each question is noted and taken with
  // `true`.
  const { show, pass } = watch(record, ({ offer }) => asked.push(offer.length) > 0)
  pass(20_000)
  // The hold keeps the same choice from being asked again at each tick: one entry, with three
  // offers, in round 2.
  expect([asked, show.battle.round_num]).toEqual([[3], 2])
  const choice = show.battle.need?.offer[1]
  show.answer({ choice })
  pass(20_000)
  expect([asked, show.battle.round_num]).toEqual([[3, 3], 3])
  // The choice of round 3 is still open, so the inputs hold just the one that was answered.
  expect(show.replay.inputs).toMatchObject([{ kind: 'boon', choice }])
})

const attack = (action_s: string, act: string): AttackOrder => ({
  kind: 'attack',
  id: 1,
  skill_id: 1,
  skill_type: skill_type.skill,
  action_s,
  act,
  atttype: att_type.atk,
  snum: 1,
  targets: [-1],
})
const hit = (id: number): Order => ({
  kind: 'hit',
  id,
  from: 1,
  amount: -5,
  hittype: hit_type.damage,
  blow: true,
  weak: false,
  barrier: false,
})
const die: Order = { kind: 'die', id: -2, type: 0, ef: '', teyin: 0, last: false, stays: false }
const enter: Order = { kind: 'enter', id: -2, figure: {} as Figure, entrance: 'init', ef: '' }
const aura = (hero_id: number): Order => ({ kind: 'banner', banner: { hero_id, bufftype: buff_type.aura } })
const HERO = { 1: { id: 1, mid: 101, roletype: role_type.hero } as Figure }

// Each row gives the start of its cues and the length of the whole, in ticks. In the last row the
// second target is hit 2 ticks after the first, its second hit follows 4 ticks later, and its
// death shares tick 6 with that hit.
test.each<[string, Order[], string, number]>([
  ['nothing', [], '', 0],
  ['a plain attack', [attack('atk', 'slash')], 'attack 0', 8],
  ['an ultimate', [attack('ult', 'fire')], 'cutin 0, attack 54', 67],
  ['a skill that strikes at once', [attack('atk2', 'fire'), hit(-1)], 'banner 0, attack 0, hit 13', 31],
  ['three auras against one', [1, -1, 1, 1].map(aura), 'banner 0, banner 0, banner 0, banner 0', 45],
  ['one who comes only to fall', [enter, die], 'enter 0, die 12', 28],
  ['a blow on two, of whom one falls', [hit(-1), hit(-2), hit(-2), die], 'hit 0, hit 2, hit 6, die 6', 22],
])('the times of %s', (_, orders, times, length) => {
  const { cues, ticks } = script_of(orders, HERO)
  expect([cues.map(({ order, at }) => `${order.kind} ${at}`).join(', '), ticks]).toEqual([times, length])
})

// The last two values are what comes first, a cut-in's view or else the kind of order, and when
// the attack itself starts. A mayfly's cut-in delays it by 54 ticks, a guardian's by 20, while a
// banner does not delay it.
test.each<[string, role_type, Partial<AttackOrder>, battle_mode, string, number]>([
  ['a guardian', role_type.guard, { skill_type: skill_type.guard }, battle_mode.jjc, 'FightGuardBig', 20],
  ['a mayfly', role_type.hero, { atttype: att_type.mayfly }, battle_mode.jjc, 'FightMayBig', 54],
  ['a spirit', role_type.yao, {}, battle_mode.jjc, 'banner', 0],
  ['a lent attack', role_type.hero, { atttype: att_type.sz }, battle_mode.jjc, 'banner', 0],
  ['a hero in a team room', role_type.hero, {}, battle_mode.zudui, 'banner', 0],
  ['a costume', role_type.skcloth, {}, battle_mode.jjc, 'attack', 0],
])('the ultimate of %s', (_, roletype, more, mode, first, wait) => {
  const { cues } = script_of([{ ...attack('ult', 'fire'), ...more }], { 1: { ...HERO[1], roletype } }, false, { mode })
  const order = cues[0]?.order
  expect([order?.kind === 'cutin' ? order.cutin.view : order?.kind, cues.at(-1)?.at]).toEqual([first, wait])
})

// Figure 1005 is not in the cast that is passed in; the script can know it only from the `enter`
// order of the same batch.
test('a deputy that has only just entered has its cut-in', () => {
  const enter: Order = { kind: 'enter', id: 1005, figure: { ...HERO[1], id: 1005 }, entrance: 'deputy', ef: '' }
  const { cues } = script_of([enter, { ...attack('ult', 'fire'), id: 1005, atttype: att_type.mayfly }], HERO)
  expect(cues.map(({ order }) => order.kind)).toEqual(['enter', 'cutin', 'attack'])
})

// Members count from 1, so member 2 gets the second entry. There is no ninth, and member 9 falls
// back to the first, whose single number becomes a list of one string.
test.each([
  [2, ['7', '3']],
  [9, ['5']],
])('in a team room the banner of member %i bears the avatar %j', (nhid, avatar) => {
  const zdinfo = { 1: { player_infos: [{ avatar: 5 }, { avatar: [7, 3] }] } }
  const { cues } = script_of([attack('atk2', 'fire')], { 1: { ...HERO[1], nhid } }, false, {
    mode: battle_mode.zudui,
    zdinfo,
  })
  expect(cues[0]?.order).toMatchObject({ banner: { avatar } })
})

test('a flood of hits is thinned, and keeps its death', () => {
  // Of 401 orders 31 cues remain: 30 and the death, which must stay last, or the figure would
  // still seem to stand.
  const { cues, ticks } = script_of([...Array.from({ length: 400 }, () => hit(-2)), die], HERO)
  expect([cues.length, cues.at(-1)?.order]).toEqual([31, die])
  expect(ticks).toBeLessThanOrEqual(90)
})

// Speed and skip are granted apart: the first mode gains the skip between levels 6 and 7, the
// temple has speed without skip even at 15, and a replay adds speed to the last mode.
test.each([
  [battle_mode.nianshou, 6, 0, false, false],
  [battle_mode.nianshou, 7, 0, false, true],
  [battle_mode.temple, 15, 0, true, false],
  [battle_mode.kfjjc, 0, 0, false, true],
  [battle_mode.kfjjc, 0, 1, true, true],
])('mode %i at VIP level %i, replay %i: speed %s, skip %s', (mode, vip, huifang, speed, skip) => {
  expect(controls_of({ mode, huifang }, vip)).toMatchObject({ speed, skip })
})
