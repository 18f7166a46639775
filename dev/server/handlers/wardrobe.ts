/*
 * Keeps what a player owns and wears, in two tiers: ordinary clothes and clothes of space. The
 * wardrobe is built from first_clothes and then changed by the handlers and by gives, which adds
 * awarded clothes through grant. Clothes have two numbers, the cloth id and the number of her own
 * record of it, and requests differ in which one they send. Both wearing and saving an outfit go
 * through can_wear, so neither can hold a cloth that she lacks.
 */
import { itemtype } from '#core/names/items'
import { plain_outcome } from '#core/names/outcomes'
import { SPACE_CLOTH } from '#core/names/wardrobe'
import { outfit_saving } from '#wardrobe/state/outcomes'
import { ids_in, OUTFIT_NAME, outfit_key, outfit_limit, slot_of, TIERS, tier_of } from '#wardrobe/state/outfit'
import { type ClothRecord, new_record, type TaoZhuangRecord } from '#wardrobe/state/records'
import { starting } from '../accounts'
import type { Handlers, Visit } from '../define'
import type { Gives } from '../give'
import { is_resident, shuffled } from '../others'
import { profile } from '../profile'
import { rows } from '../rows'
import { corner, type Player } from '../World'
import { bag } from './bag'
import { follower } from './pets'

/** In these she ascends the throne; and there is something for the morning. */
const CORONATION = [1013, 2013, 4013]
/**
 * She owns these whatever her starting level: with base 10, cloth 1013 leaves 13 and fails the
 * test in first_clothes, yet it is added because it stands here.
 */
const FIRST = [...CORONATION, 1001, 4001]
/** Left for the ready members to make or draw. */
const LACKING = [3003, 5004, 2006, 181_003]
/** What the exchange takes. For a cloth that she has already she gets one for every two of its stars. */
const BROCADE = 1049
const STARS_A_BROCADE = 2

const is_space = (id: number): boolean => id > SPACE_CLOTH
/** Only clothes of space have levels. */
const first_level = (id: number): number => Number(is_space(id))
export const clothes_of = (suit_id: number): number[] =>
  ids_in(rows('CLOTH_SUIT_CONFIG').find((suit) => suit.suit_id === suit_id)?.cloth_id)

/** A resident has only the two suits that she wears. */
function first_clothes(player: Player): { owned: number[]; worn: number[] } {
  if (is_resident(player)) {
    const suits = shuffled([...rows('CLOTH_SUIT_CONFIG')], player.user_id).map(({ cloth_id }) => ids_in(cloth_id))
    // Takes the first shuffled suit without a cloth of space and the first with one. If a kind is
    // missing, it adds nothing.
    const worn = [false, true].flatMap((space) => suits.find((ids) => ids.some(is_space) === space) ?? [])
    return { owned: worn, worn }
  }
  const { base, space, suits } = starting<{ base: number; space: number; suits: number[] }>(player, {
    fresh: { base: 0, space: 0, suits: [] },
    played: { base: 7, space: 0, suits: [2] },
    veteran: { base: 10, space: 1003, suits: [6, 1001] },
    top: { base: 999, space: 1005, suits: [8, 1002] },
  })
  // The remainder of the id is measured against the starting level. With base 10 an ordinary id
  // ending in 010 is hers and one ending in 011 is not. 181003 would pass with space 1003, as
  // 181003 % 10000 is 1003, but LACKING holds it back.
  const has = (id: number) => (is_space(id) ? id % 10_000 <= space : id % 1000 <= base) && !LACKING.includes(id)
  const owned = rows('CLOTH').flatMap(({ id }) => (has(id) || FIRST.includes(id) ? id : []))
  // Suits are filtered by has, so she starts with nothing on that she does not own. A start
  // without suits wears the coronation clothes.
  return { owned, worn: suits.length ? suits.flatMap(clothes_of).filter(has) : CORONATION }
}

export const wardrobe = corner('wardrobe', (player) => {
  const { owned, worn } = first_clothes(player)
  // Records are numbered from 1 in the order of the list, and grant goes on from its length. That
  // keeps the numbers unique only as long as clothes are never removed.
  const clothes = owned.map((id, place) => new_record(id, place + 1, first_level(id)))
  return { clothes, worn: [...worn], outfits: [] as TaoZhuangRecord[], last_outfit: 0, mask_lv: 0 }
})

export const cloth_of = (player: Player, id: number): ClothRecord | undefined =>
  wardrobe(player).clothes.find(({ cloth_id }) => cloth_id === id)

/** What she wears, as she and others are told. */
export function dress(player: Player) {
  // A worn id without a record drops out here instead of leaving a gap.
  const worn = wardrobe(player).worn.flatMap((id) => cloth_of(player, id) ?? [])
  const [data, skdata] = [false, true].map((space) => worn.filter(({ cloth_id }) => is_space(cloth_id) === space))
  return { data, skdata, ...follower(player) }
}

/** What others see of it. */
export const outfit = (player: Player) =>
  (dress(player).data ?? []).map(({ cloth_id, colorid }) => ({ cloth_id, use_colorid: colorid }))

/** Are they hers, of this tier, and no two of a slot? */
function can_wear(player: Player, ids: readonly number[], isSk: unknown): boolean {
  // A nonzero isSk asks for clothes of space, anything else for ordinary ones; one cloth of the
  // wrong tier fails the whole list.
  const fits = (id: number) => cloth_of(player, id) && is_space(id) === !!Number(isSk)
  // Fewer slots than ids means that two share a slot, which also catches an id sent twice. An
  // empty list passes, so a caller that needs clothes must test for that itself.
  return ids.every(fits) && new Set(ids.map(slot_of)).size === ids.length
}

/**
 * Does not look whether she has the cloth already, so callers ask cloth_of first. push returns the
 * new length, which is the number just given to the record: with 5 clothes both are 6.
 */
export function grant(visit: Visit, id: number): void {
  const { clothes } = wardrobe(visit.player)
  const auto_id = clothes.push(new_record(id, clothes.length + 1, first_level(id)))
  visit.say('SC_CLOTH_ADD', { id, type: slot_of(id), auto_id, qianghua: first_level(id) })
}

export const gives: Gives = {
  /** What she owns already becomes goods of the exchange. */
  [itemtype.CLOTH](visit, award) {
    if (!cloth_of(visit.player, award.id)) return grant(visit, award.id)
    const stars = rows('CLOTH').find(({ id }) => id === award.id)?.level ?? 1
    // Rounded up, so a cloth of 3 stars gives 2 and one of 5 gives 3, times the number awarded. A
    // cloth that is not in the table counts as 1 star.
    const shuliang = award.shuliang * Math.ceil(stars / STARS_A_BROCADE)
    const own = bag(visit.player)
    const id = BROCADE
    own[id] = (own[id] ?? 0) + shuliang
    // Rewrites the award object itself, so its holder sees the goods she really got. The new
    // values are read before they are assigned, so cloth_id still gets the old id.
    Object.assign(award, { type: itemtype.ITEM, id, shuliang, cloth_id: award.id })
  },
  // Only the missing pieces of a suit are added. Pieces she owns bring no brocade here, unlike a
  // cloth awarded singly.
  [itemtype.SUIT](visit, { id }) {
    for (const cloth of clothes_of(id)) if (!cloth_of(visit.player, cloth)) grant(visit, cloth)
  },
}

export const handlers: Handlers = {
  CS_CLOTH_DRESSED: (_, { player }) => dress(player),

  CS_CLOTH_GET_BY_TYPE(_, { player }) {
    const { clothes, outfits, mask_lv } = wardrobe(player)
    const lists = TIERS.flatMap((tier) => [
      ...tier.slots.map((type) => ({ type, list: clothes.filter(({ cloth_id }) => slot_of(cloth_id) === type) })),
      { type: tier.outfits, list: outfits.filter(({ type }) => type === tier.isSk) },
    ])
    // type and data are parallel: both come from the same lists, so equal places belong together.
    return { type: lists.map(({ type }) => type), data: lists.map(({ list }) => list), qh_level: mask_lv }
  },

  CS_CLOTH_REPLACE_DRESSED({ dressed, isSk }, { player }) {
    const own = wardrobe(player)
    // Here dressed holds record numbers, which are turned into cloth ids. An unknown one becomes
    // 0, and can_wear then refuses the whole request.
    const ids = ids_in(dressed).map((record) => own.clothes.find(({ id }) => id === record)?.cloth_id ?? 0)
    // An empty list is a valid wish to take off the whole tier, so a missing field has to be
    // refused separately.
    if (dressed === undefined || !can_wear(player, ids, isSk)) return { state: plain_outcome.refused }
    // Only the tier asked for is replaced; what she wears of the other one stays.
    own.worn = [...own.worn.filter((id) => is_space(id) !== !!Number(isSk)), ...ids]
    return { state: plain_outcome.done, isSk: tier_of(isSk).isSk, dressed: ids }
  },

  CS_CLOTH_SAVE_TZHUANG({ dressed, suit_name, type: space }, { player }) {
    const own = wardrobe(player)
    // These are cloth ids already, not the record numbers that CS_CLOTH_REPLACE_DRESSED gets.
    const clothes_id = ids_in(dressed)
    const name = String(suit_name ?? '').trim()
    const type = tier_of(space).isSk
    const saved = own.outfits.filter((outfit) => outfit.type === type)
    if (!name || [...name].length > OUTFIT_NAME || !clothes_id.length || !can_wear(player, clothes_id, type))
      return { state: outfit_saving.bad }
    // saved holds one tier only, so a name may be used once in each tier, and the limit below also
    // counts each tier by itself.
    if (saved.some((outfit) => outfit.suit_name === name)) return { state: outfit_saving.taken }
    if (saved.length >= outfit_limit(profile(player).user_vip)) return { state: outfit_saving.full }
    // The counter only rises, so the number of a deleted outfit is not used again: after outfit 3
    // is deleted, the next is 4.
    const data = { id: ++own.last_outfit, type, suit: outfit_key(clothes_id), suit_name: name, clothes_id }
    own.outfits.push(data)
    return { state: outfit_saving.done, data }
  },

  CS_CLOTH_DELETE_TZHUANG({ suit_id }, { player }) {
    const own = wardrobe(player)
    const outfit = own.outfits.find(({ id }) => id === Number(suit_id))
    if (!outfit) return { state: plain_outcome.refused }
    own.outfits = own.outfits.filter((each) => each !== outfit)
    return { state: plain_outcome.done }
  },
}
