/*
 * Lets a player search for spirits and try to catch the ones she meets, and name those she has. A
 * search is paid for at once and ends either in awards or in an encounter, which is stored for the
 * player until a second request chooses how to settle it. While one is open, no new search begins.
 * Settling removes the encounter, draws the result and gives the search's award whether or not the
 * spirit was caught.
 */
import { chance } from '#core/chance'
import { gold } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { OWNED } from '#palace/state/hall/codex'
import { has_reached, kin_of, way } from '#spirit/state/catch_rules'
import { spirit_catching, spirit_naming, spirit_search } from '#spirit/state/outcomes'
import { NAME_LENGTH } from '#spirit/state/record'
import { deed } from '../deeds'
import type { Handlers } from '../define'
import { give, lacking, take } from '../give'
import { portraits } from '../portraits'
import { profile } from '../profile'
import { rows } from '../rows'
import { has_place, spirit_of } from '../spirits'
import { corner, type Player } from '../World'
import { hero_of } from './heroes'

/** How often a search meets a spirit, and how often that is the one she was looking for. */
const MEETS = 0.85
/**
 * The share of encounters that are the target outright. The draw among the others can still land
 * on it too.
 */
const THE_TARGET = 0.4
/**
 * Success rates count in ten-thousandths: a success_rate of 2500 is a chance of 25%.
 */
const WHOLE = 10_000

/** The encounter that is paid for and not settled yet, and the target that she searched for. */
export const encounter_of = corner('catch', (): { met?: Replies['SC_ZHUOYAO']['handle']; target: number } => ({
  target: 0,
}))

const kind_of = (mid: number) => rows('ELF').find(({ id }) => id === mid)
const way_of = (chosen: number) => rows('ELFPROCESS').find(({ type }) => type === chosen)
const target_of = (id: number) => rows('ELFPROCESSCOST').find((row) => row.id === id)

/** She has had somebody of that blood line, or has its hero. */
function knows(player: Player, { line, hero: mid }: { line: number; hero: number }): boolean {
  const own = portraits(player).flatMap(({ avatar, state }) => (state === OWNED ? avatar : []))
  return !!hero_of(player, { mid }) || rows('LIHUI').some((row) => row.whq_id === line && own.includes(row.lihui_id))
}

/** The target, or another spirit that is no rarer. */
function encounter(target: number): Replies['SC_ZHUOYAO']['handle'] {
  const most = kind_of(target)?.Talent ?? 0
  // Spirits of higher Talent than the target are left out, and so are those with transfer set.
  const about = rows('ELF').filter(({ Talent, transfer }) => Talent <= most && !transfer)
  const elf_id = chance.next() < THE_TARGET ? target : (chance.pick(about)?.id ?? target)
  const { Talent = 1, shine = 0 } = kind_of(elf_id) ?? {}
  const type = chance.pick([way.sneak, way.fight]) ?? way.sneak
  // The price grows with rarity: Talent 3 with shine 1 costs three times the base, and Talent 1
  // without shine costs nothing.
  return { elf_id, type, diamond: (way_of(way.pay)?.diamond ?? 0) * (Talent - 1 + shine) }
}

export const handlers: Handlers = {
  CS_ZHUOYAO(ask, visit) {
    const { player } = visit
    const open = encounter_of(player)
    const row = target_of(Number(ask.id))
    if (!row) return { state: spirit_search.bad }
    if (!has_place(player)) return { state: spirit_search.full }
    // Answers with the stored encounter again, before any payment, so a repeated request neither
    // costs anything nor draws a new spirit.
    if (open.met) return { state: spirit_search.waiting, id: open.target, handle: open.met }
    const kin = kin_of(row)
    if (!has_reached(row, profile(player)) || (kin && !knows(player, kin))) return { state: spirit_search.locked }
    if (!take(visit, row.cost))
      return {
        state: lacking(visit, row.cost)?.type === itemtype.TILI ? spirit_search.no_stamina : spirit_search.short,
      }
    if (chance.next() >= MEETS)
      return { state: spirit_search.only_things, id: row.id, awards: give(visit, row.award, 'add') }
    open.met = encounter(row.elf_id)
    open.target = row.id
    return { state: spirit_search.found, id: row.id, handle: open.met }
  },

  /** A battle's report is believed. */
  CS_ZHUOYAO_SELECTED(ask, visit) {
    const open = encounter_of(visit.player)
    const chose = Number(ask.chose)
    // Kept in a variable because open.met is deleted before the award below needs the elf_id.
    const { met } = open
    const row = way_of(chose)
    if (!row) return { state: spirit_catching.bad }
    if (!met) return { state: spirit_catching.gone }
    // A contract must match the spirit's shine exactly: the plain contract for shine 0, the next
    // one up for shine 1.
    if (chose >= way.contract && chose !== way.contract + (kind_of(met.elf_id)?.shine ?? 0))
      return { state: spirit_catching.unfit }
    if (chose === way.pay && !take(visit, [gold(met.diamond)])) return { state: spirit_catching.too_poor }
    if (chose >= way.contract && !take(visit, row.contract_cost)) return { state: spirit_catching.short }
    // Comes after the payments, so a player who cannot pay keeps the encounter and may choose
    // another way. From here on it is settled and cannot be tried again.
    delete open.met
    // A lost fight rules out a catch whatever the success rate.
    const lost = chose === way.fight && ask.sl !== 'succ'
    const caught = !lost && chance.below(WHOLE) < row.success_rate
    if (caught) deed(visit, 'catch')
    const found = target_of(open.target)?.award ?? ''
    // The spirit is put in front of the other awards, because the reply reads its id from the
    // first entry.
    const awards = give(visit, caught ? `${itemtype.LINGYAO}#${met.elf_id}#1|${found}` : found, 'add')
    return {
      state: caught ? spirit_catching.caught : spirit_catching.lost,
      chose,
      awards,
      id: awards[0]?.elf_id,
      ...(chose === way.fight && { sl: Number(!lost) }),
    }
  },

  /** Only the first name is free. */
  CS_LINGYAO_NAME({ id, name = '' }, { player }) {
    const spirit = spirit_of(player, id)
    if (!spirit) return { state: spirit_naming.no_spirit }
    // A spirit that no longer bears its kind's name has been named already.
    if (spirit.name !== kind_of(spirit.mid)?.elf_name) return { state: spirit_naming.bad }
    // Spreading the string counts whole code points, so an emoji that takes two UTF-16 units
    // counts as one.
    if (!name || [...name].length > NAME_LENGTH) return { state: spirit_naming.bad_words }
    spirit.name = name
    return { state: spirit_naming.done, id: spirit.id, name }
  },
}
