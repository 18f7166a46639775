/*
 * Answers the requests about three kinds of companion: beasts, unreal heroes and hallows. Each
 * player has one stored object with a list per kind, and the handlers change its records in place.
 * A request's id picks both the player's record and a table row, the row yields a ladder of costs,
 * and climb turns ladder, present level and wish into a step or a refusal. Unlocking is the climb
 * from 0 to 1 followed by adding a new record, while raise does the same for a field of a record
 * already owned. The handlers never charge anything themselves: step.cost is only reported.
 */
import type { Ladder } from '#core/growth/ladder'
import { plain_outcome } from '#core/names/outcomes'
import { assist } from '#wardrobe/state/assist'
import {
  type BeastLine,
  type BeastRecord,
  beast_lines,
  type HallowRecord,
  hallow_levels,
  new_beast,
  new_hallow,
  new_hero,
  skin_price,
  skins_in,
  type UnrealHeroRecord,
  unreal_hero_lines,
} from '#wardrobe/state/companions'
import {
  beast_advance,
  beast_growth,
  beast_help,
  beast_reset,
  beast_stars,
  beast_talent,
  beast_unlocking,
  hallow_growth,
  hallow_help,
  hallow_look_choice,
  hallow_look_opening,
  hallow_unlocking,
  unreal_hero_advance,
  unreal_hero_growth,
  unreal_hero_help,
  unreal_hero_unlocking,
} from '#wardrobe/state/outcomes'
import { starting } from '../accounts'
import type { Handlers, Visit } from '../define'
import type { Shown } from '../faces'
import { climb, give, spent, spent_one } from '../give'
import { rows } from '../rows'
import { corner, type Player } from '../World'

/**
 * A list holds just what the player has unlocked, so an id that is absent from it means locked.
 * The unlocking handlers keep each id to one record per list.
 */
interface Companions {
  space_beast: BeastRecord[]
  unrealHeroData: UnrealHeroRecord[]
  space_shengqi: HallowRecord[]
}

/**
 * This and the veteran state are shared by the whole module, and the handlers push to the lists
 * and edit the records. That is why the corner hands out a structuredClone: without it one
 * player's growth would show up in another's account.
 */
const NONE: Companions = { space_beast: [], unrealHeroData: [], space_shengqi: [] }
const SOME: Companions = {
  space_beast: [{ ...new_beast(1), level: 9, star: 2 }],
  unrealHeroData: [{ ...new_hero(130), level: 4 }],
  space_shengqi: [{ ...new_hallow(1), level: 6, skin: '11' }],
}

/** Beasts, unreal heroes and hallows, named as combat data name them. */
export const space_companions = corner(
  'space_companions',
  (player): Companions => structuredClone(starting(player, { fresh: NONE, veteran: SOME })),
)

/**
 * The keys become strings, but the values are the stored records themselves and not copies, so a
 * change made through this map reaches the player's list.
 */
const by_id = <T>(list: readonly T[], field: keyof T): Record<string, T> =>
  Object.fromEntries(list.map((each) => [each[field], each]))

/**
 * Ids come untyped from the request, so 7 and '7' both find beast 7, and anything that turns into
 * NaN finds nothing. The result is the stored record, and writing to it changes the player's
 * state.
 */
const beast_of = (player: Player, id: unknown): BeastRecord | undefined =>
  space_companions(player).space_beast.find(({ unreal_beast_id }) => unreal_beast_id === Number(id))
const hero_of = (player: Player, id: unknown): UnrealHeroRecord | undefined =>
  space_companions(player).unrealHeroData.find(({ hero_id }) => hero_id === Number(id))
const hallow_of = (player: Player, id: unknown): HallowRecord | undefined =>
  space_companions(player).space_shengqi.find(({ sacred_id }) => sacred_id === Number(id))

/**
 * The outcome numbers that one kind of growth uses for its refusals. Raise answers with missing
 * itself and passes the whole set on to climb for the rest.
 */
interface Refusals<State> {
  /** She does not have it. */
  missing: State
  top: State
  short: State
}

/** Raises one field of a record by its ladder: what was paid, or what refuses it. */
function raise<T, State extends number>(
  visit: Visit,
  record: T | undefined,
  field: keyof T,
  ladder: Ladder | undefined,
  to: unknown,
  states: Refusals<State>,
) {
  // A companion that is not owned and an id without a table row get the same answer, before
  // anything can be charged.
  if (!record || !ladder) return { state: states.missing }
  // The starting level is read from the record and never from the request, while the wished level
  // goes to climb unconverted.
  const step = climb(visit, ladder, Number(record[field]), to, states)
  // The key 'state' is what tells a refusal from a step, here and in the handlers. A refused climb
  // returns before the record is touched.
  if ('state' in step) return step
  // The level that climb settled on is stored, not the one asked for. Object.assign is used
  // because the field is generic, and TypeScript would not accept a number assigned to it
  // directly.
  Object.assign(record, { [field]: step.level })
  return step
}

/**
 * Gives undefined for an id without a row, which the callers treat as a refusal. For id '7' and
 * line 'star' it finds row 7 and applies beast_lines.star to it.
 */
const beast_line = (id: unknown, line: BeastLine): Ladder | undefined => {
  const row = rows('UNREALBEAST').find((each) => each.id === Number(id))
  return row && beast_lines[line](row)
}
const hero_line = (id: unknown, line: keyof typeof unreal_hero_lines): Ladder | undefined => {
  // This table is keyed by hero_id, where the beast and hallow tables use id.
  const row = rows('UNREALHERO').find((each) => each.hero_id === Number(id))
  return row && unreal_hero_lines[line](row)
}
/**
 * Hallows have a single ladder, so no line has to be named.
 */
const hallow_line = (id: unknown): Ladder | undefined => {
  const row = rows('SPACEWEAPONHALLOWS').find((each) => each.id === Number(id))
  return row && hallow_levels(row)
}

export const shown: Shown = space_companions

export const handlers: Handlers = {
  CS_SPACEBEAST_MAIN(_, { player }) {
    const { space_beast, unrealHeroData, space_shengqi } = space_companions(player)
    return { state: plain_outcome.done, ownList: space_beast, unrealHero: unrealHeroData, unrealSacred: space_shengqi }
  },

  CS_SPACEBEAST_JF: ({ unreal_beast_id: id }, visit) => {
    const line = beast_line(id, 'level')
    // This must come before the climb. A beast already owned would otherwise be paid for again and
    // stored twice, and beast_of would only ever find the first of the two.
    if (!line || beast_of(visit.player, id)) return { state: beast_unlocking.bad }
    const step = climb(visit, line, 0, 1, beast_unlocking)
    if ('state' in step) return step
    space_companions(visit.player).space_beast.push(new_beast(Number(id)))
    // The beast replies mostly spread spent_one into their own fields, whereas the hero and hallow
    // replies put the result of spent under one key.
    return { state: beast_unlocking.done, unreal_beast_id: Number(id), ...spent_one(step.cost) }
  },

  CS_SPACEBEAST_LVUP: ({ unreal_beast_id: id, level }, visit) => {
    const states = { missing: beast_growth.locked, top: beast_growth.top, short: beast_growth.short }
    const step = raise(visit, beast_of(visit.player, id), 'level', beast_line(id, 'level'), level, states)
    return 'state' in step
      ? step
      : { state: beast_growth.done, unreal_beast_id: Number(id), level: step.level, ...spent_one(step.cost) }
  },

  CS_SPACEBEAST_SX: ({ unreal_beast_id: id, level }, visit) => {
    const states = { missing: beast_stars.bad, top: beast_stars.top, short: beast_stars.short }
    const step = raise(visit, beast_of(visit.player, id), 'star', beast_line(id, 'star'), level, states)
    return 'state' in step
      ? step
      : { state: beast_stars.done, unreal_beast_id: Number(id), star: step.level, ...spent_one(step.cost) }
  },

  CS_SPACEBEAST_TFSX: ({ unreal_beast_id: id, level }, visit) => {
    const states = { missing: beast_talent.bad, top: beast_talent.top, short: beast_talent.short }
    const step = raise(visit, beast_of(visit.player, id), 'talent_star', beast_line(id, 'talent_star'), level, states)
    if ('state' in step) return step
    return { state: beast_talent.done, unreal_beast_id: Number(id), newStar: step.level, ...spent_one(step.cost) }
  },

  // The one beast growth that reports its cost as a whole, under need.
  CS_SPACEBEAST_HL: ({ unreal_beast_id: id, level }, visit) => {
    const states = { missing: beast_advance.bad, top: beast_advance.top, short: beast_advance.short }
    const step = raise(visit, beast_of(visit.player, id), 'hl_advance', beast_line(id, 'hl_advance'), level, states)
    if ('state' in step) return step
    return { state: beast_advance.done, unreal_beast_id: Number(id), to_advance: step.level, need: spent(step.cost) }
  },

  CS_SPACEBEAST_ZZ({ unreal_beast_id: id, is_assist }, { player }) {
    const beast = beast_of(player, id)
    if (!beast) return { state: beast_help.locked }
    // Assist receives all of the player's beasts and not just this one. The reply is built
    // afterwards from the record, so it tells what assist left there rather than what was asked.
    assist(by_id(space_companions(player).space_beast, 'unreal_beast_id'), id, is_assist)
    return { state: beast_help.done, unreal_beast_id: beast.unreal_beast_id, is_assist: beast.is_assist }
  },

  CS_SPACEBEAST_RESET: ({ unreal_beast_id: id }, visit) => {
    const beast = beast_of(visit.player, id)
    const line = beast_line(id, 'level')
    if (!beast || !line) return { state: beast_reset.bad }
    // At level 1 there is no step to pay back.
    if (beast.level <= 1) return { state: beast_reset.needless }
    // Gives back the ladder's cost from 1 to the present level: a beast at level 9 returns cost(1,
    // 9), and the step from 0 to 1 that unlocked it stays paid. It has to run before the level is
    // set to 1, or the range would be empty. Star, talent and advance are left alone.
    give(visit, line.cost(1, beast.level))
    beast.level = 1
    return { state: beast_reset.done, unreal_beast_id: beast.unreal_beast_id, level: 1 }
  },

  CS_SPACEHERO_JF: ({ hero_id: id }, visit) => {
    const line = hero_line(id, 'level')
    if (!line) return { state: unreal_hero_unlocking.unknown }
    // Unlike beasts and hallows, a hero already owned has an answer of its own, apart from an
    // unknown id.
    if (hero_of(visit.player, id)) return { state: unreal_hero_unlocking.twice }
    const step = climb(visit, line, 0, 1, unreal_hero_unlocking)
    if ('state' in step) return step
    const heroData = new_hero(Number(id))
    // The record is added only after the climb has succeeded, and the same object goes into the
    // reply.
    space_companions(visit.player).unrealHeroData.push(heroData)
    return { state: unreal_hero_unlocking.done, unlockCost: spent(step.cost), heroData }
  },

  CS_SPACEHERO_LVUP: ({ hero_id: id, level }, visit) => {
    const states = { missing: unreal_hero_growth.locked, top: unreal_hero_growth.top, short: unreal_hero_growth.short }
    const step = raise(visit, hero_of(visit.player, id), 'level', hero_line(id, 'level'), level, states)
    return 'state' in step
      ? step
      : { state: unreal_hero_growth.done, hero_id: Number(id), level: step.level, cost: spent(step.cost) }
  },

  CS_SPACEHERO_SX: ({ hero_id: id, level }, visit) => {
    const states = {
      missing: unreal_hero_advance.locked,
      top: unreal_hero_advance.top,
      short: unreal_hero_advance.short,
    }
    const step = raise(visit, hero_of(visit.player, id), 'advance', hero_line(id, 'advance'), level, states)
    return 'state' in step
      ? step
      : { state: unreal_hero_advance.done, hero_id: Number(id), newAdvance: step.level, cost: spent(step.cost) }
  },

  CS_SPACEHERO_ZZ({ hero_id: id, is_assist }, { player }) {
    const hero = hero_of(player, id)
    if (!hero) return { state: unreal_hero_help.locked }
    assist(by_id(space_companions(player).unrealHeroData, 'hero_id'), id, is_assist)
    return { state: unreal_hero_help.done, hero_id: hero.hero_id, is_assist: hero.is_assist }
  },

  CS_SPACE_SHENGQI_JF: ({ sacred_id: id }, visit) => {
    const line = hallow_line(id)
    if (!line) return { state: hallow_unlocking.bad }
    if (hallow_of(visit.player, id)) return { state: hallow_unlocking.bad }
    // The beast and hero unlockings pass their whole outcome table here. This one names just the
    // refusal for shortage.
    const step = climb(visit, line, 0, 1, { short: hallow_unlocking.short_3 })
    if ('state' in step) return step
    const sacredData = new_hallow(Number(id))
    space_companions(visit.player).space_shengqi.push(sacredData)
    return { state: hallow_unlocking.done, unlockCost: spent(step.cost), sacredData }
  },

  CS_SPACE_SHENGQI_SJ: ({ sacred_id: id, level }, visit) => {
    const states = { missing: hallow_growth.locked, top: hallow_growth.top, short: hallow_growth.short }
    const step = raise(visit, hallow_of(visit.player, id), 'level', hallow_line(id), level, states)
    return 'state' in step
      ? step
      : { state: hallow_growth.done, sacred_id: Number(id), level: step.level, cost: spent(step.cost) }
  },

  CS_SPACE_SHENGQI_JLIN({ sacred_id: id, is_assist }, { player }) {
    const hallow = hallow_of(player, id)
    if (!hallow) return { state: hallow_help.locked }
    assist(by_id(space_companions(player).space_shengqi, 'sacred_id'), id, is_assist)
    return { state: hallow_help.done, sacred_id: hallow.sacred_id, is_assist: hallow.is_assist }
  },

  CS_SPACE_SHENGQI_XXJS: ({ sacred_id: id, skin: asked }, visit) => {
    const hallow = hallow_of(visit.player, id)
    const skin = Number(asked)
    // The row's show_id lists the looks this hallow can have, and the record's skin lists those
    // already opened. Both are read with skins_in.
    const shown = rows('SPACEWEAPONHALLOWS').find((row) => row.id === Number(id))?.show_id
    if (!hallow || !skins_in(shown).includes(skin)) return { state: hallow_look_opening.bad }
    const owned = skins_in(hallow.skin)
    // Checked before the climb, so that a look already opened is not paid for twice.
    if (owned.includes(skin)) return { state: hallow_look_opening.twice }
    // The price of a look is treated as a ladder with one step, from 0 to 1.
    const step = climb(visit, skin_price(skin), 0, 1, hallow_look_opening)
    if ('state' in step) return step
    // The opened looks are kept as one string joined by '|': opening 12 beside '11' gives '11|12'.
    // The look being worn, use_skin, does not change here.
    hallow.skin = [...owned, skin].join('|')
    return { state: hallow_look_opening.done, sacred_id: hallow.sacred_id, skin, unlockCost: spent(step.cost) }
  },

  CS_SPACE_SHENGQI_USEXX({ sacred_id: id, skin: asked }, { player }) {
    const hallow = hallow_of(player, id)
    const skin = Number(asked)
    // The integer test matters because NaN is falsy: it would slip past the ownership check below
    // and be stored as the look in use.
    if (!hallow || !Number.isInteger(skin)) return { state: hallow_look_choice.bad }
    // Look 0 needs no opening, so it can be chosen at any time unless it is already in use.
    if (skin && !skins_in(hallow.skin).includes(skin)) return { state: hallow_look_choice.locked }
    if (skin === hallow.use_skin) return { state: hallow_look_choice.twice }
    hallow.use_skin = skin
    return { state: hallow_look_choice.done, sacred_id: hallow.sacred_id, skin }
  },
}
