/*
 * Runs the climb of a tower, floor by floor, paid for with keys. Lasting progress is kept in
 * `ascent`, while `today` holds the squad, its condition, the monsters and the boosts, and starts
 * afresh at DAWN. On a day she first chooses a squad, then sets a lineup from it and may use
 * supplies; each reported battle writes back what is left of both sides and, when won, raises
 * `floor`. Sweeps repeat a cleared floor for awards, and a reported trial sets how far the quick
 * climb may go. Records, ranking and talents build on the same progress.
 */
import { chance } from '#core/chance'
import { item } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'
import type { Award } from '#core/names/messages/fields'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { plain_outcome } from '#core/names/outcomes'
import type { Row } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { LINEUP_SIZE } from '#hero/state/lineups'
import {
  floor_fight,
  floor_sweep,
  record_claim,
  squad_choice,
  squad_lineup,
  star_map_growth,
  star_practice,
  supply_use,
  sweep_of_floors,
} from '#stage/state/climb/outcomes'
import { prize_of, TOWER_PLACES } from '#stage/state/tower_ranks'
import {
  type Condition,
  can_sweep,
  condition_in,
  condition_text,
  FRESH,
  MILESTONE,
  milestone,
  PRACTICE,
  restored,
  restores,
  SQUAD,
  STAR_TEACHER,
  SWEEPS,
  TOWER_DOTS,
} from '#stage/state/tower_rules'
import { starting } from '../accounts'
import { claim } from '../claims'
import { daily } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { give, owned, take } from '../give'
import { json_entries } from '../json_entries'
import { has_level_for } from '../openings'
import { ranking } from '../ranks'
import { rows } from '../rows'
import { star_map } from '../star_maps'
import { tactics } from '../tactics'
import { vip_limit } from '../vip'
import { corner, type Player } from '../World'
import { hero_of, lineups } from './heroes'
import { send_mail } from './mail'
import { ration, tries_bought } from './tries'

/** When a day of the tower begins, and the keys that it brings. */
const DAWN = 5
const FREE_KEYS = 10
/** The lineup of the tower. */
const ZXL = 9
/** The best of those who are made up. */
const BEST_FLOOR = 1200

/** What she keeps for ever. `repeats`: wins on the last floor after all were cleared. */
export const ascent = corner('tower', (player) => ({
  floor: starting(player, { fresh: 0, played: 12, veteran: 46, top: 999 }),
  trial: 0,
  repeats: 0,
  claimed: [] as number[],
  talents: {} as Record<number, number>,
  /** The floor at which the last day ended that she has had a prize for. */
  prized: 0,
}))

/** The squad and what is left of it, the monsters of the next floor, and the supplies for the next battle. */
const today = daily(
  'tower_day',
  () => ({
    greeted: false,
    time: 0,
    squad: {} as Record<string, string>,
    monsters: {} as Record<string, string>,
    boosts: {} as Record<string, Record<string, number>>,
    sweeps: 0,
  }),
  DAWN,
)

type Floor = Row<'TOWERSTAGE'>

const floor_row = (id: number): Floor | undefined => rows('TOWERSTAGE').find((row) => row.id === id)
const key = (num: number) => item(OZ_ITEM.tyao, num)
/**
 * Takes the id of the last row, so the table must be ordered by id. An empty table gives 0.
 */
const last_floor = (): number => rows('TOWERSTAGE').at(-1)?.id ?? 0
/**
 * Once all is cleared this stays on the last floor: with 100 floors, floor 100 gives min(101, 100)
 * = 100. That is how a win there can be repeated.
 */
const next_floor = (player: Player): number => Math.min(ascent(player).floor + 1, last_floor())
const is_open = (player: Player): boolean => has_level_for(player, MODULE_NAME.tower)
/**
 * Adds to each record the floor reached and the floor needed, under the names that the dot reads
 * and that are passed on to `claim`.
 */
const records = (player: Player) =>
  rows('TOWERRECORD').map((row) => ({ ...row, now: ascent(player).floor, need: row.need_att }))

ration(OZ_ITEM.tyao, { limit: (visit) => vip_limit(visit.player, 'tower_key'), dawn: DAWN })

const board = (visit: Visit) =>
  ranking(visit, 'tower', ascent(visit.player).floor, { places: TOWER_PLACES, best: BEST_FLOOR })

/** What her place of yesterday gets. */
function mail_prize(visit: Visit): void {
  // The rank is worked out at the moment of the call, from the floor she stands on now.
  const { rank } = board(visit).own
  const award = prize_of(rank)
  if (!award) return
  const text = `您昨日在摘星楼名列第${rank}，奖励请查收。`
  send_mail(visit.player, { title: '摘星楼排行', text, award })
}

/** The first visit of a day brings keys, more for who has awakened the tower's keeper, but no more than she may hold. */
function greet(visit: Visit): void {
  const day = today(visit)
  const own = ascent(visit.player)
  // A closed tower returns before `greeted` is set, so the keys still come if it opens to her
  // later the same day.
  if (day.greeted || !is_open(visit.player)) return
  day.greeted = true
  // Adds up the stars over all forms of the keeper. Without that hero the sum is 0.
  const stars = Object.values(hero_of(visit.player, { mid: STAR_TEACHER })?.csjx ?? {}).reduce(
    (sum: number, form) => sum + Number((form as { star?: number }).star ?? 0),
    0,
  )
  // Each awakening row reached is worth one more key: 7 stars against rows at 3, 6 and 9 give 2.
  const more = rows('ACTXBKHHEROAWAKE').filter(({ hero_id, val }) => hero_id === STAR_TEACHER && val <= stars).length
  // Room is negative if she holds more than the ceiling; then no keys are given and none are taken
  // away.
  const room = vip_limit(visit.player, 'tower_key_ceiling') - owned(visit, { type: 4, id: OZ_ITEM.tyao })
  // With 2 extra keys, a ceiling of 20 and 15 in hand, she gets min(12, 5) = 5.
  const keys = Math.min(FREE_KEYS + more, room)
  if (keys > 0) give(visit, key(keys), 'add')
  // The prize must be mailed before `prized` is renewed. It is 0 until a greeting finds her above
  // floor 0, so her first greeting sends no mail.
  if (own.prized) mail_prize(visit)
  own.prized = own.floor
}

/** The heroes of a request, if they are hers and each is named once. */
function named(player: Player, text: string): number[] | undefined {
  // The set drops duplicates, so a smaller size means that a hero was named twice. One bad id
  // refuses the whole request.
  const ids = String(text).split('|').map(Number)
  return new Set(ids).size === ids.length && ids.every((id) => hero_of(player, { id })) ? ids : undefined
}

/**
 * Reads a report into pairs of id and condition. Callers store the result through
 * `condition_text`, so the text that was sent is not kept as it came.
 */
const sent_conditions = (text = ''): [string, Condition][] =>
  json_entries(text).map(([id, condition]) => [id, condition_in(condition)])

/**
 * State 1 marks the floor cleared last, 0 the one open to her. Floor 12 gives 12 and 13; floor 0
 * gives only the next, and the last floor only itself.
 */
function floors_of(player: Player) {
  const { floor } = ascent(player)
  const next = floor < last_floor() ? [{ stage: floor + 1, state: 0 }] : []
  return [...(floor ? [{ stage: floor, state: 1 }] : []), ...next]
}

export const dots: Dots = {
  // Lights up while a record has been reached and its id is not yet in `claimed`.
  [TOWER_DOTS.records]: ({ player }) =>
    records(player).some(({ id, now, need }) => now >= need && !ascent(player).claimed.includes(id)),
}

export const handlers: Handlers = {
  CS_TOWER_MAIN(_, visit) {
    // `greet` is called nowhere else, so the day's keys and the ranking's mail wait for this
    // request.
    greet(visit)
    const { player } = visit
    const own = ascent(player)
    const day = today(visit)
    const map = star_map(player)
    return {
      tower_team_data: {
        time: day.time,
        select_team: day.squad,
        monster_team: day.monsters,
        add_pro: day.boosts,
        im_team: {},
        team: lineups(player)[ZXL] ?? [],
      },
      buy_num: tries_bought(visit, OZ_ITEM.tyao),
      star_map: { level: map.level, practice_level: map.practice },
      drop_num: day.sweeps,
      try_stage_data: { stage: own.trial },
      talent_data: Object.entries(own.talents).map(([talent_id, level]) => ({ talent_id, level })),
      change_num2: own.repeats,
      tower_data: floors_of(player),
      userSpeedData: tactics(player)[ZXL]?.userSpeedData,
    }
  },

  CS_TOWER_CHENGJIU: (_, { player }) => ({ data: ascent(player).claimed }),

  CS_TOWER_HERO({ select_team }, visit) {
    const day = today(visit)
    const ids = named(visit.player, select_team)
    // `time` doubles as the mark that a squad was chosen. It fixes the choice until the day turns,
    // and a battle is refused without it.
    if (day.time) return { state: squad_choice.twice, time: day.time }
    if (!ids) return { state: squad_choice.bad }
    // `too_few` also answers a squad that is too large.
    if (ids.length < SQUAD.least || ids.length > SQUAD.most) return { state: squad_choice.too_few }
    day.squad = Object.fromEntries(ids.map((id) => [id, condition_text(FRESH)]))
    day.time = visit.now
    return { state: squad_choice.done, select_team: ids }
  },

  CS_TOWER_CHUZHAN({ team }, visit) {
    const { squad } = today(visit)
    const ids = named(visit.player, team)
    if (!Object.keys(squad).length) return { state: squad_lineup.no_squad }
    // An unreadable or foreign list leaves `ids` undefined and ends here too, so the length below
    // can be read.
    if (!ids?.every((id) => id in squad)) return { state: squad_lineup.not_chosen }
    if (ids.length > LINEUP_SIZE) return { state: squad_lineup.too_many }
    lineups(visit.player)[ZXL] = ids
    return { state: squad_lineup.done, team: ids }
  },

  CS_TOWER_BJI({ id, supply_id }, visit) {
    const day = today(visit)
    const hero = String(id)
    const asked = json_entries(supply_id).map(([supply, num]) => ({
      row: rows('TOWERSUPPLY').find(({ equip_id }) => equip_id === Number(supply)),
      num: Number(num),
    }))
    // Only an own key of the squad counts; a name inherited from the object's prototype does not
    // pass for a hero.
    const before = Object.hasOwn(day.squad, hero) && day.squad[hero]
    // The whole request is checked before anything is taken, so one unknown supply or a count
    // below 1 costs her nothing.
    if (!before || !asked.length || asked.some(({ row, num }) => !row || !Number.isSafeInteger(num) || num < 1))
      return { state: supply_use.bad }
    // Drops nothing after the check above; it tells the type checker that each row exists.
    const given = asked.flatMap(({ row, num }) => (row ? [{ row, num }] : []))
    if (
      !take(
        visit,
        given.map(({ row, num }) => item(row.equip_id, num)),
      )
    )
      return { state: supply_use.short }
    let condition = condition_in(before)
    for (const { row, num } of given) {
      // Restoring supplies work on the condition one after another, in the order sent. Others are
      // only counted for the next battle: 1 held and 2 added make 3.
      if (restores(row)) condition = restored(condition, row, num)
      else {
        const boosts = day.boosts[hero] ?? {}
        day.boosts[hero] = { ...boosts, [row.equip_id]: (boosts[row.equip_id] ?? 0) + num }
      }
    }
    day.squad[hero] = condition_text(condition)
    const left = ({ equip_id }: Row<'TOWERSUPPLY'>) => owned(visit, { type: 4, id: equip_id })
    return {
      state: supply_use.done,
      supply_id: Object.fromEntries(given.map(({ row, num }) => [row.equip_id, num])),
      item_s: given.map(({ row }) => ({ item_id: row.equip_id, num: left(row) })),
    }
  },

  /** The battle's report is believed. The keys are paid, win or lose. */
  CS_TOWER_JIESUAN({ sl, stage, team_info, monster_info }, visit) {
    const { player } = visit
    const own = ascent(player)
    const day = today(visit)
    const floor = floor_row(Number(stage))
    // Only the next floor can be fought, so a report can neither skip floors nor repeat a lower
    // one.
    if (!floor || floor.id !== next_floor(player)) return { state: floor_fight.bad }
    if (!day.time) return { state: floor_fight.no_squad }
    // Payment comes after the checks and before the result is read, so a loss costs the same as a
    // win.
    if (!take(visit, key(floor.cost_key))) return { state: floor_fight.short }
    for (const [id, condition] of sent_conditions(team_info)) {
      // Conditions for heroes outside the squad are ignored. Those reported lose their boosts,
      // which last for one battle; squad members not named in the report keep theirs.
      if (!Object.hasOwn(day.squad, id)) continue
      day.squad[id] = condition_text(condition)
      delete day.boosts[id]
    }
    deed(visit, 'tower', 1)
    if (sl !== 'succ') {
      // After a loss the monsters keep their reported condition, and CS_TOWER_MAIN sends it back
      // for the next attempt.
      day.monsters = Object.fromEntries(sent_conditions(monster_info).map(([at, left]) => [at, condition_text(left)]))
      return { state: floor_fight.stays }
    }
    // What was left of the monsters belonged to the beaten floor and must not carry over to the
    // next.
    day.monsters = {}
    const given = give(visit, floor.award, 'add')
    // Equal only on the last floor, since below it the next floor is one higher than her own.
    if (own.floor === floor.id) {
      own.repeats++
      return { state: floor_fight.stays, awards: given }
    }
    own.floor = floor.id
    // Read after `floor` was raised: a win on 12 announces 13. On the last floor nothing is open,
    // and the answer then leaves out both fields.
    const [next_stage] = floors_of(player).filter(({ state }) => !state)
    return { state: floor_fight.done, awards: given, ...(next_stage && { new_stage: [next_stage], next_stage }) }
  },

  CS_TOWER_AWARD({ id }, visit) {
    // The name of the outcome picks the state from `record_claim`.
    const { outcome } = claim(visit, records(visit.player), ascent(visit.player).claimed, id)
    return { state: record_claim[outcome] }
  },

  CS_TOWER_PHANG(_, visit) {
    const { rows: list, own } = board(visit)
    return { list, own }
  },

  CS_TOWER_MAP(_, visit) {
    const map = star_map(visit.player)
    // The cap is tested before the item is taken, so a full map costs nothing.
    if (map.level >= OZ_COMMON.STAR_MAP_LV) return { state: star_map_growth.top }
    if (!take(visit, item(OZ_ITEM.xshuo))) return { state: star_map_growth.short }
    map.level++
    return {
      state: star_map_growth.done,
      item_num: owned(visit, { type: 4, id: OZ_ITEM.xshuo }),
      up: { level: map.level },
    }
  },

  CS_TOWER_LIANXING({ type }, visit) {
    const map = star_map(visit.player)
    const stones = { type: 4, id: OZ_ITEM.lxs }
    // The type chooses the action: -1 unlocks practice, 1 takes as many steps as possible, and
    // others take one.
    const unlock = Number(type) === -1
    const all = Number(type) === 1
    if (!hero_of(visit.player, { mid: STAR_TEACHER })) return { state: star_practice.locked }
    // A practice of 0 means locked. This refuses both unlocking a second time and practising
    // before the unlock.
    if (unlock === !!map.practice) return { state: star_practice.closed }
    if (map.practice >= PRACTICE.top) return { state: star_practice.top }
    // Unlocking takes no stones.
    if (unlock) map.practice = MILESTONE
    else {
      // Steps are bounded by the levels left and by her stones. With 4 levels left, 25 stones and
      // a price of 10, `steps` is min(4, 2) = 2.
      const steps = Math.min(PRACTICE.top - map.practice, Math.floor(owned(visit, stones) / PRACTICE.price))
      const rise = all ? steps : Math.min(1, steps)
      if (!rise || !take(visit, item(stones.id, PRACTICE.price), rise)) return { state: star_practice.short }
      map.practice += rise
    }
    return { state: star_practice.done, up: { practice_level: map.practice }, item_num: owned(visit, stones) }
  },

  CS_TOWER_SAODANG({ type }, visit) {
    const { floor: id } = ascent(visit.player)
    const day = today(visit)
    const floor = floor_row(id)
    // Sweeps run on the highest floor she has cleared. The last floor is allowed even where
    // `can_sweep` refuses its number.
    if (!floor || !(can_sweep(id) || id === last_floor())) return { state: floor_sweep.uncleared }
    // A large sweep shrinks to the keys she has: 3 keys pay for 3 sweeps if SWEEPS is higher.
    const cost = Math.min(Number(type) ? SWEEPS : 1, owned(visit, { type: 4, id: OZ_ITEM.tyao }))
    if (!take(visit, key(1), cost)) return { state: floor_sweep.short }
    const possible = awards.get_award(floor.sweep_award)
    // Each key paid brings its own draw, so the same award can turn up several times.
    const found = Array.from({ length: cost }, () => chance.pick(possible) ?? [])
    give(visit, found.flat(), 'add')
    day.sweeps += cost
    deed(visit, 'tower', cost)
    return { state: floor_sweep.done, type: Number(type), drop_num: day.sweeps, cost }
  },

  /** Climbs as far as a trial has shown that she can, or as her keys last. */
  CS_TOWER_YJSD(_, visit) {
    const own = ascent(visit.player)
    if (!own.floor) return { state: sweep_of_floors.uncleared }
    // The climb ends at the trial's floor or at the top, whichever is lower.
    if (own.floor >= Math.min(own.trial, last_floor())) return { state: sweep_of_floors.nothing }
    const won: Record<string, Award[]> = {}
    let cost_num = 0
    // The row is looked up again each round because `own.floor` moves inside the loop. From floor
    // 20 with a trial of 30, and keys for four floors, she ends on 24.
    for (let next = floor_row(own.floor + 1); next && next.id <= own.trial; next = floor_row(own.floor + 1)) {
      // Running out of keys ends the climb but keeps the floors already won, as each is paid,
      // awarded and recorded in its own round.
      if (!take(visit, key(next.cost_key))) break
      won[next.id] = give(visit, next.award, 'add')
      cost_num += next.cost_key
      own.floor = next.id
    }
    if (!cost_num) return { state: sweep_of_floors.short }
    // The monsters kept from a lost battle stood on a floor that is now behind her.
    today(visit).monsters = {}
    deed(visit, 'tower', Object.keys(won).length)
    return { state: sweep_of_floors.done, stage: own.floor + 1, cost_num, awards: won }
  },

  CS_TOWER_TF({ talent_id }, visit) {
    const { talents } = ascent(visit.player)
    const id = Number(talent_id)
    // Looks for the row one level above her own; a talent not yet learnt counts as level 0.
    const row = rows('TOWERBUFF').find(({ type, level }) => type === id && level === (talents[id] ?? 0) + 1)
    // No such row means the top for a talent she has, and an unknown talent otherwise.
    if (!row) return { state: talents[id] ? star_map_growth.top : star_map_growth.bad }
    if (!take(visit, row.cost)) return { state: star_map_growth.short }
    talents[id] = row.level
    return { state: star_map_growth.done }
  },

  /** The trial's report is believed. */
  CS_TOWER_SZ({ stage }, visit) {
    const own = ascent(visit.player)
    const floor = Number(stage)
    // A trial counts only on an existing floor that is a multiple of MILESTONE and lies above the
    // mark from her floor and her earlier trial.
    if (!floor_row(floor) || floor % MILESTONE || floor <= milestone(own.floor, own.trial))
      return { state: plain_outcome.refused }
    // Sets only the bound for CS_TOWER_YJSD; floors, keys and awards change there.
    own.trial = floor
    return { state: plain_outcome.done, stage: floor }
  },
}
