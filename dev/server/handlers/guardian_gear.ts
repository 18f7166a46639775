/** Colours and secret skills of guardian beasts, and what they wear and carry. */

import { LEVELS_AN_ADVANCE } from '#core/battle/guardian_secrets'
import { get_wenhua } from '#core/battle/lookup'
import { looks_in } from '#core/battle/power/sources/guardian_effects'
import { type Cost, sum } from '#core/growth/cost'
import { by_steps } from '#core/growth/ladder'
import type { Num } from '#core/names/messages/fields'
import { error_code } from '#core/names/outcomes'
import { check_guardz_open, cloth_price } from '#stage/state/guardians/conditions'
import {
  beast_colour,
  beast_row,
  COLOURS,
  type Colour,
  cloth_levels,
  exchange_price,
  form_levels,
  form_look,
  piece_line,
  skill_advances,
  skill_levels,
} from '#stage/state/guardians/lines'
import {
  clothes_growth,
  clothes_opening,
  colour_feeding,
  colour_opening,
  dressing,
  form_growth,
  form_opening,
  gear_exchange,
  gear_growth,
  gear_opening,
  gear_reset,
  look_opening,
  secret_advance,
  secret_lesson,
  secret_reset,
} from '#stage/state/guardians/outcomes'
import type { GuardEquipRecord, WeaponFormRecord } from '#stage/state/guardians/records'
import type { Handlers, Visit } from '../define'
import { climb, give, multiplied, spent, take, thing_text } from '../give'
import { rows } from '../rows'
import type { Player } from '../World'
import { beast_of, feed, guardians } from './guardians'
import { heroes } from './heroes'

/** How far a secret skill can be raised. */
const SECRET_LEVELS = 50

/**
 * Gives undefined for a number that is not among COLOURS, which callers use to refuse the ask.
 */
const colour_in = (type: unknown): Colour | undefined => COLOURS.find((colour) => colour === Number(type))

/**
 * Both ids have to match, since two beasts may each carry a piece with the same equip_id. Callers
 * change the record they get in place.
 */
const piece_of = (player: Player, ask: { beast_id: Num; equip_id: Num }): GuardEquipRecord | undefined =>
  guardians(player).equipment.find(
    ({ beast_id, equip_id }) => beast_id === Number(ask.beast_id) && equip_id === Number(ask.equip_id),
  )

const form_of = (player: Player, id: unknown): WeaponFormRecord | undefined =>
  guardians(player).forms.find(({ huanhua_id }) => huanhua_id === Number(id))

/** A secret skill that she may learn: its hero, or somebody of its blood line, is hers. */
function secret_of({ player }: Visit, id: unknown) {
  const row = rows('GUARDIAN_SKILL').find((each) => each.id === Number(id))
  // With unlock_type 1 only the hero itself will do; otherwise any hero of hers with the same
  // blood line is enough.
  const known = heroes(player).some(({ mid }) =>
    row?.unlock_type === 1 ? mid === row.hero_id : get_wenhua(mid) === row?.blood_id,
  )
  return known ? row : undefined
}

/**
 * Several costs are added up first, so that they come back in a single give.
 */
const refund = (visit: Visit, ...paid: Cost[]): void => void give(visit, sum(...paid))

/** A line of a piece of equipment goes back to its first step. */
function reset(visit: Visit, ask: { beast_id: Num; equip_id: Num }, key: 'level' | 'advance') {
  const piece = piece_of(visit.player, ask)
  if (!piece) return { state: gear_reset.unknown }
  // Both lines start at 1, so below 2 nothing has been paid that could come back.
  if (piece[key] < 2) return { state: gear_reset.needless }
  // The refund covers the steps from 1 to where the piece stands, so it has to be worked out
  // before the line is set back.
  refund(visit, piece_line(piece, key).cost(1, piece[key]))
  piece[key] = 1
  return { state: gear_reset.done }
}

/** A piece of equipment rises on one of its lines: to that level, or by an advance. */
function raise(visit: Visit, ask: { beast_id: Num; equip_id: Num }, key: 'level' | 'advance', target?: Num) {
  const piece = piece_of(visit.player, ask)
  if (!piece) return { state: gear_growth.unknown }
  // Without a target the piece rises by one, which is how an advance works.
  const step = climb(visit, piece_line(piece, key), piece[key], target ?? piece[key] + 1, gear_growth)
  // climb answers with a state when it refuses, and that goes out as it is. Otherwise it has been
  // paid, and the new level must be written down.
  if ('state' in step) return step
  piece[key] = step.level
  const { beast_id, equip_id } = piece
  return { state: gear_growth.done, beast_id, equip_id, [key]: step.level }
}

/**
 * The handlers that cost something look up what is meant, pay through climb, feed or take, and
 * write to her records only after that. A refusal therefore leaves the records as they were.
 */
export const handlers: Handlers = {
  /** Until a colour is full she may fill it bit by bit. */
  CS_GUARD_CR_SJ({ id, type, level }, visit) {
    const beast = beast_of(visit.player, id)
    const colour = colour_in(type)
    if (!beast || !colour) return { state: colour_feeding.bad }
    const filling = beast_colour(beast, colour)
    // Level 0 means that the colour is still closed: it can be filled, and CS_GUARD_CR_JH then
    // opens it.
    const active = beast[`color_lv${colour}`]
    if (!active && Number(level) !== 1) return { state: colour_feeding.closed }
    // A closed colour that is already full takes no more, because opening it comes next.
    if (!active && filling.exp >= filling.curve.total(1)) return { state: colour_feeding.top }
    // The last argument is set only while the colour is closed, the stage in which part of the way
    // is enough.
    const reached = feed(visit, filling, active, level, !active)
    // feed answers with a text when it refuses: "none" becomes top, and anything else means that
    // she has too little.
    if (typeof reached === 'string') return { state: reached === 'none' ? colour_feeding.top : colour_feeding.short }
    beast[`color_exp${colour}`] = reached.exp
    // Filling a closed colour does not open it, even when it becomes full, so its level stays 0
    // here and in what up tells.
    if (active) beast[`color_lv${colour}`] = reached.level
    const up = { [`color_exp${colour}`]: reached.exp, [`color_lv${colour}`]: beast[`color_lv${colour}`] }
    const [paid] = reached.cost
    return { state: colour_feeding.done, type: colour, cost_id: paid?.id, cost_num: paid?.num, up }
  },

  CS_GUARD_CR_JH({ id, type }, { player }) {
    const beast = beast_of(player, id)
    const colour = colour_in(type)
    if (!beast || !colour) return { state: colour_opening.bad }
    const { curve, exp } = beast_colour(beast, colour)
    if (beast[`color_lv${colour}`]) return { state: colour_opening.twice }
    // Opening takes nothing from her; what she fed before has to reach the total for level 1.
    if (exp < curve.total(1)) return { state: colour_opening.unfilled }
    beast[`color_lv${colour}`] = 1
    return { state: colour_opening.done, type: colour }
  },

  CS_GUARD_CR_XX({ id, use_skin }, { player }) {
    const beast = beast_of(player, id)
    const colour = colour_in(use_skin)
    // A known colour must be open. Without one, a number other than 0 is refused, and 0 sets
    // is_use back to 0.
    if (!beast || (colour ? !beast[`color_lv${colour}`] : Number(use_skin))) return { state: error_code.refused }
    beast.is_use = colour ?? 0
    return { state: error_code.done }
  },

  CS_GUARD_SJUE_SJ({ beast_id, secret_id }, visit) {
    const beast = beast_of(visit.player, beast_id)
    const skill = secret_of(visit, secret_id)
    if (!beast || !skill) return { state: beast ? secret_lesson.bad : secret_lesson.no_guardian }
    // A skill that this beast has not learned has no entry and counts as level 0, so the first
    // lesson is an ordinary step from 0 to 1.
    const level = beast.secret_level[skill.id] ?? 0
    // The skill's own line is given SECRET_LEVELS as its top, and climb refuses to go beyond it.
    const step = climb(visit, { ...skill_levels(skill), top: SECRET_LEVELS }, level, level + 1, secret_lesson)
    if ('state' in step) return step
    beast.secret_level[skill.id] = step.level
    const [paid] = step.cost
    return {
      state: secret_lesson.done,
      beast_id: beast.id,
      secret_id: skill.id,
      newLevel: step.level,
      costItem: paid?.id,
      costNum: paid?.num,
    }
  },

  CS_GUARD_SJUE_TP({ beast_id, secret_id }, visit) {
    const beast = beast_of(visit.player, beast_id)
    const skill = secret_of(visit, secret_id)
    if (!beast || !skill) return { state: beast ? secret_advance.bad : secret_advance.no_guardian }
    const advance = beast.secret_advance[skill.id] ?? 0
    // The next advance needs its number times LEVELS_AN_ADVANCE in levels. If that were 10, a
    // skill with advance 2 would need level 30.
    if ((beast.secret_level[skill.id] ?? 0) < (advance + 1) * LEVELS_AN_ADVANCE)
      return { state: secret_advance.low_level }
    const step = climb(visit, skill_advances(skill), advance, advance + 1, {
      top: secret_advance.bad,
      short: secret_advance.short,
    })
    if ('state' in step) return step
    beast.secret_advance[skill.id] = step.level
    return {
      state: secret_advance.done,
      beast_id: beast.id,
      secret_id: skill.id,
      newAdvance: step.level,
      cost: spent(step.cost),
    }
  },

  /** All that the skill has cost comes back. */
  CS_GUARD_SJUE_CZ({ beast_id, secret_id }, visit) {
    const beast = beast_of(visit.player, beast_id)
    // The row is read straight from the table and not through secret_of, so a reset does not ask
    // whether she has the hero.
    const skill = rows('GUARDIAN_SKILL').find(({ id }) => id === Number(secret_id))
    if (!beast || !skill) return { state: secret_reset.bad }
    const level = beast.secret_level[skill.id] ?? 0
    // At level 0 there is no advance to pay back either, since an advance needs levels and both
    // are set back together.
    if (!level) return { state: secret_reset.needless }
    // These lines count from 0, unlike those of equipment, so the first lesson is paid back too.
    // The sums must be taken before both entries become 0.
    refund(
      visit,
      skill_levels(skill).cost(0, level),
      skill_advances(skill).cost(0, beast.secret_advance[skill.id] ?? 0),
    )
    beast.secret_level[skill.id] = 0
    beast.secret_advance[skill.id] = 0
    return { state: secret_reset.done, beast_id: beast.id, secret_id: skill.id, newLevel: 0 }
  },

  CS_GUARD_ZB_JS({ beast_id, cloth_id }, visit) {
    const own = guardians(visit.player)
    const row = rows('GUARDCLOTH').find(({ id }) => id === Number(cloth_id))
    const wearer = beast_of(visit.player, beast_id)
    // An unknown beast is refused here as well, because its missing id cannot equal guardian_id.
    // The same clothes cannot be opened twice.
    if (!row || row.guardian_id !== wearer?.id || own.clothes.some((cloth) => cloth.cloth_id === row.id))
      return { state: clothes_opening.bad }
    if (!check_guardz_open(row, own.beasts, own.clothes)) return { state: clothes_opening.locked }
    const price = cloth_price(row)
    // An empty price means that the clothes are free, and nothing is taken.
    if (price.length && !take(visit, price)) return { state: clothes_opening.short }
    // The id counts on from the length of the list, so it stays unique only as long as clothes are
    // not removed. It is her own number for them, while cloth_id names the row.
    const cloth = { id: own.clothes.length + 1, cloth_id: row.id, beast_id: wearer.id, level: 1, exp: 0, dress: 0 }
    own.clothes.push(cloth)
    return { state: clothes_opening.done, cloth, cost: spent(price) }
  },

  CS_GUARD_ZB_SJ({ pri_id, level }, visit) {
    const cloth = guardians(visit.player).clothes.find(({ id }) => id === Number(pri_id))
    const row = rows('GUARDCLOTH').find(({ id }) => id === cloth?.cloth_id)
    if (!cloth || !row) return { state: clothes_growth.unknown }
    // What has been fed so far goes into the line, and level and exp come back together, so both
    // have to be stored.
    const reached = feed(visit, cloth_levels(row, cloth.exp), cloth.level, level)
    if (typeof reached === 'string') return { state: reached === 'none' ? clothes_growth.top : clothes_growth.short }
    cloth.level = reached.level
    cloth.exp = reached.exp
    return {
      state: clothes_growth.done,
      pri_id: cloth.id,
      cost_num: reached.cost[0]?.num,
      up: { level: cloth.level, exp: cloth.exp },
    }
  },

  /** She wears these and nothing else, one of each type. */
  CS_GUARD_ZB_USE({ beast_id, cloth_str = '' }, { player }) {
    const own = guardians(player).clothes.filter((cloth) => cloth.beast_id === Number(beast_id))
    // An empty text becomes an empty choice, which takes everything off this beast.
    const chosen = cloth_str.split('|').filter(Boolean)
    const worn = own.filter(({ id }) => chosen.includes(String(id)))
    const types = new Set(worn.map(({ cloth_id }) => rows('GUARDCLOTH').find(({ id }) => id === cloth_id)?.type))
    // Fewer found than chosen means that an id is unknown, belongs to another beast or came twice:
    // "3|3" is two chosen but one worn.
    if (worn.length < chosen.length) return { state: dressing.locked }
    // Two clothes of one type leave fewer types than clothes.
    if (types.size < worn.length) return { state: dressing.bad }
    // This goes over all clothes of the beast, so what was not chosen is taken off in the same
    // pass. Those of other beasts are not touched.
    for (const cloth of own) cloth.dress = Number(worn.includes(cloth))
    return { state: dressing.done, cloth_str: worn.map(({ id }) => id).join('|') }
  },

  CS_GUARD_EQUIP_UNLOCK(ask, visit) {
    const beast = beast_of(visit.player, ask.beast_id)
    const row = rows('BEAST_EQUIP').find(({ id }) => id === Number(ask.equip_id))
    const carried = beast && row && beast_row(beast.id)
    if (!carried) return { state: gear_opening.bad }
    if (piece_of(visit.player, ask)) return { state: gear_opening.twice }
    // A beast whose guardian_equip_level is 0 gets a line without a step, and climb then ends at
    // its top, which is answered as locked.
    const opening = by_steps(Math.min(1, carried.guardian_equip_level), () => row.unlock)
    const step = climb(visit, opening, 0, 1, { top: gear_opening.locked, short: gear_opening.short })
    if ('state' in step) return step
    // A new piece starts at 1 on both lines, where a reset brings it back to.
    const piece = { beast_id: beast.id, equip_id: row.id, type: row.type, level: 1, advance: 1 }
    guardians(visit.player).equipment.push(piece)
    return {
      state: gear_opening.done,
      beast_id: beast.id,
      equip_id: row.id,
      level: 1,
      advance: 1,
      cost: step.cost.map(thing_text),
    }
  },

  CS_GUARD_EQUIP_LVUP: (ask, visit) => raise(visit, ask, 'level', ask.level),
  CS_GUARD_EQUIP_ADVANCE: (ask, visit) => raise(visit, ask, 'advance'),

  // The line stands at 1 both after a reset and when none was needed, so 1 can be told for either.
  CS_GUARD_EQUIP_RESET: (ask, visit) => ({ ...reset(visit, ask, 'level'), level: 1 }),
  CS_GUARD_EQUIP_ADVANCE_RESET: (ask, visit) => ({
    ...reset(visit, ask, 'advance'),
    equip_id: Number(ask.equip_id),
    advance: 1,
  }),

  CS_GUARD_EQUIP_DH({ ex_id, num }, visit) {
    const row = rows('BEAST_EQUIP_EXCHANGE').find(({ id }) => id === Number(ex_id))
    if (!row) return { state: gear_exchange.bad }
    const price = exchange_price(row)
    // The price is for one exchange, so num goes to take and also multiplies the award.
    if (!take(visit, price, num)) return { state: gear_exchange.short }
    give(visit, multiplied(row.award, Number(num)), 'add')
    return { state: gear_exchange.done, ex_id: row.id, num: Number(num) }
  },

  CS_GUARD_WEAPON_HH_LOCK({ huanhua_id }, visit) {
    const id = Number(huanhua_id)
    if (form_of(visit.player, id)) return { state: form_opening.bad }
    // Opening a form is the step from 0 to 1 on the line along which it later rises, so its price
    // comes from form_levels too.
    const step = climb(visit, form_levels(id), 0, 1, { top: form_opening.bad, short: form_opening.short })
    if ('state' in step) return step
    guardians(visit.player).forms.push({ huanhua_id: id, level: 1, is_assist: 0, unlock_yihua: '', use_yihua: 0 })
    return { state: form_opening.done, huanhua_id: id, level: 1, need: spent(step.cost) }
  },

  CS_GUARD_WEAPON_HH_UPGRADE({ huanhua_id, level }, visit) {
    const form = form_of(visit.player, huanhua_id)
    if (!form) return { state: form_growth.bad }
    // The level asked for may lie several steps up, and climb deals with them as one.
    const step = climb(visit, form_levels(form.huanhua_id), form.level, level, {
      top: form_growth.bad,
      short: form_growth.short,
    })
    if ('state' in step) return step
    form.level = step.level
    return { state: form_growth.done, huanhua_id: form.huanhua_id, level: form.level, need: spent(step.cost) }
  },

  CS_GUARD_WEAPON_HH_USING({ huanhua_id, is_assist }, { player }) {
    const form = form_of(player, huanhua_id)
    if (!form) return { state: error_code.refused }
    const used = Number(Number(is_assist) === 1)
    // All forms are gone through, so at most one assists. An ask with anything but 1 leaves none
    // assisting, even if it was another form that did.
    for (const each of guardians(player).forms) each.is_assist = each === form ? used : 0
    return { state: error_code.done }
  },

  CS_GUARD_WEAPON_YH_LOCK({ huanhua_id, yihua_id }, visit) {
    const form = form_of(visit.player, huanhua_id)
    const row = rows('GUARDIAN_HUANHUA').find(({ id }) => id === form?.huanhua_id)
    const look = String(yihua_id)
    // The row tells which looks the form can have, and unlock_yihua tells which of them she has
    // opened.
    if (!form || !row || !looks_in(row.yihua_id).includes(look)) return { state: look_opening.bad }
    if (looks_in(form.unlock_yihua).includes(look)) return { state: look_opening.twice }
    const step = climb(visit, form_look(Number(look)), 0, 1, look_opening)
    if ('state' in step) return step
    // The opened looks are kept as one text: with "11#12" there, opening 13 makes it "11#12#13".
    form.unlock_yihua = [...looks_in(form.unlock_yihua), look].join('#')
    return { state: look_opening.done, huanhua_id: form.huanhua_id, yihua_id: Number(look), need: spent(step.cost) }
  },

  CS_GUARD_WEAPON_YH_USING({ huanhua_id, yihua_id }, { player }) {
    const form = form_of(player, huanhua_id)
    const look = Number(yihua_id)
    // Look 0 needs no opening and puts use_yihua back to its first value; any other has to be
    // among those opened for this form.
    if (!form || (look && !looks_in(form.unlock_yihua).includes(String(look)))) return { state: error_code.refused }
    form.use_yihua = look
    return { state: error_code.done }
  },
}
