/*
 * Manages space clothes, wings, suit skills and feathers, and works out what they add to a
 * player's power. The state lies in two places: `space` holds the suit in use, skills, wings and
 * feathers, while the clothes themselves are in the wardrobe. Growth goes through `climb`, which
 * returns either an answer with a `state`, passed on as it is, or the level reached and its cost;
 * the handler then stores the level. Skills can be changed only for a suit that she owns whole,
 * and resets give back the cost. `shown` brings together what others read.
 */
import { add_to } from '#core/battle/power/sources/rules'
import type { Ladder } from '#core/growth/ladder'
import { OZ_ITEM } from '#core/names/named-items'
import { error_code, plain_outcome } from '#core/names/outcomes'
import { awards } from '#core/tools/awards'
import { base_sum, space_sum } from '#wardrobe/state/cloth_sums'
import {
  feather_exchange,
  feather_growth,
  space_clothes_growth,
  space_clothes_making,
  space_suit_use,
  suit_skill_advance,
  suit_skill_growth,
  suit_skill_reset,
  suit_skill_return,
} from '#wardrobe/state/outcomes'
import { is_space_slot, slot_of, space2id } from '#wardrobe/state/outfit'
import {
  cloth_levels,
  type FeatherKind,
  feather_lines,
  is_wing,
  open_skills,
  skill_advances,
  skill_levels,
  WING_IDS,
  WING_KEEPSAKE,
  WINGS,
  wing_gate,
} from '#wardrobe/state/space_growth'
import { starting } from '../accounts'
import type { Handlers, Visit } from '../define'
import type { Shown } from '../faces'
import { climb, give, multiplied, spent, spent_one, take, thing_text } from '../give'
import { keepsakes } from '../keepsakes'
import { scenes } from '../looks'
import { rows } from '../rows'
import { corner, type Player } from '../World'
import { hero_of } from './heroes'
import { cloth_of, clothes_of, grant, wardrobe } from './wardrobe'

/** Suit > skill > its level or advance. */
type BySkill = Record<string, Record<string, number>>

/**
 * Skill levels start from 1 and advances from 0, and a skill without an entry has that value. The
 * two feather records start at 0, which means locked.
 */
interface Space {
  /** The suit in use; 0 for none. */
  suit: number
  levels: BySkill
  advances: BySkill
  wings: Record<number, number>
  shengyu: { level: number; advance: number }
  zdshengyu: { level: number; advance: number }
}

const NONE: Space = {
  suit: 0,
  levels: {},
  advances: {},
  wings: {},
  shengyu: { level: 0, advance: 0 },
  zdshengyu: { level: 0, advance: 0 },
}
const SOME: Space = {
  ...NONE,
  suit: 1001,
  levels: { 1001: { '1001_1': 12, '1001_2': 8 } },
  wings: { [OZ_ITEM.spacewing]: 10 },
  shengyu: { level: 6, advance: 5 },
}

/**
 * Cloned because both starts are shared constants, and the second one even shares inner objects
 * with the first. Without the clone, one player's growth would change the start of others.
 */
export const space = corner(
  'space',
  (player): Space => structuredClone(starting(player, { fresh: NONE, veteran: SOME })),
)

/**
 * The open skills of the suit in use, with their levels; heroes are looked up for it by `mid`.
 */
const skills_in_use = (player: Player): Record<string, number> => {
  const { suit, levels } = space(player)
  return open_skills(suit, levels[suit], (mid) => hero_of(player, { mid }))
}

/** What the suit in use brings to her side, as others read it. */
export function space_side(player: Player) {
  const { suit, advances, wings, shengyu, zdshengyu } = space(player)
  // With no suit in use only the feathers are told, although wings and skills may have grown.
  if (!suit) return { shengyu, zdshengyu }
  return {
    shengyu,
    zdshengyu,
    space_skilljj: advances[suit] ?? {},
    space_scene_id: scenes(player).space,
    spaceClothData: [{ is_use: 1, skill_info: skills_in_use(player), qianghua: wings[OZ_ITEM.spacewing] ?? 0 }],
  }
}

/** What her clothes add to her power. */
function dress_adds(player: Player) {
  // Clothes come from the wardrobe and growth from `space`. The space slots are summed with their
  // growth, then added to the base sum over all clothes and the mask.
  const { clothes, mask_lv } = wardrobe(player)
  const { levels, advances, wings } = space(player)
  const grown = space_sum({
    space_cloth_arr: clothes.filter(({ cloth_id }) => is_space_slot(slot_of(cloth_id))),
    space_skill_cd: levels,
    space_skilljj: advances,
    space_wing: { qianghua: wings[OZ_ITEM.spacewing] ?? 0 },
    team_wing: { qianghua: wings[OZ_ITEM.teamwing] ?? 0 },
  })
  const ids = clothes.map(({ cloth_id }) => cloth_id)
  return add_to(base_sum(ids, mask_lv), grown)
}

const is_whole = (player: Player, suit_id: number): boolean => {
  const ids = clothes_of(suit_id)
  // The length is checked because `every` is true for an empty list, which would make an unknown
  // suit count as whole.
  return ids.length > 0 && ids.every((id) => cloth_of(player, id))
}

/** The level that the keepsake allows a wing. */
function cap_of(player: Player, id: number): number {
  const keepsake = keepsakes(player).find(({ keepsake_id }) => Number(keepsake_id) === WING_KEEPSAKE)
  // Without the keepsake its level counts as 0. Clothes that are not wings, and wings for which no
  // cap is found, have no limit here.
  return (is_wing(id) && wing_gate(id, keepsake?.level ?? 0)?.cap) || Infinity
}

/** The suit and the skill that a request names, if the skill is open. */
function skill_named({ player }: Visit, request: { suit_id?: unknown; skill_id?: unknown }) {
  const suit_id = Number(request.suit_id)
  const skill_id = String(request.skill_id)
  // The levels are left empty, since the result serves just to tell which skills are open.
  const open = is_whole(player, suit_id) && open_skills(suit_id, {}, (mid) => hero_of(player, { mid }))
  // Looks at own keys alone, so a name that objects inherit, such as 'toString', is not taken for
  // a skill.
  return open && Object.hasOwn(open, skill_id) ? { suit_id, skill_id } : undefined
}

const set = (map: BySkill, suit: number, skill: string, value: number): void => {
  // Puts a new inner record in place and keeps the other skills of the suit; a suit without a
  // record gets one.
  map[suit] = { ...map[suit], [skill]: value }
}

/** Raises one line of the feathers, which begin with both at 1. */
function feathers(visit: Visit, kind: FeatherKind, line: 'level' | 'advance', asked?: unknown) {
  const own = space(visit.player)[kind]
  if (!own.level) return { state: feather_growth.locked }
  // With no level asked for, the line goes up by one step.
  const step = climb(visit, feather_lines[line](kind), own[line], asked ?? own[line] + 1, feather_growth)
  if ('state' in step) return step
  own[line] = step.level
  return { state: feather_growth.done, [line]: step.level, need: spent(step.cost) }
}

function unlock(visit: Visit, kind: FeatherKind) {
  const own = space(visit.player)[kind]
  if (own.level) return { state: error_code.refused }
  // Opening is a climb from 0 to 1 on the level ladder. The advance is then set to 1 as well,
  // without a cost of its own.
  const step = climb(visit, feather_lines.level(kind), 0, 1, { short: error_code.refused })
  if ('state' in step) return step
  own.level = 1
  own.advance = 1
  return { state: error_code.done, level: 1, advance: 1, cost: step.cost.map(thing_text) }
}

function reset(visit: Visit, map: BySkill, named: { suit_id: number; skill_id: string }, ladder: Ladder, to: number) {
  const { suit_id, skill_id } = named
  // A skill without an entry counts as already at the lowest value, so there is nothing to reset.
  const from = map[suit_id]?.[skill_id] ?? to
  if (from <= to) return false
  // Gives back the price of the whole way up: a reset from 5 to 1 returns the cost from 1 to 5.
  give(visit, ladder.cost(to, from))
  set(map, suit_id, skill_id, to)
  return true
}

export const shown: Shown = (player) => ({ dress: dress_adds(player), ...space_side(player) })

export const handlers: Handlers = {
  CS_SPACECLOTH_MAIN(_, { player }) {
    const { suit, levels, advances, wings, shengyu, zdshengyu } = space(player)
    // Lists suits with a stored level or advance, whether or not one of them is in use.
    const suits = rows('CLOTH_SUIT_CONFIG').filter(({ suit_id }) => levels[suit_id] || advances[suit_id])
    return {
      state: plain_outcome.done,
      use_sk_suit_id: suit,
      data: suits.map(({ suit_id }) => ({
        suit_id,
        skill_info: levels[suit_id] ?? {},
        advance_info: advances[suit_id] ?? {},
      })),
      wing: WING_IDS.map((id) => ({ cloth_id: id, type: WINGS[id].type, qianghua: wings[id] ?? 0 })),
      shengyu,
      zuduiShengyu: zdshengyu,
    }
  },

  CS_SPACE_CLOTH_HC: ({ cloth_id: asked }, visit) => {
    const id = Number(asked)
    const wings = space(visit.player).wings
    // Refused if she has it already: a wing by its level, a cloth by its place in the wardrobe.
    if (is_wing(id) ? wings[id] : cloth_of(visit.player, id)) return { state: space_clothes_making.bad }
    // Making is the climb from 0 to 1 on the same ladder that later levels use.
    const step = climb(visit, cloth_levels(id), 0, 1, {
      top: space_clothes_making.unknown,
      short: space_clothes_making.short,
    })
    if ('state' in step) return step
    if (is_wing(id)) wings[id] = 1
    else grant(visit, id)
    const suit_id = is_wing(id) ? 0 : space2id(id)
    return { state: space_clothes_making.done, cloth_id: id, suit_id, ...spent_one(step.cost) }
  },

  CS_SPACECLOTH_LVUP: ({ cloth_id: asked, level }, visit) => {
    const id = Number(asked)
    const { wings } = space(visit.player)
    const cloth = cloth_of(visit.player, id)
    // A wing not yet made has no level, nor has a cloth that she does not own, so both end at the
    // next check.
    const from = is_wing(id) ? wings[id] : cloth?.qianghua
    if (!from) return { state: space_clothes_growth.unknown }
    // The keepsake's cap is checked before `climb`, so a level beyond it costs nothing.
    if (Number(level) > cap_of(visit.player, id)) return { state: space_clothes_growth.top }
    const step = climb(visit, cloth_levels(id), from, level, space_clothes_growth)
    if ('state' in step) return step
    if (is_wing(id)) wings[id] = step.level
    else if (cloth) cloth.qianghua = step.level
    const cloth_type = is_wing(id) ? WINGS[id].type : slot_of(id)
    return { state: space_clothes_growth.done, cloth_id: id, cloth_type, newLevel: step.level, need: spent(step.cost) }
  },

  CS_SPACE_CLOTH_USE({ suit_id, isUse }, { player }) {
    const own = space(player)
    const id = Number(suit_id)
    // The suit must have a skill and be of type 6; others are answered as unknown.
    if (!rows('CLOTH_SUIT_CONFIG').some((suit) => suit.suit_id === id && suit.skill_id && suit.type === 6))
      return { state: space_suit_use.unknown }
    if (!Number(isUse)) {
      // Only the suit in use can be taken off, so a late request for another one changes nothing.
      if (own.suit !== id) return { state: space_suit_use.bad }
      own.suit = 0
      return { state: space_suit_use.taken_off }
    }
    if (own.suit === id) return { state: space_suit_use.twice }
    // Wholeness is needed for putting on, not for taking off.
    if (!is_whole(player, id)) return { state: space_suit_use.incomplete }
    own.suit = id
    return { state: space_suit_use.put_on, use_sk_suit_id: id }
  },

  CS_SPACESKILL_LVUP: (request, visit) => {
    const named = skill_named(visit, request)
    const { levels } = space(visit.player)
    if (!named) return { state: suit_skill_growth.incomplete }
    const { suit_id, skill_id } = named
    const step = climb(
      visit,
      skill_levels(skill_id),
      levels[suit_id]?.[skill_id] ?? 1,
      request.level,
      suit_skill_growth,
    )
    if ('state' in step) return step
    set(levels, suit_id, skill_id, step.level)
    return { state: suit_skill_growth.done, ...named, newLevel: step.level, ...spent_one(step.cost) }
  },

  CS_SPACESKILL_RESET: (request, visit) => {
    const named = skill_named(visit, request)
    if (!named) return { state: suit_skill_reset.bad }
    if (!reset(visit, space(visit.player).levels, named, skill_levels(named.skill_id), 1))
      return { state: suit_skill_reset.needless }
    return { state: suit_skill_reset.done, ...named, newLevel: 1 }
  },

  CS_SPACESKILL_JJ: (request, visit) => {
    const named = skill_named(visit, request)
    const { advances } = space(visit.player)
    if (!named) return { state: suit_skill_advance.locked }
    const { suit_id, skill_id } = named
    // Advances begin at 0, and each request raises one by a single step.
    const from = advances[suit_id]?.[skill_id] ?? 0
    const step = climb(visit, skill_advances(suit_id, skill_id), from, from + 1, suit_skill_advance)
    if ('state' in step) return step
    set(advances, suit_id, skill_id, step.level)
    return { state: suit_skill_advance.done, ...named, advance: step.level, need: spent(step.cost) }
  },

  CS_SPACESKILL_JJ_RESET: (request, visit) => {
    const named = skill_named(visit, request)
    if (!named) return { state: suit_skill_return.locked }
    const ladder = skill_advances(named.suit_id, named.skill_id)
    if (!reset(visit, space(visit.player).advances, named, ladder, 0)) return { state: suit_skill_return.needless }
    return { state: suit_skill_return.done, ...named, advance: 0 }
  },

  CS_SPACE_YU_JFEN: (_, visit) => unlock(visit, 'shengyu'),
  CS_SPACE_ZDYU_JFEN: (_, visit) => unlock(visit, 'zdshengyu'),
  // A missing level is passed on as 0, because `feathers` would otherwise read it as a wish for
  // one step up.
  CS_SPACEYU_SJ: ({ level }, visit) => feathers(visit, 'shengyu', 'level', level ?? 0),
  CS_SPACE_ZDYU_SJ: ({ level }, visit) => feathers(visit, 'zdshengyu', 'level', level ?? 0),
  // No level is passed, so the advance goes up by one.
  CS_SPACE_YU_JJIE: (_, visit) => feathers(visit, 'shengyu', 'advance'),
  CS_SPACE_ZDYU_JJIE: (_, visit) => feathers(visit, 'zdshengyu', 'advance'),

  CS_SPACEYU_DH({ ex_id, num }, visit) {
    const row = rows('SPACESHENGYUEXCHANGE').find(({ id }) => id === Number(ex_id))
    if (!row) return { state: feather_exchange.bad }
    // The cost is text that is parsed here and taken `num` times. The award is multiplied by the
    // same number, so 3 exchanges cost and give three times as much.
    if (!take(visit, awards.get_award(row.cost, '#', '|'), num)) return { state: feather_exchange.short }
    give(visit, multiplied(row.award, Number(num)))
    return { state: feather_exchange.done, ex_id: row.id, num: Number(num) }
  },
}
