/*
 * Lets a player raise custom suits along several lines of growth, undo that growth for a refund,
 * and choose one suit for battle. The chosen suit and the growth by suit live in one corner of the
 * player, and a suit without an entry there stands at the values of SUIT_LINES. Raises share one
 * routine that differs only by line and set of outcomes. Growth and choice need the whole suit,
 * while a reset needs only an entry to undo.
 */
import { reach } from '#core/growth/ladder'
import { BATTLE_SUITS, SUIT_LINES, type SuitLine, suit_ladder } from '#wardrobe/state/custom_rules'
import { battle_suit_choice, suit_growth, suit_renewal, suit_reset } from '#wardrobe/state/outcomes'
import { starting } from '../accounts'
import type { Handlers, Visit } from '../define'
import type { Shown } from '../faces'
import { give, stock, take } from '../give'
import { rows } from '../rows'
import { corner, type Player } from '../World'
import { fitted_masks } from './dress_up'
import { cloth_of, clothes_of } from './wardrobe'

type Grown = Record<SuitLine, number>

export const suits = corner('custom_suits', (player) => ({
  battle: starting(player, { fresh: 0, veteran: 7 }),
  /** Suit > how far she has raised it. */
  grown: starting<Record<number, Grown>>(player, {
    fresh: {},
    veteran: { 7: { level: 12, refine_level: 3, huoxin_level: 5 } },
  }),
}))

/**
 * The order of the spreads matters: the starting values come first, so that whatever she has
 * raised overwrites them. The mask is 0 when none is fitted.
 */
const suit_of = (player: Player, suit_id: number) => ({
  suit_id,
  ...SUIT_LINES,
  ...suits(player).grown[suit_id],
  mask_id: fitted_masks(player)[suit_id] ?? 0,
})

/** What her client reads of them all. */
export const custom_suits = (player: Player) => ({
  battleCloth: suits(player).battle,
  allCustomSuit: rows('CLOTH_SUIT_CONFIG').map(({ suit_id }) => suit_of(player, suit_id)),
})

/** The suit that helps her in battle. */
function battle_suit(player: Player) {
  const { battle } = suits(player)
  return battle ? suit_of(player, battle) : undefined
}

/** A suit that can grow, if she owns all of it. */
function named({ player }: Visit, asked: unknown) {
  const row = rows('CLOTH_SUIT_CONFIG').find(({ suit_id, type }) => suit_id === Number(asked) && type === BATTLE_SUITS)
  return { row, whole: !!row && clothes_of(row.suit_id).every((id) => cloth_of(player, id)) }
}

function raise(
  visit: Visit,
  { suit_id, type }: { suit_id: unknown; type: unknown },
  line: SuitLine,
  said: typeof suit_growth | typeof suit_renewal,
) {
  const { row, whole } = named(visit, suit_id)
  if (!row) return { state: said.bad }
  if (!whole) return { state: said.incomplete }
  const ladder = suit_ladder[line](row)
  // A copy, so that her stored growth stays as it was until the price has been taken.
  const grown = { ...SUIT_LINES, ...suits(visit.player).grown[row.suit_id] }
  const from = grown[line]
  if (from >= ladder.top) return { state: said.top }
  // Type 2 climbs as far as her stock pays for, any other type climbs one step. From level 12 the
  // latter asks for 13. If reach gets nowhere, level equals from, and the raise is refused below
  // without calling take.
  const level = Number(type) === 2 ? reach(ladder, from, {}, stock(visit)).level : from + 1
  const cost = ladder.cost(from, level)
  if (level === from || !take(visit, cost)) return { state: said.short }
  suits(visit.player).grown[row.suit_id] = { ...grown, [line]: level }
  return { state: said.done, suit_id: row.suit_id, level, costNum: cost[0]?.num ?? 0 }
}

export const shown: Shown = (player) => ({ battleCloth: battle_suit(player) })

export const handlers: Handlers = {
  CS_CLOTH_CUSTOM_LEVELUP: (ask, visit) => raise(visit, ask, 'level', suit_growth),
  CS_CLOTH_CUSTOM_REFINEUP: (ask, visit) => raise(visit, ask, 'refine_level', suit_growth),
  CS_CLOTH_CUSTOM_HXUP: (ask, visit) => raise(visit, ask, 'huoxin_level', suit_renewal),

  CS_CLOTH_CUSTOM_RESET({ suit_id }, visit) {
    const { row } = named(visit, suit_id)
    const { grown } = suits(visit.player)
    const own = row && grown[row.suit_id]
    if (!row) return { state: suit_reset.bad }
    if (!own) return { state: suit_reset.needless }
    const lines = Object.keys(SUIT_LINES) as SuitLine[]
    // The refund adds up, line by line, the cost of the whole way from the starting value to what
    // she has reached.
    const paid = lines.flatMap((line) => suit_ladder[line](row).cost(SUIT_LINES[line], own[line]))
    // Without its entry the suit counts as never raised, so a second reset ends at needless and
    // cannot refund again.
    delete grown[row.suit_id]
    give(visit, paid)
    return { state: suit_reset.done, suit_id: row.suit_id }
  },

  CS_CLOTH_CUSTOM_USE({ suit_id }, visit) {
    const { row, whole } = named(visit, suit_id)
    const own = suits(visit.player)
    if (!row) return { state: battle_suit_choice.bad }
    if (!whole) return { state: battle_suit_choice.incomplete }
    if (own.battle === row.suit_id) return { state: battle_suit_choice.twice }
    own.battle = row.suit_id
    return { state: battle_suit_choice.done, suit_id: row.suit_id }
  },
}
