/*
 * Unlocks the bonds of consorts for their price and lets the player grant or take back a consort's
 * name. Both ways of unlocking, one bond or all at once, check the bond's state, pass through the
 * same paying step and then hand out the rewards that are things together. Progress is kept on the
 * consort herself, in jinfeng, and a bond's state is worked out from her record. Names are kept in
 * cizi, where a special mark remembers that one was taken back.
 */
import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { plain_outcome } from '#core/names/outcomes'
import { jiban_type } from '#core/names/palace'
import { awards } from '#core/tools/awards'
import {
  awaits_name,
  type Bond,
  bond_state,
  get_jiban_bymn,
  gives_things,
  granted_name,
  NAME_FORM,
  NAME_LENGTH,
  TAKEN_AWAY,
  unlocked_ids,
} from '#palace/state/bonds'
import type { ConsortRecord } from '#palace/state/records'
import { bond_unlocking, name_granting, unlocking_of_all_bonds } from '#palace/state/summons/outcomes'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give, take } from '../give'
import { household } from '../household'
import { rows } from '../rows'
import { bag } from './bag'
import { hero_of } from './heroes'

/**
 * Keyed by the answers of bond_state other than 'ready', so a new state there needs an entry here.
 */
const REFUSALS = {
  done: bond_unlocking.twice,
  behind: bond_unlocking.earlier_first,
  early: bond_unlocking.low_favour,
}

/**
 * Both sides are compared as text, so an id matches whether it arrives as 128 or '128'. An unknown
 * one gives undefined, which callers must handle.
 */
const find = ({ player }: Visit, field: 'id' | 'mid', value: unknown): ConsortRecord | undefined =>
  household(player).consorts.find((consort) => String(consort[field]) === String(value))

/** Pays for a bond that is ready, and gives its reward, unless that is things. */
function unlock(visit: Visit, consort: ConsortRecord, bond: Bond): boolean {
  // Paying comes before any change, so a false answer means that neither the consort nor the hero
  // has been touched.
  if (!take(visit, bond.cost_item)) return false
  const { type_one: kind, reward } = bond
  const hero = hero_of(visit.player, { mid: consort.mid })
  // The ids are joined with bars: with 1 and 2 unlocked, bond 3 makes '1|2|3'. It is written at
  // once so that the next bond checked in the same request finds this one unlocked.
  consort.jinfeng = [...unlocked_ids(consort), bond.id].join('|')
  if (kind === jiban_type.SKIN) give(visit, [{ type: itemtype.SKIN, id: Number(reward), num: 1 }], 'add')
  // One reward may name several voices: '11|12' adds the numbers 11 and 12.
  if (kind === jiban_type.YUYIN) consort.voice_id.push(...String(reward).split('|').map(Number))
  // The set keeps a reward that the hero has already from being listed twice.
  if (kind === jiban_type.XUEMAI && hero) hero.wenhua_add = [...new Set(hero.wenhua_add).add(Number(reward))]
  if (kind === jiban_type.GIFT) deed(visit, 'jinfeng_kuizeng')
  if (kind === jiban_type.JINJIE) {
    // The rank is replaced by the reward, not raised by it.
    consort.weifen = Number(reward)
    deed(visit, 'comfort')
  }
  return true
}

/** For the week's tasks, promotions that come together are one. */
function count_promotion(visit: Visit, bonds: readonly Bond[]): void {
  // Counts one deed however many promotions are in the list, and none if there is no promotion.
  if (bonds.some(({ type_one }) => type_one === jiban_type.JINJIE)) deed(visit, 'jinfeng')
}

/** Given at once, so that one pop-up shows them. */
const things_of = (bonds: readonly Bond[]) =>
  awards.costhb(bonds.filter(gives_things).flatMap(({ reward }) => awards.get_award(String(reward))))

/**
 * Tells what the bag holds of each cost item now, not what was spent, so it has to be called after
 * the payment. An item that is gone from the bag counts as 0.
 */
const left_of = ({ player }: Visit, bonds: readonly Bond[]) =>
  bonds.flatMap(({ cost_item }) => awards.get_award(cost_item)).map(({ id }) => ({ id, num: bag(player)[id] ?? 0 }))

export const handlers: Handlers = {
  CS_JIBAN_JIESUO({ mid, jinfeng_id }, visit) {
    const consort = find(visit, 'mid', mid)
    const hers = consort ? get_jiban_bymn(consort, rows('JFENGAWARD')) : []
    const bond = hers.find(({ id }) => id === Number(jinfeng_id))
    // Only bonds found among her own rows can be unlocked, so the id of another consort's bond
    // ends here.
    if (!consort || !bond) return { state: bond_unlocking.bad }
    const state = bond_state(consort, bond, hers)
    if (state !== 'ready') return { state: REFUSALS[state] }
    // A bond that waits for a name is turned away before unlock, so nothing is paid for it.
    if (awaits_name(consort, bond)) return { state: bond_unlocking.early }
    if (!unlock(visit, consort, bond)) return { state: bond_unlocking.short }
    count_promotion(visit, [bond])
    give(visit, things_of([bond]), bond.type_one === jiban_type.JUQING ? 'wait' : 'add')
    const up = { cefeng: consort.jinfeng }
    return { state: bond_unlocking.done, jinfeng_id: bond.id, up, item_change: left_of(visit, [bond]) }
  },

  /** All that she can pay for, but a name that has yet to be chosen. */
  CS_FZ_YJJF({ mid }, visit) {
    const consort = find(visit, 'mid', mid)
    if (!consort) return { state: unlocking_of_all_bonds.bad }
    const hers = get_jiban_bymn(consort, rows('JFENGAWARD'))
    // The filter does the unlocking as it goes. Each state is checked after the bonds before it
    // were stored, so one unlock can make a later bond ready in the same pass, if the rows stand
    // in that order. unlock must stay last in the condition, since it pays. A bond that she cannot
    // afford is skipped, and a cheaper one after it may still be unlocked.
    const unlocked = hers.filter(
      (bond) =>
        bond_state(consort, bond, hers) === 'ready' && !awaits_name(consort, bond) && unlock(visit, consort, bond),
    )
    if (!unlocked.length) return { state: unlocking_of_all_bonds.nothing }
    // Counted for the whole list at once, and not inside unlock, so that several promotions make
    // one deed.
    count_promotion(visit, unlocked)
    give(visit, things_of(unlocked), 'wait')
    return { state: unlocking_of_all_bonds.done, cefeng: consort.jinfeng }
  },

  CS_YXD_PF_CIZI({ id, content }, visit) {
    const consort = find(visit, 'id', id)
    const name = String(content)
    // A consort who bears a granted name must lose it before she can get another.
    if (!consort || granted_name(consort) || name.length > NAME_LENGTH || !NAME_FORM.test(name))
      return { state: name_granting.bad }
    if (household(visit.player).consorts.some(({ cizi }) => cizi === name)) return { state: name_granting.taken }
    // A first name is free; one that follows a name taken back costs the item. The price is taken
    // after the other checks, so a refused or taken name costs nothing.
    if (consort.cizi === TAKEN_AWAY && !take(visit, item(OZ_ITEM.czbd))) return { state: name_granting.short }
    consort.cizi = name
    return { state: name_granting.done, content: name, num: bag(visit.player)[OZ_ITEM.czbd] ?? 0 }
  },

  CS_YXD_PF_XIAOZI({ id }, visit) {
    const consort = find(visit, 'id', id)
    if (!consort || !granted_name(consort)) return { state: plain_outcome.refused }
    // The mark is stored instead of an empty text, because it is what makes the next name cost
    // something.
    consort.cizi = TAKEN_AWAY
    return { state: plain_outcome.done, id: Number(id) }
  },
}
