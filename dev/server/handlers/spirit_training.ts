/*
 * Raises spirits along their lines of growth: level, stars, talent, shine, body and support. It
 * also renames them, trades souls for pieces and lets one spirit assist another. Most handlers go
 * through raise, which finds the spirit or answers that there is none, and then follow one order:
 * check the limits, take the price, change the live record, answer. The record is changed only
 * after payment went through, so a refusal leaves the spirit as it was.
 */
import { get_elf, get_talent } from '#core/battle/lookup'
import { gold, item } from '#core/growth/cost'
import { fed_level, feed_to } from '#core/growth/curve'
import { levelling } from '#core/growth/levelling'
import type { Award, Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { plain_outcome } from '#core/names/outcomes'
import { ApiTool } from '#core/tables/ApiTool'
import { GIFTED, GlowBy, glowing, star_ladder, talent_cap, talent_ladder } from '#hero/state/star_lines'
import { EARTHLY } from '#hero/state/trainee'
import {
  spirit_glow,
  spirit_growth,
  spirit_line,
  spirit_renaming,
  spirit_soul_turning,
  spirit_stars,
  spirit_talent,
} from '#spirit/state/outcomes'
import { NAME_LENGTH, RENAME_GOLD, type SentSpirit } from '#spirit/state/record'
import {
  assist_groups,
  BODY_FROM,
  BODY_TRAINER,
  body_line,
  open_places,
  support_ladder,
  support_of,
} from '#spirit/state/spirit_lines'
import type { Handlers, Visit } from '../define'
import { give, pay, spent, stock, take, thing_text } from '../give'
import { profile } from '../profile'
import { spirit_of, spirit_ties } from '../spirits'
import type { Player } from '../World'
import { bag } from './bag'
import { hero_of } from './heroes'
import { feed } from './training'

/**
 * Counts only the first entry with that id, and gives 0 when nothing of the kind was paid.
 */
const count_in = (paid: readonly Award[], id: number): number => paid.find((thing) => thing.id === id)?.shuliang ?? 0

/**
 * Decides by talent: the first of the host's groups that takes the assistant's talent is the one
 * whose places count. No such group means no.
 */
function may_assist(player: Player, host: SentSpirit, assistant: SentSpirit): boolean {
  // A missing spirit is looked up as kind 0, so an id in assist_id that finds nobody does not
  // throw.
  const talent_of = (spirit?: SentSpirit): number => get_talent(spirit?.mid ?? 0)
  const group = assist_groups(talent_of(host)).find(({ takes }) => takes(talent_of(assistant)))
  const { lineups, assists, assisted } = spirit_ties(player, assistant)
  // The assistant must stand in no lineup and have neither an assists nor an assisted tie, and the
  // host must have no assists tie. So help stays one step deep and never forms a chain.
  if (!group || lineups.length || assists || assisted || spirit_ties(player, host).assists) return false
  const taken = host.assist_id.filter((id) => group.takes(talent_of(spirit_of(player, id))))
  // Places are counted within the one group: with two open at this level and two taken the answer
  // is no, whatever the other groups hold.
  return taken.length < open_places(group, host.level)
}

/** The hero who opens a line of growth is hers. */
const owns = (player: Player, mid: Num): boolean => !!hero_of(player, { mid })

/** `no_spirit` is the answer where the spirit is not hers. */
const raise = <R extends object, State extends number>(
  { player }: Visit,
  id: Num,
  no_spirit: State,
  act: (spirit: SentSpirit) => R,
) => {
  // The record that spirit_of finds is passed on itself, so what act assigns to it is the lasting
  // change.
  const spirit = spirit_of(player, id)
  return spirit ? act(spirit) : { state: no_spirit }
}

export const handlers: Handlers = {
  CS_LINGYAO_SHENGJI: ({ id, level }, visit) =>
    raise(visit, id, spirit_growth.bad, (spirit) => {
      const { max_level = 1 } = ApiTool.getAPINode('ELFSTAR', { star: spirit.star }) ?? {}
      // The lower of two limits holds: stars that allow level 40 and a player of level 35 give 35.
      // Without a row for the stars the limit is 1.
      const cap = Math.min(max_level, profile(visit.player).user_lv)
      const target = Number(level)
      // Written as a negated range so that a level that is no number, which fails both
      // comparisons, is refused as well.
      if (!(target > spirit.level && target <= cap)) return { state: spirit_growth.capped }
      const fed = feed(visit, levelling(spirit.exp, true), target, cap)
      if (!fed) return { state: spirit_growth.short }
      // Level and experience both come from what feed reports and are stored together, so the two
      // stay in step.
      spirit.level = fed.level
      spirit.exp = fed.exp
      return { state: spirit_growth.done, elf_info: { id: spirit.id, level: fed.level, exp: fed.exp }, cost: fed.spent }
    }),

  CS_LINGYAO_UPXX: ({ id }, visit) =>
    raise(visit, id, spirit_stars.bad, (spirit) => {
      const ladder = star_ladder(spirit.mid, true)
      if (spirit.star >= ladder.top) return { state: spirit_stars.top }
      const short = pay(visit, ladder.cost(spirit.star, spirit.star + 1), spirit_stars)
      // The right side of ?? runs only when pay returned no refusal, so the star rises only once
      // it is paid for. Moving the increment out of this expression would raise it for nothing.
      return short ?? { state: spirit_stars.done, id: spirit.id, newStar: ++spirit.star }
    }),

  CS_LINGYAO_TALENT: ({ elf_id }, visit) =>
    raise(visit, elf_id, spirit_talent.no_spirit, (spirit) => {
      const ladder = talent_ladder(spirit.mid, true)
      const from = spirit.talent_star
      if (from >= ladder.top) return { state: spirit_talent.top }
      // Talent stars have a second limit besides the ladder's top, which depends on the spirit's
      // ordinary stars, so raising those can open this again.
      if (from >= talent_cap(spirit.star)) return { state: spirit_talent.capped }
      const cost = ladder.cost(from, from + 1)
      const short = pay(visit, cost, spirit_talent)
      const told = cost.map(thing_text)
      return short ?? { state: spirit_talent.done, elf_id: spirit.id, newStar: ++spirit.talent_star, cost: told }
    }),

  CS_LINGYAO_XYSJ: ({ id, type }, visit) =>
    raise(visit, id, spirit_glow.no_spirit, (spirit) => {
      if (get_talent(spirit.mid) < GIFTED) return { state: spirit_glow.bad }
      const line = glowing(spirit.shine_star_exp, true)
      if (spirit.shine_star >= line.curve.top) return { state: spirit_glow.top }
      // One key aims as far as her stock reaches; any other type aims at the very next step.
      const target = Number(type) === GlowBy.one_key ? fed_level(line, stock(visit)) : spirit.shine_star + 1
      const { level, exp, cost } = feed_to(line, target, stock(visit))
      // A level that has not risen is refused before take runs, so nothing is spent on experience
      // that completes no step.
      if (level <= spirit.shine_star || !take(visit, cost)) return { state: spirit_glow.short }
      const elf_up = { shine_star: level, shine_star_exp: exp }
      Object.assign(spirit, elf_up)
      return { state: spirit_glow.done, id: spirit.id, elf_up, xiaohao: spent(cost) }
    }),

  CS_LINGYAO_SMHP: ({ mid, num }, visit) => {
    const kind = get_elf(Number(mid))
    if (!kind) return { state: spirit_soul_turning.unknown }
    // Kinds with a talent above EARTHLY use up another soul item than the rest; the answer names
    // the one taken and how many are left.
    const soul = kind.Talent > EARTHLY ? OZ_ITEM.cswxyp : OZ_ITEM.wxyp
    if (!take(visit, item(soul), num)) return { state: spirit_soul_turning.short }
    give(visit, item(kind.equip_id, Number(num)), 'add')
    return { state: spirit_soul_turning.done, item_id: soul, res: bag(visit.player)[soul] ?? 0 }
  },

  CS_LINGYAO_RENAME: ({ id, name = '' }, visit) =>
    raise(visit, id, spirit_renaming.no_spirit, (spirit) => {
      // Spreading the name counts whole code points, so a character outside the basic plane counts
      // as one where length would say two. An empty name gets the same answer as a long one.
      if (!name || [...name].length > NAME_LENGTH) return { state: spirit_renaming.too_long }
      // Her own present name is turned away here, before any gold is taken.
      if (name === spirit.name) return { state: spirit_renaming.taken }
      if (!take(visit, gold(RENAME_GOLD))) return { state: spirit_renaming.too_poor }
      spirit.name = name
      return { state: spirit_renaming.done, id: spirit.id, name }
    }),

  CS_LINGYAO_LINGTI_SJ: ({ elf_id, target_level }, visit) =>
    raise(visit, elf_id, spirit_line.no_spirit, (spirit) => {
      // Two keys open this line: enough talent in the spirit, and the hero BODY_TRAINER in her
      // possession.
      if (get_talent(spirit.mid) < BODY_FROM || !owns(visit.player, BODY_TRAINER)) return { state: spirit_line.locked }
      const line = body_line(spirit.body_exp)
      const target = Number(target_level)
      if (spirit.body_level >= line.curve.top) return { state: spirit_line.top }
      if (!(target > spirit.body_level && target <= line.curve.top)) return { state: spirit_line.bad }
      const fed = feed(visit, line, target, line.curve.top)
      if (!fed) return { state: spirit_line.short }
      const grown = { body_level: fed.level, body_exp: fed.exp }
      Object.assign(spirit, grown)
      // The answer tells two of the items apart, in this fixed order, with 0 for one that was not
      // needed.
      const [decNum1, decNum2] = [OZ_ITEM.qpms, OZ_ITEM.msdg].map((id) => count_in(fed.spent, id))
      return { state: spirit_line.done, elf_id: spirit.id, ...grown, decNum1, decNum2 }
    }),

  CS_LY_SZ_LV: ({ id, level }, visit) =>
    raise(visit, id, spirit_line.no_spirit, (spirit) => {
      const support = support_of(spirit.mid, get_talent(spirit.mid))
      if (!support || !owns(visit.player, support.hero_id)) return { state: spirit_line.locked }
      const ladder = support_ladder(spirit.mid)
      // The target itself is stored as the level, so a fraction is cut off first: 3.7 becomes 3.
      // What is no number stays NaN and fails the range test below.
      const target = Math.trunc(Number(level))
      if (spirit.assist_level >= ladder.top) return { state: spirit_line.top }
      if (!(target > spirit.assist_level && target <= ladder.top)) return { state: spirit_line.bad }
      // One price covers every step in between: from level 2 to 5 it is that of three steps.
      const cost = ladder.cost(spirit.assist_level, target)
      const short = pay(visit, cost, spirit_line)
      if (short) return short
      spirit.assist_level = target
      const { equip_id } = support
      return {
        state: spirit_line.done,
        id: spirit.id,
        level: target,
        equip_id,
        cost_num: count_in(spent(cost), equip_id),
      }
    }),

  CS_LINGYAO_ZZ: ({ elf_id, assist_id, flag }, { player }) => {
    const host = spirit_of(player, elf_id)
    const assistant = spirit_of(player, assist_id)
    if (!host || !assistant) return { state: plain_outcome.refused }
    // Any flag that is a number other than 0 ends the help; 0 or a missing flag starts it.
    if (Number(flag)) {
      if (!host.assist_id.includes(assistant.id)) return { state: plain_outcome.refused }
      host.assist_id = host.assist_id.filter((id) => id !== assistant.id)
      return { state: plain_outcome.done }
    }
    if (!may_assist(player, host, assistant)) return { state: plain_outcome.refused }
    host.assist_id.push(assistant.id)
    return { state: plain_outcome.done }
  },
}
