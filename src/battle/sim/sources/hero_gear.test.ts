/*
 * Runs small battles and checks what the equipment and companions of a hero bring, and in which
 * round. Content is loaded once, and rows written with table give some tests numbers of their own;
 * the tables are cleared only after the last test, so a row written in one test may still be there
 * in the next. Most tests build a battle with field, drive it with played, and then compare
 * effects, attributes or the list of strikes with what they expect.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { buff_name } from '#core/battle/buff_name'
import { att_type, skill_type } from '#core/battle/enums'
import { ApiTool } from '#core/tables/ApiTool'
import { loadContent, table } from '../../testing/content'
import { effectsOn, field, fight, type Member, role } from '../../testing/fight'
import { get_effect_num } from '../hit/record'
import { over, step } from '../road'
import { attributes } from '../roles/attributes'
import type { Battle } from '../state'

const GEM = 910001
const STAMPED = 910002
const SHIELDING = 910004
const GRAND = 40106

beforeAll(() => {
  loadContent()
  table(
    'EQUIPGEM',
    ['id', 'type_place', 'special_star', 'special_att'],
    [GEM, 0, '1|2', 'AD#buff#1#ceng99|10|0|0|0|99|0,wave#100|0#999'],
    [STAMPED, 1, '1|2', 'AD#buff#1#ceng99|1|0|0|0|99|0,round#100'],
    [SHIELDING, 2, '1|2', 'AD#buff#1|1|0|0|0|99|0,wave#100|0#999;miandamage#state#1|1|0|0|0|99|0,round#100|0#3'],
  )
  table(
    'EQUIPGEMSTAMP',
    ['type_place', 'level', 'effect', 'effect_equip_gem'],
    [1, '5#10', 'HP#buff#1|100|0|0|0|99|0@HP#buff#1|200|0|0|0|99|0', '9@2'],
  )
})
afterAll(() => ApiTool.clear())

/**
 * So much HP keeps both sides standing through the many rounds that the tests play.
 */
const lasting: Member = { HP: 1e7, AD: 100 }

/** What each round brought, up to one. */
function played(b: Battle, rounds: number): { hero_id: number; atttype: att_type; snum: number; round: number }[] {
  const seen = []
  // The limit is a round number and not a number of rounds to add, so calls on one battle
  // continue: played(b, 10) after played(b, 8) returns the strikes of rounds 9 and 10. Unless the
  // battle ends first, it stops once the round after the limit has begun.
  while (!over(b) && b.round_num <= rounds) {
    step(b)
    if (b.at === 'strike' && b.attack) {
      const { hero_id, entry } = b.attack
      seen.push({ hero_id, atttype: entry.atttype, snum: entry.snum ?? 1, round: b.round_num })
    }
  }
  return seen
}

/**
 * Adds up the AD buffs that hero 1 holds, and gives 0 when she has none.
 */
const attackOf = (b: Battle): number =>
  (b.ix.all.get(1) ?? []).reduce((sum, { type, value }) => sum + (type === buff_name.AD ? value : 0), 0)

test('a hero who has exceeded the highest level has the effects of the stages that she has reached', () => {
  const stage = (level: number) => [level, '', '', 'AD#buff#0|0|0|5|0|99|0']
  table('HLCYBUFF', ['level_advance', 'att', 'att1', 'buff'], stage(5), stage(10), stage(15))
  // Level 12 reaches the stages 5 and 10 but not 15, hence two effects.
  expect(effectsOn(field([{ exceed_level: 12 }], [{}]), 1)).toEqual(['AD', 'AD'])
})

test.each<[string, object, number]>([
  ['once, when the wave begins', { equip_gem: GEM, quality: 1 }, 10],
  ['after ten rounds of rest where none are written', { equip_gem: STAMPED, quality: 1 }, 2],
])('a gem works %s', (_case, gem, attack) => {
  const b = field([{ ...lasting, equip_gem: [gem] }], [lasting])
  // Eleven rounds are just enough for a second firing after ten of rest: STAMPED adds 1 in round 1
  // and 1 in round 11, while GEM stays at the 10 of its one firing.
  played(b, 11)
  expect(attackOf(b)).toBe(attack)
})

test('each skill of a gem rests for itself, and a shield from the round in which it was used', () => {
  const b = field([{ ...lasting, equip_gem: [{ equip_gem: SHIELDING, quality: 1 }] }], [lasting])
  played(b, 8)
  const shields = b.effect_arr.filter(({ type, skill_type }) => type === buff_name.miandamage && !skill_type)
  // The AD skill has fired once in eight rounds, while the shield came back every third round,
  // counted from its use: 1, 4, 7.
  expect([attackOf(b), shields.map(({ round }) => round)]).toEqual([1, [1, 4, 7]])
})

test('a stamp works once, after so many firings of its gem; a disarmed hero has neither', () => {
  const record = { equip_gem: [{ equip_gem: STAMPED, quality: 1, stamp_level: 10 }] }
  const b = field([{ ...lasting, ...record }], [lasting])
  played(b, 12)
  // The gem fires in rounds 1 and 11, and stamp level 10 asks for two firings, so twelve rounds
  // bring its 200 HP exactly once.
  expect(role(b, 1).maxHp).toBe(1e7 + 200)
  const disarmed = field([{ ...lasting, ...record, given: 'expelliarmus#state#1|0|0|0|0|99|0' }], [lasting])
  played(disarmed, 12)
  expect([attackOf(disarmed), role(disarmed, 1).maxHp]).toEqual([0, 1e7])
})

test.each([
  [battle_mode.wlm, ['AD', 'HP']],
  [battle_mode.wsf, ['HP']],
  [battle_mode.jjc, []],
])('in mode %i a young grand gem brings %j', (mode, effects) => {
  // The row is for star 7 while the gem below has star 3, so the HP effect shows a mode that does
  // not go by the gem's own star.
  table('GEMCSSKILL', ['equip_gem_id', 'star', 'skill'], [GRAND, 7, 'HP#buff#1|10|0|0|0|99|0,wave#100|0#999'])
  const b = field([{ ...lasting, equip_gem: [{ equip_gem: GRAND, quality: 6, star: 3, type: 1 }] }], [lasting], {
    mode,
  })
  expect(effectsOn(b, 1)).toEqual(effects)
})

test('the relics of a wardrobe help once, after an ultimate', () => {
  const skill_list = [{ skill_id: 12801, skill_level: 1 }]
  // With 1000 mp the ultimate falls within the single round that is played.
  const member = { ...lasting, mp: 1000, skill_list, space_shengqi_tlv: 30 }
  const b = field([member], [lasting])
  played(b, 1)
  expect(effectsOn(b, 1)).toEqual(['AD'])
})

test('the more looks her relics have, the better her whole side is armoured', () => {
  const armour = (space_shengqi_txx: number) => {
    const b = field([lasting, lasting], [lasting], { record: { zdinfo: { 1: { space_shengqi_txx }, 2: {} } } })
    // Roles 1 and 2 share a side and must gain alike; -1 is the enemy and must stay at 100.
    return [1, 2, -1].map((id) => attributes(b, role(b, id)).AD_Armor)
  }
  expect([0, 1, 5].map(armour)).toEqual([
    [100, 100, 100],
    [102, 102, 100],
    [104, 104, 100],
  ])
})

test('a contraption works every fourth round, and what a rage has wound up at most three times in one', () => {
  const b = field([{ ...lasting, jq: { id: 1, star: 1 } }], [lasting])
  const uses = played(b, 8).filter(({ atttype }) => atttype === att_type.jq)
  expect(uses).toMatchObject([
    { round: 4, snum: 1 },
    { round: 8, snum: 1 },
  ])
  // The charge is set by hand after round 8. It is worth five uses by round 10, and the limit of
  // three in a round splits them into 3 and 2.
  role(b, 1).charges.jq = 19
  expect(played(b, 10).filter(({ atttype }) => atttype === att_type.jq)).toMatchObject([
    { round: 9, snum: 3 },
    { round: 10, snum: 2 },
  ])
})

test('what resonates with a contraption adds to it', () => {
  const b = field([{ ...lasting, jq: { id: 6, star: 7, gz_star: 21 } }], [lasting])
  // Round 4 is the first in which a contraption works, so one of the two AD effects is its own and
  // the other comes from the resonance.
  played(b, 4)
  expect(effectsOn(b, 1)).toEqual(['AD', 'AD'])
})

test('a battle art works every few rounds', () => {
  const b = field([{ ...lasting, zf: { id: 1, star: 4 } }], [lasting])
  played(b, 2)
  expect(effectsOn(b, 1)).toEqual([])
  played(b, 3)
  expect(effectsOn(b, 1)).toEqual(['AD_Armor'])
})

test('a battle art answers its own moment once, and goes on working every few rounds', () => {
  // A rest of nine rounds keeps the two causes apart: the AD after round 1 is the answer to its
  // moment, it has run out by round 6, and the one after round 9 is the regular use.
  table('ZHANFASTAR', ['zhanfa_id', 'star', 'round', 'target', 'skill'], [1, 1, 9, '3|-1|1', 'AD#buff#1|0|0|9|0|2|0'])
  const b = field([{ ...lasting, zf: { id: 1, star: 1 } }], [lasting])
  const after = (rounds: number) => {
    played(b, rounds)
    return effectsOn(b, 1)
  }
  expect([after(1), after(6), after(9)]).toEqual([['AD'], [], ['AD']])
})

test('the weapon of a spirit adds its divine damage to her first attack, except between players', () => {
  const lost = (rounds: number, mode: battle_mode, talent_star: number): number => {
    const yq = { id: 60008, star: 0, talent_star }
    const b = field([{ ...lasting, yq }], [lasting], { mode })
    played(b, rounds)
    return 1e7 - role(b, -1).hp
  }
  // Two fights that differ only in talent_star are subtracted, so the ordinary damage cancels out
  // and the divine part remains.
  const added = (rounds: number, mode: battle_mode): number => lost(rounds, mode, 1) - lost(rounds, mode, 0)
  const first = added(1, battle_mode.fuben)
  expect(first).toBeGreaterThan(0)
  // Three rounds add no more than one did, which shows that later attacks get nothing.
  expect([added(3, battle_mode.fuben), added(3, battle_mode.jjc)]).toEqual([first, 0])
})

test('heirs help one after the other, and once', () => {
  const heirs = [
    { type: 3, shine: 1, advance: 1 },
    { type: 1, shine: 1, advance: 2 },
  ]
  const b = field([{ ...lasting, heirloom_skill: heirs }], [lasting])
  // Five rounds are played for two heirs, so that rounds 3 to 5 can show an empty queue bringing
  // nothing more.
  const uses = played(b, 5).filter(({ atttype }) => atttype === att_type.ccheng)
  expect(uses.map(({ round }) => round)).toEqual([1, 2])
  expect(get_effect_num(b, { skill_type: skill_type.ccheng })).toBe(2)
})

test('who lights a lamp first puts it out for the other side', () => {
  const rapt = [{ rapt_id: 3, level: 20 }]
  // The speed of 200 is there to let hero 1 act first; her lamp then takes the same one from the
  // enemy before it can burn.
  const b = field([{ ...lasting, AttactSpeed: 200, rapt }], [{ ...lasting, rapt }])
  played(b, 1)
  expect([effectsOn(b, 1), effectsOn(b, -1)]).toEqual([['AD'], []])
})

test('an awakened hero fights with her own skill as long as her energy lasts, and then is as before', () => {
  const csjx = { 1: { star: 3, status: 1, skill1: 1, skill2: 1 } }
  const b = field([{ ...lasting, mid: 136, csjx }], [lasting])
  const energies = []
  for (let round = 1; round <= 9; round++) {
    played(b, round)
    energies.push(role(b, 1).csnl)
  }
  // Energy is read after each round: it stands at 4 after the third, falls by one a round and is
  // gone after the seventh.
  expect(energies).toEqual([0, 0, 4, 3, 2, 1, 0, 0, 0])
  expect([role(b, 1).looks, role(b, 1).size, effectsOn(b, 1)]).toEqual([{}, 0, ['igjian']])
})

test('the image of a sacred object adds to what its levels bring', () => {
  const liudao_sacred = { hallows_id: 1, level: 1, unlock_image: 1 }
  const b = field([{ ...lasting, mid: 136, liudao_sacred }], [lasting], { mode: battle_mode.fuben })
  const raised = b.buffs.filter(({ type, buffdim }) => buffdim === 1 && buff_name[type] === 'AD')
  // The two gains stay separate buffs and are not merged into one of 0.12.
  expect(raised.map(({ valuePre }) => valuePre)).toEqual([0.04, 0.08])
})

test('a boss rages with all the damage that it has taken', () => {
  const mode = battle_mode.nianshou
  const b = fight([{ ...lasting, AD: 1e4 }], [{ HP: 1e9, roletype: 2, given: 'kuangbao#state#1|20000|0|0|0|999|0' }], {
    mode,
    until: 3,
  })
  expect(b.boss_damage).toBeGreaterThan(0)
  // One layer for each full 20000 of damage: 50000 would make two, and the rest does not count.
  expect(b.buffs.find(({ type }) => type === buff_name.kuangbao)?.buffceng).toBe(Math.floor(b.boss_damage / 20000))
})

test('a mount answers each threshold once and keeps its rider alive; a river the first who strikes', () => {
  const b = field([{ HP: 1000, level_mount: 30, level_river: 10 }], [{ ...lasting, AD: 1e4 }])
  played(b, 1)
  expect([role(b, 1).hp > 0, role(b, -1).hp < 1e7]).toEqual([true, true])
  expect(get_effect_num(b, { hero_id: 1, skill_type: skill_type.sunvo })).toBe(4)
  played(b, 2)
  // The four thresholds were spent in round 1, so nothing keeps the rider alive in round 2.
  expect(b.ix.roles.has(1)).toBe(false)
})

test('an attendant’s treasure raises the chance of the bangle’s gem; an inlaid one counts what gems do', () => {
  table('BAOJU', ['id', 'type', 'quality'], [7, 1, 3])
  // Level 60 reaches the row of 51 and adds 100 to the gem's chance of 0, so it fires each round;
  // level 0 reaches no row, and the gem stays silent.
  table('BAOJUADD', ['type', 'quality', 'level', 'equip_gem_add'], [1, 3, 1, '2#10'], [1, 3, 51, '2#100'])
  table(
    'EQUIPGEM',
    ['id', 'type_place', 'special_star', 'special_att'],
    [GEM, 0, '1', 'AD#buff#1#ceng99|1|0|0|0|99|0,round#0#0'],
  )
  table('EQUIPINLAY', ['id', 'skill', 'skill_trigger'], [50601, 'HP#buff#1|100|0|0|0|99|0', '8|0|4'])
  const worn = [
    { equip_gem: GEM, quality: 1, type: 1 },
    { equip_gem: 910003, quality: 1, type: 5, j_inlay: { 50601: 1 } },
  ]
  const counted = (level: number): unknown[] => {
    const b = field([{ ...lasting, equip_gem: worn, noble: [{ noble: 7, level }] }], [lasting])
    // Orders are pushed only where show exists, so it needs an array before the rounds are played.
    b.show = []
    played(b, 5)
    const banners = b.show.flatMap((order) => (order.kind === 'banner' ? [order.banner] : []))
    return [
      ...banners.filter(({ skill_type: of }) => of === skill_type.gem).map(({ count }) => count),
      role(b, 1).maxHp,
    ]
  }
  // Five firings count 1 to 4 and then begin again at 1; the fourth sets off the inlay, which adds
  // 100 HP.
  expect(counted(60)).toEqual([1, 2, 3, 4, 1, 1e7 + 100])
  expect(counted(0)).toEqual([1e7])
})
