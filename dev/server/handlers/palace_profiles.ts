/*
 * Answers two questions: the details of one person, and the children of one parent. The first
 * gathers the people who may be asked about, depending on the type and on whose household it is,
 * and lets addressed pick one of them. The second tries the weddings of departed children before
 * the household. Whoever cannot be found gets a refusal.
 */
import { plain_outcome } from '#core/names/outcomes'
import { addressed } from '#palace/state/address'
import { full_name, type Person } from '#palace/state/records'
import { captives } from '../captives'
import type { Handlers } from '../define'
import { as_sent, household, named_in } from '../household'
import { all_children, departed, married } from '../marriages'
import { player_of } from '../others'
import { offered_child } from './market_children'

/** The types of CS_FZ_INFO that ask about a consort of her own, and about a child. */
const KINDS: Readonly<Record<number, number>> = { 1: 1, 7: 2, 8: 1, 9: 1, 10: 2, 11: 2, 12: 2, 18: 2 }
/** These ask about captives: one whose fate is open, and one who is held. */
const OF_CAPTIVES = [8, 9]

export const handlers: Handlers = {
  CS_FZ_INFO({ mid, type, to_id, hei_id }, visit) {
    const { world, player: own, now } = visit
    // An offered child goes first: with hei_id set, mid and to_id are not looked at.
    if (hei_id) {
      const offered = offered_child(visit, hei_id)
      return { state: offered.zinv_info ? plain_outcome.done : plain_outcome.refused, type: Number(type), ...offered }
    }
    const player = to_id ? player_of(world, to_id) : own
    if (!player) return { state: plain_outcome.refused }
    const { consorts, children, histories } = household(player)
    // Captives are taken from her own even if to_id names another player. The married and the
    // departed are added only when she asks without to_id.
    const everybody: Person[] = OF_CAPTIVES.includes(Number(type))
      ? [...captives(own).waiting.map(({ who }) => who), ...captives(own).held]
      : [...consorts, ...children, ...(to_id ? [] : [...married(own), ...departed(own).away])]
    // A type that KINDS does not list is looked up as 0.
    const who = addressed({ type: KINDS[Number(type)] ?? 0, id: mid }, 'info', everybody)
    if (!who) return { state: plain_outcome.refused }
    return { state: plain_outcome.done, type: Number(type), info: as_sent(who, now), jianjie: { ...histories[who.id] } }
  },

  CS_YXD_CHILDREN(request, { player, now }) {
    // A wedding answers at once with its heir, or with an empty list while there is none.
    const wedding = departed(player).weddings.find(({ child }) => child.id === String(request.zinv_id))
    if (wedding)
      return {
        state: plain_outcome.done,
        mn_name: full_name(wedding.child),
        children: wedding.heir ? [wedding.heir] : [],
      }
    const parent = named_in(household(player), request)
    if (!parent) return { state: plain_outcome.refused }
    const mn_name = full_name(parent)
    // Children are tied to the parent by name, so muzu has to equal exactly what full_name gives.
    const hers = all_children(player).filter(({ muzu }) => muzu === mn_name)
    return { state: plain_outcome.done, mn_name, children: hers.map((child) => as_sent(child, now)) }
  },
}
