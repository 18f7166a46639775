import { expect, test } from 'vitest'
import { run } from '#battle/sim/road'
import '#battle/sim/rules'
import { newBattle } from '#battle/sim/save'
import { amount_in, attrAll } from '#core/battle/attr/keys'
import { battle_mode } from '#core/battle/battle_mode'
import type { LaunchRecord, RoleRecord } from '#core/battle/record'
import { retrv } from '#core/facade/proxies'
import { own_team } from '#stage/state/battle_setup/sides'
import { pvp_record, type Team } from '#stage/state/battle_setup/start'
import { log_in_dressed } from './dressed'

/** How the server calls what tells how far a thing has been raised. */
const RAISED = new RegExp(
  `(${[
    ...['level', 'lv\\d?', 'star', 'advances?', 'refine', 'refining', 'shine', 'jinjie', 'qianghua', 'practice'],
    ...['skill\\d', 'awake', 'shengM', 'csld', 'nine_word', 'battle_soul', 'soul_beast', 'eye', 'yunling', 'wings'],
    ...['yw_data', 'painting', 'journeys', 'portraits', 'hive', 'evil', 'meili', 'mb_inc_charm', 'enchant', 'subjects'],
  ].join('|')})$`,
)

/** What neither her power nor a battle heeds, and why. The beginning of a path stands for all that follows it. */
const ELSEWHERE: Record<string, string> = {
  profile: 'opens things, which are raised by themselves',
  'hall.portraits': 'a collection of faces',
  'heir_skills.heir_skill.level': 'follows from the heirlooms that teach it',
  'space_weapons.owned.star': 'is in the additions and the score of a weapon',
  'space_weapons.owned.enchant': 'is in the score of a weapon',
  'space_weapons.forges': 'not hers yet',
  'household.log': 'what has been',
  'household.consorts.skill_level': 'helps in the palace',
  'household.children.skill_level': 'helps in the palace',
  'household.consorts.strengthen_level': 'is in their side attributes',
  'household.children.strengthen_level': 'is in their side attributes',
  'household.consorts.mb_inc_charm': 'is in their charm',
  'household.children.mb_inc_charm': 'is in their charm',
  departed: 'belongs to others now',
  'garden.buildings': 'brings goods',
}

interface Place {
  record: Record<string, unknown>
  key: string
}

/** All that has been raised, by its path without ids. A text begins with the level: "50|0|0". */
function raised(at: object, path = '', found = new Map<string, Place[]>()): Map<string, Place[]> {
  const record = at as Record<string, unknown>
  for (const [key, value] of Object.entries(at)) {
    const name = /^\d/.test(key) ? path : `${path}${path && '.'}${key}`
    if (value && typeof value === 'object') raised(value, name, found)
    else if (RAISED.test(name) && Number.isFinite(Number.parseInt(String(value), 10)))
      found.set(name, [...(found.get(name) ?? []), { record, key }])
  }
  return found
}

const lowered = (value: unknown): unknown => {
  const level = Number.parseInt(String(value), 10)
  const less = level > 1 ? 1 : 0
  return typeof value === 'string' ? value.replace(/^\d+/, String(less)) : less
}

const copy = <T>(value: T): T => JSON.parse(JSON.stringify(value))
const { jjc } = battle_mode
/** Fights last longer, so that everything has its turn; what seldom acts shows in one of so many. */
const STURDY = 8
const FIGHTS = 30

const her_team = () => copy(own_team(jjc)) as Required<Team>
const roles = ({ heroes, elves }: Required<Team>): RoleRecord[] => [...Object.values(heroes), ...elves]
const strength = (team: Required<Team>): string =>
  JSON.stringify([
    retrv('HeroProxy').get_fightPower({ team_id: 1 }),
    ...roles(team).map((role) => attrAll.map((key) => amount_in(role, key))),
  ])

/** How her battle against somebody goes that begins with this seed. */
function course(ours: Required<Team>, theirs: Required<Team>, seed: number): string {
  const record = copy(pvp_record(jjc, [{ ours, theirs }])) as LaunchRecord
  for (const side of Object.values(record.hero_data))
    for (const role of Object.values(side)) role.HP = Number(role.HP) * STURDY
  const b = newBattle(record, 0)
  b.startTime = seed
  run(b)
  return JSON.stringify([b._dmg_info, b.round_num])
}

test('whatever she has raised changes her power or her battles', async () => {
  const { player, log_in } = await log_in_dressed()
  const team = her_team()
  const strong = strength(team)
  const usual: string[] = []
  const fights_as_before = (now: Required<Team>): boolean =>
    Array.from({ length: FIGHTS }, (_, seed) => seed + 1).every((seed) => {
      usual[seed] ??= course(team, team, seed)
      return course(now, team, seed) === usual[seed]
    })
  const lines = raised(player.corners)
  const silent: string[] = []
  const undressed: string[] = []
  for (const [name, places] of lines) {
    if (Object.keys(ELSEWHERE).some((path) => name.startsWith(path))) continue
    const before = places.map(({ record, key }) => record[key])
    if (before.every((value) => !Number.parseInt(String(value), 10))) {
      undressed.push(name)
      continue
    }
    for (const { record, key } of places) record[key] = lowered(record[key])
    await log_in()
    const now = her_team()
    if (strength(now) === strong && fights_as_before(now)) silent.push(name)
    for (const [place, { record, key }] of places.entries()) record[key] = before[place]
  }
  expect({ silent, undressed }).toEqual({ silent: [], undressed: [] })
})

test('every attribute of the game comes from something that she can raise', async () => {
  await log_in_dressed()
  const heroes = Object.values(her_team().heroes)
  expect(attrAll.filter((key) => !heroes.some((hero) => amount_in(hero, key) > 0))).toEqual([])
})
