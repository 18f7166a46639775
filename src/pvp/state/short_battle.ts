/** Some battles are stored in short: a list of rows without names, each of which begins with its key. */
import type { Open, Row } from '#core/names/messages/fields'

type Cells = readonly Open[]

/** All other rows are heroes; their keys are positive with who attacked, and negative with who defended. */
enum key {
  version = 0,
  player = 9,
  spirits = 10,
  formations = 11,
  sides = 12,
}

/** Spirits get ids beyond those of heroes. */
const SPIRITS = 100

interface Unit {
  id: number
  record: Row
  damage: number
  alive: unknown
}

/** Where a hero's cells have what else she has. A cell that is empty or missing tells of nothing. */
const GROWTH = {
  use_skin: 8,
  keepsake: 9,
  skill_list: 10,
  battle_soul: 11,
  nine_word: 13,
  equip_gem: 16,
  talent_star: 19,
  jiuzi_advance: 20,
  huashen: 21,
  exceed_level: 29,
  jq: 32,
  mayfly: 34,
  heirloom_skill: 35,
  rapt: 36,
  csjx: 37,
}
/** Attributes that a line of growth has added, by its name. */
const GAINS = { practice: 17, assistants: 22 }
/** What a stored battle keeps in a log of its own. */
const LOGGED = { hshi: 27, soul_ice_frost: 33 }

/** The same of a side. */
const SIDE_GROWTH = { space_skill: 7, space_wing: 8, space_beast: 9, spaceWeaponData: 13 }

const told_in = (cells: Cells, places: Readonly<Record<string, number>>): Row =>
  Object.fromEntries(Object.entries(places).flatMap(([name, place]) => (cells[place] ? [[name, cells[place]]] : [])))

function hero_in(cells: Cells): Unit {
  const [id, damage, alive, mid, quality, level, star] = cells
  const log_info = { ...told_in(cells, LOGGED), growth: told_in(cells, GAINS) }
  return { id: Number(id), record: { mid, quality, level, star, ...told_in(cells, GROWTH), log_info }, damage, alive }
}

/** Spirits of a side stand under their places. */
const spirits_in = (team: Record<string, Cells> | undefined, sign: number): Unit[] =>
  Object.entries(team ?? {}).map(([place, [mid, star, level, damage, alive]]) => ({
    id: sign * (SPIRITS + Number(place)),
    record: { mid, star, level },
    damage,
    alive,
  }))

function side_in(cells: Cells = [], way_data: unknown): Row {
  const [, , clothes, fruits = [], beasts = [], joint_gear = [], player] = cells
  const [suit_id, level, refine_level, mask_id] = String(clothes ?? '')
    .split('|')
    .map(Number)
  const [beast] = beasts.flatMap(([id, star, level, assists]: Cells) => (Number(assists) ? { id, star, level } : []))
  return {
    ...told_in(cells, SIDE_GROWTH),
    player_info: { name: player?.[0] },
    zl: cells[16],
    battleCloth: suit_id ? { suit_id, level, refine_level, mask_id } : undefined,
    guard: beast,
    fruit_info: fruits.map(([fruit_id, fruit_level, refining]: Cells) => ({ fruit_id, fruit_level, refining })),
    hj_arr: joint_gear.map(([id, level, star]: Cells) => ({ id, level, star })),
    gj_info: { gj_level: cells[19] },
    way_data,
  }
}

const team = (units: readonly Unit[], sign: number): Record<number, Row> =>
  Object.fromEntries(units.filter(({ id }) => id * sign > 0).map(({ id, record }) => [id, record]))

/** Such a battle as others are stored. It cannot be fought again. */
export function in_full(rows: readonly Cells[]): Row {
  const row_of = (wanted: key): Cells => rows.find(([each]) => Number(each) === wanted) ?? []
  const heroes = rows.filter(([each]) => !(Math.abs(each) in key)).map(hero_in)
  const [, ours, theirs] = row_of(key.spirits)
  const spirits = [...spirits_in(ours, 1), ...spirits_in(theirs, -1)]
  const [, our_way, their_way] = row_of(key.formations)
  const [, our_side, their_side] = row_of(key.sides)
  const all = [...heroes, ...spirits]
  return {
    hero_data: { 1: team(heroes, 1), 2: team(heroes, -1) },
    yao_data: { 1: team(spirits, 1), 2: team(spirits, -1) },
    zdinfo: { 1: side_in(our_side, our_way), 2: side_in(their_side, their_way) },
    log_info: [
      {
        units: Object.fromEntries(all.map(({ id, record }) => [id, record.mid])),
        damage_info: Object.fromEntries(all.map(({ id, damage }) => [id, Number(damage)])),
        die_arr: all.filter(({ alive }) => !Number(alive)).map(({ id }) => id),
      },
    ],
  }
}
