/*
 * Breaks chosen things down into souls, with one handler for each of three kinds: keepsake pieces,
 * formation fragments and mayflies. Each handler turns the request into id and number entries and
 * hands them to break_down with a limit and a function that tells what one piece is worth.
 * break_down checks the choice, takes the pieces and answers the souls, and the handler then
 * credits them. An answer of 0 means refusal, so a handler must return before crediting anything.
 */
import { item } from '#core/growth/cost'
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { plain_outcome } from '#core/names/outcomes'
import { type AwardEntry, awards } from '#core/tools/awards'
import {
  fragment_souls,
  KEEPSAKE_SOULS,
  MOST_FRAGMENTS,
  MOST_MAYFLIES,
  soul_of,
  UNBREAKABLE,
} from '#hero/state/awakening/breakdown_rules'
import { formation_breakdown, keepsake_breakdown } from '#hero/state/awakening/outcomes'
import type { Handlers, Visit } from '../define'
import { give, take } from '../give'
import { json_entries } from '../json_entries'
import { keepsakes } from '../keepsakes'
import { rows } from '../rows'
import { bag } from './bag'

const pieces = (counts: readonly (readonly [id: Num, num: Num])[]): AwardEntry[] =>
  awards.costhb(counts.map(([id, num]) => item(id, Number(num))))

/** Takes the pieces and answers the souls that they become; 0, and nothing is taken, for a choice that cannot be. */
function break_down(visit: Visit, chosen: AwardEntry[], most: number, soul: (id: number) => number): number {
  // A worth of 0 is how the handlers mark a piece that can't be broken down, and one such piece
  // refuses the whole choice.
  const sound = chosen.length && chosen.every(({ id, num }) => Number.isSafeInteger(num) && num > 0 && soul(id) > 0)
  const total = chosen.reduce((sum, { num }) => sum + num, 0)
  // The limit holds for all kinds together. take stands last because it is the step that changes
  // something: a choice refused earlier costs nothing.
  if (!sound || total > most || !take(visit, chosen)) return 0
  // Three pieces worth 10 and two worth 25 make 80 souls.
  return chosen.reduce((sum, { id, num }) => sum + num * soul(id), 0)
}

export const handlers: Handlers = {
  CS_XINWU_CHUN_FJ({ use_id, type = 0 }, visit) {
    // Any type but 1 counts as cuihun. kind carries the limit, the soul's id and what soul_of
    // needs.
    const kind = Number(type) === 1 ? KEEPSAKE_SOULS.jinghun : KEEPSAKE_SOULS.cuihun
    const owned = keepsakes(visit.player).map(({ keepsake_id }) => keepsake_id)
    const souls = break_down(visit, pieces(json_entries(use_id)), kind.most, (piece) => {
      // A piece has worth only if she already owns the keepsake that it belongs to. Otherwise no
      // keepsake is found, hence no hero and no Talent, and the piece counts 0.
      const keepsake = rows('KEEPSAKE').find(({ id, equip }) => equip === piece && owned.includes(id))
      const talent = rows('HERO').find(({ id }) => id === keepsake?.hero)?.Talent
      return talent && !UNBREAKABLE.includes(piece) ? soul_of(kind, talent) : 0
    })
    if (!souls) return { state: keepsake_breakdown.bad_number }
    const own = bag(visit.player)
    // A soul that she has never had isn't in the bag yet and starts from 0.
    own[kind.soul] = (own[kind.soul] ?? 0) + souls
    return {
      state: keepsake_breakdown.done,
      use_id: Object.fromEntries(json_entries(use_id)),
      id: kind.soul,
      shuliang: souls,
      type: Number(type),
    }
  },

  CS_ZHENFA_SUIPIAN_FENJIE({ equip }, visit) {
    // Only what DECOMPOSITION lists can be broken down; its Quality in EQUIP then decides the
    // souls.
    const worth = (id: number): number =>
      rows('DECOMPOSITION').some(({ equip_id }) => equip_id === id)
        ? fragment_souls(rows('EQUIP').find((row) => row.id === id)?.Quality ?? 0)
        : 0
    const souls = break_down(visit, pieces(json_entries(equip)), MOST_FRAGMENTS, worth)
    if (!souls) return { state: formation_breakdown.failed }
    give(visit, item(OZ_ITEM.zhenhun, souls))
    return { state: formation_breakdown.done, equip }
  },

  CS_MAYFLY_FJ({ items }, visit) {
    const kinds = rows('MAYFLYFJ')
    // The request joins entries with "|" and id and number with "#": "5#2|9#1" is two of 5 and one
    // of 9.
    const chosen = pieces(items.split('|').map((entry) => entry.split('#') as [string, string]))
    const worth = (id: number): number => kinds.find(({ equip_id }) => equip_id === id)?.soul_num ?? 0
    const souls = break_down(visit, chosen, MOST_MAYFLIES, worth)
    if (!souls) return { state: plain_outcome.refused }
    give(visit, item(OZ_ITEM.mayfly_soul, souls))
    return { state: plain_outcome.done }
  },
}
