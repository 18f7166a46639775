/*
 * Plays small battles and compares the state they leave with worked-out numbers: rounds, waves,
 * results, ids, slots and effects. Most tests hand two teams to `fight`, with `until` where the
 * battle must be looked at before its end. Where something has to happen between two steps, the
 * battle comes from `newBattle`, is moved by `step` and finished by `run`. The tests of single
 * rules take a `field` and call the function in question directly.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { att_type, event_type, skill_type } from '#core/battle/enums'
import { table } from '../../testing/content'
import { effectsOn, field, fight, type Member, role, team } from '../../testing/fight'
import { lawful } from '../../testing/laws'
import { PreAttack } from '../attack/begin'
import { check_lucky } from '../attack/lucky'
import { addEvent, addTrigger, get_triger_info } from '../events'
import { cal_hp } from '../hit/hp'
import { newHit } from '../hit/record'
import { picture_of } from '../picture'
import { skip_result } from '../result'
import { give, run, step } from '../road'
import { get_skill_order_new } from '../roles/skills'
import { newBattle } from '../save'

const harmless: Member = { AD: 0 }
const strong: Member = { AD: 5000 }

test('a battle without end stops at its round limit, undecided', () => {
  const b = fight([harmless], [harmless])
  // -1 is the result of a fight that nobody has decided; `gate` sends it to `finish` once the
  // round limit is reached.
  expect([b.round_num, b.fight_result]).toEqual([15, -1])
})

/**
 * `nextWave` reads these teams from entry 2 on; entry 1 still counts as a wave in `wavesOf`.
 */
const waves = { monster_info: { 1: team([{}], -1), 2: team([{}, {}], -1), 3: team([{}], -1) } }
test.each([
  ['won', strong, 3, 1],
  ['lost', { HP: 1, AD: 1 }, 1, 2],
  ['out of rounds', { AD: 0, HP: 1e9 }, 1, -1],
])('a stage of three waves: %s', (_case, hero, wave, result) => {
  const b = fight([hero], [{}], { mode: battle_mode.fuben, record: waves })
  // `save_wave` logs each wave as it ends, so the log is as long as the number of the wave
  // reached. Only a result of 1 leads on to the next wave; -1 ends the battle just as 2 does.
  expect([b.wave_num, b.fight_result, b.log_info.length]).toEqual([wave, result, wave])
})

test('a wave of the trial that is won as it begins counts as a round', () => {
  const b = newBattle({ mode: battle_mode.asurapve, hero_data: { 1: team([strong], 1), 2: team([{}], -1) } })
  // Stops before the first round is counted, so the blow below decides the wave while `round_num`
  // is still 0 and `finish` has to raise it to 1.
  while (b.at !== 'gate') step(b)
  cal_hp(b, role(b, -1), -1e12, newHit({}))
  run(b)
  expect([b.round_num, b.fight_result]).toEqual([1, 1])
})

test('who enters in a later wave brings its passive skills too', () => {
  const given = 'AD#buff#1|0|0|10|0|999|0'
  // Its HP keeps the second monster alive until the check. It has the id -1 again, because `build`
  // restarts the ids of a side that it replaces.
  const record = { monster_info: { 1: team([{}], -1), 2: team([{ given, HP: 1e9 }], -1) } }
  const b = fight([strong], [{}], { mode: battle_mode.fuben, record, until: 3 })
  expect([b.wave_num, effectsOn(b, -1)]).toEqual([2, ['AD']])
})

// Victories must exceed half the fights: won, lost, won is 2 of 3 and gives 1; a single victory in
// three gives 2; one fight alone needs its one victory, as 1 is more than 0.5.
test.each([
  [[strong, {}, strong], 1],
  [[strong, {}, {}], 2],
  [[strong], 1],
])('three teams fight three, and most victories decide', (teams, result) => {
  const [first, ...others] = teams
  const weak = { HP: 1e5, AD: 2000 }
  // The first team stands in the battle's own record, so only the others are further fights. Any
  // team but `strong` meets the `weak` member, who beats it.
  const waves_info = others.map((one) => ({
    hero_data: { 1: team([one ?? {}], 1), 2: team([one === strong ? {} : weak], -1) },
    yao_data: { 1: [], 2: [] },
  }))
  const b = fight([first ?? {}], [{}], { mode: battle_mode.nhjjc, record: { waves_info } })
  expect([b.waves_result.length, b.fight_result]).toEqual([teams.length, result])
})

test('the next teams of the arena inherit no spent revivals and no triggers', () => {
  const ours = [{ HP: 1, AD: 0, given: 'shenji#state#1#maxtime1|0|0|100|0|999|0' }]
  const waves_info = [{ hero_data: { 1: team(ours, 1), 2: team([strong], -1) } }]
  table('SPACEWEAPONHALLOWSLV', ['space_weapon_hallows_id', 'level', 'effect'], [1, 1, 'AD#buff#4|5|0|0|0|9|0'])
  // The further fight brings no `zdinfo`, so `takeSides` gives it this one again. A trigger kept
  // from the first fight would raise the count above 1.
  const zdinfo = { 1: { space_shengqi: { sacred_id: 1, level: 1 } } }
  const b = fight(ours, [strong], { mode: battle_mode.nhjjc, record: { waves_info, zdinfo } })
  expect([b.side[1].diecount, b.triggers.length]).toEqual([2, 1])
})

test('rules of a stage act in their rounds', () => {
  const rule = (round: unknown): unknown => ({ target: [1], effect: 'AD#buff#0#cun99|1|0|0|0|999|0', round })
  const rounds = (round: unknown): number => {
    const stage_info = { name: '', effect: JSON.stringify({ 1: rule(round) }) }
    const b = fight([harmless], [harmless], { until: 7, record: { stage_data: { stage_info } } })
    return effectsOn(b, 1).length
  }
  // Rounds 1 to 6 are played before the battle stops at 7: `per3` acts in 3 and 6, `odd` in 1, 3
  // and 5, `>=4` in 4, 5 and 6. A rule without a round acts once.
  expect(['per3', 'odd', '>=4', [2, 5], 3, '3', undefined].map(rounds)).toEqual([2, 3, 3, 2, 1, 1, 1])
})

test('a stage rule that is no JSON is left out', () => {
  // Parsing this text throws; the battle must still be played to its normal end.
  const stage_info = { name: '', effect: '{oops' }
  expect(fight([strong], [{}], { record: { stage_data: { stage_info } } }).fight_result).toBe(1)
})

test('giving up is a choice that a replay makes at the same step', () => {
  // The fixed start time seeds both runs alike, so equal step counts show that the input was taken
  // at the same point.
  const record = { mode: battle_mode.jjc, startTime: 3, hero_data: { 1: team([{}], 1), 2: team([{}], -1) } }
  const b = newBattle(record)
  while (b.round_num < 3) step(b)
  give(b, 'giveup')
  run(b)
  expect([b.round_num, b.fight_result]).toEqual([3, 2])
  expect(lawful({ ...record, inputs: b.inputs })).toMatchObject({ round_num: 3, fight_result: 2, steps: b.steps })
})

test('the ultimate comes first when there is mana for it', () => {
  const skill = { skill_level: 1, EffectParam: 'damage#0|0|0|1|0|0|0', CD: 3 }
  const skill_list = ['ult', 'atk2', 'atk'].map((action_s, place) => ({ ...skill, skill_id: 900 + place, action_s }))
  const b = field([{ skill_list, mp: 1000, Trigger: 1e9 }], [{}])
  const used = (): string | undefined => get_skill_order_new(b, role(b, 1))?.action_s
  expect(used()).toBe('ult')
  role(b, 1).mp = 999
  // Asking changes the state: with nothing else between the two calls, `atk2` is followed by
  // `atk`. One mana less than 1000 rules out the ultimate.
  expect([used(), used()]).toEqual(['atk2', 'atk'])
})

// `draws` tells whether a random number was used. Where luck is too small, or three repeats have
// been made, the answer must come without a draw, since a needless one would shift the later
// random numbers of the battle.
test.each([
  { LUCKY: 0, luck_count: 0, draws: false, repeats: false },
  { LUCKY: 9000, luck_count: 1, draws: false, repeats: false },
  { LUCKY: 15000, luck_count: 0, draws: true, repeats: true },
  { LUCKY: 30000, luck_count: 1, draws: true, repeats: true },
  { LUCKY: 90000, luck_count: 3, draws: false, repeats: false },
])('luck $LUCKY after $luck_count repeats', ({ LUCKY, luck_count, draws, repeats }) => {
  const b = field([{ LUCKY }], [{}])
  const attack = PreAttack(b, role(b, 1), { hero_id: 1, atttype: att_type.atk, luck_count })
  const before = b.rng
  if (attack) check_lucky(b, role(b, 1), attack)
  expect([b.rng !== before, b.temp_atk.length === 1]).toEqual([draws, repeats])
})

/**
 * Sets a trigger for role 1 from a spec. The spec's count goes into `Counter2`, and `more`
 * overrides any field, so a test can start with a counter partly used.
 */
const waits = (b: ReturnType<typeof field>, spec: string, buff: string, more = {}): void => {
  const { count, ...wait } = get_triger_info(1, spec)
  const EventSkill = { hero_id: 1, skill_id: 7, skill_level: 1, skill_type: skill_type.gem }
  addTrigger(b, { ...wait, Counter2: count, action: [{ buff }], EventPlayer: 1, EventSkill, ...more })
}
/**
 * Each firing leaves one more of these on role 1, which makes the effects countable.
 */
const LAYER = 'AD#buff#1#cun99|1|0|0|0|99|0'

// The middle number picks the side: -1 answers deaths on the other side, while 1 and 0 do not. A
// spec ending in 2 stops after two of the four deaths, and with `Counter` at 1 only one firing is
// left.
test.each([
  ['1|-1|2', {}, 2],
  ['1|-1|2', { Counter: 1 }, 1],
  ['1|-1|1', { round_cd: 1 }, 1],
  ['1|1|1', {}, 0],
  ['1|0|1', {}, 0],
])('"%s" with %o fires %i times at four deaths on the other side', (spec, more, times) => {
  const b = field([{}], [{}])
  waits(b, spec, LAYER, more)
  for (let turn = 0; turn < 4; turn++) addEvent(b, { Event: event_type.die, EventPlayer: -1 })
  expect(effectsOn(b, 1)).toHaveLength(times)
})

test('triggers that answer each other come to an end', () => {
  const b = field([{ HP: 1e9 }], [{ HP: 1e9 }])
  const EventSkill = { hero_id: 1, skill_id: 7, skill_level: 1, skill_type: skill_type.gem }
  // The action deals damage twice and so raises the very event that sets it off. The large HP
  // keeps a death from ending the chain early.
  const action = [{ buff: 'sdamage#effect#5|1|0|0|0|0|0$sdamage#effect#5|1|0|0|0|0|0' }]
  addTrigger(b, { Event: event_type.damage, condition: [], action, EventPlayer: 1, EventSkill })
  expect(run(b).at).toBe('over')
})

test.each<[string, Member]>([
  [
    'protections that set each other off',
    { AD: 1e9, given: 'diemian#state#1#usetimes:1e9&doef:(sdamage#5|1e9)|0|0|0|0|999|0' },
  ],
  ['buffs without number', { HP: 1e200, blow: 'dmgback#state#5#cun:1e9|0|0|1|0|999|0$'.repeat(400) }],
])(
  'a battle of %s is broken off',
  (_case, member) => {
    const crowd = Array.from({ length: 9 }, () => member)
    const b = run(newBattle({ mode: battle_mode.jjc, hero_data: { 1: team(crowd, 1), 2: team(crowd, -1) } }))
    // The first round must not be left: the battle ends inside it, however many protections or
    // buffs are still to come.
    expect(b.round_num).toBe(1)
  },
  60_000,
)

test('a rule for a side gives each member its part once, and its value', () => {
  const effect = 'mpup#effect#4|100|0|0|0|0|0$jianyi#state#0|0|0|0|0|9|0'
  const stage_info = { name: '', effect: JSON.stringify({ 1: { target: [-1], effect, value: '2#10' } }) }
  const b = fight([{}], [{}, {}, {}], { record: { stage_data: { stage_info } }, until: 1 })
  // One target stands for the whole side. If the rule were given once for each member to all
  // three, the mana would be 300.
  expect([-1, -2, -3].map((id) => b.roles[id]?.mp)).toEqual([100, 100, 100])
  expect(b.buffs.map(({ otherinfo }) => otherinfo)).toEqual(['2#10', '2#10', '2#10'])
})

test('a spirit takes the first free slot, and the reserve hers', () => {
  const yao_data = {
    1: [
      { mid: 60001, HP: 1 },
      { mid: 60002, HP: 1e6 },
    ],
  }
  const ours = [
    { HP: 1e6, AD: 0 },
    { HP: 1e6, AD: 0, pos_id: 3 },
  ]
  // The members hold slots 1 and 3, so the first spirit gets id 3 and slot 2. She falls to the
  // blow, and the reserve enters as id 4 in slot 2, where her predecessor fell.
  const b = fight(ours, [{ blow: 'damage#2|0|0|100|0|0|0' }], { record: { yao_data }, until: 3 })
  expect([b.side[1].die_info[3]?.record.pos_id, b.roles[4]?.hero_info.pos_id]).toEqual([2, 2])
})

test('who came beaten counts among the fallen of the player only', () => {
  // One member of each side starts with no HP. Ours counts as fallen; theirs does not, so the
  // enemy's 1 is the member beaten in the fight.
  const b = fight([strong, { hp_prc: 0 }], [{}, { hp_prc: 0 }])
  expect(skip_result(b)).toMatchObject({ die_num: 1, enemy_die_num: 1 })
})

test('shapes and backgrounds last as long as their marks', () => {
  const given = 'dragon#state#1|0|0|0|0|2|0$sunstage#state#1|0|0|0|0|2|0'
  // At round 2 the marks still hold; by round 4 they have run out, and the look and the background
  // must go with them.
  const seen = [2, 4].map((until) => picture_of(fight([{ AD: 0, given }], [{ AD: 0 }], { until })))
  expect(seen.map(({ figures, scene }) => [figures[1]?.looks, scene])).toEqual([
    [{ bs: 'dragon' }, 'sunstage'],
    [{}, ''],
  ])
})

test('a weak point yields to the weapon of the wave', () => {
  const boss = { HP: 1e9, AD: 0, given: 'skpz#state#1#weak:spaceweapon|2|0|4|0|999|0' }
  const dealt = (...spaceWeaponData: object[]) => {
    // The boss comes in wave 2, for which `build` takes the second weapon. A single weapon leaves
    // that wave with none.
    const record = { monster_info: { 1: {}, 2: team([boss], -1) }, zdinfo: { 1: { spaceWeaponData } } }
    const b = fight([{ AD: 1e6 }], [{ HP: 1, AD: 0 }], { record, until: 3 })
    return 1e9 - role(b, -1).hp
  }
  // With a weapon in wave 2 the boss takes four times the damage.
  expect(dealt({ level: 120 }, { level: 80 }) / dealt({ level: 120 })).toBeCloseTo(4)
})
