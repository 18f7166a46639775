/*
 * Answers the requests of the fishing event, with the state of each player held per run. A pond
 * comes in through sit_at_pond and stays until CS_ZDDY_JIESUAN settles it. A catch takes two
 * requests: CS_ZDDY_PAO charges energy and stores what bites as `cast`, then CS_ZDDY_SHOU clears
 * that cast and lets the grade of the pull decide whether it is given. What she lands goes to her
 * things and to the basket of the pond, a fish also to her hall record and her score. The basket
 * is what room_mates reads back, and the score feeds the ranking.
 */
import { chance } from '#core/chance'
import { item } from '#core/growth/cost'
import { acty_type } from '#core/names/activity'
import type { PondMate } from '#core/names/messages/team'
import { OZ_ITEM } from '#core/names/named-items'
import { error_code } from '#core/names/outcomes'
import type { Row } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { BEST_GRADE, FISH_DROP, FISH_GIFTS, FISHING, pulling, RODS } from '#team/state/fishing/rules'
import { catch_count, event_look } from '#team/state/outcomes'
import { act_run, type Held, per_run, type Run } from '../calendar'
import type { Handlers, Visit } from '../define'
import { draw } from '../draws'
import { energy_of } from '../energies'
import { portrait } from '../faces'
import { finds } from '../finds'
import { had_once, note_once } from '../fish_drops'
import { add_gifts } from '../gifts'
import { give, take } from '../give'
import { is_resident, player_of } from '../others'
import { basket_of, catches_of, note_catch, rod_in_use, take_rod } from '../ponds'
import { ranking } from '../ranks'
import { zone_names } from '../rivals'
import { open_rooms, type Room, room_of } from '../rooms'
import { rows } from '../rows'
import type { Player, World } from '../World'
import { bag } from './bag'
import { challenge_of } from './fish_boss'

export const runs: Run[] = [
  {
    act_id: FISHING,
    name: '雾湾垂钓',
    text: '钓一条，问一条',
    banner: 2,
    kind: acty_type.xianshi,
    days: 8,
  },
]

// Runs once while the module loads, so importing this module is what registers the gifts.
add_gifts(FISH_GIFTS)

const RUNNING = 4
const OVER = 5
/** Small fish come more often than large ones: how often, by size. */
const SIZES = [40, 30, 17, 9, 4]
/** How likely a fish stays on the hook, by the grade of the pull. Each quality above the lowest makes it harder. */
const HOLDS = [0.4, 0.65, 0.85, 1]
/**
 * Taken off the chance for each quality above LOWEST, unless the pull has the best grade. A fish
 * of quality 4 loses 2 × 0.05 = 0.1, so a weak pull of grade 1 holds it with 0.3 instead of 0.4.
 */
const SLIPPERY = 0.05
/**
 * Both the zero point for rarity and the quality assumed for a fish type without a row, so such a
 * fish is neither faster nor more slippery.
 */
const LOWEST = 2
/** The marker of the pull: how fast it is, and how much faster for rare fish; how often it comes back. */
const PACE = { speed: 28, more: 7, returns: 3 }
const PLACES = 50
const BEST = 6000
/** A resident in her room catches something in so many of her pulls. */
const NEIGHBOURLY = 0.6
/**
 * One of these goes out as tagStr; a catch that breaks no record sends an empty text instead.
 */
const NEW = 'new_species'
const LARGER = 'tixing_tupo'
const LARGEST = 'max_tixing'

/**
 * end_time is compared directly with the `now` of a visit, so both must be in the same unit.
 */
interface Pond {
  room_id: number
  stage: number
  end_time: number
  owner: number
}

/**
 * `score` adds up the points of all her fish and is what the ranking uses, while `best` is the
 * highest value of a single fish. `casts` counts up through the run and supplies the id of each
 * cast, so a pull that belongs to an earlier cast can be told apart.
 */
const kept = per_run('fishing', () => ({
  score: 0,
  best: 0,
  auto: false,
  /** The pond where she sits; also after its time, until she has settled it. */
  pond: undefined as Pond | undefined,
  cast: undefined as { id: number; drop: number; fish: number } | undefined,
  casts: 0,
}))

/**
 * A run found here can have `running` unset. Casting and the automatic rod ask for that flag as
 * well; pulling in, settling and the ranking do not.
 */
const fishing_run = (visit: Visit): Held | undefined => act_run(visit, FISHING)

/** She has come to a pond. */
export function sit_at_pond(run: Held, pond: Pond): void {
  // Drops the cast along with the old pond, so that a bite from there cannot be pulled in at the
  // new one. Score, best and the cast counter go on.
  Object.assign(kept(run), { pond, cast: undefined })
}

/** The pond that she has not settled yet: nobody begins another one before. */
export const pond_left = (run: Held): Pond | undefined => kept(run).pond

/**
 * A listed rod without an `equip` needs nothing in the bag; any other needs at least one of that
 * thing.
 */
const has_rod = (player: Player, { id, equip }: Row<'FISHEQUIP'>): boolean =>
  RODS.includes(id) && (!equip || (bag(player)[equip] ?? 0) > 0)

function own_rods(player: Player) {
  const used = rod_in_use(player)
  const own = rows('FISHEQUIP').filter((rod) => has_rod(player, rod))
  return own.map(({ id }) => ({ equip_id: id, state: Number(id === used) }))
}

/**
 * Draws the drop and the size apart from each other. Ids in `had` are removed before the draw, so
 * nothing may be left, and then the answer is undefined.
 */
function draw_catch(stage: number, had: readonly number[]) {
  const drops = rows('FISHDROP').filter(({ id, stage_id }) => stage_id === stage && !had.includes(id))
  const [drop] = draw(drops, 1)
  if (!drop) return undefined
  const [size] = draw(
    SIZES.map((rate, place) => ({ rate, place })),
    1,
  )
  // A fish drop carries the number of a kind in `award`, and the size picks the row: kind 12 with
  // the third size (place 2) gives 12 × 1000 + 1 + 2 = 12003. Any other drop has kind 0 and no
  // fish, and its `award` stands as it is.
  const kind = drop.award_type === FISH_DROP ? Number(drop.award) : 0
  const fish = kind ? rows('FISHMONSTER').find(({ id }) => id === kind * 1000 + 1 + (size?.place ?? 0)) : undefined
  return { drop, fish }
}

const quality_of = (type: number): number => rows('FISHMONSTERTYPE').find((row) => row.type === type)?.quality ?? LOWEST

/** Notes what she has caught for the hall, and says what is special about it. */
function record_fish(player: Player, { type, length, id }: Row<'FISHMONSTER'>): string {
  const own = finds(player).fishing
  // The size counted from 1, as the last three digits of the id: 12003 has level 3.
  const level = id % 1000
  // The entry is replaced by a new object below, so this reference still holds the old length for
  // the comparison after it.
  const before = own[type]
  own[type] = {
    total_num: (before?.total_num ?? 0) + 1,
    max_length: Math.max(before?.max_length ?? 0, length),
    max_level: Math.max(before?.max_level ?? 0, level),
  }
  if (!before) return NEW
  // An equal length is no record. The first catch of a type has already been answered as new, even
  // when it is of the largest size.
  if (length <= before.max_length) return ''
  return level === SIZES.length ? LARGEST : LARGER
}

/** Whoever fishes beside her is lucky now and then, too. */
function neighbours_fish({ world, player, now }: Visit, room: Room): void {
  // The player herself and seats of anyone who is not a resident are left out; with no one else
  // there nothing happens.
  const others = room.seats.filter(({ user_id }) => user_id !== player.user_id && is_resident_id(world, user_id))
  const seat = others.length ? chance.pick(others) : undefined
  // Chance is asked only for a seat that has a record. The empty list lets a neighbour draw any
  // drop of the stage, also those the player has already used up.
  const found = seat?.record && chance.next() < NEIGHBOURLY && draw_catch(room.stage, [])
  if (!found || !seat.record) return
  const [award] = awards.get_award(found.fish?.award ?? found.drop.award)
  const caught = note_catch(world, room.id, seat.user_id, now, {
    award_type: found.drop.award_type,
    award: award && { type: award.type, id: award.id, shuliang: award.num },
    fish_id: found.fish?.id ?? 0,
  })
  seat.record = { ...seat.record, has_get: caught }
  world.tell_room({ room, event: 'members' })
}

function is_resident_id(world: World, user_id: number): boolean {
  const other = player_of(world, user_id)
  return !!other && is_resident(other)
}

/** Those who sat there with her, also when the room is over. */
function room_mates({ world, now }: Visit, { room_id }: Pond): PondMate[] {
  // The seats give those present while the room is open, the basket those who caught something,
  // which still works once the room is gone. Keys of an object are strings, so they become numbers
  // first; otherwise the set would hold 7 and '7' as two people.
  const room = open_rooms(world, now).find(({ id }) => id === room_id)
  const { caught } = basket_of(world, room_id, now)
  const ids = new Set([...(room?.seats.map(({ user_id }) => user_id) ?? []), ...Object.keys(caught).map(Number)])
  return [...ids].flatMap((id) => {
    const mate = player_of(world, id)
    const fish_data = catches_of(world, room_id, id, now)
    return mate ? [{ ...portrait(mate), room_id, fish_equip_id: rod_in_use(mate), fish_data }] : []
  })
}

export const handlers: Handlers = {
  CS_ZDDY_INIT(_, visit) {
    // The three room fields are sent as long as a pond is unsettled, even past its end_time.
    // Without a pond the spread adds nothing.
    const run = fishing_run(visit)
    if (!run) return { state: event_look.over }
    const { player } = visit
    const own = kept(run)
    const energy = energy_of(visit, OZ_ITEM.ncnl)
    return {
      state: event_look.told,
      ...challenge_of(visit, run),
      max_score: own.best,
      energy: energy.num,
      energy_update_time: energy.time,
      activityStatus: run.running ? RUNNING : OVER,
      userEquip: own_rods(player),
      noRepeatDropIDArr: [...had_once(run)],
      serverList: zone_names(visit.world),
      ...(own.pond && {
        room: { room_id: own.pond.room_id },
        room_info: { user_id: own.pond.owner, stage: own.pond.stage, end_time: own.pond.end_time },
        room_mate: room_mates(visit, own.pond),
      }),
    }
  },

  CS_ZDDY_FRESH_NL(_, visit) {
    const { num, time } = energy_of(visit, OZ_ITEM.ncnl)
    return { state: error_code.done, energy: num, energy_update_time: time }
  },

  CS_ZDDY_ROD_INFO: (_, { player }) => ({ state: error_code.done, userEquip: own_rods(player) }),

  CS_ZDDY_USE_ROD({ equip_id }, { player }) {
    const rod = rows('FISHEQUIP').find(({ id }) => id === Number(equip_id))
    if (!rod || !has_rod(player, rod)) return { state: error_code.refused }
    take_rod(player, rod.id)
    return { state: error_code.done }
  },

  CS_ZDDY_AUTO_ROD({ auto }, visit) {
    const run = fishing_run(visit)
    // The rod in use must allow it, and that holds for switching off as well as on.
    const rod = rows('FISHEQUIP').find(({ id }) => id === rod_in_use(visit.player))
    if (!run?.running || !rod?.autorun) return { state: error_code.refused }
    kept(run).auto = Number(auto) === 1
    return { state: error_code.done }
  },

  /** What bites is drawn here; whether it stays on the hook, the pull decides. */
  CS_ZDDY_PAO(_, visit) {
    const run = fishing_run(visit)
    if (!run?.running) return { state: pulling.closed }
    const own = kept(run)
    if (!own.pond) return { state: pulling.no_room }
    // The pond is kept here although its time is over, because settling still needs it.
    if (own.pond.end_time <= visit.now) return { state: pulling.over }
    const stage = rows('FISHSTAGE').find(({ id }) => id === own.pond?.stage)
    energy_of(visit, OZ_ITEM.ncnl)
    if (!stage || !take(visit, item(OZ_ITEM.ncnl, stage.cost))) return { state: pulling.tired }
    const found = draw_catch(stage.id, had_once(run))
    if (!found) return { state: pulling.wrong }
    own.casts += 1
    // Just the ids are kept, and the pull looks the rows up again. A new cast overwrites one that
    // was not pulled in.
    own.cast = { id: own.casts, drop: found.drop.id, fish: found.fish?.id ?? 0 }
    // Quality 4 gives rarity 2 and so a speed of 28 + 2 × 7 = 42; a drop without a fish keeps the
    // plain 28.
    const rarity = found.fish ? quality_of(found.fish.type) - LOWEST : 0
    return {
      state: pulling.caught,
      zd_id: own.casts,
      speed: PACE.speed + rarity * PACE.more,
      cishu: PACE.returns,
      energy: energy_of(visit, OZ_ITEM.ncnl).num,
    }
  },

  CS_ZDDY_SHOU({ zd_id, state_num }, visit) {
    const run = fishing_run(visit)
    const { world, player, now } = visit
    // Neither `running` nor the end_time of the pond is asked here, so what bit before the end can
    // still be pulled in after it.
    if (!run) return { state: pulling.closed }
    const own = kept(run)
    const { cast, pond } = own
    if (!pond) return { state: pulling.no_room }
    if (!cast || cast.id !== Number(zd_id)) return { state: pulling.no_cast }
    // Cleared before the outcome is known, so each cast can be pulled once, even if the fish gets
    // away. A wrong id returns earlier and leaves the cast waiting.
    own.cast = undefined
    const drop = rows('FISHDROP').find(({ id }) => id === cast.drop)
    const fish = rows('FISHMONSTER').find(({ id }) => id === cast.fish)
    const room = room_of(world, now, player.user_id, [FISHING])
    // Comes before her own pull is decided, so a neighbour may catch something whether or not her
    // fish stays.
    if (room) neighbours_fish(visit, room)
    // Brings whatever was sent into 1 to BEST_GRADE: 2.7 becomes 2, while 0, a negative number or
    // something that is no number becomes 1.
    const grade = Math.min(BEST_GRADE, Math.max(1, Math.floor(Number(state_num)) || 1))
    const slippery = fish && grade < BEST_GRADE ? SLIPPERY * (quality_of(fish.type) - LOWEST) : 0
    if (!drop || chance.next() >= (HOLDS[grade - 1] ?? 0) - slippery) return { state: pulling.away }
    // Noted only once it is landed, so a drop that gets away can bite again in this run.
    if (drop.repeat_award) note_once(run, drop.id)
    // The award of the fish goes first, because the `award` of a fish drop is a kind number and
    // not a thing to give.
    const given = give(visit, fish?.award ?? drop.award, 'add')
    const tagStr = fish ? record_fish(player, fish) : ''
    const score = fish?.point ?? 0
    own.score += score
    own.best = Math.max(own.best, score)
    note_catch(world, pond.room_id, player.user_id, now, {
      award_type: drop.award_type,
      award: given[0],
      fish_id: fish?.id ?? 0,
    })
    return {
      state: pulling.caught,
      score,
      award_type: drop.award_type,
      fish_id: fish?.id ?? 0,
      fish_type: fish?.type ?? 0,
      length: fish?.length ?? 0,
      level: (fish?.id ?? 0) % 1000,
      drop_id: drop.id,
      tagStr,
      awards: given,
    }
  },

  /** Once its time is over she leaves the pond with what everybody has caught. */
  CS_ZDDY_JIESUAN(_, visit) {
    const run = fishing_run(visit)
    if (!run) return { state: catch_count.over }
    const own = kept(run)
    if (!own.pond) return { state: catch_count.no_room }
    // A pond whose end_time equals now can be settled, and casting is refused from that same
    // moment, so the two never overlap.
    if (own.pond.end_time > visit.now) return { state: catch_count.early }
    // Gathered while the pond is still known. Clearing it afterwards makes a second request answer
    // that there is no room.
    const mates = room_mates(visit, own.pond)
    own.pond = undefined
    return {
      state: catch_count.done,
      fish_data: Object.fromEntries(
        mates.map(({ user_id, fish_data }) => [
          user_id,
          fish_data.map((caught) => ({ ...caught, user_id: Number(user_id) })),
        ]),
      ),
    }
  },

  CS_ZDDY_RANK(_, visit) {
    const run = fishing_run(visit)
    if (!run) return { state: event_look.over }
    const board = { best: BEST, places: PLACES, across: true, during: run }
    // The key holds the id and the start of the run, so a later run with another start has a board
    // of its own.
    const { rows: rank, own } = ranking(visit, `fishing ${run.id} ${run.start}`, kept(run).score, board)
    return { state: event_look.told, rank, own }
  },
}
