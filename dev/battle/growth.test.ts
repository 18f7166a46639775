/*
 * Checks that what a fully dressed member has raised reaches her battles, and that what the tables
 * promise comes true. Before the tests she is logged in once, and thirty fights against a fixed
 * rival are kept as `usual`. A test then changes one thing, a record, a companion or a table, and
 * looks for another strength or another course from the same seeds. The tests share `player`,
 * `rival` and `usual`, so whoever changes her records must put them back.
 */
import { beforeAll, expect, test } from 'vitest'
import { run } from '#battle/sim/road'
import '#battle/sim/rules'
import { newBattle } from '#battle/sim/save'
import { amount_in, attrAll } from '#core/battle/attr/keys'
import { battle_mode } from '#core/battle/battle_mode'
import type { LaunchRecord } from '#core/battle/record'
import { retrv } from '#core/facade/proxies'
import { with_tables } from '#core/tables/ApiTool'
import { read_table, table_names } from '#dev/tables'
import { untrained } from '#hero/state/record'
import { pvp_record } from '#stage/state/battle_setup/start'
import type { Player } from '../server/World'
import { log_in_dressed } from './dressed'
import { raise_suit } from './everything'
import { copy, type Fighters, own_side, seen_side, strength } from './told'

/** How the server calls what tells how far a thing has been raised. All that a hero's own record has is asked, too. */
const RAISED = new RegExp(
  `(${[
    ...['level', 'lv\\d?', 'star', 'advances?', 'refine', 'refining', 'shine', 'jinjie', 'qianghua', 'practice'],
    ...['skill\\d', 'awake', 'shengM', 'csld', 'nine_word', 'battle_soul', 'soul_beast', 'eye', 'yunling', 'wings'],
    ...['yw_data', 'painting', 'journeys', 'portraits', 'hive', 'evil', 'meili', 'mb_inc_charm', 'enchant', 'subjects'],
  ].join('|')})$`,
)

const of_hero = (field: string): string => `heroes.${field}`
/**
 * Taken from an untrained hero, so a field that is added there is asked about here without a new
 * entry in RAISED.
 */
const HERO_LINES = Object.keys(untrained()).map(of_hero)

/** What no battle heeds, and why. The beginning of a path stands for all that follows it. */
const ELSEWHERE: Record<string, string> = {
  'heroes.id': 'names its record',
  'heroes.mid': 'names its kind',
  'heroes.exp': 'is told by its level',
  'heroes.shine_star_exp': 'is told by its level',
  'heroes.exceed_exp': 'is told by its level',
  'heroes.level_exp_mount': 'is told by its level',
  'heroes.level_exp_river': 'is told by its level',
  'heroes.sw_exp': 'is told by its level',
  'heroes.ay_exp': 'is told by its level',
  'heroes.skin': 'is owned, and not yet unsealed',
  'heroes.use_skin': 'is a look',
  'heroes.equip_gem': 'is told by the gems',
  'heroes.wenhua_add': 'is who may attend it',
  'wardrobe.clothes': 'counts as power alone',
  'wardrobe.mask_lv': 'counts as power alone',
  profile: 'opens things, which are raised by themselves',
  'hall.portraits': 'a collection of faces',
  'heir_skills.heir_skill.level': 'follows from the heirlooms that teach it',
  'space_weapons.owned.star': 'is in the additions and the score of a weapon',
  'space_weapons.owned.enchant': 'is in the score of a weapon',
  'space_weapons.forges': 'not hers yet',
  'household.log': 'what has been',
  'household.consorts.strengthen_level': 'is in their side attributes',
  'household.children.strengthen_level': 'is in their side attributes',
  'household.consorts.mb_inc_charm': 'is in their charm',
  'household.children.mb_inc_charm': 'is in their charm',
  departed: 'belongs to others now',
  'garden.buildings': 'brings goods',
}

/**
 * The dot keeps neighbours apart: 'heroes.skin' covers 'heroes.skin.x', but not
 * 'heroes.skin_level'.
 */
const within = (name: string, path: string): boolean => name === path || name.startsWith(`${path}.`)
const is_elsewhere = (name: string): boolean => Object.keys(ELSEWHERE).some((path) => within(name, path))

/**
 * Where a value lies, so that it can be changed and put back in the live record.
 */
interface Place {
  record: Record<string, unknown>
  key: string
}

/** All that has been raised, by its path without ids. A text begins with the level: "50|0|0". */
function raised(at: object, path = '', found = new Map<string, Place[]>()): Map<string, Place[]> {
  // Walks down to the single values. A key that begins with a digit adds nothing to the path, so
  // the levels of all heroes gather under 'heroes.level'. A value is kept if its path ends as
  // RAISED says or is a field of a hero, and if it begins with a number.
  const record = at as Record<string, unknown>
  for (const [key, value] of Object.entries(at)) {
    const name = /^\d/.test(key) ? path : `${path}${path && '.'}${key}`
    if (value && typeof value === 'object') raised(value, name, found)
    else if ((RAISED.test(name) || HERO_LINES.includes(name)) && Number.isFinite(Number.parseInt(String(value), 10)))
      found.set(name, [...(found.get(name) ?? []), { record, key }])
  }
  return found
}

/**
 * Lowers to 1, or to 0 what is at 1 already: 20 becomes 1, and '50|0|0' becomes '1|0|0'. The rest
 * of a text and its type stay, so that it can still be read.
 */
const lowered = (value: unknown): unknown => {
  const level = Number.parseInt(String(value), 10)
  const less = level > 1 ? 1 : 0
  return typeof value === 'string' ? value.replace(/^\d+/, String(less)) : less
}

const { jjc, fuben } = battle_mode
/** Fights last longer, so that everything has its turn; what seldom acts shows in one of so many. */
const STURDY = 8
const FIGHTS = 30

/** How the battle of two sides goes that begins with this seed. Every second is fought by the rules for monsters. */
function course(ours: Fighters, theirs: Fighters, seed: number): string {
  // The copy keeps the larger HP out of `ours` and `theirs`, which are used again for the next
  // seed.
  const record = copy(pvp_record(seed % 2 ? jjc : fuben, [{ ours, theirs }])) as LaunchRecord
  for (const side of Object.values(record.hero_data))
    for (const role of Object.values(side)) role.HP = Number(role.HP) * STURDY
  const b = newBattle(record, 0)
  b.startTime = seed
  run(b)
  // As text, two courses can be compared with a plain `===`.
  return JSON.stringify([b._dmg_info, b.round_num])
}

let player: Player
/** She meets somebody who is as she is, but loses the contest of suits. */
let rival: Fighters
/** How her battles go, from seed 1 on. */
let usual: string[]

beforeAll(async () => {
  const dressed = await log_in_dressed()
  player = dressed.player
  // Seen before the suit is raised. Later on the rival would have the same suit as she has.
  rival = seen_side(player)
  raise_suit(player)
  // The suit was raised on the server alone; this login brings it to her client, whose side the
  // first test compares.
  await dressed.log_in()
  const side = seen_side(player)
  usual = Array.from({ length: FIGHTS }, (_, place) => course(side, rival, place + 1))
})

/** Does one of them go another way by now? */
function fights_otherwise(): boolean {
  // Her side is built anew from the records and tables as they are now. The search stops at the
  // first fight that differs, so only a change without effect costs all thirty.
  const side = seen_side(player)
  return usual.some((before, place) => course(side, rival, place + 1) !== before)
}

test('she fights as whoever meets her sees it', () => {
  const own = own_side()
  const seen = seen_side(player)
  expect(strength(own)).toBe(strength(seen))
  expect(retrv('HeroProxy').teamzl).toBe(seen.info.zl)
  for (const [place, before] of usual.slice(0, 4).entries()) expect(course(own, rival, place + 1)).toBe(before)
})

test('whatever she has raised changes her battles', () => {
  const strong = strength(seen_side(player))
  const silent: string[] = []
  // The places point into the live records of the player: writing to them changes what `seen_side`
  // builds.
  const found = raised(player.corners)
  // Fields of a hero for which no number was found at all. They fail the test too, because nothing
  // could be learned about them.
  const undressed = HERO_LINES.filter(
    (line) => !is_elsewhere(line) && ![...found.keys()].some((name) => within(name, line)),
  )
  for (const [name, places] of found) {
    if (is_elsewhere(name)) continue
    const before = places.map(({ record, key }) => record[key])
    // What is 0 everywhere cannot be lowered, so it counts as not dressed instead of silent.
    if (before.every((value) => !Number.parseInt(String(value), 10))) {
      undressed.push(name)
      continue
    }
    // All places of one name are lowered together, so an effect that only one hero or thing has is
    // enough.
    for (const { record, key } of places) record[key] = lowered(record[key])
    // Strength is asked first because it needs no fight; the battles run only if it has not moved.
    if (strength(seen_side(player)) === strong && !fights_otherwise()) silent.push(name)
    // Without this the next name would be measured on a weaker player, and `usual` would no longer
    // fit her.
    for (const [place, { record, key }] of places.entries()) record[key] = before[place]
  }
  expect({ silent, undressed }).toEqual({ silent: [], undressed: [] })
})

test.each(['space_beast', 'space_hero', 'pet'])('%s does more for her than lend its attributes', (companion) => {
  const side = seen_side(player)
  // Only the entry in `info` is removed. The heroes keep the attributes they were built with, so
  // another course must come from what the companion does herself.
  const alone = { ...side, info: { ...side.info, [companion]: undefined } }
  expect(usual.some((before, place) => course(alone, rival, place + 1) !== before)).toBe(true)
})

/** The tables that have such columns, and of these the ones without which nothing changes for her. */
function broken_promises(promise: RegExp, changes: () => boolean): string[] {
  // Blanks the matching columns of one table at a time and asks whether `changes` notices. Names
  // for which it does not are returned, so an empty list means that each promise was kept.
  const names = table_names()
  return names.filter((name) => {
    const [header, ...lines] = read_table(name).data
    const kept = header.map((column) => !promise.test(column))
    // A table whose matching columns are missing or empty promises nothing and is passed over.
    if (!lines.some((cells) => cells.some((cell, place) => cell && !kept[place]))) return false
    const mute = [header, ...lines.map((cells) => cells.map((cell, place) => (kept[place] ? cell : '')))]
    // Only the table in question is muted. The others are read as they are, and a name that is not
    // known gives no rows.
    const read = (asked: string) => (asked === name ? mute : names.includes(asked) ? read_table(asked).data : [])
    return !with_tables(read, changes)
  })
}

test('what a table promises in battle comes true there', () => {
  expect(broken_promises(/^battle_add/, fights_otherwise)).toEqual([])
})

test.each<[string, RegExp, (side: Fighters) => Fighters]>([
  ['heroes', /^(show_)?hero_a(dd|tt)|^add_hero/, (side) => ({ ...side, elves: [] })],
  ['spirits', /^(show_)?elf_(advance_)?a(dd|tt)|^add_elf/, (side) => ({ ...side, heroes: {} })],
])('what a table promises to %s comes true for them, whatever it does for others', (_, promise, served) => {
  // `served` leaves only the heroes or only the spirits in the side, so a gain of the other kind
  // cannot hide a broken promise. The side is built again inside the check, because it has to be
  // made from the muted table.
  const strong = strength(served(seen_side(player)))
  expect(broken_promises(promise, () => strength(served(seen_side(player))) !== strong)).toEqual([])
})

test('every attribute of the game comes from something that she can raise', () => {
  // One hero with an amount above 0 is enough for an attribute; the names that are left over show
  // up in the failure.
  const heroes = Object.values(own_side().heroes)
  expect(attrAll.filter((key) => !heroes.some((hero) => amount_in(hero, key) > 0))).toEqual([])
})
